/*
 * Keeps one coloured node per player id inside the ground's mask, and sizes mask and canvas by how
 * many there are. `use` has to come first, because everything else works on the ground that it
 * stores. The first splash grows with the mask off, and `frame` turns the mask on a second later;
 * when the last splash goes, the mask's node is hidden again.
 */
import { rnd } from '#core/random';
import { Component, Mask, type Node, type Point, tween } from '#engine';
import { colours } from '#ui/theme';
import type { MiboMoveItemBg } from '../ground/mibo-move-item-bg';

const PAINTS = [0x24ff00, 0xfffc00, colours.coral, 0x0000f4, 0xff00ea, 0xff9600, 0x00e4ac, colours.ink];
const CANVAS = 0xa9a9a9;

/** On a tile with a painter, every player stands in a splash of their own colour. */
export class TilePaint extends Component {
  private ground!: MiboMoveItemBg;
  private readonly splashes = new Map<string, Node>();

  use(ground: MiboMoveItemBg): void {
    this.ground = ground;
    ground.paintBg.tint = CANVAS;
    this.clear();
  }

  clear(): void {
    for (const uid of [...this.splashes.keys()]) this.setPaint(uid, null);
  }

  /** Puts a splash under a player at this place. Without a place the player's splash goes. */
  setPaint(uid: string, place: Point | null): void {
    const { paintMask, paintBg } = this.ground;
    if (!place) {
      this.splashes.get(uid)?.destroy();
      this.splashes.delete(uid);
    } else if (!this.splashes.has(uid)) this.splashes.set(uid, this.splash(place));
    this.setPaintSize();
    if (this.splashes.size === 0) {
      // The last player may go within the second before `frame` is due.
      this.unschedule(this.frame);
      paintMask.active = false;
    } else if (!paintMask.active) {
      // The first splash grows beyond the frame for a moment.
      this.mask.enabled = false;
      paintMask.active = true;
      paintBg.active = false;
      this.scheduleOnce(this.frame, 1);
    }
  }

  move(uid: string, { x, y }: Point): void {
    this.splashes.get(uid)?.setPosition(x, y);
  }

  setPaintSize(): void {
    const { paintMask, paintBg, starRing } = this.ground;
    const areMany = this.splashes.size > 1;
    // Around a ring 300 wide, a single splash gets a side of 250, and two or more get 190.
    const side = starRing.width - (areMany ? 110 : 50);
    for (const node of [paintMask, paintBg]) node.setSize(side, side);
    // The canvas stays hidden under a single splash, and also while the first one still grows
    // without its mask.
    paintBg.active = areMany && this.mask.enabled;
  }

  private get mask(): Mask {
    return this.ground.paintMask.get(Mask)!;
  }

  private frame(): void {
    this.mask.enabled = true;
    // With the mask on, this call can show the canvas that it held back before, if a second player
    // has come meanwhile.
    this.setPaintSize();
  }

  private splash({ x, y }: Point): Node {
    const used = [...this.splashes.values()].map(({ tint }) => tint);
    // Colours in use on this tile are left out: with three splashes there, five of the eight
    // paints remain.
    const fresh = PAINTS.filter((paint) => !used.includes(paint));
    const splash = this.ground.paintMask.addChild(this.ground.paintImg.clone());
    splash.set({ x, y: y + 40, tint: fresh[rnd(fresh.length - 1)], scale: 0, active: true });
    tween(splash).to(0.5, { scale: 1 }, { easing: 'expoOut' }).start();
    return splash;
  }
}
