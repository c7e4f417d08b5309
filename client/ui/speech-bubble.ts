import { Component, type Label, Node, type NodeFields, stopTweens, tween } from '#engine';
import { picture, text } from '#ui/kit';
import { texts } from '#ui/theme';

/** A speech bubble that is as wide as its one line. It pops in, stays for two seconds and fades. */
export class AutoSizeSingleLineTextContainer extends Component {
  textLabel!: Label;
  textContainerNode!: Node;
  /** The room beside the text, on each side. */
  paddingNum = 10;
  /** When false, the bubble just appears, and stays. */
  isPlayShowAni = true;

  setText(words: string): void {
    const { node, textLabel } = this;
    node.active = true;
    textLabel.text = words;
    this.textContainerNode.width = textLabel.node.width + 2 * this.paddingNum;
    if (!this.isPlayShowAni) return;
    stopTweens(node);
    node.set({ opacity: 255, scale: 0.5, zIndex: 99 });
    tween(node)
      .to(0.5, { scale: 1 }, { easing: 'elasticOut' })
      .delay(2)
      .to(1, { opacity: 0 })
      .call(() => {
        node.active = false;
      })
      .start();
  }
}

/** A speech bubble that is hidden until it says something. Its tail points at the node's place. */
export function speechBubble(parent: Node, fields?: NodeFields): AutoSizeSingleLineTextContainer {
  const node = parent.addChild(new Node({ name: 'bubble', active: false, ...fields }));
  const textContainerNode = picture(node, 'ui/pill', { name: 'ground', y: 50 }).node;
  picture(node, 'ui/bubble-tail', { name: 'tail', anchorY: 0 });
  const textLabel = text(node, '', texts.line, { y: 50 });
  return node.add(AutoSizeSingleLineTextContainer, { textLabel, textContainerNode, paddingNum: 28 });
}
