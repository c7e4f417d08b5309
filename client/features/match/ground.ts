import { EMITKEY } from '#core/events/emit-key';
import { GameManager } from '#core/game/game-manager';
import { GAMETYPE } from '#core/game/game-type';
import { SetupKey, SetupStatusEvent, userSetting } from '#core/player/user-setting';
import { assets, Component, events, type Node, type Sprite, stopTweens, tween } from '#engine';
import { moveHorizon } from '#ui/kit';
import { lavenderLand } from './scenery';

/** Where the planet's top is, seen from the middle of the screen. */
const HORIZON = -173;
/** The same for the party, so that all guests stand on the ground. */
const PARTY_HORIZON = 250;

/** The land behind the board, by day or by night as the player likes it. It rises for the party. */
export class Ground extends Component {
  /** The board's tray. It changes with day and night, too. */
  tray!: Sprite;

  private land!: Node;
  private hills!: Node;
  private readonly planet = { horizon: HORIZON };
  private isRaised = false;

  protected override onLoad(): void {
    SetupStatusEvent.on(this.changeBgMode, this);
  }

  protected override onEnable(): void {
    this.changeBgMode();
    this.lower();
    events.on(EMITKEY.GAMEPARTYSHOW, this.raise, this);
    events.on(EMITKEY.GAMEOVEREMOVEALL, this.raise, this);
    events.on(EMITKEY.GAMEOVERRESTART, this.lower, this);
  }

  protected override onDisable(): void {
    events.offOwner(this);
  }

  private readonly raise = (): void => {
    if (this.isRaised) return;
    this.isRaised = true;
    const onStep = () => this.follow();
    tween(this.planet, this).to(1, { horizon: PARTY_HORIZON }, { easing: 'cubicOut', onStep }).start();
  };

  private readonly lower = (): void => {
    stopTweens(this.planet);
    this.isRaised = false;
    this.planet.horizon = HORIZON;
    this.follow();
  };

  private follow(): void {
    moveHorizon(this.land, this.planet.horizon);
    this.hills.y = this.planet.horizon;
  }

  private readonly changeBgMode = (): void => {
    const isNight = (userSetting.setup & SetupKey.NightMode) > 0;
    const byDay = GameManager.instance.gameType === GAMETYPE.GAME_WORLD ? 'block/tray-world' : 'block/tray';
    this.tray.picture = assets.picture(isNight ? 'block/tray-night' : byDay);
    this.node.destroyChildren();
    ({ land: this.land, hills: this.hills } = lavenderLand(this.node, this.planet.horizon, isNight));
  };
}
