/*
 * Runs the gift box, where the player takes friends' cards one by one. `init` wraps each gift of
 * the opener's list in an entry with its own state and `claim`, and `refresh` draws the entries
 * and the day's counts. A claim moves its entry from waiting to claiming and then, depending on
 * the answer, to received or back to waiting. The box can't be closed during a claim, and on
 * closing it hands what was taken to `finishCb`.
 */
import { reportTACommon } from '#core/analytics/analytics';
import { throttlingRun } from '#core/calls';
import { OnDayPassedEvent } from '#core/events/event-bus';
import { tell } from '#core/events/tell';
import type { Label } from '#engine';
import { LS2C_ReceiveCardAck as ReceiveAck } from '#messages/card';
import { SECOND } from '#schema/times';
import { UiDialogCloseable } from '#ui/dialog';
import type { Rows } from '#ui/rows';
import { CardDataMgr } from '../manager/card-data-mgr';
import { replyIn } from '../manager/card-requests';
import { ANSWER_WAIT } from '../manager/refusals';
import type { CardGiftBoxData } from '../pop-config';
import type { GiftEntry } from './gift-row';

const { Success, AlreadyReceived, ReceiveCountLimit, NoActivity } = ReceiveAck.AckCode;
const outcomes: Record<number, string> = {
  [Success]: '领取成功!',
  [AlreadyReceived]: '已经领取',
  [ReceiveCountLimit]: '今日已达领取上限',
  [NoActivity]: '活动未开启',
};

/** The cards that friends have sent, to be taken one at a time. */
export class DialogCardGiftBox extends UiDialogCloseable<CardGiftBoxData> {
  limitLabel!: Label;
  list!: Rows<GiftEntry>;

  private data?: CardGiftBoxData;
  private entries: GiftEntry[] = [];
  private received: [giftId: string, cardId: number][] = [];

  private get claiming(): GiftEntry | undefined {
    return this.entries.find(({ state }) => state === 'claiming');
  }

  protected override onLoad(): void {
    OnDayPassedEvent.on(this.refresh, this);
  }

  override init(data: CardGiftBoxData): void {
    // A second `init` would rebuild the entries and lose a claim that is under way.
    if (this.data) return;
    this.data = data;
    // Waiting gifts come first, as `false` counts as 0 and `true` as 1. The copy leaves the
    // opener's list in its own order, but the gifts in it are shared.
    this.entries = [...data.giftList]
      .sort((one, other) => Number(one.isReceived) - Number(other.isReceived))
      .map((gift) => {
        const entry: GiftEntry = {
          gift,
          state: gift.isReceived ? 'received' : 'waiting',
          // Ignores a second tap on the same gift. The button can't do that, since its row may show another gift later.
          claim: throttlingRun(() => void this.claim(entry), 2 * SECOND),
        };
        return entry;
      });
    this.refresh();
  }

  override onTouchCloseBtn(): void {
    if (this.claiming) {
      tell('请等待礼物领取完成');
      return;
    }
    super.onTouchCloseBtn();
    this.data?.finishCb?.(this.received);
  }

  private refresh(): void {
    const { receivedCount, maxReceiveCount, sentCount, maxSendCount } = CardDataMgr.instance.giftsToday;
    const received = `今日已领取卡牌:${receivedCount}/${maxReceiveCount}`;
    this.limitLabel.text = `${received}       今日已赠送卡牌:${sentCount}/${maxSendCount}`;
    this.list.show(this.entries, { keepPlace: true });
  }

  private async claim(entry: GiftEntry): Promise<void> {
    const { giftId, cardId } = entry.gift;
    const { receivedCount, maxReceiveCount: limit } = CardDataMgr.instance.giftsToday;
    if (this.claiming || receivedCount >= limit) {
      tell(this.claiming ? '正在领取别的礼物' : `每日最多可领取${limit}张来自好友赠送的卡牌！`);
      reportTACommon('card_get_gift', { desc: 'fail', action: cardId });
      return;
    }
    entry.state = 'claiming';
    this.refresh();
    const coming = CardDataMgr.instance.reqReceiveGift(giftId, cardId);
    const answer = await this.wait(coming, ANSWER_WAIT);
    // Must come before `giveUp`, whose `onTouchCloseBtn` refuses to close while an entry is
    // claiming.
    entry.state = 'waiting';
    if (!answer) return this.giveUp();
    const code = replyIn(answer)?.code;
    tell(outcomes[code ?? -1] ?? '领取失败');
    // A gift that had already been received is marked as such below, but isn't reported as taken
    // here.
    if (answer.ack) this.received.push([giftId, cardId]);
    if (answer.ack || code === AlreadyReceived) {
      entry.state = 'received';
      // The panel that opened this box has the same gift in its list.
      entry.gift.isReceived = true;
    }
    this.refresh();
  }

  private giveUp(): void {
    tell('网络超时');
    // Replaces the gifts taken so far, so `finishCb` gets just this one pair and learns of the
    // timeout.
    this.received = [['timeout', -1]];
    this.onTouchCloseBtn();
  }
}
