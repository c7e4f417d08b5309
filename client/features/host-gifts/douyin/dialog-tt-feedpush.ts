/*
 * Asks Douyin to subscribe the player to the feed and, on success, claims the costume from the
 * server. A tap locks the dialog for at most two seconds, and whatever the outcome, the player can
 * then close it or try again. When nothing is left to claim, `succ` tells the opener and the
 * dialog closes.
 */
import { noReenter } from '#core/calls';
import { checkIsTest } from '#core/environment/data-env';
import { TTCommonCode, TtSdk } from '#host/douyin/tt-sdk';
import { SS2C_GetDouYinSubscribeAward_Ack as Ack } from '#messages/promotion';
import { ask } from '#net/ask';
import { SECOND } from '#schema/times';
import { type UiButton, UiDialog } from '#ui/dialog';
import { ItemDataManager } from '#ui/item/item-data-manager';
import { claim } from '#ui/reward/claim';

interface FeedPushData {
  /** Called when there is no more gift for the player. */
  succ?: () => void;
}

declare module '#core/res-config' {
  interface Dialogs {
    ttFeedPushPop: FeedPushData;
  }
}

const toasts = {
  AlreadyGot: '奖励已领取',
  refused: '领取奖励失败，请尝试重新订阅',
  unanswered: '领取奖励失败，请稍后重试',
  else: '领取奖励失败',
};

/** Offers a costume for subscribing to the game in Douyin's feed. */
export class DialogTTFeedPush extends UiDialog<FeedPushData> {
  closeBtns: UiButton[] = [];
  subscribeBtn!: UiButton;

  private succ: (() => void) | undefined;
  /**
   * While true, neither a further tap nor the close buttons have an effect.
   */
  private isWaiting = false;

  /** Runs once at a time, because after two seconds players can tap again while a claim is still under way. */
  private readonly claim = noReenter(async () => {
    const { AlreadyGot } = Ack.AckCode;
    const coming = ask('POST /mibo/v1/game/dy/claim_subscribe_award', null, Ack, { toasts });
    const { ack, failure } = await claim(coming, ({ items }) => items, [AlreadyGot]);
    // An award claimed earlier ends the offer just like a new one. After other failures the dialog
    // stays open for another try.
    if (ack || failure.code === AlreadyGot) this.finish();
    if (ack) await ItemDataManager.instance.showBooked(ack.items);
  });

  override init({ succ }: FeedPushData): void {
    this.succ = succ;
  }

  protected override onLoad(): void {
    this.subscribeBtn.onClick(() => void this.subscribe(), 0.5 * SECOND);
    for (const button of this.closeBtns) button.onClick(() => this.isWaiting || this.close(), 0.5 * SECOND);
  }

  private async subscribe(): Promise<void> {
    if (this.isWaiting) return;
    this.isWaiting = true;
    // Frees the dialog even if Douyin or the server takes longer.
    this.scheduleOnce(this.endWait, 2);
    const code = checkIsTest() ? TTCommonCode.Success : await TtSdk.requestFeedSubscribe();
    if (code === TTCommonCode.Success) await this.claim();
    else if (code === TTCommonCode.Event) this.finish();
    this.endWait();
  }

  private finish(): void {
    this.succ?.();
    // The player may have closed the dialog during a slow claim.
    if (this.isValid) this.close();
  }

  private endWait(): void {
    this.isWaiting = false;
    // A timer left over from a tap at 0 s would otherwise end the wait of a second tap at 1.5 s
    // after only half a second.
    this.unschedule(this.endWait);
  }
}
