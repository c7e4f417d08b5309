import { use } from '#core/feature';
import { ResConfig } from '#core/res-config';
import { BaseConfigEvent, GameTheme, getBaseConfig } from '#core/switches/base-config';
import { assets, Component, calm, Letters, type Node, Prefab, stage } from '#engine';
import { PopManagerNew } from '#ui/dialog';
import { Costume } from '../costume/costume.api';
import { checkContinueGame } from './enter-game';
import { keepTrying } from './keep-trying';

/** The root of the game: the hall with all games, dialogs over it, and messages over those. */
export class MainCanvas extends Component {
  mainLayer!: Node;
  popManager!: Node;

  protected override onLoad(): void {
    PopManagerNew.instance.setParent(this.popManager);
    this.followConfig();
    BaseConfigEvent.on(this.followConfig, this);
    void use(Costume)?.getServerSkinInfoIds();
    void this.openHall();
  }

  private followConfig(): void {
    stage.isGrey = getBaseConfig().theme === GameTheme.gray;
    checkContinueGame();
  }

  /** The start has loaded the hall already, so it is there from the first frame. */
  private async openHall(): Promise<void> {
    const hall = await this.wait(keepTrying(() => assets.load(ResConfig.mainLayer.path, Prefab)));
    hall.addRef();
    this.whenGone(() => hall.decRef());
    this.mainLayer.addChild(hall.instantiate());
    void assets.complete();
    await calm();
    void keepTrying(() => assets.load('letters/later', Letters));
  }
}
