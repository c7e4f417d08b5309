/*
 * Opens the wheel's stall, then sells and plays turns one at a time. PlanetSlotMgr fetches the
 * data and sends the turn, the wheel and the missions animate it, and this dialog puts their steps
 * in order. `state` leaves 'entering' when the entrance is done and then switches between 'idle'
 * and 'spinning', which gates turns, coin offers, redraws and the close buttons. Prizes are
 * claimed before they are shown, so the label subtracts `unshownCoins` until the show has caught
 * up.
 */
import { reportTACommon } from '#core/analytics/analytics';
import { tell } from '#core/events/tell';
import { use } from '#core/feature';
import { ResConfig } from '#core/res-config';
import type { Label, Node } from '#engine';
import type { PS2C_PlanetShipLuckyWheel_Ack as SpinAck } from '#messages/planet-task';
import { ItemId, ItemType } from '#schema/items';
import { SECOND } from '#schema/times';
import { openDialog, type UiButton, UiDialogCloseable } from '#ui/dialog';
import type { CoinPurse } from '#ui/item/coin-purse';
import { ItemDataManager, ItemDataUpdate } from '#ui/item/item-data-manager';
import { popIn } from '#ui/motion';
import type { Reward } from '#ui/reward/keepers';
import { ClaimDefaultPlanetCoinEvent, ExitPlanetUIEvent, Planet } from '../planet/planet.api';
import { Shop } from '../shop/shop.api';
import { PlanetSlotMgr } from './planet-slot-mgr';
import type { PlanetSlotTaskItem } from './planet-slot-task-item';
import type { SlotFleetBanner } from './slot-fleet-banner';
import type { SlotMissions } from './slot-missions';
import type { SlotOdds } from './slot-odds';
import type { SlotWheel } from './slot-wheel';

const { PlanetCoin } = ItemId;
const TIMED_OUT = '请求超时，请稍后重试';
const MOST_COPIES = 10;
/** How many seconds the stall waits for its cells, and then for its missions. */
const PATIENCE = 10;
/** Rewards have a queue of their own, because the wheel itself may be first in the main one. */
const QUEUE = 'lucky-wheel';

const items = ItemDataManager.instance;
const coinsHeld = (): number => items.getItemCount(PlanetCoin);
const coinsIn = (rewards: readonly Reward[]): number =>
  rewards.reduce((sum, each) => sum + (each.ItemId === PlanetCoin ? each.ItemCount : 0), 0);

/** The lucky wheel's stall. The server decides each turn; this makes a show of it. */
export class DialogPlanetSlot extends UiDialogCloseable {
  wheel!: SlotWheel;
  odds!: SlotOdds;
  missions!: SlotMissions;
  banner!: SlotFleetBanner;
  slotBtn!: UiButton;
  ruleBtn!: UiButton;
  coinAddBtn!: UiButton;
  coinRoot!: Node;
  coinCounter!: CoinPurse['counter'];
  coinLabel!: Label;

  private readonly slots = PlanetSlotMgr.instance;
  private state: 'entering' | 'idle' | 'spinning' = 'entering';
  private cellsHere!: Promise<void>;
  private missionsHere!: Promise<unknown>;
  /** Coins that the inventory has, and the player hasn't been shown yet. */
  private unshownCoins = 0;
  private readonly prizes: Reward[] = [];

  private get controls(): Node[] {
    return [this.slotBtn.node, this.coinRoot, this.ruleBtn.node, ...this.closeBtnArray.map(({ node }) => node)];
  }

  protected override onLoad(): void {
    const { slots } = this;
    this.slotBtn.onClick(() => void this.spin(), SECOND);
    this.ruleBtn.onClick(() => openDialog(ResConfig.dialogPlanetSlotRule), SECOND);
    this.coinAddBtn.onClick(() => this.offerCoins(), SECOND);
    for (const control of this.controls) control.active = false;
    ItemDataUpdate.on(this.showCoins, this);
    ClaimDefaultPlanetCoinEvent.on(this.revealCoins, this);
    ExitPlanetUIEvent.on(this.close, this);
    slots.eventMgr.onSlotInfoEvent.on(this.onMissions, this);
    // The listener has to be in place before getSlotData(), which emits cells that are already
    // loaded before it returns.
    this.cellsHere = this.wait(slots.eventMgr.onGetSlotDataEvent.once()).then((rows) => this.wheel.build(rows));
    slots.getSlotData();
    // Forced, because the manager outlives this dialog and may hold missions from an earlier
    // opening.
    this.missionsHere = slots.reqSlotTask(true);
  }

  override async animAfter(): Promise<void> {
    if (this.state !== 'entering') return;
    // A hanging load is given up after PATIENCE, so the cells on the wheel decide what follows,
    // and not the end of the wait.
    await this.wait(this.cellsHere, PATIENCE);
    if (this.wheel.cells.length === 0) {
      // The table of cells didn't come, so a turn would cost coins and show nothing. The next opening asks again.
      tell(TIMED_OUT);
      this.close();
      return;
    }
    await this.wheel.popCellsIn();
    // Late missions don't stop the entrance: spin() sells nothing without them, and onMissions()
    // lays them when they come.
    await this.wait(this.missionsHere, PATIENCE);
    await this.missions.popTilesIn();
    await this.wait(0.3);
    for (const control of this.controls) popIn(control, { seconds: 0.2 });
    await this.wait(0.2);
    this.enter('idle');
    this.wheel.idleSoon();
  }

  override onTouchCloseBtn(): void {
    // Holds back the close buttons during the entrance and a turn. ExitPlanetUIEvent is bound to
    // close() itself and doesn't pass through here.
    if (this.state === 'idle') super.onTouchCloseBtn();
  }

  protected override onDestroy(): void {
    this.slots.eventMgr.onSlotExitEvent.emit(this.prizes);
  }

  /**
   * The bet has to stay put for a whole turn, because flyPrize() reads `odds.index` long after the
   * request was sent with it.
   */
  private enter(state: 'idle' | 'spinning'): void {
    this.state = state;
    this.odds.isLocked = state === 'spinning';
    this.missions.isLocked = state === 'spinning';
  }

  private onMissions(): void {
    if (this.state === 'spinning') return;
    this.odds.showPrice();
    this.showCoins();
    this.missions.lay(this.slots.getSlotTaskList() ?? []);
  }

  private showCoins(): void {
    this.coinLabel.text = `${coinsHeld() - this.unshownCoins}`;
  }

  private offerCoins(): void {
    const { price } = this.odds;
    // A short purse passes the full price and not the gap: at a price of 100, holding 40 passes
    // 100 and holding 100 passes 0.
    if (this.state === 'idle') use(Shop)?.popAddPlanetCoinPop({ count: coinsHeld() >= price ? 0 : price });
  }

  private revealCoins(amount: number): void {
    if (amount <= 0) return;
    const finishCb = () => this.isValid && this.showCoins();
    openDialog(ResConfig.collectCoinPop, { ...this.coinCounter, amount, finishCb });
  }

  private async spin(): Promise<void> {
    if (this.state !== 'idle') return;
    const { price, index } = this.odds;
    if (!this.slots.getSlotTaskList()) {
      // The price comes with the missions. Until then the server may take more than the button says.
      tell(TIMED_OUT);
      void this.slots.reqSlotTask(true);
    } else if (coinsHeld() < price) {
      tell('星球币不足');
      use(Shop)?.popAddPlanetCoinPop();
    } else {
      // Set before the first await, so a second click finds the state changed and returns.
      this.enter('spinning');
      const landed = this.wheel.run();
      this.missions.closePanel();
      // The price goes at once, before the server has agreed. If the turn fails, reqSlot() asks
      // for the true balance, which corrects this.
      items.updateItem(PlanetCoin, coinsHeld() - price);
      reportTACommon('airship', { roller: 1 });
      const { ack, failure } = await this.wait(this.slots.reqSlot(index));
      const tile = ack && this.take(ack);
      // stopAt() can turn an ack down. That ends in timeOut() like a lost answer, though take()
      // has already counted the prize.
      if (ack && this.wheel.stopAt(ack.wheelResultId)) {
        await this.wait(landed);
        await this.showResult(ack, tile);
      } else if (failure?.kind === 'refused') this.wheel.light.offLight();
      else this.timeOut();
      this.endSpin();
    }
  }

  /** Takes the answer in without showing it yet. Returns the tile of the mission that gets the prize. */
  private take(ack: SpinAck): PlanetSlotTaskItem | undefined {
    this.unshownCoins = coinsIn([...ack.item, ...ack.missionItem]);
    this.showCoins();
    const [prize] = ack.item;
    if (prize) {
      // check() gets the earlier prizes, so the new one joins the list afterwards.
      this.banner.check(prize, this.prizes);
      this.prizes.push(prize);
      reportTACommon('airship', { roller_item_id: prize.ItemId, roller_item_num: prize.ItemCount });
    }
    return this.missions.take(ack.missionInfo);
  }

  /**
   * endSpin() follows without a pause, so the state is idle again when the missions arrive, and
   * onMissions() doesn't drop them.
   */
  private timeOut(): void {
    tell(TIMED_OUT);
    this.wheel.idleSoon();
    // The server may have turned the wheel all the same.
    void this.slots.reqSlotTask(true);
  }

  private async showResult(ack: SpinAck, tile?: PlanetSlotTaskItem): Promise<void> {
    void use(Planet)?.reqGetPlanetCoinNum();
    this.banner.showIfArmed();
    if (!tile && this.wheel.chosen!.row.itemId === PlanetCoin) {
      // Frees the prize's coins alone. With 300 in the prize and 200 from a stage, 500 were
      // hidden, and 200 stay hidden until endSpin().
      this.unshownCoins -= coinsIn(ack.item);
      this.revealCoins(coinsIn(ack.item));
      await this.wait(1);
    } else await this.flyPrize(tile);
    for (const each of this.missions.tiles) each.syncProgress();
    await this.wait(0.1);
    if (ack.missionItem.length > 0) await this.showStageRewards(ack, tile);
  }

  /** Lets the prize fly to its mission's tile, or else to the mibo in the middle. */
  private async flyPrize(tile?: PlanetSlotTaskItem): Promise<void> {
    const { wheel } = this;
    // A value of 3 at bet index 1 sends 3 * 2 = 6 icons; at index 5 it would be 18 and is cut to
    // 10. A missing or zero value counts as 1.
    const copies = Math.min(MOST_COPIES, (wheel.chosen!.row.itemValue || 1) * (this.odds.index + 1));
    wheel.flyPrize(copies, (tile ?? wheel.logo).node, () => (tile ? tile.greet() : wheel.turnLogo()));
    await this.wait(0.6);
    // Ten icons give the bar a base time of 0.9 seconds, six or fewer 0.5. The tile may stretch
    // that up to three times and returns the real length.
    await this.wait((tile?.syncProgress(Math.max(0.1 * (copies - 1), 0.5)) ?? 0) + 0.3);
  }

  private async showStageRewards({ missionItem, blockTrans }: SpinAck, tile?: PlanetSlotTaskItem): Promise<void> {
    await this.missions.describe(tile);
    await this.wait(0.3);
    await this.missions.openBox();
    for (const { ItemId: num, ItemType: type } of missionItem)
      if (type === ItemType.Card) reportTACommon('card_roller', { num });
    await this.wait(items.showBooked(missionItem, { queue: QUEUE, noBlockPackage: true }));
    this.revealCoins(coinsIn(missionItem));
    if (blockTrans && coinsIn(missionItem) > 0) tell('砖块已满，自动转化为星球币');
  }

  private endSpin(): void {
    this.enter('idle');
    // Frees what is still hidden, such as a stage's coins, and has to come before showCoins().
    this.unshownCoins = 0;
    this.wheel.stop();
    this.missions.closePanel();
    this.showCoins();
  }
}
