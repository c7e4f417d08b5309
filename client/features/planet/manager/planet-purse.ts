import { Log } from '#core/log';
import {
  C2PS_GetPlanetCoinNum,
  C2PS_UserSignIn,
  ClaimDefaultPlanetCoinNum,
  ClaimUpdatePlanetCoinNum,
  PS2C_GetPlanetCoinNumAck,
  PS2C_UserSignInAck,
} from '#messages/planet';
import { dataOf, Latest } from '#net/asking';
import { get } from '#net/server';
import { ItemId } from '#schema/items';
import { ItemDataManager } from '#ui/item/item-data-manager';
import {
  ClaimDefaultPlanetCoinEvent,
  PlanetGameCoinEvent,
  PlanetGetExCoinEvent,
  PlanetSingInEvent,
} from '../planet.api';
import { PlanetRoster, SUCCESS } from './planet-roster';

/** The player's coins, and the daily chest. The count is always the server's: flights and dialogs only show it. */
export class PlanetPurse extends PlanetRoster {
  private readonly counts = new Latest();

  async reqGetPlanetCoinNum(): Promise<void> {
    const isWanted = this.counts.ask();
    const data = await dataOf(get<{ coinCount: number }>({ url: '/mibo/v1/game/planet/get_planet_coin' }));
    if (!data) Log.Warn('获取星球币失败');
    else if (isWanted()) ItemDataManager.instance.updateItem(ItemId.PlanetCoin, data.coinCount);
  }

  reqPlanetGameCoin(): void {
    this.sendMsg(new C2PS_GetPlanetCoinNum());
  }

  /** Opens the chest. Who hears `PlanetSingInEvent` books what was in it. */
  reqSignIn(): void {
    this.sendMsg(new C2PS_UserSignIn());
  }

  /** Lets coins fly that the server has granted. They were counted when it told of them. */
  claimCoin(num: number): void {
    ClaimDefaultPlanetCoinEvent.emit(num);
  }

  protected override registerNetMsg(): void {
    super.registerNetMsg();
    this.hear(ClaimDefaultPlanetCoinNum, ({ num, oldNum }) => {
      this.count(oldNum + num);
      this.claimCoin(num);
    });
    this.hear(ClaimUpdatePlanetCoinNum, ({ num, oldNum }) => {
      if (num === 0) return;
      this.count(oldNum + num);
      PlanetGetExCoinEvent.emit(num, oldNum);
    });
    this.hear(
      PS2C_GetPlanetCoinNumAck,
      ({ code, coinCount }) => code === SUCCESS && PlanetGameCoinEvent.emit(coinCount),
    );
    this.hear(PS2C_UserSignInAck, (ack) => {
      PlanetSingInEvent.emit(ack);
      if (ack.code !== SUCCESS) return;
      this._planetInfo.signInFlag = false;
      // A count that crossed this answer would lack the chest, or have it twice.
      void this.reqGetPlanetCoinNum();
    });
  }

  protected override onLogin(): void {
    super.onLogin();
    void this.reqGetPlanetCoinNum();
  }

  private count(coins: number): void {
    // An answer that is on its way may be from before the grant.
    this.counts.ask();
    ItemDataManager.instance.updateItem(ItemId.PlanetCoin, coins);
  }
}
