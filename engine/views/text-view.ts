import { clock, page, stage } from '../engine';
import type { Face } from '../face';
import type { Point, Size } from '../geometry';
import { machine } from '../machine/machine';
import { View } from '../view';
import { type Horizontal, offset, type Vertical } from './alignment';
import { LetterSheet } from './letter-sheet';
import { type Lettering, letter, release } from './lettering';
import { cut, forgetWidths, type Outline, type Run, type Typeset, typeset, typesetEvenly } from './typeset';

const SMALLEST = 0.2;
/**
 * Single lines and names shrink to this part of their size at most, and large letters to `ORDINARY` units. If
 * they still don't fit, they are cut.
 */
const READABLE = 0.65;
const ORDINARY = 30;
const SHRINK = 0.95;

type Overflow = 'grow' | 'shrink' | 'name' | 'clamp';

const unpainted = new Set<TextView>();
let settling = false;

/**
 * What plain and rich texts have in common. Each change gives the node its new size at once. The letters are painted
 * when they are first seen.
 */
export abstract class TextView extends View {
  private words = '';
  private letterSize = 30;
  private heavy = false;
  private edge: Outline | null = null;
  private leading = 0;
  private wraps = false;
  private excess: Overflow = 'grow';
  private across: Horizontal = 'centre';
  private down: Vertical = 'middle';
  #set: Typeset | null = null;
  #lettering: Lettering | null = null;
  #measuring = false;
  /** The node's size before the text changed it. */
  #box: Size | null = null;

  get text(): string {
    return this.words;
  }
  set text(text: string) {
    if (this.words === text && this.#set) return;
    this.words = text;
    this.measure();
  }

  get size(): number {
    return this.letterSize;
  }
  set size(size: number) {
    this.letterSize = size;
    this.measure();
  }

  get bold(): boolean {
    return this.heavy;
  }
  set bold(bold: boolean) {
    this.heavy = bold;
    this.measure();
  }

  /** Drawn around the letters. It takes no room. */
  get outline(): Outline | null {
    return this.edge;
  }
  set outline(outline: Outline | null) {
    this.edge = outline;
    this.measure();
  }

  /** The distance from one line to the next. With 0 it follows from the size of the letters. */
  get lineHeight(): number {
    return this.leading;
  }
  set lineHeight(height: number) {
    this.leading = height;
    this.measure();
  }

  /** Whether lines break at the node's width. */
  get wrap(): boolean {
    return this.wraps;
  }
  set wrap(wrap: boolean) {
    this.wraps = wrap;
    this.giveBackBox();
  }

  /**
   * What happens when a text doesn't fit its node.
   * - `grow`: the node takes the size of the text, or only its height if lines wrap.
   * - `shrink`: the letters shrink until they fit. A text that is still too long ends in “…”, but never loses a digit.
   * - `name`: the same for names that people made up. They may lose digits.
   * - `clamp`: what is outside the node isn't seen.
   */
  get overflow(): Overflow {
    return this.excess;
  }
  set overflow(overflow: Overflow) {
    this.excess = overflow;
    this.giveBackBox();
  }

  get align(): Horizontal {
    return this.across;
  }
  set align(align: Horizontal) {
    this.across = align;
    this.measure();
  }

  get verticalAlign(): Vertical {
    return this.down;
  }
  set verticalAlign(align: Vertical) {
    this.down = align;
    this.redraw();
  }

  draw(face: Face): void {
    const { node } = this;
    const set = this.#set;
    if (!set || set.width === 0) return;
    const lettering = letter(set, this.across, node.tint, sharpness(), this.#lettering);
    this.#lettering = lettering;
    if (!settling) LetterSheet.send();
    const box = { left: 0 - node.anchorX * node.width, top: (node.anchorY - 1) * node.height };
    const left = box.left + offset(this.across, node.width - set.width) - lettering.margin;
    const top = box.top + offset(this.down, node.height - set.height) - lettering.margin;
    const { place, sharpness: pixels } = lettering;
    const seen = { left, top, right: left + lettering.width, bottom: top + lettering.height };
    if (this.excess === 'clamp') {
      // Cut between two pixels, letters would blur.
      const whole = (length: number): number => Math.round(Math.max(0, length) * pixels) / pixels;
      seen.left += whole(box.left - left);
      seen.top += whole(box.top - top);
      seen.right = Math.min(seen.right, box.left + node.width);
      seen.bottom = Math.min(seen.bottom, box.top + node.height);
    }
    const width = seen.right - seen.left;
    const height = seen.bottom - seen.top;
    const quad = face.add(place.sheet.texture, seen.left, seen.top, width, height);
    quad.crop(
      place.x + (seen.left - left) * pixels,
      place.y + (seen.top - top) * pixels,
      width * pixels,
      height * pixels,
    );
    quad.alignTo(pixels);
  }

  override _detached(): void {
    super._detached();
    release(this.#lettering);
  }

  /** @internal Sets the same words again, because other letters were loaded. */
  _renew(): void {
    release(this.#lettering);
    this.#lettering = null;
    this.measure();
  }

  /** The text in parts that look alike. */
  protected abstract runs(): Run[];

  /** The looks of letters that have no tags of their own. */
  protected plain(): Omit<Run, 'text'> {
    return { size: this.letterSize, bold: this.heavy, colour: null, outline: this.edge };
  }

  /** The letters at a point of the node's space. */
  protected runAt(point: Point): Run | null {
    const set = this.#set;
    if (!set) return null;
    const { x, y, width, height } = this.node.box;
    let below = y + height - offset(this.down, height - set.height) - point.y;
    for (const line of set.lines) {
      const along = point.x - x - offset(this.across, width - line.width);
      if (below >= 0 && below < line.height)
        return line.pieces.find((piece) => along >= piece.x && along < piece.x + piece.width)?.run ?? null;
      below -= line.height;
    }
    return null;
  }

  protected override redraw(): void {
    unpainted.add(this);
    super.redraw();
  }

  protected override onEnable(): void {
    unpainted.add(this);
  }

  protected override resized(): void {
    if (this.#measuring) return;
    this.#box = null;
    if (this.wraps || this.shrinks) this.measure();
    else this.redraw();
  }

  protected override copyFrom(source: this, inCopy: <V>(value: V) => V): void {
    super.copyFrom(source, inCopy);
    this.measure();
  }

  private get shrinks(): boolean {
    return this.excess === 'shrink' || this.excess === 'name';
  }

  private measure(): void {
    if (this.words === '' && !this.#set) return;
    const { node } = this;
    const limit = this.wraps && node.width > 0 ? node.width : Number.POSITIVE_INFINITY;
    const set = this.typeset(limit);
    this.#set = set;
    if (this.excess === 'grow') {
      this.#box ??= { width: node.width, height: node.height };
      this.setSize({ width: limit === Number.POSITIVE_INFINITY ? set.width : limit, height: set.height });
    }
    this.redraw();
  }

  /** A text that has to shrink gets smaller letters until it fits. It is cut before they are too small to read. */
  private typeset(limit: number): Typeset {
    const runs = this.runs();
    const lay = this.across === 'centre' ? typesetEvenly : typeset;
    let set = lay(runs, limit, this.leading);
    if (!this.shrinks) return set;
    const least = Math.min(READABLE, ORDINARY / this.letterSize);
    for (let scale = SHRINK; scale > SMALLEST && !this.hasRoomFor(set); scale *= SHRINK) {
      const smaller = runs.map((run) => ({ ...run, size: run.size * scale }));
      set = lay(smaller, limit, this.leading * scale);
      if (scale * SHRINK > least || this.hasRoomFor(set)) continue;
      const shorter = this.cut(smaller, set, scale);
      if (shorter) set = lay(shorter, limit, this.leading * scale);
    }
    return set;
  }

  /** The text, cut so that it fits. Of texts with several lines, only names may be cut. */
  private cut(runs: Run[], { lines, height }: Typeset, scale: number): Run[] | undefined {
    const { node, wraps } = this;
    const isName = this.excess === 'name';
    const mayWrap = isName && wraps;
    if (lines.length > 1 && !mayWrap) return undefined;
    const room = mayWrap ? Math.max(1, Math.floor((node.height * lines.length) / height)) : 1;
    // Each line but the last may end nearly a sign too early.
    return cut(runs, room * node.width - (room - 1) * scale * this.letterSize, isName);
  }

  /** Gives the node the size that it had before it took that of the text. The text may have to fit into it now. */
  private giveBackBox(): void {
    if (this.#box) this.setSize(this.#box);
    this.measure();
  }

  private setSize({ width, height }: Size): void {
    this.#measuring = true;
    this.node.setSize(width, height);
    this.#measuring = false;
  }

  /** The height of a single line doesn't count: its letters are lower than the line. */
  private hasRoomFor({ lines, width, height }: Typeset): boolean {
    return width <= this.node.width && (lines.length === 1 || height <= this.node.height);
  }
}

/** Pixels of the screen for one design unit. */
function sharpness(): number {
  const { size, pixelRatio } = machine();
  return (size.width * pixelRatio) / stage.visible.width;
}

// All texts are painted together before each picture, so that a letter sheet is sent to the graphics card only once.
clock.on('paint', () => {
  if (machine().canvas) {
    settling = true;
    for (const view of unpainted) if (view.node.isLive) view.node.display._settled();
    settling = false;
    LetterSheet.send();
  }
  // Clearing makes a new table, even of an empty set.
  if (unpainted.size > 0) unpainted.clear();
});

/** Sets all texts on the stage again, in the letters that are loaded now. */
export function renewTexts(): void {
  forgetWidths();
  for (const view of stage.root.getAllBelow(TextView)) view._renew();
}

page.on('resize', () => stage.root.walk((node) => node._view?._paint()));
