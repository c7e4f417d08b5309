import { assets, Label, Node, type NodeFields, Sprite } from '#engine';

/** The cream board that dialogs stand on. */
export function panel(width: number, height: number, fields?: NodeFields): Node {
  const node = new Node({ name: 'panel', width, height, ...fields });
  node.add(Sprite, { autoSize: false, picture: assets.picture('ui/panel') });
  return node;
}

export function text(words: string, size: number, colour: number, fields?: NodeFields): Node {
  const node = new Node({ name: 'text', tint: colour, ...fields });
  node.add(Label, { size, text: words });
  return node;
}
