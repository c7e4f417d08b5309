import { Audio } from '#core/sound/audio';
import { Component, type Point, tween } from '#engine';
import type { BlockPrefab } from './block-prefab';
import { burst } from './burst';

/** The scale of blocks outside the board. */
export const SCALE = 0.8;
/** The distance from slot to slot. */
export const PITCH = 96;
const SLOTS = 7;
/** How many units blocks fly in a second. */
export const moveSpeed = 2000;
/** Seconds until blocks have vanished, and until sparks fly. */
const VANISHING = 0.1;
const SPARKS = 0.08;
/** Seconds until sparks fly from all slots, when a level is cleared. */
const CHEER = 0.15;

/** While triples vanish, there may be more blocks than slots. The surplus waits close together at the end. */
export function slotAt(index: number): Point {
  const last = SLOTS - 1;
  const place = index > last ? last + (index - last) / 4 : index;
  return { x: (place - last / 2) * PITCH, y: 0 };
}

/** The row of slots that taken blocks fly to. */
export class CrushArea extends Component {
  /** Called when a block has come to rest. */
  rested!: (view: BlockPrefab) => void;

  /** The blocks in the slots, in their order. */
  private crushArray: readonly BlockPrefab[] = [];
  private readonly moving = new Set<BlockPrefab>();
  private readonly arrived = new Set<BlockPrefab>();
  /** The rules have been told that these blocks rest. They may still move to make room for others. */
  private readonly known = new Set<BlockPrefab>();

  /** Sends all blocks to their slots, from wherever they are. */
  update(row: readonly BlockPrefab[]): void {
    const before = this.crushArray;
    this.crushArray = row;
    for (const view of before) if (!row.includes(view)) this.forget(view);
    for (const [slot, view] of row.entries()) if (before[slot] !== view) this.send(view, slotAt(slot));
  }

  /** Lets three blocks of the row vanish. */
  crush(triple: readonly BlockPrefab[]): void {
    Audio.playAudioMusic('audio/sound/crush.mp3');
    const places = triple.map(({ node }) => ({ x: node.x, y: node.y }));
    this.scheduleOnce(() => burst(this.node, places), SPARKS);
    for (const view of triple) {
      const { node } = view;
      view.rest();
      tween(node)
        .to(VANISHING, { scale: 0 })
        .call(() => node.destroy())
        .start();
    }
  }

  /** Lets all slots sparkle after the last triple of a level. The next level is already coming in behind them. */
  celebrate(): void {
    Audio.playAudioMusic('audio/sound/Star.mp3');
    const slots = Array.from({ length: SLOTS }, (_, slot) => slotAt(slot));
    this.scheduleOnce(() => burst(this.node, slots), CHEER);
  }

  clear(): void {
    this.unscheduleAll();
    this.update([]);
    this.node.destroyChildren();
  }

  private send(view: BlockPrefab, { x, y }: Point): void {
    const { node } = view;
    if (node.parent !== this.node) view.changeTo(this.node, false);
    this.arrived.delete(view);
    this.moving.add(view);
    const seconds = Math.hypot(x - node.x, y - node.y) / moveSpeed;
    view.goTo({ x, y }, SCALE, seconds, () => {
      this.moving.delete(view);
      this.arrived.add(view);
      if (!this.known.has(view)) view.land();
      this.scheduleOnce(this.settle);
    });
  }

  /** A block that completes a triple waits until the other two have made room. Only blocks that lie still vanish. */
  private readonly settle = (): void => {
    for (const view of [...this.arrived]) {
      // This block may have vanished together with an earlier one of this loop.
      if (!this.arrived.has(view)) continue;
      const kin = this.crushArray.filter(({ block }) => block.type === view.block.type);
      if (kin.some((other) => this.known.has(other) && this.moving.has(other))) continue;
      this.arrived.delete(view);
      this.known.add(view);
      this.rested(view);
    }
  };

  private forget(view: BlockPrefab): void {
    for (const views of [this.moving, this.arrived, this.known]) views.delete(view);
  }
}
