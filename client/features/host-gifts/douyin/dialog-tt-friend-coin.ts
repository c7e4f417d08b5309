import { Log } from '#core/log';
import { player } from '#core/player/player';
import { ResConfig } from '#core/res-config';
import { tt } from '#host/douyin/tt';
import { TtSdk } from '#host/douyin/tt-sdk';
import { SECOND } from '#schema/times';
import { openDialog, type UiButton, UiDialogCloseable } from '#ui/dialog';

/** Lets the player share the game for a reward that Douyin itself pays. */
export class DialogTtFriendCoin extends UiDialogCloseable {
  shareBtn!: UiButton;

  protected override onLoad(): void {
    this.shareBtn.onClick(async () => Log.Info((await TtSdk.shareTemplate()) ? '分享成功' : '分享失败'), SECOND);
  }
}

/** Opens this dialog if Douyin pays something now. For players who keep losing, only with `force`. */
export async function ttShowFriendshipGoldDialog(force = false): Promise<void> {
  const CALL = 'getIncentiveTaskShareInfo';
  if (!tt.isOwn || !tt.part(CALL) || (!force && (player.rankUserInfo?.fail ?? 0) > 3)) return;
  try {
    const { data } = await tt.ask<{ data?: { reward_info?: { reward_text?: string } } }>(CALL, { shareApiType: 1 });
    if (data?.reward_info?.reward_text) openDialog(ResConfig.ttFriendCoin, {}, { inTurn: true });
  } catch (error) {
    Log.Info('获取分享任务失败', error);
  }
}
