import { Component, type Label, Node, signsOf } from '#engine';
import { SECOND } from '#schema/times';
import { avatar } from '#ui/avatar/avatar-views';
import { UiButton } from '#ui/button/ui-button';
import { picture, text } from '#ui/kit';
import { texts } from '#ui/theme';
import { type ChatBubble, chatBubble } from './chat-bubble';

/** Others speak from the left, the player from the right. */
export type Side = 'left' | 'right';

/** Words on a small board: a name, an area, a job. */
export interface Slip {
  board: Node;
  label: Label;
  /** How much wider the board is than the words. */
  margin: number;
}

const HEAD = 84;
const GAP = 8;
/** From the top of a row to the middle of its slips, and to its bubble. */
const SLIPS_Y = -29;
export const BUBBLE_TOP = 54;

/** The sender of a message: the face, and beside it a line of slips. */
export class SenderLine extends Component {
  /** The node to give to `setAvatar`. */
  head!: Node;
  /** In their order from the face onwards. */
  slips: Slip[] = [];
  side: Side = 'left';
  /** How long the line of slips may be. */
  room = 0;

  onHeadTap(handler: () => void): void {
    (this.head.get(UiButton) ?? this.head.add(UiButton)).onClick(handler, SECOND);
  }

  /** Sizes the slips and lines them up. Slips without words are left out, and long words are cut to fit. */
  fitLayout(): void {
    for (const { board, label } of this.slips) board.active = label.text !== '';
    const slips = this.slips.filter(({ board }) => board.active);
    const length = () => slips.reduce((sum, { label, margin }) => sum + label.node.width + margin + GAP, 0);
    while (length() > this.room) {
      const { label } = slips.reduce((one, other) => (other.label.node.width > one.label.node.width ? other : one));
      const signs = signsOf(label.text);
      if (signs.length < 3) break;
      label.text = `${signs.slice(0, -2).join('')}…`;
    }
    const onwards = this.side === 'left' ? 1 : -1;
    let reached = HEAD / 2 + 2 * GAP;
    for (const { board, label, margin } of slips) {
      board.width = label.node.width + margin;
      board.x = this.head.x + onwards * (reached + board.width / 2);
      reached += board.width + GAP;
    }
  }
}

export interface SlipLook {
  tint?: number;
  colour?: number;
  margin?: number;
  /** Another board than the white one. */
  path?: string;
}

/** Builds a `SenderLine` at the top of a row whose anchor is the middle of its upper edge. */
export function senderLine(row: Node, side: Side, looks: readonly SlipLook[]): SenderLine {
  const node = row.addChild(new Node('sender'));
  const x = ((side === 'left' ? -1 : 1) * (row.width - HEAD - 2 * GAP)) / 2;
  const head = avatar(node, HEAD, { name: 'head', x, y: -HEAD / 2 - 12 });
  const slips = looks.map(({ tint = 0xffffff, colour = texts.mark.colour, margin = 30, path = 'ui/caption' }) => {
    const board = picture(node, path, { name: 'slip', y: SLIPS_Y, tint }).node;
    return { board, label: text(board, '', { ...texts.mark, colour }), margin };
  });
  return node.add(SenderLine, { head, slips, side, room: row.width - HEAD - 3 * GAP });
}

/** A row of a chat: the sender's line with a bubble below it. Set its height: `BUBBLE_TOP`, the bubble and some air. */
export function chatRow(
  width: number,
  side: Side,
  looks: readonly SlipLook[],
  tint?: number,
): { node: Node; sender: SenderLine; bubble: ChatBubble } {
  const node = new Node({ name: 'message', width, anchorY: 1 });
  const x = (side === 'left' ? -1 : 1) * (width / 2 - HEAD - GAP - 4);
  const bubble = chatBubble(node, side, { x, y: -BUBBLE_TOP, tint, wrapWidth: Math.min(500, width - HEAD - 76) });
  return { node, sender: senderLine(node, side, looks), bubble };
}
