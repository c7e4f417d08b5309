/*
 * Holds the server's last answers about currencies and exchanges, and turns the store's actions
 * into requests. An answer is kept here or passed to the inventory, and events then tell the
 * views. Exchanges and payments don't calculate the new balance themselves: after a success they
 * ask the server for it, and when the player has too little they open the store. Coin claims run
 * in CoinClaims, which calls back into this object to update the shared claimCoinInfo.
 */
import { isPlatform, Platform } from '#core/environment/platform-utils';
import { use } from '#core/feature';
import { PayState } from '#core/player/pay-state';
import { type Dialogs, ResConfig } from '#core/res-config';
import type { Component } from '#engine';
import {
  C2LS_CostDiamond,
  C2LS_DiamondCostConfig,
  C2LS_Exchange,
  C2LS_ExchangeShopInfo,
  C2LS_GetClaimCoinInfo,
  C2LS_GetDiamond,
  C2PS_Exchange,
  C2RS_GetMushroomCount,
  type EDiamondCostType,
  type ExchangeEntry,
  LS2C_CostDiamond_Ack,
  LS2C_DiamondCostConfig_Ack,
  LS2C_Exchange_Ack,
  LS2C_ExchangeShopInfo_Ack,
  LS2C_GetClaimCoinInfo_Ack,
  LS2C_GetDiamond_Ack,
  PS2C_Exchange_Ack,
  RS2C_GetMushroom_Ack,
} from '#messages/shop';
import { type Answer, ask, type Failure } from '#net/ask';
import { mustKnow } from '#net/must-know';
import { UpToDate } from '#net/up-to-date';
import { ItemId } from '#schema/items';
import { openDialog } from '#ui/dialog';
import { ItemDataManager } from '#ui/item/item-data-manager';
import { RedDotManager } from '#ui/red-dot/red-dot-manager';
import { claim, claims } from '#ui/reward/claim';
import { GuildKeeper } from '#ui/reward/keepers';
import type { AdSource } from '../ads/ads.api';
import { CoinClaims } from './coin-claims';
import {
  ClaimCoinInfoEvent,
  DiamondInfoEvent,
  MushroomInfoEvent,
  planetShopItemExchangeType,
  type ShopManager,
  StorePage,
} from './shop.api';

/** When the gift was claimed, the store shows this reward for a video until the server is asked again. */
const COINS_PER_VIDEO = 200;

const NO_DIAMONDS = '钻石不足';
const AT_THE_LIMIT = '超过购买限制';

/** Keeps diamonds, mushrooms and the free planet coins as the server last told them, and spends and exchanges them. */
export class ShopDataManager implements ShopManager {
  /**
   * Created while the module loads, so the field initialisers must not call isFailure, a const
   * that gets its value only after the class.
   */
  static readonly instance = new ShopDataManager();
  /**
   * Passes this object on before its other fields are set. That works because the constructor of
   * CoinClaims only stores the reference.
   */
  readonly claims = new CoinClaims(this);
  private readonly freeCoins = new UpToDate();
  /**
   * The argument is the imported claims, not the field of the same name, which would need "this".
   */
  private readonly exchanges = new UpToDate(claims);

  claimCoinInfo: LS2C_GetClaimCoinInfo_Ack | undefined;
  diamondInfo: LS2C_GetDiamond_Ack | undefined;
  exchangeShopInfo: LS2C_ExchangeShopInfo_Ack | undefined;
  diamondCostConfigCfg: LS2C_DiamondCostConfig_Ack | undefined;

  openStore(index = StorePage.Diamonds): void {
    openDialog(ResConfig.dialogPlanetCoinShop, { index });
  }

  popAddPlanetCoinPop(data?: Dialogs['getGameCoinPop']): void {
    if (PayState.instance.payOpen) this.openStore(StorePage.PlanetCoins);
    else openDialog(ResConfig.getGameCoinPop, data);
  }

  /**
   * A field rather than a method, because mustKnow wraps the function. The arrow function keeps
   * "this" bound to the manager.
   */
  readonly reqGetClaimCoinInfo = mustKnow(async () => {
    const answer = await this.freeCoins.ask(
      () => ask('logic', new C2LS_GetClaimCoinInfo(), LS2C_GetClaimCoinInfo_Ack),
      ({ ack }) => {
        this.claimCoinInfo = ack;
        this.showClaim();
      },
    );
    // Listeners hear false if there was no proper answer or the code is 0. A refusal with another
    // code emits nothing.
    if (answer.failure && isFailure(answer.failure)) ClaimCoinInfoEvent.emit(false);
    return answer;
  });

  /** Counts a video whose coins have been paid out. */
  addClaimCoinInfo(): void {
    // Before the first answer there is no count to raise, so nothing changes and no event is sent.
    if (!this.claimCoinInfo) return;
    this.claimCoinInfo.watchedNum++;
    this.claimChanged();
  }

  /** Called when the free coins have been paid out. */
  hasGetFreeCoin(): void {
    if (!this.claimCoinInfo) return;
    // Edits the kept answer in place, so readers of claimCoinInfo see the new state without a
    // request. With canFreeGet false, the red dot's count becomes 0.
    Object.assign(this.claimCoinInfo, { canFreeGet: false, coinNum: COINS_PER_VIDEO });
    this.claimChanged();
  }

  claimCoinsByVideo(view: Component, paid: (coins: number) => void, source?: AdSource): Promise<void> {
    return this.claims.byVideo(view, paid, source);
  }

  async reqGetExchangeShopInfo(): Promise<boolean> {
    const question = () => ask('logic', new C2LS_ExchangeShopInfo(), LS2C_ExchangeShopInfo_Ack);
    const answer = await this.exchanges.ask(question, ({ ack }) => {
      this.exchangeShopInfo = ack;
    });
    // A failed request gives false and leaves the earlier list in place.
    return Boolean(answer.ack);
  }

  async reqGetDiamondInfo(): Promise<boolean> {
    const inventory = ItemDataManager.instance;
    // Diamonds and mushrooms both go through the inventory's shared counts, not through a guard of
    // this class, since their answers write to the inventory.
    const answer = await inventory.counts.askPart(
      () => ask('logic', new C2LS_GetDiamond(), LS2C_GetDiamond_Ack),
      ({ ack }) => {
        this.diamondInfo = ack;
        inventory.updateItem(ItemId.Diamond, ack.diamond);
      },
    );
    // True follows an answer, false a failure as isFailure defines it. Other refusals send no
    // event, though the method still returns false.
    if (answer.ack || isFailure(answer.failure)) DiamondInfoEvent.emit(Boolean(answer.ack));
    return Boolean(answer.ack);
  }

  async reqGetMushroomInfo(): Promise<boolean> {
    const inventory = ItemDataManager.instance;
    // Only the ack is passed on here, so the result is the answer itself or nothing. Unlike the
    // diamond request, a failure sends no event and shows only in the returned false.
    const ack = await inventory.counts.askPart(
      async () => (await ask('planet', new C2RS_GetMushroomCount(), RS2C_GetMushroom_Ack)).ack,
      ({ count }) => inventory.updateItem(ItemId.Mushroom, count),
    );
    if (!ack) return false;
    MushroomInfoEvent.emit();
    return true;
  }

  /** Asks for all three currencies. */
  renewBalances(): void {
    use(GuildKeeper)?.reqGetPlanetCoinNum();
    // Neither request is awaited. Views learn the results from the inventory and the events.
    void this.reqGetDiamondInfo();
    void this.reqGetMushroomInfo();
  }

  async getDiamondCostConfigCfg(): Promise<boolean> {
    const { ack } = await ask('logic', new C2LS_DiamondCostConfig(), LS2C_DiamondCostConfig_Ack);
    // A failed request keeps the prices fetched before.
    if (ack) this.diamondCostConfigCfg = ack;
    return Boolean(ack);
  }

  async exchangeShop({ id, exchangeType }: ExchangeEntry): Promise<boolean> {
    if (exchangeType === planetShopItemExchangeType.DiamondTo) return this.diamondExchangeShop(id);
    // An exchange type other than these two gives false without any request.
    return exchangeType === planetShopItemExchangeType.PlanetCoinTo && this.planetCoinExchangeShop(id);
  }

  async diamondExchangeShop(id: number): Promise<boolean> {
    const terms = { pays: true, toasts: { NotEnough: NO_DIAMONDS, Limit: AT_THE_LIMIT, else: '' } };
    const coming = ask('logic', new C2LS_Exchange({ id }), LS2C_Exchange_Ack, terms);
    const { ack, failure } = await this.exchanged(id, coming);
    // The step above books only the goods, so the reduced diamond count has to come from a new
    // request.
    if (ack) void this.reqGetDiamondInfo();
    else if (failure.code === LS2C_Exchange_Ack.AckCode.NotEnough) this.openStore();
    return Boolean(ack);
  }

  async planetCoinExchangeShop(id: number): Promise<boolean> {
    const terms = { pays: true, toasts: { NotEnough: '星球币不足', Limit: AT_THE_LIMIT, else: '' } };
    const coming = ask('planet', new C2PS_Exchange({ id }), PS2C_Exchange_Ack, terms);
    const { ack, failure } = await this.exchanged(id, coming);
    // The coin balance is likewise fetched anew. If coins are short, the store opens on its
    // default page, the diamonds.
    if (ack) use(GuildKeeper)?.reqGetPlanetCoinNum();
    else if (failure.code === PS2C_Exchange_Ack.AckCode.NotEnough) this.openStore();
    return Boolean(ack);
  }

  async consumeDiamond(orderId: string, costType: EDiamondCostType): Promise<boolean> {
    // False covers both a refused order and one without an answer, which may have been paid.
    // Callers that must tell them apart use spendDiamonds.
    return (await this.spendDiamonds(orderId, costType)) === 'paid';
  }

  async spendDiamonds(orderId: string, costType: EDiamondCostType): Promise<'paid' | 'refused' | 'unanswered'> {
    // AlreadyCost counts as success, which makes a retry with the same order id work: if the first
    // try was paid but its answer got lost, it returns 'unanswered', and the second returns
    // 'paid'.
    const { Success, AlreadyCost, NotEnough } = LS2C_CostDiamond_Ack.AckCode;
    const { failure } = await ask('logic', new C2LS_CostDiamond({ orderId, costType }), LS2C_CostDiamond_Ack, {
      success: [Success, AlreadyCost],
      toasts: { NotOpen: '未开放功能', NotEnough: NO_DIAMONDS, else: '' },
    });
    if (!failure) {
      void this.reqGetDiamondInfo();
      return 'paid';
    }
    // The server has decided against the order here, so the caller can drop it. Only a lack of
    // diamonds also opens the store.
    if (failure.kind === 'refused') {
      if (failure.code === NotEnough) this.openStore();
      return 'refused';
    }
    // Tells listeners that the diamond count is uncertain, as the order may or may not have been
    // charged.
    DiamondInfoEvent.emit(false);
    return 'unanswered';
  }

  getIsCanSmallPay(): number | false {
    if (!isPlatform(Platform.tt)) return false;
    const price = PayState.instance.getSeeTTSmallPay('default');
    // With a price of 10, a player with 9 diamonds gets 10 and one with 10 diamonds gets false. A
    // price below 1 also gives false, so a returned number is at least 1.
    return price >= 1 && ItemDataManager.instance.getItemCount(ItemId.Diamond) < price && price;
  }

  /** Books the goods of an exchange. The answer doesn't name them, so they are taken from the entry. */
  private exchanged<Ack>(id: number, coming: Promise<Answer<Ack>>): Promise<Answer<Ack>> {
    // Looked up now rather than in the callback, so a list that is replaced while the answer is
    // under way doesn't change the goods. Without a list or a matching id, no goods are booked.
    const entry = this.exchangeShopInfo?.items.find((each) => each.id === id);
    // The answers to both kinds of exchange have the same codes.
    return claim(coming, () => entry?.items ?? [], [LS2C_Exchange_Ack.AckCode.Limit]);
  }

  private claimChanged(): void {
    // Both local edits of claimCoinInfo end here. The guard of its requests is told of the change
    // before the views are.
    this.freeCoins.changed();
    this.showClaim();
  }

  private showClaim(): void {
    // Needs claimCoinInfo to be set. The request stores its answer first, and both local edits
    // return early without one.
    const isFree = this.claimCoinInfo!.canFreeGet;
    // The count is 1 while the gift can be claimed and 0 afterwards.
    RedDotManager.instance.setRedDotCount('game,shop,shopPlanetCoin,shopPlanetCoinFree', Number(isFree));
    ClaimCoinInfoEvent.emit(true);
  }
}

/** Whether there was no answer, or a plain `Fail`, which is 0 in all these answers. Unknown codes don't count. */
const isFailure = ({ kind, code }: Failure<unknown>): boolean => kind !== 'refused' || code === 0;
