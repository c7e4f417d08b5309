import { release } from '#core/environment/release';
import { tell } from '#core/events/tell';
import { type TtFailure, tt } from './tt';

/** How asking for a subscription ended. */
export enum TTCommonCode {
  Fail = 0,
  Success = 1,
  /** This app has no feed. */
  Event = 2,
}

const FEED = { type: 'play', scene: 3 };

const unsupported = ['APP不支持该功能!', TTCommonCode.Event] as const;
const failures: Record<number, readonly [text: string, TTCommonCode]> = {
  10301: unsupported,
  21100: unsupported,
  21105: ['最近存在拒绝纪录\n请过段时间再尝试授权', TTCommonCode.Fail],
  10601: ['登录过期，请退出后重新登录!', TTCommonCode.Fail],
};

/** Douyin's feed shows the game between its videos, to players who have subscribed to that. */
export const feed = {
  /** False only when the app knows that the player hasn't subscribed. */
  checkFeedSubscribeStatus: (): Promise<boolean> =>
    tt.ask<{ status?: unknown }>('checkFeedSubscribeStatus', FEED).then(
      ({ status }) => Boolean(status),
      () => true,
    ),

  async requestFeedSubscribe(): Promise<TTCommonCode> {
    const answer = await tt
      .ask<{ confirm: boolean }>('showModal', { title: '订阅通知', confirmText: '订阅' })
      .catch(() => undefined);
    if (!answer?.confirm) {
      tell(answer ? '授权取消' : '授权失败');
      return TTCommonCode.Fail;
    }
    try {
      const wish = { ...FEED, contentIDs: release.douyin.feedContents };
      const { success } = await tt.ask<{ success?: unknown }>('requestFeedSubscribe', wish);
      return success ? TTCommonCode.Success : TTCommonCode.Fail;
    } catch (failure) {
      const [text, code] = failures[(failure as TtFailure).errNo ?? 0] ?? ['授权失败，请稍后重试!', TTCommonCode.Fail];
      tell(text);
      return code;
    }
  },
};
