/*
 * Swaps a small ship for a large copy of it and back, by fading and scaling both at once.
 * `setDetailInfo` must come first, as the two tweens do nothing without a ship. `focusScaleTween`
 * also works out `returnPos`, which `unFocusScaleTween` needs to send the ship back.
 */
import { Component, Node, type Point, tween } from '#engine';
import { fleetItem, type StarFleetRankFleetItem } from './fleet-item';
import type { StarFleetRankRaceFleetPerformer } from './performer';

const smoothly = { easing: 'quintInOut' } as const;

/** The large form of a small ship. It grows out of the small ship, and shrinks back into it. */
export class StarFleetDetailPanel extends Component {
  private shown: { fleet: StarFleetRankFleetItem; performer: StarFleetRankRaceFleetPerformer } | undefined;
  private returnPos: Point = { x: 0, y: 0 };

  static under(parent: Node): StarFleetDetailPanel {
    return parent.addChild(new Node('detail-panel')).add(StarFleetDetailPanel);
  }

  setDetailInfo(performer: StarFleetRankRaceFleetPerformer): void {
    const fleet = fleetItem(this.node);
    fleet.initBoat(performer.fleetData, performer.isUserBoat);
    fleet.immediatelyReady();
    this.shown = { fleet, performer };
  }

  focusScaleTween(scale: number, seconds: number): void {
    if (!this.shown) return;
    const { fleet, performer } = this.shown;
    const [small, large] = [performer.getBodyOffset(), fleet.getBoatOffset()];
    // The small ship lives under another parent, so its world position is converted into this
    // panel's space.
    const { x, y } = this.node.toLocal(performer.node.worldPosition);
    this.returnPos = { x: x + (large - small) / 2, y };
    performer.hideSelf(seconds);
    // Starts at the small ship's size: 240 against 960 gives a scale of 0.25.
    fleet.node.set({ x, y, scale: small / large, opacity: 0 });
    tween(fleet.node)
      .to(seconds, { scale, x: (scale * large) / 2, y: 0, opacity: 255 }, smoothly)
      .start();
  }

  unFocusScaleTween(scale: number, seconds: number): void {
    if (!this.shown) return;
    this.shown.performer.showSelf(seconds);
    tween(this.shown.fleet.node)
      .to(seconds, { scale, ...this.returnPos, opacity: 0 }, smoothly)
      .start();
  }
}
