import { Component, type Label, Node, type NodeFields, type Point } from '#engine';
import { picture, text } from '#ui/kit';
import { texts } from '#ui/theme';

/** Where the speaker is: the tail points there. */
type BubbleTail = 'left' | 'right' | 'down';

/** How far a tail reaches beyond the rounded body. */
const SIDE_TAIL = 12;
const LOW_TAIL = 16;

/** A speech bubble that fits its words, and breaks their lines when they are too long. Its node lies at the tail. */
export class ChatBubble extends Component {
  ground!: Node;
  label!: Label;
  tail: BubbleTail = 'left';
  wrapWidth = 500;
  /** How much larger the ground is than the words. */
  margin: Point = { x: 60, y: 24 };

  /** The words are shown as they are: there are no tags. */
  setText(words: string): void {
    const { label, margin } = this;
    label.wrap = false;
    label.text = words;
    if (label.node.width > this.wrapWidth) {
      label.wrap = true;
      label.node.width = this.wrapWidth;
    }
    this.setSize(label.node.width + margin.x, label.node.height + margin.y);
  }

  /** For a bubble that holds something else than words. */
  setSize(width: number, height: number): void {
    const { ground, tail } = this;
    ground.setSize(width, height);
    if (tail === 'down') ground.setPosition(0, LOW_TAIL + height / 2);
    else ground.setPosition(((tail === 'left' ? 1 : -1) * width) / 2, -height / 2);
  }
}

/** Builds a `ChatBubble`. It hangs from its upper corner on the speaker's side, or stands on the tip of its tail. */
export function chatBubble(
  parent: Node,
  tail: BubbleTail,
  { tint = 0xffffff, wrapWidth = 500, ...fields }: NodeFields & { wrapWidth?: number } = {},
): ChatBubble {
  const node = parent.addChild(new Node({ name: 'bubble', ...fields }));
  const ground = picture(node, `ui/bubble-${tail}`, { name: 'bg', tint }).node;
  if (tail === 'down') picture(node, 'ui/bubble-tail', { name: 'tail', anchorY: 0, tint });
  const x = { left: SIDE_TAIL / 2, right: -SIDE_TAIL / 2, down: 0 }[tail];
  const label = text(ground, '', tail === 'down' ? texts.note : texts.line, { name: 'content', align: 'left', x });
  return node.add(ChatBubble, { ground, label, tail, wrapWidth });
}
