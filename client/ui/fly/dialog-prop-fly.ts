/*
 * Opens as a dialog, creates the prop once the popping up is over, and closes when the prop
 * reports back. Closing hands out what flies, by way of `FlightDialog`.
 */
import type { Node } from '#engine';
import type { PlanetGameType } from '#messages/planet-game';
import { type Flight, FlightDialog } from './flight-dialog';
import type { PropPrefab } from './prop-prefab';

interface PropFlyData extends Flight {
  itemType: number;
  /** The prop's button. */
  targetNode: Node;
  gameType?: PlanetGameType;
}

/** Holds the game still while a prop flies to its button. */
export class DialogPropFly extends FlightDialog<PropFlyData> {
  propPrefab!: (parent: Node) => PropPrefab;

  /**
   * `init` has emptied `popNode` before, so a prop of an earlier flight is gone by now.
   */
  override animAfter({ itemType, targetNode, gameType }: PropFlyData): void {
    this.propPrefab(this.popNode).showWithType(itemType, targetNode, () => this.close(), gameType);
  }
}

declare module '#core/res-config' {
  interface Dialogs {
    propFlyPop: PropFlyData;
  }
}
