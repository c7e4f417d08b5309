import { Align, type Label, Node, type NodeFields } from '#engine';
import type { UiButton } from '#ui/button/ui-button';
import { colours, type Paint, type TextStyle, texts } from '#ui/theme';
import { closeButton } from './button';
import { picture } from './picture';
import { text } from './text';

/** The cream board that dialogs stand on. */
export function panel(parent: Node, width: number, height: number, fields?: NodeFields): Node {
  return picture(parent, 'ui/panel', { name: 'panel', width, height, ...fields }).node;
}

/** A coloured sign with large letters, as on top of a panel. */
export function ribbon(
  parent: Node,
  words: string,
  { paint = 'lilac', style = texts.title, ...fields }: NodeFields & { paint?: Paint; style?: TextStyle } = {},
): { node: Node; label: Label } {
  const { node } = picture(parent, `ui/ribbon-${paint}`, { name: 'ribbon', width: 385, height: 117, ...fields });
  const room = { width: node.width - 50, height: node.height - 45, overflow: 'shrink' } as const;
  return { node, label: text(node, words, style, { y: 6, ...room }) };
}

export interface Dialog {
  /** The root, for the dialog's component. */
  node: Node;
  /** The board with all that belongs to it: the part that pops up. */
  panel: Node;
  title: Label;
  close: UiButton;
  /** Darkens all that lies behind. */
  veil: Node;
}

/**
 * A dialog without content: the screen behind it darkened, a board with its title, and a button to close it. Title and
 * button stay at the board's upper edge when its height changes.
 */
export function dialog(name: string, title: string, width: number, height: number): Dialog {
  const node = new Node(name);
  const shade = veil(node);
  const board = panel(node, width, height);
  const sign = ribbon(board, title);
  sign.node.add(Align, { top: -52 });
  const close = closeButton(board);
  close.node.add(Align, { top: -46, right: -30 });
  return { node, panel: board, title: sign.label, close, veil: shade };
}

/** Darkens all that lies behind. */
export function veil(parent: Node): Node {
  return fill(parent, colours.veil, { name: 'veil', width: 4000, height: 4000, opacity: 178 });
}

/** A plain area in one colour. */
export function fill(parent: Node, colour: number, fields: NodeFields): Node {
  return picture(parent, 'ui/plain', { name: 'fill', tint: colour, ...fields }).node;
}

/** One entry of a list. */
export function row(parent: Node, width: number, height: number, fields?: NodeFields): Node {
  return picture(parent, 'ui/row', { name: 'row', width, height, ...fields }).node;
}

/** A sunken area of a panel, for lists and pictures. */
export function well(parent: Node, width: number, height: number, fields?: NodeFields): Node {
  return picture(parent, 'ui/well', { name: 'well', width, height, ...fields }).node;
}

export function divider(parent: Node, width: number, fields?: NodeFields): Node {
  return picture(parent, 'ui/divider', { name: 'divider', width, ...fields }).node;
}
