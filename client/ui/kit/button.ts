import { assets, type Label, Node, type NodeFields, type Sprite } from '#engine';
import { UiButton } from '#ui/button/ui-button';
import { buttonSizes, colours, type Paint, type TextStyle, texts } from '#ui/theme';
import { icon, picture } from './picture';
import { text } from './text';

export interface Button {
  node: Node;
  /** What it does: `button.onClick(…)`. */
  button: UiButton;
  face: Sprite;
  label: Label;
}

type Size = keyof typeof buttonSizes;

/** Dark letters need no outline. */
const lettersOn = (paint: Paint, size: Size): TextStyle =>
  paint === 'white' ? { size: buttonSizes[size].text.size, colour: colours.ink } : buttonSizes[size].text;

/** A fat button with words on it. */
export function button(
  parent: Node,
  words: string,
  { paint = 'coral', size = 'medium', ...fields }: NodeFields & { paint?: Paint; size?: Size } = {},
): Button {
  const { width, rise } = buttonSizes[size];
  const face = picture(parent, `ui/button-${size}-${paint}`, { name: 'button', width, ...fields });
  const { node } = face;
  return { node, button: node.add(UiButton), face, label: text(node, words, lettersOn(paint, size), { y: rise }) };
}

/** Gives such a button another colour. */
export function paintButton({ face, label }: Button, paint: Paint, size: Size = 'medium'): void {
  const { colour, outline = null } = lettersOn(paint, size);
  face.picture = assets.picture(`ui/button-${size}-${paint}`);
  label.node.tint = colour;
  label.outline = outline;
}

/** A tile with a picture on it and its name below. */
export function iconButton(
  parent: Node,
  iconName: string,
  words: string,
  { paint = 'white', ...fields }: NodeFields & { paint?: Paint } = {},
): Button & { icon: Sprite } {
  const face = picture(parent, `ui/square-${paint}`, { name: 'icon-button', ...fields });
  const { node } = face;
  const button = node.add(UiButton);
  const sign = icon(node, iconName, 60, { y: 3 });
  const label = text(node, words, texts.label, { y: -61 });
  // The name lies below the tile. Who takes touches hands them on to the button above.
  label.node.on('touchstart', () => {});
  return { node, button, face, icon: sign, label };
}

/** A way out that doesn't ask for attention: words alone, with room around them for a finger. */
export function textButton(parent: Node, words: string, fields?: NodeFields): Omit<Button, 'face'> {
  const node = parent.addChild(new Node({ name: 'text-button', width: 260, height: 72, ...fields }));
  return { node, button: node.add(UiButton), label: text(node, words, texts.tab) };
}

export function closeButton(parent: Node, fields?: NodeFields): UiButton {
  return picture(parent, 'ui/close', { name: 'close', ...fields }).node.add(UiButton);
}
