/*
 * Looks up what a tile's record points to and switches on the one matching group of nodes. Showing
 * begins with clearing, so that nothing of the record before stays, and a discovery wins over a
 * city when the record has both.
 */
import { AddressDataManager } from '#core/player/address-data-manager';
import { Component, type Label, type Node, type Sprite } from '#engine';
import type { WorldNodeData } from '#messages/world';
import { WorldEventType } from '#schema/world';
import { MiboWorldDataManager } from '../../data/mibo-world-data-manager';
import { replacePicture } from './fitted-picture';

/** What a tile is known for: a sight, a dish, or the name of a city. */
export class TileMarks extends Component {
  checkNode!: Node;
  areaImg!: Sprite;
  foodNode!: Node;
  foodImg!: Sprite;
  cityNode!: Node;
  cityTxt!: Label;

  show({ discovery, cityId }: WorldNodeData): void {
    this.clear();
    if (discovery) this.showSpot(discovery);
    else if (cityId) this.showCity(cityId);
  }

  clear(): void {
    for (const node of [this.checkNode, this.foodNode, this.areaImg.node, this.cityNode]) node.active = false;
    for (const sprite of [this.areaImg, this.foodImg]) replacePicture(sprite, '');
  }

  private showSpot(eventId: number): void {
    const spot = MiboWorldDataManager.instance.getEventCfg(eventId);
    // An event that the table doesn't know has no `triggerWay` either, so it ends here too, before
    // any node is switched on.
    if (spot?.triggerWay !== 1) return;
    this.checkNode.active = true;
    // An event of any other type shows `checkNode` alone, without a picture.
    if (spot.eventType === WorldEventType.region) {
      this.areaImg.node.active = true;
      replacePicture(this.areaImg, `mibo-move/discovery/build/Build${spot.icon}`);
    } else if (spot.eventType === WorldEventType.food) {
      this.foodNode.active = true;
      replacePicture(this.foodImg, `mibo-move/discovery/food/Food${spot.icon}`);
    }
  }

  private showCity(cityId: number): void {
    const area = AddressDataManager.instance.getCityById(cityId);
    if (!area) return;
    this.cityNode.active = true;
    // An area without a city name shows its province instead.
    this.cityTxt.text = area.city || area.province;
  }
}
