import { reportFatalError, reportTACommon } from '#core/analytics/analytics';
import { shared } from '#core/calls';
import { ActivityDataMgr } from '#live/activity-data-mgr';
import { type ActivityMask, runMask } from '#live/activity-mask';
import { EActivityStatus, EActivityType } from '#messages/activity';
import * as wire from '#messages/card';
import { type AckClass, type Answer, type AskOptions, ask } from '#net/ask';
import { mustKnow } from '#net/must-know';
import { dataOf, post } from '#net/server';
import { UpToDate } from '#net/up-to-date';
import { ItemType } from '#schema/items';
import { ItemDataManager } from '#ui/item/item-data-manager';
import { claim, claims } from '#ui/reward/claim';
import type { Reward } from '#ui/reward/keepers';
import type { CardModuleInfo } from '../pop-config';
import { OwnedCards } from './owned-cards';

/** The queue in which bags wait for their turn. */
export const CARD_QUEUE = 'card-box';

const BOXES_FAILED = '宝箱数据获取失败';
const BOXES_CLOSED = '活动不在开放期';

/** The answer, even if it is a refusal. Undefined if none has come. */
export const replyIn = <Ack>({ ack, failure }: Answer<Ack>): Ack | undefined => ack ?? failure?.ack;

/** Asks the card server. When no answer comes, that is reported with the request's label. */
export async function askCards<Ack, Codes>(
  label: string,
  message: object,
  Kind: AckClass<Ack, Codes>,
  toasts?: AskOptions<NoInfer<Codes>>['toasts'],
): Promise<Answer<Ack>> {
  const answer = await ask('card', message, Kind, { toasts });
  if (!replyIn(answer)) reportFatalError({ payload: `${label}错误${JSON.stringify(answer.failure)}` });
  return answer;
}

/** The season, and the requests to the card server: for the collection, prizes, gifts and star boxes. */
export class CardRequests extends OwnedCards {
  readonly activityType = EActivityType.CardActivity;
  activityId = 0;
  /** Undefined until the game has seen an open season. */
  maskValueMgr?: ActivityMask;
  private readonly maskOfRun = runMask(this.activityType, [EActivityStatus.Effective]);
  private readonly lists = new UpToDate(claims);
  private readonly giftLists = new UpToDate();
  /** Answers of which the views have been told. */
  private readonly shown = new WeakSet<CardModuleInfo>();
  /** The bags whose claims are on their way. */
  readonly claiming = new Set<number>();
  /** Callers share a request that is on its way, since it is repeated after a change anyway. */
  private readonly learnQuietly = mustKnow(shared(() => this.fetchModuleInfo()));

  /** Follows the calendar: each season has a mask of its own. */
  init(): void {
    this.activityId = ActivityDataMgr.instance.getActivityStatus(this.activityType)?.activityId ?? this.activityId;
    this.maskValueMgr = this.maskOfRun() ?? this.maskValueMgr;
  }

  getCurrActivitySkinDesc(): string {
    return this.rewards.find(({ activityTemplateId }) => activityTemplateId === this.activityId)?.desc ?? '';
  }

  async reqCardModuleInfo(): Promise<CardModuleInfo | undefined> {
    const reply = await this.fetchModuleInfo();
    this.tellModuleInfo(reply);
    return reply;
  }

  /** Asks when a season begins, and when cards may have been won. It hides failures, or open panels would close. */
  readonly learnCards = mustKnow(async () => {
    const reply = await this.fetchModuleInfo();
    if (reply) this.tellModuleInfo(reply);
    return reply;
  });

  async reqCardGiftInfo(): Promise<void> {
    const { onCardGiftInfoArrive: arrival } = this.eventMgr;
    const question = () => askCards('reqCardGiftInfo', new wire.C2LS_GetCardGiftList(), wire.LS2C_GetCardGiftListAck);
    const isListed = this.giftLists.watch();
    const { failure } = await this.giftLists.ask(question, ({ ack }) => arrival.emit(ack));
    // When another request has brought a list meanwhile, views keep that.
    if (failure && !isListed()) arrival.emit(failure.ack);
  }

  /** Claims a bag's prize, and returns the costume. While the claim is on its way, no view can claim the bag again. */
  async reqExchangeReward(bagId: number): Promise<number | undefined> {
    if (this.claiming.has(bagId)) return undefined;
    this.claiming.add(bagId);
    const Ack = wire.LS2C_ExchangeRewardByCardBagIdAck;
    const coming = askCards('reqExchangeReward', new wire.C2LS_ExchangeRewardByCardBagId({ bagId }), Ack);
    const answer = await claim(coming, (ack) => [this.prizeIn(ack, bagId)], [Ack.AckCode.AlreadyExchanged]);
    this.claiming.delete(bagId);
    this.eventMgr.onExchangeInfoArrive.emit(replyIn(answer), bagId);
    if (!answer.ack) return undefined;
    const claimed = this.getAllExchangedCardBag();
    if (!claimed?.includes(bagId)) claimed?.push(bagId);
    reportTACommon('card_get_reward', { action: bagId, desc: 'card_single' });
    return this.prizeIn(answer.ack, bagId).ItemId;
  }

  /** The costume that the player has got for a bag. */
  prizeIn({ items }: wire.LS2C_ExchangeRewardByCardBagIdAck, bagId: number): Reward {
    const costume = items.find((item) => item.ItemType === ItemType.skin);
    return costume ?? { ItemType: ItemType.skin, ItemId: this.getSkinIdByBagId(bagId), ItemCount: 1 };
  }

  async reqAllCollectReward(): Promise<Answer<wire.LS2C_GetCardBagCollectReward_Ack>> {
    const Ack = wire.LS2C_GetCardBagCollectReward_Ack;
    const coming = askCards('reqAllCollectReward', new wire.C2LS_GetCardBagCollectReward(), Ack);
    const answer = await claim(coming, ({ items }) => items, [Ack.AckCode.Fail]);
    this.eventMgr.onAllCollectRewardArrive.emit(replyIn(answer));
    if (answer.ack) reportTACommon('card_get_reward', { desc: 'card_all', action: this.activityId });
    return answer;
  }

  async reqReceiveGift(giftId: string, cardId: number): Promise<Answer<wire.LS2C_ReceiveCardAck>> {
    const answer = await askCards('reqReceiveGift', new wire.C2LS_ReceiveCard({ giftId }), wire.LS2C_ReceiveCardAck);
    this.giftLists.changed();
    const reply = replyIn(answer);
    this.eventMgr.onReceiveInfoArrive.emit(reply, giftId);
    if (!reply) reportTACommon('card_get_gift', { desc: 'fail', action: cardId });
    this.learnChange();
    if (!answer.ack) return answer;
    this.addCard(cardId);
    if (this.cardModuleInfo) this.cardModuleInfo.receivedCount++;
    this.reportSlot(13, cardId);
    reportTACommon('card_get_gift', { desc: 'succ', action: cardId });
    return answer;
  }

  async reqSendGift(cardId: number, fid: string): Promise<Answer<wire.LS2C_SendCardAck>> {
    const answer = await askCards('reqSendGift', new wire.C2LS_SendCard({ fid, cardId }), wire.LS2C_SendCardAck);
    this.eventMgr.onSendCardInfoArrive.emit(replyIn(answer));
    this.learnChange();
    if (!answer.ack) return answer;
    this.deleteCard(cardId);
    this.reportSlot(12, cardId);
    reportTACommon('card_give_succ', { action: cardId, desc: 'active' });
    return answer;
  }

  async reqStarBoxInfo(): Promise<wire.LS2C_CardExchangeGiftBoxInfo_Ack | undefined> {
    const { ack } = await ask('card', new wire.C2LS_CardExchangeGiftBoxInfo(), wire.LS2C_CardExchangeGiftBoxInfo_Ack, {
      toasts: { NoActivity: BOXES_CLOSED, refused: BOXES_FAILED, else: `${BOXES_FAILED}!!` },
    });
    this.eventMgr.onCardBoxInfoArrive.emit(ack);
    return ack;
  }

  /** Shows what the box held, also when its dialog was closed meanwhile. */
  async reqOpenStarBox(boxId: number): Promise<Answer<wire.LS2C_CardExchangeGiftBox_Ack>> {
    const Ack = wire.LS2C_CardExchangeGiftBox_Ack;
    const coming = ask('card', new wire.C2LS_CardExchangeGiftBox({ boxId }), Ack, {
      toasts: {
        NoActivity: BOXES_CLOSED,
        StarsNotEnough: '星星数量不足，无法兑换！',
        InvalidBoxId: '无效的宝箱',
        InCD: '24小时内仅可兑换一次哦～',
        refused: BOXES_FAILED,
      },
    });
    const answer = await claim(coming, ({ items }) => items, [Ack.AckCode.InCD]);
    const { ack } = answer;
    this.eventMgr.onOpenCardBoxArrive.emit(ack);
    if (ack) void ItemDataManager.instance.showBooked(ack.items, { queue: CARD_QUEUE, jumpQueue: true });
    return answer;
  }

  async reqWorldCard(): Promise<Reward[]> {
    return (await dataOf(post<{ items?: Reward[] }>({ url: '/mibo/v1/game/world/game_award_info' })))?.items ?? [];
  }

  /** Asks for the collection without telling the views. */
  protected fetchModuleInfo(): Promise<CardModuleInfo | undefined> {
    const Ack = wire.LS2C_GetCardModuleInfoAck;
    const question = async () => {
      const coming = askCards('reqCardModuleInfo', new wire.C2LS_GetCardModuleInfo(), Ack);
      return replyIn((await Promise.all([coming, this.loadCfg()]))[0]);
    };
    return this.lists.ask(question, (reply) => reply.code === Ack.AckCode.Success && this.keep(reply));
  }

  /** Tells the views of each answer once. A request that a later one has overtaken returns the later one's answer. */
  private tellModuleInfo(reply?: CardModuleInfo): void {
    if (reply && this.shown.has(reply)) return;
    if (reply) this.shown.add(reply);
    this.eventMgr.onModuleInfoArrive.emit(reply);
  }

  /** Asks for the collection anew, because the server has given or taken cards, or may have. */
  protected learnChange(): void {
    this.lists.changed();
    void this.learnQuietly();
  }

  private reportSlot(action: number, cardId: number): void {
    const card = this.getCardCfg(cardId);
    if (card) reportTACommon('card_click', { action, count: card.slot });
  }
}
