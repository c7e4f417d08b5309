import { SetupKey, userSetting } from '#core/player/user-setting';
import { assets, Component, type Sprite } from '#engine';
import { backdrop } from '#ui/kit';
import { SetupStatusEvent } from '../hall/hall.api';

/** Where the planet's top is, seen from the middle of the screen. */
const HORIZON = -173;

/** The land behind the board, by day or by night as the player likes it. */
export class Ground extends Component {
  /** Of the board. It changes too. */
  tray!: Sprite;

  protected override onLoad(): void {
    SetupStatusEvent.on(this.changeBgMode, this);
  }

  protected override onEnable(): void {
    this.changeBgMode();
  }

  private readonly changeBgMode = (): void => {
    const isNight = (userSetting.setup & SetupKey.NightMode) > 0;
    this.tray.picture = assets.picture(isNight ? 'block/tray-night' : 'block/tray');
    this.node.destroyChildren();
    backdrop(this.node, isNight ? 'night' : 'lilac', HORIZON);
  };
}
