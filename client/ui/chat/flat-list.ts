import { Component, Label, Mask, Node, type NodeFields, RichText, ScrollView, Sprite, SpriteWithMask } from '#engine';
import { UiButton } from '#ui/button/ui-button';

/** A part of a row, and its place in the order in which the whole list draws. */
export type Piece = readonly [node: Node, order: number];

/** Marks a part of a row that stays together in a `FlatList`: one that changes later, or shows and hides things. */
export class WholePiece extends Component {}

/** Parts that leave a row with all that is below them, and their drawing order. Plain sprites lie beneath, at 0. */
const wholes = [
  [SpriteWithMask, 2000],
  [WholePiece, 1000],
  [UiButton, 1000],
  [Label, 4000],
  [RichText, 4000],
] as const;

/** The shown parts of a row: sprites first, then faces, then texts. */
function piecesBelow(parent: Node): Piece[] {
  return parent.children.flatMap((node): Piece[] => {
    if (!node.active) return [];
    const whole = wholes.find(([kind]) => node.components.some((each) => each instanceof kind));
    if (whole) return [[node, whole[1]]];
    return node.get(Sprite) ? [[node, 0], ...piecesBelow(node)] : piecesBelow(node);
  });
}

interface Row {
  node: Node;
  pieces: Node[];
  /** Counted downwards from where the first row of all began. */
  top: number;
  bottom: number;
}

/** How far beyond the view rows are still switched on, and the seconds between two looks at that. */
const BAND = 100;
const CULL_SECONDS = 0.05;
/** Players who are this near to the lower end are reading the newest rows. */
const NEAR = 50;

/**
 * A list of rows of any height that grows at both ends, and never moves what the player is reading. Rows are taken
 * apart, so that pieces of the same kind draw together. Rows out of sight are switched off.
 */
export class FlatList extends Component {
  scroll!: ScrollView;
  /** Holds the pieces. It is moved as a whole when something changes above them. */
  sheet!: Node;
  /** Room below the last row. */
  footroom = 0;
  /** Finds the pieces of a row. What it doesn't name stays in the row's node, and draws beneath all. */
  piecesOf: (row: Node) => Piece[] = piecesBelow;

  private rows: Row[] = [];
  private headroom = 0;
  private sinceCull = 0;
  private culledAt = 0;
  /** The seconds that are left of an animated scroll to the bottom. */
  private rideSeconds = 0;

  get isAtBottom(): boolean {
    return this.rideSeconds > 0 || this.scroll.limit.y - this.scroll.offset.y <= NEAR;
  }

  /** Adds finished rows below the last one. A row is as high as its node, which draws nothing itself. */
  append(nodes: readonly Node[]): void {
    for (const node of nodes) this.rows.push(this.flatten(node, this.rows.at(-1)?.bottom ?? 0));
    this.arrange();
  }

  /** Adds rows, in the order of reading, above the first one. */
  prepend(nodes: readonly Node[]): void {
    for (const node of [...nodes].reverse()) {
      this.rows.unshift(this.flatten(node, (this.rows[0]?.top ?? 0) - node.height));
    }
    this.arrange();
  }

  /** Destroys the first rows. */
  trim(count: number): void {
    for (const { node, pieces } of this.rows.splice(0, count)) for (const part of [...pieces, node]) part.destroy();
    this.arrange();
  }

  clear(): void {
    this.trim(this.rows.length);
  }

  /** Leaves room above the first row, for something that lies at the top of the content. */
  setHeadroom(height: number): void {
    this.headroom = height;
    this.arrange();
  }

  scrollToBottom(seconds = 0): void {
    this.rideSeconds = seconds;
    this.scroll.scrollToBottom(seconds);
    this.cull();
  }

  protected override onLateUpdate(seconds: number): void {
    this.rideSeconds = Math.max(0, this.rideSeconds - seconds);
    this.sinceCull += seconds;
    if (this.sinceCull >= CULL_SECONDS && this.scroll.offset.y !== this.culledAt) this.cull();
  }

  private flatten(node: Node, top: number): Row {
    const { sheet } = this;
    sheet.addChild(node).setPosition(0, -top - (1 - node.anchorY) * node.height);
    const pieces = this.piecesOf(node).map(([piece, order]) => {
      // Screen coordinates wouldn't do, because a dialog that pops up has no size yet.
      let { x, y, scaleX, scaleY } = piece;
      for (let above = piece.parent!; above !== sheet; above = above.parent!) {
        [x, y] = [above.x + x * above.scaleX, above.y + y * above.scaleY];
        [scaleX, scaleY] = [scaleX * above.scaleX, scaleY * above.scaleY];
      }
      return sheet.addChild(piece).set({ x, y, scaleX, scaleY, zIndex: order });
    });
    return { node, pieces, top, bottom: top + node.height };
  }

  private arrange(): void {
    const { scroll, sheet } = this;
    const top = (this.rows[0]?.top ?? 0) - this.headroom;
    const offset = scroll.offset.y + sheet.y - top;
    const hasMoved = top !== sheet.y;
    sheet.y = top;
    scroll.content.height = (this.rows.at(-1)?.bottom ?? 0) - top + this.footroom;
    if (hasMoved) scroll.scrollTo({ y: offset });
    if (this.rideSeconds > 0) scroll.scrollToBottom(this.rideSeconds);
    this.cull();
  }

  private cull(): void {
    this.sinceCull = 0;
    this.culledAt = this.scroll.offset.y;
    const from = this.sheet.y + this.culledAt - BAND;
    const to = from + this.scroll.node.height + 2 * BAND;
    for (const { pieces, top, bottom } of this.rows) {
      for (const piece of pieces) if (piece.isValid) piece.active = bottom >= from && top <= to;
    }
  }
}

/** Builds a `FlatList` in a window. `scroll.events` tell `top` when the player wants older rows. */
export function flatList(parent: Node, width: number, height: number, fields?: NodeFields): FlatList {
  const node = parent.addChild(new Node({ name: 'list', width, height, ...fields }));
  node.add(Mask);
  const content = node.addChild(new Node({ name: 'content', width, anchorY: 1 }));
  const sheet = content.addChild(new Node('pieces'));
  return node.add(FlatList, { scroll: node.add(ScrollView, { content }), sheet });
}
