import { Label, Node, type NodeFields } from '#engine';
import type { TextStyle } from '#ui/theme';

/** Words in one of the theme's styles. */
export function text(parent: Node, words: string, { colour, ...style }: TextStyle, fields?: NodeFields): Label {
  const node = parent.addChild(new Node({ name: 'text', tint: colour, ...fields }));
  return node.add(Label, { ...style, text: words });
}
