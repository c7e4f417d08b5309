import { getBaseConfig } from '#core/base-config';
import { ResConfig } from '#core/res-config';
import { GameTheme } from '#core/switches';
import { assets, Component, type Node, Prefab, stage } from '#engine';
import { PopManagerNew } from '#ui/dialog';

/** The root of the game: the hall with all that is played from there, dialogs over it, and messages over them. */
export class MainCanvas extends Component {
  mainLayer!: Node;
  popManager!: Node;

  protected override onLoad(): void {
    PopManagerNew.instance.setParent(this.popManager);
    stage.isGrey = getBaseConfig().theme === GameTheme.gray;
    // The start has loaded it.
    const hall = assets.find(ResConfig.mainLayer.path, Prefab)!.addRef();
    this.whenGone(() => hall.decRef());
    this.mainLayer.addChild(hall.instantiate());
  }
}
