/*
 * Mirrors the guild's furniture, its placement and the shop from the server's messages, and sends
 * the player's changes, gifts and purchases. Requests go out through `ask` or `sendMsg`, while the
 * handlers set in `registerNetMsg` update the fields and emit the events, whether or not a caller
 * waits for an answer. Pieces not yet looked at are kept in a record on the device, and the red
 * dots are worked out from that record each time it may have changed. The lists stay empty until
 * the first successful dress-up info, so ownership can't be judged before then.
 */
import { reportTACommon } from '#core/analytics/analytics';
import { TEvent } from '#core/events/t-event';
import { readRecord, writeRecord } from '#core/save/items';
import { getUserData } from '#core/save/save';
import {
  C2PS_BuyFurnitureInShop,
  C2PS_GetPlanetContributionRank,
  C2PS_PlanetDonationRank,
  C2PS_PlanetDressUp,
  C2PS_PlanetDressUpDonate,
  C2PS_PlanetDressUpDonateBox,
  C2PS_PlanetDressUpInfo,
  C2PS_PlanetEventConfirm,
  C2PS_PlanetFurnitureShop,
  type EPlanetDonationRankType,
  EPlanetFurnitureType,
  type PlanetDressUpPos,
  PlanetFurniture,
  PS2C_BuyFurnitureInShopAck,
  PS2C_GetPlanetContributionRank_Ack,
  PS2C_PlanetDonationRankAck,
  PS2C_PlanetDressUpAck,
  PS2C_PlanetDressUpDonateAck,
  PS2C_PlanetDressUpDonateBoxAck,
  PS2C_PlanetDressUpInfoAck,
  PS2C_PlanetEventConfirmAck,
  PS2C_PlanetFurnitureShopAck,
} from '#messages/planet-furniture';
import type { Answer } from '#net/ask';
import { RedDotManager } from '#ui/red-dot/red-dot-manager';
import { GUILD_LIMIT, PlanetShopBuyEvent, PlanetShopInfoUpdateEvent } from '../planet.api';
import { PlanetGames } from './planet-games';
import { SUCCESS } from './planet-roster';

/**
 * Last part of each red dot's path, with the type that lights it. A recorded piece of another type
 * lights none of them.
 */
const dots = [
  ['table', EPlanetFurnitureType.Table],
  ['ornaments', EPlanetFurnitureType.Ornaments],
  ['floor', EPlanetFurnitureType.Floor],
] as const;

/** The callers tell the player of refusals. */
const patience = { limit: GUILD_LIMIT, toasts: { refused: '' } };
const ranking = { toasts: { else: '获取排行榜信息失败' } };

/** The guild's furniture: what it has, where that stands, the box that raises more, and the shop. */
export class PlanetFurnishings extends PlanetGames {
  readonly dressupEventMgr = {
    dressupInfo: new TEvent<[PS2C_PlanetDressUpInfoAck]>(),
    furnitureUpdate: new TEvent<[PS2C_PlanetDressUpAck]>(),
    donate: new TEvent<[PS2C_PlanetDressUpDonateAck]>(),
    donationInfo: new TEvent<[PS2C_PlanetDressUpDonateBoxAck]>(),
    donationRank: new TEvent<[PS2C_PlanetDonationRankAck]>(),
    contributionRank: new TEvent<[PS2C_GetPlanetContributionRank_Ack]>(),
  };
  /** Under this key the device keeps the pieces that the player hasn't looked at: their types by their ids, as JSON. */
  readonly furnitureNoCheckedKey = 'furniture-no-checked';
  /**
   * Set from the dress-up info and raised by `onDonation`, so that the report of a gift can carry
   * the new total.
   */
  furnitureAmount = 0;
  lastConfirmDressUpEventTime = 0;
  /** The same lists that `dressupInfo` hands on, not copies: changes by `planet-furniture/` count here too. */
  private _posInfo: PlanetDressUpPos[] = [];
  /**
   * `addDurniture` pushes into this list, so whoever received it through `dressupInfo` sees the
   * added piece too.
   */
  private _furnitureInfo: PlanetFurniture[] = [];
  /**
   * Null until the shop has answered once. `onPurchase` later writes the voucher balance into this
   * same object.
   */
  private _shopInfo: PS2C_PlanetFurnitureShopAck | null = null;
  /**
   * The piece asked for last, or 0 for none. It stands in when an answer names no piece.
   */
  private _currBuyId = 0;

  getShopInfo(): PS2C_PlanetFurnitureShopAck | null {
    return this._shopInfo;
  }

  haveFurniture(furnitureId: number): boolean {
    return this._furnitureInfo.some(({ id }) => id === furnitureId);
  }

  /**
   * Does nothing for an id without a config row or for a piece already listed, so repeated answers
   * can't add duplicates.
   */
  addDurniture(id: number): void {
    const row = this.getFurnitureCfg(id);
    if (row && !this.haveFurniture(id)) this._furnitureInfo.push(new PlanetFurniture({ id, type: row.type }));
  }

  getFloorId(): number | null {
    // `||` rather than `??`, so that a floor place holding id 0, which means no piece, gives null
    // as well.
    return this._posInfo.find(({ type }) => type === EPlanetFurnitureType.Floor)?.furniture?.id || null;
  }

  /**
   * The dots are set again even if nothing was written.
   */
  recordNoWatchFurniture(furnitureId: number): void {
    const unseen = this.unseenFurniture;
    const row = this.getFurnitureCfg(furnitureId);
    if (row && !(furnitureId in unseen))
      writeRecord(this.furnitureNoCheckedKey, { ...unseen, [furnitureId]: row.type });
    this.setNoCheckedFurnitureRedDot();
  }

  isFurnitureUnseen(furnitureId: number): boolean {
    return furnitureId in this.unseenFurniture;
  }

  markFurnitureSeen(furnitureId: number): void {
    // Splits the piece off and keeps the others as a new record. Only `undefined` means that it
    // wasn't listed; a type with the value 0 would still count as found.
    const { [furnitureId]: seen, ...unseen } = this.unseenFurniture;
    if (seen === undefined) return;
    writeRecord(this.furnitureNoCheckedKey, unseen);
    this.setNoCheckedFurnitureRedDot();
  }

  /** Only members who may place furniture get these red dots. Others couldn't put them out. */
  setNoCheckedFurnitureRedDot(): void {
    // Without the right the list is empty, so all three counts become 0 and lit dots go out. The
    // record itself stays, and the dots can return if the member gains the right.
    const unseen = this.isSelfHasAdmin() ? Object.values(this.unseenFurniture) : [];
    for (const [name, type] of dots) {
      const count = Number(unseen.includes(type));
      RedDotManager.instance.setRedDotCount(`game,planet,planetInfo,planetDressUp,furniture,${name}`, count);
    }
  }

  reqDressUpInfo(): void {
    this.sendMsg(new C2PS_PlanetDressUpInfo());
  }

  /** Other members' changes come as the same message, so `isAnswer` compares the pieces. */
  reqFurnitureChange(posInfos: PlanetDressUpPos[]): Promise<Answer<PS2C_PlanetDressUpAck>> {
    const isAnswer = ({ code, posInfos: told }: PS2C_PlanetDressUpAck): boolean => {
      // A place that is missing and a place without furniture both count as 0, so clearing a place
      // can be matched too. If the player puts piece 12 at place 3, a message with 15 there gives
      // 15 against 12 and isn't the answer.
      const idAt = (wanted: number) => told.find(({ id }) => id === wanted)?.furniture?.id ?? 0;
      // Any code but success ends the wait without comparing pieces.
      return code !== SUCCESS || posInfos.every(({ id, furniture }) => idAt(id) === (furniture?.id ?? 0));
    };
    return this.ask(new C2PS_PlanetDressUp({ posInfos }), PS2C_PlanetDressUpAck, { isAnswer, ...patience });
  }

  reqFinishDressUpEvent(): void {
    this.sendMsg(new C2PS_PlanetEventConfirm());
  }

  /** All members get this message for each gift. A refusal goes only to the donor. */
  reqDonate(coin: number): Promise<Answer<PS2C_PlanetDressUpDonateAck>> {
    const isAnswer = ({ code, donateUid }: PS2C_PlanetDressUpDonateAck): boolean =>
      code !== SUCCESS || donateUid === getUserData().userID;
    return this.ask(new C2PS_PlanetDressUpDonate({ coin }), PS2C_PlanetDressUpDonateAck, { isAnswer, ...patience });
  }

  reqDonationBoxInfo(): Promise<Answer<PS2C_PlanetDressUpDonateBoxAck>> {
    return this.ask(new C2PS_PlanetDressUpDonateBox(), PS2C_PlanetDressUpDonateBoxAck, patience);
  }

  reqDonationRank(rankType: EPlanetDonationRankType): Promise<Answer<PS2C_PlanetDonationRankAck>> {
    return this.ask(new C2PS_PlanetDonationRank({ rankType }), PS2C_PlanetDonationRankAck, ranking);
  }

  reqContributionRank(rankType: EPlanetDonationRankType): Promise<Answer<PS2C_GetPlanetContributionRank_Ack>> {
    return this.ask(new C2PS_GetPlanetContributionRank({ rankType }), PS2C_GetPlanetContributionRank_Ack, ranking);
  }

  reqPlanetShopInfo(): void {
    this.sendMsg(new C2PS_PlanetFurnitureShop());
  }

  reqBuyFurniture(furnitureId: number): Promise<Answer<PS2C_BuyFurnitureInShopAck>> {
    // Set before sending, because `onPurchase` needs it if the answer carries id 0.
    this._currBuyId = furnitureId;
    return this.ask(new C2PS_BuyFurnitureInShop({ furnitureId }), PS2C_BuyFurnitureInShopAck, {
      // An answer with id 0 can't be told apart by piece, so it counts as the answer to this
      // purchase.
      isAnswer: ({ furnitureId: id }) => id === 0 || id === furnitureId,
      limit: GUILD_LIMIT,
      toasts: {
        Success: '兑换成功',
        LessFurnitureVoucher: '星球装扮兑换券不足',
        OutOfTime: '商品已刷新',
        AlreadyHave: '已拥有该商品',
        JobDenied: '权限不足',
        refused: '兑换失败',
      },
    });
  }

  protected override registerNetMsg(): void {
    super.registerNetMsg();
    const { furnitureUpdate, donationInfo, donationRank, contributionRank } = this.dressupEventMgr;
    this.hear(PS2C_PlanetDressUpInfoAck, this.onDressUpInfo);
    // Only handed on: `_posInfo` isn't changed here.
    this.hear(PS2C_PlanetDressUpAck, furnitureUpdate.emit);
    this.hear(PS2C_PlanetDressUpDonateAck, this.onDonation);
    this.hear(PS2C_PlanetDressUpDonateBoxAck, donationInfo.emit);
    this.hear(PS2C_PlanetDonationRankAck, donationRank.emit);
    this.hear(PS2C_GetPlanetContributionRank_Ack, contributionRank.emit);
    this.hear(PS2C_PlanetEventConfirmAck, ({ code, eventConfirmTime }) => {
      if (code === SUCCESS) this.lastConfirmDressUpEventTime = eventConfirmTime;
    });
    this.hear(PS2C_PlanetFurnitureShopAck, (shop) => {
      // The event carries no data. Listeners read the new stock through `getShopInfo`, so the
      // field must be set first.
      this._shopInfo = shop;
      PlanetShopInfoUpdateEvent.emit();
    });
    this.hear(PS2C_BuyFurnitureInShopAck, this.onPurchase);
  }

  /**
   * A failed answer leaves the earlier lists in place but is still emitted, so listeners have to
   * look at the code themselves.
   */
  private onDressUpInfo(ack: PS2C_PlanetDressUpInfoAck): void {
    if (ack.code === SUCCESS) {
      this.furnitureAmount = ack.furnitureInfo.length;
      this.lastConfirmDressUpEventTime = ack.eventConfirmTime;
      this._posInfo = ack.posInfo;
      // Must be replaced before the loop below, which asks `haveFurniture` about the new list.
      // With the old list, pieces of the former guild would pass as owned.
      this._furnitureInfo = ack.furnitureInfo;
      // A piece of the player's former guild can never be looked at, and its dot would stay for good.
      for (const id of Object.keys(this.unseenFurniture).map(Number))
        if (!this.haveFurniture(id)) this.markFurnitureSeen(id);
    }
    this.dressupEventMgr.dressupInfo.emit(ack);
  }

  /**
   * Runs for other members' gifts too, so a piece that someone else's gift raised is also recorded
   * as unseen here. Without a piece in the message, nothing is counted or reported.
   */
  private onDonation(ack: PS2C_PlanetDressUpDonateAck): void {
    this.dressupEventMgr.donate.emit(ack);
    if (!ack.obtainFurnitureId) return;
    reportTACommon('furniture_click', { action: 2, count: ++this.furnitureAmount });
    reportTACommon('furniture_click', { action: 3 });
    this.recordNoWatchFurniture(ack.obtainFurnitureId);
  }

  private onPurchase(ack: PS2C_BuyFurnitureInShopAck): void {
    // When a late answer comes, another purchase may be under way.
    const id = ack.furnitureId || this._currBuyId;
    // Cleared only by its own answer. If the player asks for 12 and then 15, the answer for 12
    // leaves 15 in place, and the answer for 15 sets it to 0.
    if (id === this._currBuyId) this._currBuyId = 0;
    if (ack.code === SUCCESS) {
      this.recordNoWatchFurniture(id);
      if (this._shopInfo) this._shopInfo.furnitureVoucher = ack.furnitureVoucher;
    }
    // A refusal because the guild has the piece shows that the local list lacked it or the shop
    // view was behind, so both are brought up to date. The piece isn't marked as unseen, as it
    // isn't new.
    if (ack.code === SUCCESS || ack.code === PS2C_BuyFurnitureInShopAck.AckCode.AlreadyHave) {
      this.addDurniture(id);
      PlanetShopInfoUpdateEvent.emit();
    }
    // Emitted for refusals too, with the id worked out above, as the one in `ack` may be 0.
    PlanetShopBuyEvent.emit(id, ack);
  }

  /**
   * Read from the device at each use, and an empty record if nothing is stored. Callers write a
   * new record instead of changing this one.
   */
  private get unseenFurniture(): Record<number, EPlanetFurnitureType> {
    return readRecord(this.furnitureNoCheckedKey) ?? {};
  }
}
