import { reportTACommon } from '#core/analytics/analytics';
import { TEvent } from '#core/events/t-event';
import { getItem, setItem } from '#core/save/items';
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
import { RedDotManager } from '#ui/red-dot/red-dot-manager';
import { PlanetShopBuyEvent, PlanetShopInfoUpdateEvent } from '../planet.api';
import { PlanetGames } from './planet-games';
import { SUCCESS } from './planet-roster';

const dots = [
  ['table', EPlanetFurnitureType.Table],
  ['ornaments', EPlanetFurnitureType.Ornaments],
  ['floor', EPlanetFurnitureType.Floor],
] as const;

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
  /** Under it the device keeps the pieces that the player hasn't looked at: their types by their ids, as JSON. */
  readonly furnitureNoCheckedKey = 'furniture-no-checked';
  furnitureAmount = 0;
  lastConfirmDressUpEventTime = 0;
  /** The very lists that `dressupInfo` handed on: what the editor changes in them holds here too. */
  private _posInfo: PlanetDressUpPos[] = [];
  private _furnitureInfo: PlanetFurniture[] = [];
  private _shopInfo: PS2C_PlanetFurnitureShopAck | null = null;
  private _currBuyId = 0;

  getShopInfo(): PS2C_PlanetFurnitureShopAck | null {
    return this._shopInfo;
  }

  haveFurniture(furnitureId: number): boolean {
    return this._furnitureInfo.some(({ id }) => id === furnitureId);
  }

  addDurniture(id: number): void {
    const row = this.getFurnitureCfg(id);
    if (row && !this.haveFurniture(id)) this._furnitureInfo.push(new PlanetFurniture({ id, type: row.type }));
  }

  getFloorId(): number | null {
    return this._posInfo.find(({ type }) => type === EPlanetFurnitureType.Floor)?.furniture?.id || null;
  }

  recordNoWatchFurniture(furnitureId: number): void {
    const unseen = this.unseenFurniture() ?? {};
    const row = this.getFurnitureCfg(furnitureId);
    if (row && !(furnitureId in unseen))
      setItem(this.furnitureNoCheckedKey, JSON.stringify({ ...unseen, [furnitureId]: row.type }));
    this.setNoCheckedFurnitureRedDot();
  }

  isFurnitureUnseen(furnitureId: number): boolean {
    return furnitureId in (this.unseenFurniture() ?? {});
  }

  markFurnitureSeen(furnitureId: number): void {
    const { [furnitureId]: seen, ...unseen } = this.unseenFurniture() ?? {};
    if (seen === undefined) return;
    setItem(this.furnitureNoCheckedKey, JSON.stringify(unseen));
    this.setNoCheckedFurnitureRedDot();
  }

  /** Only those see the dots who may place furniture. Who no longer may couldn't put them out. */
  setNoCheckedFurnitureRedDot(): void {
    const unseen = this.isSelfHasAdmin() ? Object.values(this.unseenFurniture() ?? {}) : [];
    for (const [name, type] of dots) {
      const count = Number(unseen.includes(type));
      RedDotManager.instance.setRedDotCount(`game,planet,planetInfo,planetDressUp,furniture,${name}`, count);
    }
  }

  reqDressUpInfo(): void {
    this.sendMsg(new C2PS_PlanetDressUpInfo());
  }

  reqFurnitureChange(posInfos: PlanetDressUpPos[]): void {
    this.sendMsg(new C2PS_PlanetDressUp({ posInfos }));
  }

  reqFinishDressUpEvent(): void {
    this.sendMsg(new C2PS_PlanetEventConfirm());
  }

  reqDonate(coin: number): void {
    this.sendMsg(new C2PS_PlanetDressUpDonate({ coin }));
  }

  reqDonationBoxInfo(): void {
    this.sendMsg(new C2PS_PlanetDressUpDonateBox());
  }

  reqDonationRank(rankType: EPlanetDonationRankType): void {
    this.sendMsg(new C2PS_PlanetDonationRank({ rankType }));
  }

  reqContributionRank(rankType: EPlanetDonationRankType): void {
    this.sendMsg(new C2PS_GetPlanetContributionRank({ rankType }));
  }

  reqPlanetShopInfo(): void {
    this.sendMsg(new C2PS_PlanetFurnitureShop());
  }

  reqBuyFurniture(furnitureId: number): void {
    this._currBuyId = furnitureId;
    this.sendMsg(new C2PS_BuyFurnitureInShop({ furnitureId }));
  }

  protected override registerNetMsg(): void {
    super.registerNetMsg();
    const { furnitureUpdate, donationInfo, donationRank, contributionRank } = this.dressupEventMgr;
    this.hear(PS2C_PlanetDressUpInfoAck, this.onDressUpInfo);
    this.hear(PS2C_PlanetDressUpAck, furnitureUpdate.emit);
    this.hear(PS2C_PlanetDressUpDonateAck, this.onDonation);
    this.hear(PS2C_PlanetDressUpDonateBoxAck, donationInfo.emit);
    this.hear(PS2C_PlanetDonationRankAck, donationRank.emit);
    this.hear(PS2C_GetPlanetContributionRank_Ack, contributionRank.emit);
    this.hear(PS2C_PlanetEventConfirmAck, ({ code, eventConfirmTime }) => {
      if (code === SUCCESS) this.lastConfirmDressUpEventTime = eventConfirmTime;
    });
    this.hear(PS2C_PlanetFurnitureShopAck, (shop) => {
      this._shopInfo = shop;
      PlanetShopInfoUpdateEvent.emit();
    });
    this.hear(PS2C_BuyFurnitureInShopAck, this.onPurchase);
  }

  private onDressUpInfo(ack: PS2C_PlanetDressUpInfoAck): void {
    if (ack.code === SUCCESS) {
      this.furnitureAmount = ack.furnitureInfo.length;
      this.lastConfirmDressUpEventTime = ack.eventConfirmTime;
      this._posInfo = ack.posInfo;
      this._furnitureInfo = ack.furnitureInfo;
      // A piece of the player's former guild can never be looked at, and its dot would stay for good.
      for (const id of Object.keys(this.unseenFurniture() ?? {}).map(Number))
        if (!this.haveFurniture(id)) this.markFurnitureSeen(id);
    }
    this.dressupEventMgr.dressupInfo.emit(ack);
  }

  private onDonation(ack: PS2C_PlanetDressUpDonateAck): void {
    this.dressupEventMgr.donate.emit(ack);
    if (!ack.obtainFurnitureId) return;
    reportTACommon('furniture_click', { action: 2, count: ++this.furnitureAmount });
    reportTACommon('furniture_click', { action: 3 });
    this.recordNoWatchFurniture(ack.obtainFurnitureId);
  }

  private onPurchase(ack: PS2C_BuyFurnitureInShopAck): void {
    // A late answer may find another purchase under way.
    const id = ack.furnitureId || this._currBuyId;
    if (id === this._currBuyId) this._currBuyId = 0;
    if (ack.code === SUCCESS) {
      this.recordNoWatchFurniture(id);
      if (this._shopInfo) this._shopInfo.furnitureVoucher = ack.furnitureVoucher;
    }
    if (ack.code === SUCCESS || ack.code === PS2C_BuyFurnitureInShopAck.AckCode.AlreadyHave) {
      this.addDurniture(id);
      PlanetShopInfoUpdateEvent.emit();
    }
    PlanetShopBuyEvent.emit(id, ack);
  }

  private unseenFurniture(): Record<number, EPlanetFurnitureType> | null {
    try {
      return JSON.parse(getItem<string>(this.furnitureNoCheckedKey) ?? 'null');
    } catch {
      return null;
    }
  }
}
