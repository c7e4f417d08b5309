import { reportFatalError, reportTACommon } from '#core/analytics/analytics';
import { ActivityDataMgr } from '#live/activity-data-mgr';
import { ActivityMask } from '#live/activity-mask';
import { EActivityType } from '#messages/activity';
import * as wire from '#messages/card';
import { type AckClass, type AskOptions, ask } from '#net/ask';
import { dataOf } from '#net/asking';
import { mustKnow } from '#net/must-know';
import { post } from '#net/server';
import { UpToDate } from '#net/up-to-date';
import { ItemDataManager } from '#ui/item/item-data-manager';
import { catchUp } from '#ui/reward/catch-up';
import type { Reward } from '#ui/reward/keepers';
import type { CardModuleInfo } from '../pop-config';
import { OwnedCards } from './owned-cards';

/** The queue in which bags wait for their turn. */
export const CARD_QUEUE = 'card-box';

const BOXES_FAILED = '宝箱数据获取失败';
const BOXES_CLOSED = '活动不在开放期';

/** Gives a success as `ack`, and any answer as `reply`. One that doesn't come is reported by the request's label. */
export async function askCards<Ack, Codes>(
  label: string,
  message: object,
  Kind: AckClass<Ack, Codes>,
  toasts?: AskOptions<NoInfer<Codes>>['toasts'],
): Promise<{ ack?: Ack; reply?: Ack }> {
  const { ack, failure } = await ask('card', message, Kind, { toasts });
  const reply = ack ?? failure?.ack;
  if (!reply) reportFatalError({ payload: `${label}错误${JSON.stringify(failure)}` });
  return { ack, reply };
}

/** The season, and what the card server is asked: the collection, prizes, gifts and star boxes. */
export class CardRequests extends OwnedCards {
  readonly activityType = EActivityType.CardActivity;
  activityId = 0;
  /** Absent until a season has been seen open. */
  maskValueMgr?: ActivityMask;
  private readonly lists = new UpToDate();
  private readonly learnQuietly = mustKnow(() => this.fetchModuleInfo());

  /** Follows the calendar: each season has a mask of its own. */
  init(): void {
    const activities = ActivityDataMgr.instance;
    const status = activities.getActivityStatus(this.activityType);
    if (!status) return;
    this.activityId = status.activityId;
    if (this.maskValueMgr?.getActivityId() === status.activityId) return;
    if (!activities.checkActivityOpen(this.activityType)) return;
    this.maskValueMgr = new ActivityMask(status.mask, this.activityType, status.activityId);
  }

  getCurrActivitySkinDesc(): string {
    return this.rewards.find(({ activityTemplateId }) => activityTemplateId === this.activityId)?.desc ?? '';
  }

  async reqCardModuleInfo(): Promise<void> {
    this.eventMgr.onModuleInfoArrive.emit(await this.fetchModuleInfo());
  }

  /** For the season. An open panel asks for itself, and closes when it hears of a failure. */
  readonly learnCards = mustKnow(async () => {
    const reply = await this.fetchModuleInfo();
    if (reply) this.eventMgr.onModuleInfoArrive.emit(reply);
    return reply;
  });

  async reqCardGiftInfo(): Promise<void> {
    const { reply } = await askCards('reqCardGiftInfo', new wire.C2LS_GetCardGiftList(), wire.LS2C_GetCardGiftListAck);
    this.eventMgr.onCardGiftInfoArrive.emit(reply);
  }

  async reqExchangeReward(bagId: number): Promise<void> {
    const Ack = wire.LS2C_ExchangeRewardByCardBagIdAck;
    const { ack, reply } = await askCards('reqExchangeReward', new wire.C2LS_ExchangeRewardByCardBagId({ bagId }), Ack);
    this.eventMgr.onExchangeInfoArrive.emit(reply, bagId);
    if (!reply) catchUp();
    if (!ack) return;
    const claimed = this.getAllExchangedCardBag();
    if (!claimed?.includes(bagId)) claimed?.push(bagId);
    reportTACommon('card_get_reward', { action: bagId, desc: 'card_single' });
  }

  async reqAllCollectReward(): Promise<void> {
    const Ack = wire.LS2C_GetCardBagCollectReward_Ack;
    const { ack, reply } = await askCards('reqAllCollectReward', new wire.C2LS_GetCardBagCollectReward(), Ack);
    this.eventMgr.onAllCollectRewardArrive.emit(reply);
    if (ack) reportTACommon('card_get_reward', { desc: 'card_all', action: this.activityId });
  }

  async reqReceiveGift(giftId: string, cardId: number): Promise<void> {
    const Ack = wire.LS2C_ReceiveCardAck;
    const { ack, reply } = await askCards('reqReceiveGift', new wire.C2LS_ReceiveCard({ giftId }), Ack);
    this.eventMgr.onReceiveInfoArrive.emit(reply, giftId);
    if (!reply) reportTACommon('card_get_gift', { desc: 'fail', action: cardId });
    this.learnChange();
    if (!ack) return;
    this.addCard(cardId);
    this.reportSlot(13, cardId);
    reportTACommon('card_get_gift', { desc: 'succ', action: cardId });
  }

  async reqSendGift(cardId: number, fid: string): Promise<void> {
    const { ack, reply } = await askCards(
      'reqSendGift',
      new wire.C2LS_SendCard({ fid, cardId }),
      wire.LS2C_SendCardAck,
    );
    this.eventMgr.onSendCardInfoArrive.emit(reply);
    this.learnChange();
    if (!ack) return;
    this.deleteCard(cardId);
    this.reportSlot(12, cardId);
    reportTACommon('card_give_succ', { action: cardId, desc: 'active' });
  }

  async reqStarBoxInfo(): Promise<wire.LS2C_CardExchangeGiftBoxInfo_Ack | undefined> {
    const { ack } = await ask('card', new wire.C2LS_CardExchangeGiftBoxInfo(), wire.LS2C_CardExchangeGiftBoxInfo_Ack, {
      toasts: { NoActivity: BOXES_CLOSED, refused: BOXES_FAILED, else: `${BOXES_FAILED}!!` },
    });
    this.eventMgr.onCardBoxInfoArrive.emit(ack);
    return ack;
  }

  async reqOpenStarBox(boxId: number): Promise<wire.LS2C_CardExchangeGiftBox_Ack | undefined> {
    const Ack = wire.LS2C_CardExchangeGiftBox_Ack;
    const { ack, failure } = await ask('card', new wire.C2LS_CardExchangeGiftBox({ boxId }), Ack, {
      toasts: {
        NoActivity: BOXES_CLOSED,
        StarsNotEnough: '星星数量不足，无法兑换！',
        InvalidBoxId: '无效的宝箱',
        InCD: '24小时内仅可兑换一次哦～',
        refused: BOXES_FAILED,
      },
    });
    const isHeard = this.eventMgr.onOpenCardBoxArrive.emit(ack);
    // The box may be paid for: its answer is lost, or its dialog was closed meanwhile.
    if (failure && failure.kind !== 'refused') await Promise.all([this.reqStarBoxInfo(), this.reqCardModuleInfo()]);
    else if (ack && !isHeard) this.unpackStarBox(ack.items);
    return ack;
  }

  /** Shows what a star box held. */
  unpackStarBox(items: readonly Reward[]): void {
    void ItemDataManager.instance.receiveReward(items, { queue: CARD_QUEUE, jumpQueue: true });
    void this.reqCardModuleInfo();
  }

  async reqWorldCard(): Promise<Reward[]> {
    return (await dataOf(post<{ items?: Reward[] }>({ url: '/mibo/v1/game/world/game_award_info' })))?.items ?? [];
  }

  /** Asks for the collection without telling the views. */
  protected fetchModuleInfo(): Promise<CardModuleInfo | undefined> {
    const Ack = wire.LS2C_GetCardModuleInfoAck;
    const question = async () => {
      const coming = askCards('reqCardModuleInfo', new wire.C2LS_GetCardModuleInfo(), Ack);
      return (await Promise.all([coming, this.loadCfg()]))[0].reply;
    };
    return this.lists.ask(question, (reply) => reply.code === Ack.AckCode.Success && this.keep(reply));
  }

  /** The server has given or taken cards, or may have. */
  protected learnChange(): void {
    this.lists.changed();
    void this.learnQuietly();
  }

  private reportSlot(action: number, cardId: number): void {
    const card = this.getCardCfg(cardId);
    if (card) reportTACommon('card_click', { action, count: card.slot });
  }
}
