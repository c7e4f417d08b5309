/*
 * Builds an envelope and a parcel from layered pictures and shows one of them, opened as far as a
 * single number says. Setting that number at once and moving it gradually both end in the same
 * pose function, which derives each position from it. A movement can therefore be stopped anywhere
 * and continued from there.
 */
import { clamp01 } from '#core/numbers';
import { Component, Node, type NodeFields, stopTweens, tween } from '#engine';
import { picture } from '#ui/kit';

/** A mail's envelope or parcel. When it opens, the flap turns up and lets the sheet out, or the lid lifts off. */
export class Wrapping extends Component {
  envelope!: Node;
  flap!: Node;
  sheet!: Node;
  parcel!: Node;
  lid!: Node;
  /** From 0, which is closed, to 1. */
  openness = 0;

  show(kind: 'envelope' | 'parcel', openness: number): void {
    // A movement left over from the previous mail would go on changing the openness of this one.
    stopTweens(this);
    this.envelope.active = kind === 'envelope';
    this.parcel.active = kind === 'parcel';
    this.openness = openness;
    this.pose();
  }

  openTo(openness: number): void {
    stopTweens(this);
    if (openness === this.openness) return;
    // This easing goes a little past its target before it settles, so the pose has to cope with
    // values outside 0 to 1.
    tween<Wrapping>(this).to(0.45, { openness }, { easing: 'backOut', onStep: this.pose }).start();
  }

  private readonly pose = (): void => {
    const { openness, flap, sheet, lid } = this;
    // The flap uses the first half of the movement: its scale is 1 at 0, 0 at 0.25 and -1 from 0.5
    // on.
    flap.scaleY = 1 - 2 * clamp01(2 * openness);
    // Closed, it lies over the front and the sheet. Once turned up, it goes behind both.
    flap.zIndex = flap.scaleY > 0 ? 3 : 0;
    // The sheet waits until the flap is fully up at 0.5, then rises to 20 at 1.
    sheet.y = 20 * Math.max(0, 2 * openness - 1);
    this.envelope.y = -10 * openness;
    lid.set({ angle: 30 * openness, y: 8 + 3 * openness });
    this.parcel.y = -8 * openness;
  };
}

export function wrapping(parent: Node, fields: NodeFields): Wrapping {
  const node = parent.addChild(new Node({ name: 'wrapping', ...fields }));
  const envelope = picture(node, 'mail/envelope-back', { name: 'envelope' }).node;
  const flap = picture(envelope, 'mail/flap', { y: 23, anchorY: 0.95 }).node;
  const sheet = picture(envelope, 'mail/sheet', { zIndex: 1 }).node;
  picture(envelope, 'mail/envelope-front', { zIndex: 2 });
  const parcel = picture(node, 'mail/parcel', { name: 'parcel' }).node;
  const lid = picture(parcel, 'mail/lid', { x: -36, anchorX: 0.04, anchorY: 0.1 }).node;
  return node.add(Wrapping, { envelope, flap, sheet, parcel, lid });
}
