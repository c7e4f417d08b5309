import type { Node } from '#engine';
import type { PlanetGameType } from '#messages/planet-game';
import { UiDialog } from '#ui/dialog';
import type { PropPrefab } from './prop-prefab';

export interface PropFlyData {
  itemType: number;
  /** The prop's button. */
  targetNode: Node;
  gameType?: PlanetGameType;
  /** Gives the prop: it runs once, however the dialog ends. */
  cb?: () => void;
}

/** Holds the game still while a prop flies to its button. */
export class DialogPropFly extends UiDialog<PropFlyData> {
  propPrefab!: (parent: Node) => PropPrefab;
  private cb: (() => void) | undefined;

  override init({ cb }: PropFlyData): void {
    // The prop before this one needn't arrive to be the player's.
    this.popNode!.destroyChildren();
    this.give();
    this.cb = cb;
  }

  override animAfter({ itemType, targetNode, gameType }: PropFlyData): void {
    this.propPrefab(this.popNode!).showWithType(itemType, targetNode, () => this.close(), gameType);
  }

  protected override onDestroy(): void {
    this.give();
  }

  private give(): void {
    const { cb } = this;
    this.cb = undefined;
    cb?.();
  }
}

declare module '#core/res-config' {
  interface Dialogs {
    propFlyPop: PropFlyData;
  }
}
