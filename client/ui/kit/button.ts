import { type Label, Node, type NodeFields, type Sprite } from '#engine';
import { buttonSizes, colours, type Paint, texts } from '#ui/theme';
import { icon, picture } from './picture';
import { text } from './text';

export interface Button {
  node: Node;
  face: Sprite;
  label: Label;
}

/** A fat button with words on it. */
export function button(
  parent: Node,
  words: string,
  { paint = 'coral', size = 'medium', ...fields }: NodeFields & { paint?: Paint; size?: keyof typeof buttonSizes } = {},
): Button {
  const { width, rise, text: style } = buttonSizes[size];
  const face = picture(parent, `ui/button-${size}-${paint}`, { name: 'button', width, ...fields });
  const letters = paint === 'white' ? { size: style.size, colour: colours.ink } : style;
  return { node: face.node, face, label: text(face.node, words, letters, { y: rise }) };
}

/** A tile with a picture on it and its name below. */
export function iconButton(
  parent: Node,
  iconName: string,
  words: string,
  { paint = 'white', ...fields }: NodeFields & { paint?: Paint } = {},
): Button & { icon: Sprite } {
  const face = picture(parent, `ui/square-${paint}`, { name: 'icon-button', ...fields });
  return {
    node: face.node,
    face,
    icon: icon(face.node, iconName, 60, { y: 3 }),
    label: text(face.node, words, texts.label, { y: -61 }),
  };
}

/** A way out that doesn't ask for attention: words alone, with room around them for a finger. */
export function textButton(parent: Node, words: string, fields?: NodeFields): { node: Node; label: Label } {
  const node = parent.addChild(new Node({ name: 'text-button', width: 260, height: 72, ...fields }));
  return { node, label: text(node, words, texts.bare) };
}

export function closeButton(parent: Node, fields?: NodeFields): Node {
  return picture(parent, 'ui/close', { name: 'close', ...fields }).node;
}
