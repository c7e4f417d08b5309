import { type Label, Node, type NodeFields, prefab } from '#engine';
import { UiButton } from '#ui/button/ui-button';
import { closeButton, type Dialog, picture, text, veil } from '#ui/kit';
import { faded, texts } from '#ui/theme';

/** A prefab that draws with the dialogs' pictures and those of a ground's items. */
export const rallyDialog = (build: () => Node, ...atlases: string[]) =>
  prefab(build, 'rally-dialogs', 'rally-parts', ...atlases);

export const drawn = (parent: Node, name: string, fields?: NodeFields): Node =>
  picture(parent, `mibo-rally/dialog/${name}`, { name, ...fields }).node;

interface Frame extends Dialog {
  /** Hangs from its upper edge, so that it may grow downwards. */
  body: Node;
}

function frame(name: string, words: string, kind: string, width: number, height: number): Frame {
  const node = new Node(`dialog-mibo-rally-${name}`);
  const shade = veil(node);
  const panel = node.addChild(new Node({ name: 'pop', width, height }));
  const top = height / 2;
  drawn(panel, 'load', { y: top - 16, anchorY: 0 });
  const body = drawn(panel, kind, { y: top, anchorY: 1, width, height });
  const sign = drawn(panel, 'sign', { y: top - 4, width: 390 });
  const title = text(sign, words, texts.title, { y: 6, width: 330, height: 70, overflow: 'shrink' });
  const close = closeButton(panel, { x: width / 2 - 24, y: top - 6 });
  return { node, panel, body, title, close, veil: shade };
}

/** A dialog that is a wooden crate full of ingots. */
export const crate = (name: string, title: string, width: number, height: number): Frame =>
  frame(name, title, 'crate', width, height);

/** A dialog for a list: a mine cart on its rails, with 600 units of room across. */
export function mineCart(name: string, title: string, height: number): Frame {
  const made = frame(name, title, 'tub', 690, height);
  const foot = -height / 2;
  drawn(made.panel, 'rails', { y: foot - 66 });
  for (const x of [-210, 210]) drawn(made.panel, 'wheel', { x, y: foot - 4 });
  return made;
}

/** One entry of a list. */
export const plank = (parent: Node, width: number, height: number, fields?: NodeFields): Node =>
  drawn(parent, 'plank', { width, height, ...fields });

export const stepButton = (parent: Node, kind: 'plus' | 'minus', fields?: NodeFields): UiButton =>
  drawn(parent, kind, fields).add(UiButton);

export interface PlankTab {
  button: UiButton;
  checked: Node;
  label: Label;
}

/** A row of tabs across a cart, of which none is chosen yet. */
export function plankTabs(parent: Node, names: string[], y: number): PlankTab[] {
  const pitch = 608 / names.length;
  const size = { width: pitch - 8, height: 84 };
  return names.map((name, index) => {
    const node = plank(parent, size.width, size.height, { name: `tab${index}`, x: (index + 0.5) * pitch - 304, y });
    const checked = drawn(node, 'plank-chosen', { name: 'checked', ...size, active: false });
    const room = { y: 3, width: size.width - 24, height: 66, wrap: true, overflow: 'shrink' } as const;
    return { button: node.add(UiButton), checked, label: text(node, name, texts.line, room) };
  });
}

export function checkTab(tabs: readonly PlankTab[], chosen: number): void {
  for (const [index, { checked }] of tabs.entries()) checked.active = index === chosen;
}

/** An empty cart, for a list without entries. It is hidden at first. */
export function nothingHere(parent: Node, words: string): Node {
  const node = parent.addChild(new Node({ name: 'no-info-tip', active: false }));
  drawn(node, 'cart', { y: 40 });
  text(node, words, faded(texts.line), { name: 'tip', y: -56 });
  return node;
}
