import { use } from '#core/feature';
import { Component, type Point } from '#engine';
import type { Mibo } from '#ui/mascot/mibo';
import { Costume } from '../../costume/costume.api';
import type { PenGrid } from './pen-grid';

/** Units a second. */
const SPEED = 100;
/** Seconds that a mibo stands still, at least and at most. */
const REST = [5, 10] as const;
/** How many mibos may run at a time. Most ways cross the middle, where more of them would form a heap. */
const RUNNERS = 2;

/** Newcomers start this far along the way from the middle to their place. So they fan out, and form no heap. */
const HEAD_START = 0.6;

/** A mibo in the pen: it stands around, and runs to another place now and then. */
export class MainMiboItem extends Component {
  mibo!: Mibo;
  grid!: PenGrid;
  /** The costume that it wears. */
  skinId = 0;
  /** Whether the mibo went up or down in the latest frame. */
  isClimbing = false;
  private place: Point | null = null;
  private height = 0;
  private isOnItsWay = false;
  private rest = 0;
  private isReady = false;
  private isNew = true;

  setSkinId(id: number): void {
    this.skinId = id;
    this.mibo.setSkin(use(Costume)?.getSkinName(id) ?? '', () => {
      this.isReady = true;
    });
  }

  /** Goes away for good. */
  leave(): void {
    this.grid.leave(this.place);
    this.node.destroy();
  }

  /** Newcomers set out at once, each for a place of its own. */
  protected override onLoad(): void {
    this.place = this.grid.change(null);
    if (this.place) this.node.setPosition(this.place.x * HEAD_START, this.place.y * HEAD_START);
  }

  protected override onUpdate(seconds: number): void {
    const { y } = this.node;
    this.isClimbing = y !== this.height;
    this.height = y;
    if (!this.isReady) return;
    if (this.isNew) this.runTo(this.place);
    else if (this.isOnItsWay) this.run(SPEED * seconds);
    else if (this.rest > 0) this.rest -= seconds;
    else if (this.isBusy) this.rest = Math.random();
    else this.setOut();
  }

  /** Whether so many mibos are running that one more would bump into them. */
  private get isBusy(): boolean {
    return this.node.parent!.getAllBelow(MainMiboItem).filter(({ isOnItsWay }) => isOnItsWay).length >= RUNNERS;
  }

  private setOut(): void {
    const place = this.grid.change(this.place);
    this.runTo(place === this.place ? null : place);
  }

  private runTo(place: Point | null): void {
    this.isNew = false;
    if (!place) {
      this.stand();
      return;
    }
    this.place = place;
    this.isOnItsWay = true;
    const { node } = this.mibo;
    node.scaleX = place.x > this.node.x ? node.scaleY : 0 - node.scaleY;
    this.mibo.play('Run2', 0);
  }

  private run(step: number): void {
    const { node, place } = this;
    const [right, up] = [place!.x - node.x, place!.y - node.y];
    const distance = Math.hypot(right, up);
    if (distance > step) {
      node.setPosition(node.x + (right * step) / distance, node.y + (up * step) / distance);
    } else {
      node.setPosition(place!.x, place!.y);
      this.stand();
    }
  }

  private stand(): void {
    const [least, most] = REST;
    this.isOnItsWay = false;
    this.rest = least + Math.random() * (most - least);
    this.mibo.play('Jump4', 0);
  }
}
