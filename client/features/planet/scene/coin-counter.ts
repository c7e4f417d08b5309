/*
 * Turns the arrival of planet coins into effects that wait their turn in the lobby's queue. Coins
 * from task chests and compensations fly into the counter, while a grant opens a reward dialog
 * first. Each effect is pushed to `state` with a start callback, which receives the function that
 * reports its end. The component also opens the coin's details and the shop from its two buttons.
 */
import { OnDialogCloseEvent } from '#core/events/event-bus';
import { use } from '#core/feature';
import { ResConfig, type ResStruct } from '#core/res-config';
import { Component } from '#engine';
import { ItemId, ItemType } from '#schema/items';
import { SECOND } from '#schema/times';
import { openDialog, UiButton } from '#ui/dialog';
import type { CoinPurse } from '#ui/item/coin-purse';
import { Shop } from '../../shop/shop.api';
import type { PlanetLobbyState } from '../lobby/planet-lobby-state';
import { PlanetDataMgr } from '../manager/planet-data-mgr';
import { ClaimDefaultPlanetCoinEvent, PlanetGetExCoinEvent, PlanetTasks } from '../planet.api';

const { PlanetCoin } = ItemId;

/** The lobby's counter of planet coins, and the effects with which coins arrive in it. */
export class CoinCounter extends Component {
  state!: PlanetLobbyState;
  coin!: CoinPurse['coin'];
  addBtn!: UiButton;
  counter!: CoinPurse['counter'];

  protected override onLoad(): void {
    const data = { id: PlanetCoin, type: ItemType.prop };
    this.coin.node.add(UiButton).onClick(() => openDialog(ResConfig.itemDetailsPop, data));
    this.addBtn.onClick(() => use(Shop)?.popAddPlanetCoinPop(), SECOND);
    ClaimDefaultPlanetCoinEvent.on(this.compensate, this);
    PlanetGetExCoinEvent.on(this.grant, this);
    OnDialogCloseEvent.on(this.onDialogClose, this);
  }

  /** Queues a flight of coins into the counter. The inventory has counted them already. */
  private flyCoins(key: string, amount: number): void {
    const startCb = (finishCb: () => void): void => {
      openDialog(ResConfig.collectCoinPop, { ...this.counter, amount, finishCb });
    };
    this.state.pushAni({ key, target: this, startCb });
  }

  private onDialogClose({ path }: ResStruct): void {
    // The amount is read when the task dialog closes. Another dialog's path, a missing feature or
    // an amount of 0 makes this falsy, and nothing is queued.
    const fromChests = path === ResConfig.planetTaskNewPop.path && use(PlanetTasks)?.addGoldAmount;
    if (fromChests) this.flyCoins('addGold', fromChests);
  }

  /** Waits for a frame, so that the effects of a snapshot come first in the queue. */
  private async compensate(amount: number): Promise<void> {
    await this.wait(0);
    this.flyCoins('compensate', amount);
  }

  private async grant(num: number): Promise<void> {
    await this.wait(0);
    const startCb = async (done: () => void): Promise<void> => {
      const coins = { item_id: PlanetCoin, item_count: num, title: '奖励发放' };
      // The effect lasts until the player closes the reward. Only then are the coins claimed, and
      // `done` comes last, so the claim is made before the effect reports its end.
      await openDialog(ResConfig.itemNewPop, coins, { inTurn: true }).closed;
      PlanetDataMgr.instance.claimCoin(num);
      done();
    };
    this.state.pushAni({ key: 'ex-coin', target: this, startCb });
  }
}
