/*
 * Keeps the inventory's number of planet coins in step with the server, and passes coin and chest
 * messages on to the interface as events. The number is set in two ways: from an HTTP answer,
 * asked for at login, and from pushed grants, which bring both the old number and the gain. In the
 * push handlers the inventory is written before the event is raised, so that a listener can
 * already read the new number.
 */
import { Log } from '#core/log';
import {
  C2PS_GetPlanetCoinNum,
  C2PS_UserSignIn,
  ClaimDefaultPlanetCoinNum,
  ClaimUpdatePlanetCoinNum,
  PS2C_GetPlanetCoinNumAck,
  PS2C_UserSignInAck,
} from '#messages/planet';
import type { Answer } from '#net/ask';
import { dataOf, get } from '#net/server';
import { ItemId, ItemType } from '#schema/items';
import { ItemDataManager } from '#ui/item/item-data-manager';
import { claim } from '#ui/reward/claim';
import {
  ClaimDefaultPlanetCoinEvent,
  GUILD_LIMIT,
  PlanetGameCoinEvent,
  PlanetGetExCoinEvent,
  PlanetSingInEvent,
} from '../planet.api';
import { PlanetRoster, SUCCESS } from './planet-roster';

const { PlanetCoin } = ItemId;
const inventory = ItemDataManager.instance;

/**
 * The chest's coins come as a bare number, so they are made into an item and put before the rest:
 * 50 coins and two items give a list of three. A count of 0 still makes an entry.
 */
const inChest = ({ addCoinCount, items }: PS2C_UserSignInAck) => [
  { ItemId: PlanetCoin, ItemType: ItemType.prop, ItemCount: addCoinCount },
  ...items,
];

/** The player's coins, and the daily chest. The server tells their count: flights and dialogs only show it. */
export class PlanetPurse extends PlanetRoster {
  async reqGetPlanetCoinNum(): Promise<void> {
    const question = () => dataOf(get<{ coinCount: number }>({ url: '/mibo/v1/game/planet/get_planet_coin' }));
    const data = await inventory.counts.askPart(question, ({ coinCount }) =>
      inventory.updateItem(PlanetCoin, coinCount),
    );
    // A failure ends here with a log line: the promise resolves all the same, so a caller can't
    // tell from it whether the count is fresh.
    if (!data) Log.Warn('获取星球币失败');
  }

  /**
   * Returns nothing to wait for. The answer arrives at the `PS2C_GetPlanetCoinNumAck` handler
   * below, which raises an event and leaves the inventory alone.
   */
  reqPlanetGameCoin(): void {
    this.sendMsg(new C2PS_GetPlanetCoinNum());
  }

  /** Opens the chest. */
  reqSignIn(): Promise<Answer<PS2C_UserSignInAck>> {
    const toasts = { refused: '领取失败{code}', else: '网络异常，请稍候重试' };
    const terms = { limit: GUILD_LIMIT, isClaim: true, toasts };
    return claim(this.ask(new C2PS_UserSignIn(), PS2C_UserSignInAck, terms), inChest);
  }

  /** Lets coins that the server has granted fly to the counter. The inventory has counted them already. */
  claimCoin(num: number): void {
    ClaimDefaultPlanetCoinEvent.emit(num);
  }

  protected override registerNetMsg(): void {
    super.registerNetMsg();
    this.hear(ClaimDefaultPlanetCoinNum, ({ num, oldNum }) => {
      // The sum rests on the message's own `oldNum`, not on the present count: 30 and 5 store 35,
      // even if an HTTP answer has stored 35 already.
      inventory.updateItem(PlanetCoin, oldNum + num);
      this.claimCoin(num);
    });
    this.hear(ClaimUpdatePlanetCoinNum, ({ num, oldNum }) => {
      if (num === 0) return;
      inventory.updateItem(PlanetCoin, oldNum + num);
      PlanetGetExCoinEvent.emit(num, oldNum);
    });
    this.hear(
      PS2C_GetPlanetCoinNumAck,
      ({ code, coinCount }) => code === SUCCESS && PlanetGameCoinEvent.emit(coinCount),
    );
    this.hear(PS2C_UserSignInAck, (ack) => {
      // Cleared before the event, so that a listener who reads `hasSignInChest` finds the chest
      // gone. Refusals raise the event too, with the flag untouched.
      if (ack.code === SUCCESS) this._planetInfo.signInFlag = false;
      PlanetSingInEvent.emit(ack);
    });
  }

  protected override onLogin(): void {
    super.onLogin();
    void this.reqGetPlanetCoinNum();
  }
}
