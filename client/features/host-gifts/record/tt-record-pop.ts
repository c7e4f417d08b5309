/*
 * Runs a dialog with two faces: before a film exists its button starts something and closes, and
 * afterwards it shares the film. Sharing goes from the tap through an event that hands back the
 * clip's path, then to Douyin, and then to the server for the gift. `todayRecordScreenAward` on
 * the user is what keeps the gift from being claimed twice.
 */
import { EMITKEY } from '#core/events/emit-key';
import { tell } from '#core/events/tell';
import { events, type Label, type Node } from '#engine';
import { TtSdk } from '#host/douyin/tt-sdk';
import { PS2C_ClaimScreenRecordingAward_Ack as Ack } from '#messages/promotion';
import { ask } from '#net/ask';
import { UserDataManager } from '#net/user-data-manager';
import { SECOND } from '#schema/times';
import { UiDialogCloseable } from '#ui/dialog';
import { ItemDataManager } from '#ui/item/item-data-manager';
import type { Button } from '#ui/kit';
import { claim } from '#ui/reward/claim';
import { colours } from '#ui/theme';
import { claimToasts } from '../failure-toasts';

interface TtRecordData {
  /** 0 before a film is made. */
  status?: number;
  /**
   * Called by the button while there is no film, just before the dialog closes.
   */
  startCb?: () => void;
}

declare module '#core/res-config' {
  interface Dialogs {
    ttRecordPop: TtRecordData;
  }
}

const user = UserDataManager.instance;

/** The texts of title, tip and button, before and after a film is made. */
const before = ['录屏分享', '录制游玩视频，分享精彩瞬间', '录屏有礼'] as const;
/**
 * Same order as `before`: title, tip, button. `init` assigns them by position.
 */
const after = ['分享视频', '你的操作如此丝滑，分享你的视频，让大家看到你的骚操作。', '上传视频'] as const;

/** Shares the latest film of a game, for a gift a day. */
export class TtRecordPop extends UiDialogCloseable<TtRecordData> {
  background!: Node;
  title!: Label;
  tip!: Label;
  gift!: Node;
  confirmBtn!: Button;

  override init({ status = 0, startCb }: TtRecordData): void {
    const hasFilm = status !== 0;
    [this.title.text, this.tip.text, this.confirmBtn.label.text] = hasFilm ? after : before;
    this.background.tint = hasFilm ? colours.own : colours.white;
    // The gift on the button is promised only if sharing now would really bring it.
    this.gift.active = hasFilm && !user.todayRecordScreenAward;
    // The path comes back by callback, so the dialog may be closed before `share` runs.
    const upload = () => events.emit(EMITKEY.TT_RECORD_CLIP_PATH, { cb: (path) => void this.share(path) });
    const start = () => {
      startCb?.();
      this.close();
    };
    this.confirmBtn.button.onClick(hasFilm ? upload : start, 2 * SECOND);
  }

  private async share(path?: string): Promise<void> {
    // No path means that there is no clip to share, and the player is told that the film was too
    // short.
    if (!path) return tell('录屏时间过短，无法上传');
    if (!(await TtSdk.shareAppMessage(path))) return tell('视频分享失败');
    tell('视频分享成功');
    // With today's gift already received, the dialog closes without asking the server. `isValid`
    // is checked last, since the dialog may have gone during the claim.
    if ((user.todayRecordScreenAward || (await claimGift())) && this.isValid) this.close();
  }
}

/** False if another try may succeed. */
async function claimGift(): Promise<boolean> {
  const coming = ask('GET /mibo/v1/game/dy/claim_screen_award', null, Ack, { toasts: claimToasts });
  const { ack, failure } = await claim(coming, firstOf, [Ack.AckCode.AlreadyReceived]);
  // A refusal counts as finished, since trying again won't help, and the dialog closes. After any
  // other failure it stays open.
  if (!ack) return failure.kind === 'refused';
  user.todayRecordScreenAward = true;
  void ItemDataManager.instance.showBooked(firstOf(ack));
  return true;
}

/**
 * Claiming and showing must use the same items, so both go through here. An empty list stays
 * empty.
 */
const firstOf = ({ item }: Ack) => item.slice(0, 1);
