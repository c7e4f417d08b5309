import type { Label, Node, NodeFields, RichText, Sprite } from '#engine';
import { type Paint, type TextStyle, texts } from '#ui/theme';
import { hug } from './hug';
import { icon, picture } from './picture';
import { richText, text } from './text';

/** A white capsule with a line of text: the level, today's winners. */
export function pill(
  parent: Node,
  words: string,
  { style = texts.line, ...fields }: NodeFields & { style?: TextStyle } = {},
): { node: Node; label: Label } {
  const { node } = picture(parent, 'ui/pill', { name: 'pill', width: 304, ...fields });
  return { node, label: text(node, words, style) };
}

/** How many of something the player has, with its picture. */
export function counter(
  parent: Node,
  iconName: string,
  amount: string,
  fields?: NodeFields,
): { node: Node; icon: Sprite; label: Label } {
  const { node } = picture(parent, 'ui/counter', { name: 'counter', width: 170, ...fields });
  const left = -node.width / 2;
  return {
    node,
    icon: icon(node, iconName, 60, { x: left + 18 }),
    label: text(node, amount, texts.note, { x: 18 }),
  };
}

/** A word that marks something as new, rare or finished. It is as wide as its word. */
export function tag(parent: Node, words: string, paint: Paint, fields?: NodeFields): { node: Node; label: Label } {
  const { node } = picture(parent, `ui/tag-${paint}`, { name: 'tag', ...fields });
  const label = text(node, words, texts.mark);
  hug(node, label, 14);
  return { node, label };
}

/** A line of text behind a tag. However long the tag's word is, both keep to the width. */
export function taggedLine(parent: Node, words: string, paint: Paint, width: number, y = 0): Label {
  const { node } = tag(parent, words, paint, { y });
  node.x = (node.width - width) / 2;
  const taken = node.width + 12;
  const room = { width: width - taken, height: 44, align: 'left', overflow: 'shrink' } as const;
  return text(parent, '', texts.note, { x: taken / 2, y, ...room });
}

/** The name of something, on a slip that makes it legible on any ground. Without words there is no slip. */
export function caption(parent: Node, words: string, fields?: NodeFields): { node: Node; label: Label } {
  const { node } = picture(parent, 'ui/caption', { name: 'caption', active: words !== '', ...fields });
  const label = text(node, words, texts.mark);
  hug(node, label, 14);
  label.node.on('resize', () => {
    node.active = label.text !== '';
  });
  return { node, label };
}

/** Says that something waits here, and how much if there is an `amount`. */
export function redDot(parent: Node, amount: string, fields?: NodeFields): { node: Node; label: Label } {
  const { node } = picture(parent, 'ui/dot', { name: 'red-dot', ...fields });
  return { node, label: text(node, amount, texts.amount) };
}

/** A short message over everything else. It is as wide as its words, which may have tags. */
export function toast(parent: Node, words: string, fields?: NodeFields): { node: Node; label: RichText } {
  const { node } = picture(parent, 'ui/toast', { name: 'toast', ...fields });
  const label = richText(node, words, texts.bare);
  node.width = label.node.width + 80;
  return { node, label };
}
