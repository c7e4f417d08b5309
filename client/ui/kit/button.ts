import { assets, type Label, Node, type NodeFields, type Sprite } from '#engine';
import { UiButton } from '#ui/button/ui-button';
import { buttonSizes, colours, type Paint, type TextStyle, texts } from '#ui/theme';
import { hug } from './hug';
import { caption } from './mark';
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

/** Makes a button of anything. A node that is drawn smaller or larger keeps that size after a tap. */
export function pressable(node: Node, { scale }: Pick<NodeFields, 'scale'> = node): UiButton {
  return node.add(UiButton, scale ? { tagetScale: scale } : {});
}

/** A fat button with words on it. */
export function button(
  parent: Node,
  words: string,
  { paint = 'coral', size = 'medium', ...fields }: NodeFields & { paint?: Paint; size?: Size } = {},
): Button {
  const { width, rise } = buttonSizes[size];
  const face = picture(parent, `ui/button-${size}-${paint}`, { name: 'button', width, ...fields });
  const { node } = face;
  const label = text(node, words, lettersOn(paint, size), { y: rise });
  return { node, button: pressable(node, fields), face, label };
}

/** Shrinks a button's words into a box, for languages in which they are too long. */
export function keepIn({ label }: Pick<Button, 'label'>, box: NodeFields): void {
  label.node.set({ height: 60, ...box });
  label.overflow = 'shrink';
}

/** Gives a button another colour. `ink` dyes the white one. */
export function paintButton({ face, label }: Button, paint: Paint | 'ink', size: Size = 'medium'): void {
  const isInk = paint === 'ink';
  const { colour, outline = null } = isInk ? { colour: colours.white } : lettersOn(paint, size);
  face.picture = assets.picture(`ui/button-${size}-${isInk ? 'white' : paint}`);
  if (isInk || face.node.tint === colours.ink) face.node.tint = isInk ? colours.ink : colours.white;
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
  const button = pressable(node, fields);
  const sign = icon(node, iconName, 72, { y: 5 });
  const { node: slip, label } = caption(node, words, { y: -54 });
  // The name lies below the tile. Because it listens to touches, it hands them on to the button that holds it.
  slip.on('touchstart', () => {});
  return { node, button, face, icon: sign, label };
}

/** A way out that doesn't ask for attention: words on a quiet pill, which is as wide as they need. */
export function textButton(parent: Node, words: string, fields?: NodeFields): Omit<Button, 'face'> {
  const { node } = picture(parent, 'ui/quiet', { name: 'text-button', ...fields });
  const label = text(node, words, { ...texts.line, colour: colours.white });
  hug(node, label, 40, fields?.width ?? 220);
  return { node, button: pressable(node, fields), label };
}

/** The name of a text, which opens it. It belongs on a panel. */
export function link(parent: Node, words: string, fields?: NodeFields): UiButton {
  const node = parent.addChild(new Node({ name: 'link', height: 64, ...fields }));
  hug(node, text(node, words, texts.link), 0);
  return pressable(node, fields);
}

export function closeButton(parent: Node, fields?: NodeFields): UiButton {
  return pressable(picture(parent, 'ui/close', { name: 'close', ...fields }).node, fields);
}
