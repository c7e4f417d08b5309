import { isPlatform, Platform } from '#core/environment/platform-utils';
import { tell } from '#core/events/tell';
import { ResConfig } from '#core/res-config';
import { EActPriority, EActState, EActType } from '#live/act/act-config';
import { BaseAct } from '#live/act/base-act';
import { isAnswer, mustKnow } from '#net/must-know';
import { get } from '#net/server';

export interface GiftStatus {
  claimed: boolean;
  has_gift: boolean;
  skin_id: number;
}

declare module '#core/res-config' {
  interface Dialogs {
    HorseNewYearPop: { data: GiftStatus };
  }
}

/** Shows players in WeChat the new year's costume that the server holds for them, once a run. */
export class HorseNewYearAct extends BaseAct {
  readonly actType = EActType.HorseYear;
  override readonly eventConfigs = [this.event(EActPriority.HorseYearPop, '马年春节活动')];

  async initAct(): Promise<void> {
    this.actState = EActState.Inactive;
    // Doesn't wait for the answer, which would hold up the other acts.
    if (isPlatform(Platform.wx)) void this.reqAwardInfo();
  }

  /** Offers the gift if one waits to be claimed. */
  readonly reqAwardInfo = mustKnow(async () => {
    const reply = await get<GiftStatus>({ url: '/mibo/v1/qq_gift/status' });
    const data = reply?.data;
    if (!data && isAnswer(reply)) tell('请求奖励信息失败2');
    if (data?.has_gift && !data.claimed) {
      this.actState = EActState.Active;
      this.popUp(EActPriority.HorseYearPop, ResConfig.HorseNewYearPop, () => ({ data }));
    }
    return reply;
  });
}
