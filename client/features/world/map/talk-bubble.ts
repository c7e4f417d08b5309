import { type Label, Node, type NodeFields } from '#engine';
import { picture, text } from '#ui/kit';
import { hug } from '#ui/kit/hug';
import { texts } from '#ui/theme';

/** A bubble of words whose tail points at the node's place. The node is as large as the bubble, and takes taps. */
export function talkBubble(words: string, fields?: NodeFields): { node: Node; label: Label } {
  const node = new Node({ name: 'bubble', anchorY: 0, height: 72, ...fields });
  const ground = picture(node, 'ui/bubble-down', { name: 'ground', y: 42 }).node;
  picture(node, 'ui/bubble-tail', { name: 'tail', anchorY: 0 });
  const label = text(node, words, texts.note, { y: 42 });
  for (const each of [node, ground]) hug(each, label, 20);
  return { node, label };
}
