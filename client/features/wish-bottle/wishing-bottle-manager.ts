/*
 * Carries the bottle requests over the chat connection and passes their outcomes on through
 * msgEvent. Most request methods follow one path: build a message, give it with its toasts to
 * call, update the red dots or the used-up days, emit, and return the answer. The server's own
 * pushes come in through registerActNetMsg and reach the same red dots and further events. The
 * draft and the used-up days live in the single instance, so they survive the closing of a dialog.
 */
import { reportTACommon } from '#core/analytics/analytics';
import { TEvent } from '#core/events/t-event';
import { tell } from '#core/events/tell';
import { getUserData } from '#core/save/save';
import { today } from '#core/time/date-manager';
import { EActivityType } from '#messages/activity';
import { EChatChannelT } from '#messages/chat';
import * as wire from '#messages/wish-bottle';
import type { AckClass, Answer, Terms } from '#net/ask';
import type { Net } from '#net/socket/net';
import type { NetMessage } from '#net/socket/requests';
import { ItemType } from '#schema/items';
import { CHAT_OFFLINE, ChatConnection } from '#ui/connection/chat-connection';
import { ItemDataManager } from '#ui/item/item-data-manager';
import { claim } from '#ui/reward/claim';
import type { Reward } from '#ui/reward/keepers';
import { BottleRedDots } from './bottle-red-dots';

export const COMMENT_PAGE = 12;

const NOT_OPEN = '活动未开启';
const MODERATION = '包含敏感词，请重新编辑';
const listToasts = { else: '拉取列表失败，请稍后重试' };

/**
 * These numbers go into the reports as they are, so a changed number changes what is reported.
 */
enum Action {
  wish = 1,
  fish = 2,
  comment = 3,
  like = 4,
  delete = 5,
}
const report = (action: Action): void => reportTACommon('wish_click', { action });

/**
 * Builds the test that matches an answer to a request. For 'a', an answer with bottle 'b' is
 * turned down, but one without a bottle is accepted, because reqBottleView has a toast for that
 * case.
 */
const isOf =
  (bottleId: string) =>
  ({ bottle }: wire.CS2C_WishBottleView_Ack): boolean =>
    !bottle || bottle.id === bottleId;

/** Shows a comment's prizes above the paper. Their own queue keeps them from waiting for the hall's dialogs. */
function showPrizes(prizes: readonly Reward[]): void {
  for (const { ItemId: id, ItemType: type } of prizes) {
    reportTACommon('wish_click', { award: id });
    // A card is reported twice, first as an award like the other prizes and then as a card.
    if (type === ItemType.Card) reportTACommon('card_level_get_card', { desc: 'wish', action: id });
  }
  // Nobody waits for this promise, so reqBottleComment emits its event without waiting for the
  // prizes to be shown.
  void ItemDataManager.instance.showBooked(prizes, { queue: 'wishingBottle', noFly: true });
}

/** Sends all requests about bottles. Callers get the answer. Others get an event, without a value after a failure. */
export class WishingBottleManager extends ChatConnection {
  static readonly instance = new WishingBottleManager();
  static readonly ActivityType = EActivityType.WishBottleActivity;

  readonly msgEvent = {
    onSendBottle: new TEvent<[isSent: boolean]>(),
    onGetOne: new TEvent<[bottle?: wire.WishBottleInfo]>(),
    onMyBottles: new TEvent<[list?: wire.WishBottleBaseInfo[]]>(),
    onMyGetBottles: new TEvent<[list?: wire.WishBottleBaseInfo[]]>(),
    onBottleView: new TEvent<[bottle?: wire.WishBottleInfo]>(),
    /** A count of 0 means that the request failed. */
    onLikeBottle: new TEvent<[count: number]>(),
    onBottleComment: new TEvent<[bottle?: wire.WishBottleInfo]>(),
    onBottleDelete: new TEvent<[isDeleted: boolean, bottleId: string]>(),
    onSyncBottleBaseInfo: new TEvent<[isMy: boolean, entry: wire.WishBottleBaseInfo]>(),
    onSyncBottleInfo: new TEvent<[bottle: wire.WishBottleInfo]>(),
    onNetDisconnect: new TEvent(),
  };
  readonly redDots = new BottleRedDots();
  /** A wish that was written and not sent. */
  content = '';

  /** The days on which the server has said that wishing and fishing are over. */
  private readonly usedUp = { send: '', get: '' };

  get today(): string {
    return today();
  }

  /**
   * Compares days instead of counting, so nothing has to be reset: a mark set on Monday no longer
   * matches on Tuesday, and this is true again.
   */
  get hasSendTimes(): boolean {
    return this.usedUp.send !== this.today;
  }

  get hasGetTimes(): boolean {
    return this.usedUp.get !== this.today;
  }

  /**
   * Code that has waited for an answer must pass the day on which it asked, since the default is
   * the day of the call.
   */
  signNoSendTimes(day = this.today): void {
    this.usedUp.send = day;
  }

  signNoGetTiems(day = this.today): void {
    this.usedUp.get = day;
  }

  /** Returns the wish itself, which contains the owner's name and picture. */
  getOwnerComment({ comments }: wire.WishBottleInfo): wire.WishBottleMsg | undefined {
    // The wish is recognised by its index of 0, not by its place in the list. A list without it
    // gives undefined.
    return comments.find(({ index }) => !index);
  }

  isSelfBottle(bottle: wire.WishBottleInfo): boolean {
    const { userID } = getUserData();
    // The player's ID is turned into text for the comparison. Without an ID, or without the wish
    // among the comments, the bottle counts as someone else's.
    return Boolean(userID) && `${userID}` === this.getOwnerComment(bottle)?.uid;
  }

  async reqSendWishingBottle(content: string) {
    const Ack = wire.CS2C_WishBottleWish_Ack;
    const toasts = {
      ActivityNotOpen: NOT_OPEN,
      AlreadyWished: '今日已经许过愿了',
      TooLong: '内容过长，请重新编辑',
      Moderation: MODERATION,
      else: '请求失败，请稍后重试',
    };
    // A wish on a used-up day is refused in call without a request, with the same words as the
    // server's refusal.
    const refusal = this.hasSendTimes ? '' : toasts.AlreadyWished;
    // An answer that comes after midnight says nothing about the new day.
    const { today } = this;
    const answer = await this.call(new wire.C2CS_WishBottleWish({ content }), Ack, toasts, refusal);
    const { ack, failure } = answer;
    // Success and AlreadyWished both prove that the day's wish is gone. Other failures leave it,
    // so the player can try again. If the request goes out on Monday and the answer comes on
    // Tuesday, Monday is marked and hasSendTimes stays true.
    if (ack || failure.code === Ack.AckCode.AlreadyWished) this.signNoSendTimes(today);
    // Only a sent wish clears the draft. After a failure the text is still there for another
    // attempt.
    if (ack) this.content = '';
    this.msgEvent.onSendBottle.emit(Boolean(ack));
    if (ack) report(Action.wish);
    return answer;
  }

  async reqOneBottle() {
    const Ack = wire.CS2C_WishBottleGetOne_Ack;
    const toasts = {
      ActivityNotOpen: NOT_OPEN,
      NotEnough: '今日捞取次数已用完',
      GainFail: '没有捞到，请稍后重试',
      else: '捞取失败，请稍后重试',
    };
    const message = new wire.C2CS_WishBottleGetOne({ commentOffset: COMMENT_PAGE });
    const { today } = this;
    const answer = await this.call(message, Ack, toasts, this.hasGetTimes ? '' : '今日次数已用完');
    const { ack, failure } = answer;
    // Unlike a wish, a successful catch doesn't use up the day. Requests go out until the server
    // answers NotEnough, and from then on hasGetTimes stops them before they are sent.
    if (failure?.code === Ack.AckCode.NotEnough) this.signNoGetTiems(today);
    // An answer without a bottle is a failure for the listeners, who get no value, but the
    // returned answer still has its ack.
    if (ack && !ack.wishingBottle) tell('数据异常，请稍后重试');
    this.msgEvent.onGetOne.emit(ack?.wishingBottle);
    if (ack?.wishingBottle) report(Action.fish);
    return answer;
  }

  async reqMyBottles() {
    const answer = await this.call(new wire.C2CS_MyWishBottles(), wire.CS2C_MyWishBottles_Ack, listToasts);
    if (answer.ack) this.redDots.followMyBottles(answer.ack.bottles);
    this.msgEvent.onMyBottles.emit(answer.ack?.bottles);
    return answer;
  }

  async reqMyGetBottles() {
    const answer = await this.call(new wire.C2CS_MyGetWishBottles(), wire.CS2C_MyGetWishBottles_Ack, listToasts);
    // One dot stands for all bottles of this list, so fetching the list puts it out. The player's
    // own bottles lose theirs one by one, in reqBottleView and reqMarkSeen.
    if (answer.ack) this.redDots.set('get', false);
    this.msgEvent.onMyGetBottles.emit(answer.ack?.bottles);
    return answer;
  }

  /** Fetches the wish with the newest comments, or the comments from `commentStartIndex` on if that isn't -1. */
  async reqBottleView(bottleId: string, commentStartIndex = -1, commentOffset = COMMENT_PAGE) {
    const toasts = { else: '拉取详情失败，请稍后重试' };
    const message = new wire.C2CS_WishBottleView({ bottleId, commentStartIndex, commentOffset });
    const answer = await this.call(message, wire.CS2C_WishBottleView_Ack, toasts, '', isOf(bottleId));
    const { ack } = answer;
    if (ack && !ack.bottle) tell(toasts.else);
    this.msgEvent.onBottleView.emit(ack?.bottle);
    // The dot goes only once the bottle has really arrived. After a failure it stays, and the news
    // still counts as unseen.
    if (ack?.bottle) this.redDots.removeBottleRedDot(bottleId);
    return answer;
  }

  /** Tells the server that the player has seen a bottle's news. Any request for its details does that. */
  async reqMarkSeen(bottleId: string) {
    const look = new wire.C2CS_WishBottleView({ bottleId, commentStartIndex: -1, commentOffset: 1 });
    // This goes past call, so being offline brings neither its toast nor a revival of the
    // connection. No onBottleView is emitted either, so its listeners don't take this short answer
    // for a page of comments.
    const answer = await this.ask(look, wire.CS2C_WishBottleView_Ack, { isAnswer: isOf(bottleId) });
    if (answer.ack) this.redDots.removeBottleRedDot(bottleId);
    return answer;
  }

  async reqLikeBottle(bottleId: string) {
    const toasts = { else: '点赞失败，请稍后重试' };
    const answer = await this.call(new wire.C2CS_WishBottleLike({ bottleId }), wire.CS2C_WishBottleLike_Ack, toasts);
    const { ack } = answer;
    // An answer with a count of 0 or none is treated as a failure. With 7, the like is reported
    // and 7 is emitted; with 0, the toast appears and 0 is emitted.
    if (ack?.currLikeNum) report(Action.like);
    else if (ack) tell(toasts.else);
    this.msgEvent.onLikeBottle.emit(ack?.currLikeNum ?? 0);
    return answer;
  }

  async reqBottleComment(bottleId: string, content: string) {
    const toasts = { ActivityNotOpen: NOT_OPEN, Moderation: MODERATION, else: '回复失败，请稍后重试' };
    const message = new wire.C2CS_WishBottleComment({ bottleId, content });
    const coming = this.call(message, wire.CS2C_WishBottleComment_Ack, toasts);
    // claim gets the pending promise, not the finished answer, and a function that finds the
    // prizes in it. The prizes are shown below, once the answer is there.
    const answer = await claim(coming, ({ items }) => items);
    const { ack } = answer;
    if (ack) {
      report(Action.comment);
      showPrizes(ack.items);
    }
    this.msgEvent.onBottleComment.emit(ack?.bottle);
    return answer;
  }

  async reqBottleDelete(bottleId: string) {
    const toasts = { ActivityNotOpen: NOT_OPEN, else: '删除异常，请稍后重试' };
    const message = new wire.C2CS_WishBottleDelete({ bottleId });
    const answer = await this.call(message, wire.CS2C_WishBottleDelete_Ack, toasts);
    // The ID goes along after a failure too, so that listeners know which bottle the result
    // belongs to.
    this.msgEvent.onBottleDelete.emit(Boolean(answer.ack), bottleId);
    if (answer.ack) report(Action.delete);
    return answer;
  }

  protected joinChannels(): void {
    this.join(EChatChannelT.WishBottle);
  }

  protected registerActNetMsg(net: Net): void {
    net.onMsg(this, this.onSyncBottleBaseInfo, wire.CS2C_SyncWishBottleBaseInfo);
    net.onMsg(this, this.onSyncBottleInfo, wire.CS2C_SyncWishBottleInfo);
  }

  protected override onDropped(): void {
    this.msgEvent.onNetDisconnect.emit();
  }

  private onSyncBottleBaseInfo({ isMy, bottle }: wire.CS2C_SyncWishBottleBaseInfo): void {
    if (!bottle) return;
    // The player's own bottles are marked by ID, while news about the others lights the one shared
    // dot that reqMyGetBottles puts out.
    if (isMy) this.redDots.addBottleRedDot(bottle.id);
    else this.redDots.set('get', true);
    this.msgEvent.onSyncBottleBaseInfo.emit(isMy, bottle);
  }

  private onSyncBottleInfo({ bottle }: wire.CS2C_SyncWishBottleInfo): void {
    if (bottle) this.msgEvent.onSyncBottleInfo.emit(bottle);
  }

  /** Asks the server, unless the client already knows that it would refuse. */
  private async call<Ack, Codes>(
    message: object,
    Kind: NetMessage<Ack> & AckClass<Ack, Codes>,
    toasts: Terms<NoInfer<Codes>>['toasts'],
    refusal = '',
    isAnswer?: (ack: Ack) => boolean,
  ): Promise<Answer<Ack>> {
    // A refusal takes precedence over a lost connection, so its words are the ones shown. Either
    // way the connection is revived, and the failure carries no code, so callers that compare
    // codes don't mark a day as used up.
    if (!refusal && this.inConnected) return this.ask(message, Kind, { toasts, isAnswer });
    tell(refusal || CHAT_OFFLINE);
    this.revive();
    return { failure: { kind: 'unanswered' } };
  }
}
