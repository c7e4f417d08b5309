import { Node, type NodeFields } from '#engine';
import { UiButton } from '#ui/dialog';
import { text } from '#ui/kit';
import { colours, texts } from '#ui/theme';

/** The name of a text, for whoever wants to read it. */
export function link(parent: Node, words: string, fields?: NodeFields): UiButton {
  const node = parent.addChild(new Node({ name: 'link', height: 76, ...fields }));
  node.width = text(node, words, { ...texts.line, colour: colours.night }).node.width;
  return node.add(UiButton);
}
