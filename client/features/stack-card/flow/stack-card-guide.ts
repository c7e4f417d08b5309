/*
 * Shows a line of text in a box and moves a pointing hand to a node. Tutorial steps and the
 * rainbow ring hint share one box and one hand, so a new lesson replaces the old one. Only
 * `playGuide` records a step in `played`; the prop hint leaves it alone.
 */
import { Log } from '#core/log';
import { Component, Node, type RichText, tween } from '#engine';
import { handFigure } from '#ui/guide/hand-figure';
import { picture, richText } from '#ui/kit';
import type { Spine } from '#ui/mascot/spine';
import { popIn } from '#ui/motion';
import { texts } from '#ui/theme';
import type { StackCardItem } from '../ring/stack-card-item';

const lessons: Record<number, string> = {
  1: '点击捞取<color=#FDF600><size = 80>颜色相同</size></c>的泳圈',
  2: '<color=#FDF600><size = 75>颜色</size></c>或<color=#FDF600><size = 75>动物</size></c>相同都可以捞取',
  3: '将当前动物替换为<color=#FDF600>彩虹泳圈</c>',
};

/** The words and the hand that teach the game. */
export class StackCardGuide extends Component {
  textBox!: Node;
  richText!: RichText;
  handSpine!: Spine;
  /** The tray of rainbow rings. */
  propNode!: Node;
  private played = 0;

  /** Does nothing if this step is the one that was played last. Only the first step points at a ring. */
  playGuide(step: number, ring?: StackCardItem): void {
    // The hand goes even if the step repeats. After a scoop in step 1, the manager asks for step 1
    // again, which hides the hand and keeps the words.
    this.handSpine.node.active = false;
    if (step === this.played) return;
    this.played = step;
    this.say(step, 418);
    if (ring) this.scheduleOnce(() => this.played === 1 && !ring.getNodeHasTake() && this.pointAt(ring.node), 1.5);
  }

  playPropGuide(): void {
    this.say(3, 0);
    this.pointAt(this.propNode);
  }

  closeGuide(): void {
    this.textBox.active = false;
    this.handSpine.node.active = false;
  }

  closePropGuide(): void {
    this.closeGuide();
  }

  /** Fades out every lesson after a while, except the one on animals. */
  async hideGuideAnim(): Promise<void> {
    if (this.played === 2) return;
    await this.wait(2);
    this.handSpine.node.active = false;
    // The opacity goes back to 255 once the box is off, so the next lesson doesn't start out
    // invisible.
    tween(this.textBox).to(0.3, { opacity: 0 }).set({ active: false, opacity: 255 }).start();
  }

  private say(lesson: number, y: number): void {
    this.richText.text = lessons[lesson]!;
    const { width, height } = this.richText.node;
    // The text must be set first, since the box is measured from it: words of 300 by 50 get a box
    // of 370 by 94.
    this.textBox.set({ y, width: width + 70, height: height + 44 });
    popIn(this.textBox);
  }

  private pointAt(target: Node): void {
    if (!target.isValid) {
      Log.Error('引导节点失效 跳过这步');
      return;
    }
    // The target has another parent, so its world position is converted to this node's
    // coordinates.
    this.handSpine.node.set({ active: true, ...this.node.toLocal(target.worldPosition) });
    this.handSpine.play('1Hand3', 0);
  }
}

export function guideView(parent: Node, propNode: Node): StackCardGuide {
  const node = parent.addChild(new Node('guide'));
  const textBox = picture(node, 'ui/toast', { name: 'lesson', active: false }).node;
  const words = richText(textBox, '', { ...texts.bare, size: 40 });
  return node.add(StackCardGuide, {
    textBox,
    richText: words,
    propNode,
    handSpine: handFigure(node, { active: false }),
  });
}
