import { EMITKEY } from '#core/events/emit-key';
import { tell } from '#core/events/tell';
import { ResConfig, type ResStruct } from '#core/res-config';
import { Component, events, type Node } from '#engine';
import { FeatureModule } from '#live/feature-module';
import { PlanetGameType } from '#messages/planet-game';
import { NetStatus } from '#net/socket/net-consts';
import { ItemDataManager } from '#ui/item/item-data-manager';
import { PlanetDataMgr } from '../manager/planet-data-mgr';
import {
  PlanetInfoInitEvent,
  PlanetKickedEvent,
  PlanetLoginEvent,
  PlanetQuitGameEvent,
  PlanetReqEntryGameEvent,
} from '../planet.api';
import { PlanetUtil } from '../planet-util';

const guild = PlanetDataMgr.instance;

/** How many seconds the login may take, and then the snapshot. */
const PATIENCE = 10;

/** The games that are played inside the scene, with the coins that a player must have. */
const games: Partial<Record<PlanetGameType, { res: ResStruct; cost(): number }>> = {
  [PlanetGameType.Zandor]: { res: ResConfig.zandor, cost: () => guild.getPlanetInfo().zandorCost },
  [PlanetGameType.Fennix]: { res: ResConfig.fennix, cost: () => 0 },
};

/** The root of the guild's scene: it connects while it is shown, and swaps the lobby for a game and back. */
export class PlanetMgr extends Component {
  planetScene!: Node;
  planetUI!: Node;
  gameContent!: Node;

  private game!: FeatureModule;
  /** The player can see a way to the hall: the lobby's bars, or the notice of a removal. */
  private hasWayBack = false;

  protected override onLoad(): void {
    this.gameContent.active = false;
    this.game = new FeatureModule(this.gameContent);
    PlanetLoginEvent.on(this.awaitSnapshot, this);
    PlanetInfoInitEvent.on(() => guild.getPlanetOwnInfo() && this.onWayBack(), this);
    PlanetKickedEvent.on(() => {
      this.onWayBack();
      this.game.cancel();
    }, this);
  }

  protected override onEnable(): void {
    // After a board game the scene is enabled only to be destroyed. It must not connect for that.
    this.scheduleOnce(this.connect);
    guild.addNetStatusChangeCb(this.onNetStatus);
    PlanetUtil.init();
    PlanetReqEntryGameEvent.on(this.enterGame, this);
    PlanetQuitGameEvent.on(this.quitGame, this);
  }

  protected override onDisable(): void {
    guild.removeNetStatusChangeCb(this.onNetStatus);
    PlanetReqEntryGameEvent.off(this.enterGame, this);
    PlanetQuitGameEvent.off(this.quitGame, this);
    PlanetUtil.exit();
    this.game.release();
  }

  private connect(): void {
    // Starts the time limit before connecting, because the guilds' tables may load slowly.
    this.awaitSnapshot();
    void guild.initNetFromPlanet();
  }

  /** While the connection is lost, its own dialogs offer a way out. */
  private readonly onNetStatus = (status: NetStatus): void => {
    this.unschedule(this.giveUp);
    if (status === NetStatus.Connected) this.awaitSnapshot();
  };

  private awaitSnapshot(): void {
    this.unschedule(this.giveUp);
    if (!this.hasWayBack) this.scheduleOnce(this.giveUp, PATIENCE);
  }

  private onWayBack(): void {
    this.hasWayBack = true;
    this.unschedule(this.giveUp);
  }

  private giveUp(): void {
    tell('获取星球状态失败');
    guild.exitPlanet();
  }

  private enterGame(type: PlanetGameType): void {
    const game = games[type];
    if (!game) return;
    if (!guild.getOpenGame(type)) {
      tell('玩法即将开启');
      return;
    }
    if (!PlanetUtil.checkCost(game.cost())) return;
    void this.game.enter(game.res, (prefab) => {
      this.game.show(prefab, undefined);
      this.showGame(true);
    });
  }

  private quitGame(): void {
    events.emit(EMITKEY.SHOWTRANSITLAYER, () => {
      if (!this.isValid) return;
      this.game.release();
      this.showGame(false);
      ItemDataManager.instance.itemDataReset();
    });
  }

  private showGame(isShown: boolean): void {
    this.gameContent.active = isShown;
    this.planetScene.active = !isShown;
    this.planetUI.active = !isShown;
  }
}
