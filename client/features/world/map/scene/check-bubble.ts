import { reportTACommon } from '#core/analytics/analytics';
import { Component, stopTweens, tween } from '#engine';
import { EventWorldReqCheckin } from '../../data/events';
import { MiboWorldDataManager } from '../../data/mibo-world-data-manager';
import type { MiboMoveSceneMgr } from '../mibo-move-scene-mgr';

/** The pin that floats between the player and a spot at which they have yet to check in. */
export class CheckBubble extends Component {
  map!: MiboMoveSceneMgr;

  /** Moves the pin to its place, in this many seconds. */
  calCheckTip(seconds: number): void {
    const { node } = this;
    const own = this.map.ownTile;
    const spot = this.spots.filter(({ data }) => !MiboWorldDataManager.instance.getCheckState(data.discovery)).at(-1);
    stopTweens(node);
    if (!spot || !own) {
      node.active = false;
      return;
    }
    const [from, to] = [own.ground.getBlockPos(), spot.getBlockPos()];
    const between = { x: (from.x + to.x) / 2, y: (from.y + to.y) / 2 };
    if (node.active && seconds > 0) tween(node).to(seconds, between).start();
    else node.set({ ...between, active: true });
  }

  protected override onLoad(): void {
    this.node.on('touchend', this.checkBubbleClick, this);
  }

  private get spots() {
    return this.map.tiles.all.map(({ ground }) => ground).filter(({ data }) => data.discovery > 0);
  }

  private checkBubbleClick(): void {
    for (const { data } of this.spots) {
      reportTACommon('world_click', { action: 4 });
      EventWorldReqCheckin.emit(data);
    }
  }
}
