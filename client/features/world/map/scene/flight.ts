import { EMITKEY } from '#core/events/emit-key';
import { Component, events, type Node } from '#engine';
import { MiboWorldDataManager } from '../../data/mibo-world-data-manager';
import { placeOf } from '../cells';
import type { MapFigure } from '../figures';
import type { MiboMoveSceneMgr } from '../mibo-move-scene-mgr';

/** The airplane that fetches the player, and sets them down where they wanted to be. */
export class Flight extends Component {
  map!: MiboMoveSceneMgr;
  /** Its parent is put over the player's tile. */
  airplaneSp!: MapFigure;

  /** The flight that is under way. It loses `place` as soon as that runs. */
  private trip: { place?: () => void } | null = null;

  get isUnderWay(): boolean {
    return this.trip !== null;
  }

  /** `place` runs while the screen is covered. */
  async fly(place: () => void): Promise<void> {
    const { airplaneSp } = this;
    // If this flight cuts the last one short, the player arrives there first.
    this.trip?.place?.();
    const trip: typeof this.trip = { place };
    const isOver = () => this.trip !== trip;
    this.trip = trip;
    const leaving = this.hover('lift_01');
    airplaneSp.setFrameEventCb('lift', () => this.map.ownTile?.content.miboMove());
    await leaving;
    // Without a connection the player is leaving for the hall. The way there needs the game's only cover.
    if (isOver() || !this.map._mgr?._net) return;
    await this.wait(new Promise<void>((covered) => events.emit(EMITKEY.SHOWTRANSITLAYER, covered)));
    if (isOver()) return;
    trip.place = undefined;
    place();
    await this.wait(0);
    if (isOver()) return;
    this.map.ownTile?.content.miboMove2();
    await this.hover('lift_02');
    if (isOver()) return;
    this.map.ownTile?.content.miboMove3();
    this.cancel();
    MiboWorldDataManager.instance.requestNearByNtf(this.map._mgr?._net);
  }

  cancel(): void {
    this.trip = null;
    this.container.active = false;
  }

  private get container(): Node {
    return this.airplaneSp.node.parent!;
  }

  private hover(animation: string) {
    this.container.set({ ...placeOf(this.map.camera), active: true });
    return this.airplaneSp.play(animation);
  }
}
