/*
 * Slides a banner in from the left for a finished task, in two steps: `arm` stores the words, and
 * `showIfArmed` shows them once. Arming again before that replaces the words, and showing without
 * arming does nothing.
 */
import { Align, Component, type Label, Node, stopTweens, tween } from '#engine';
import { picture, text } from '#ui/kit';
import { texts } from '#ui/theme';

/** Tells that a task is done, once the animation that did it has ended. It waits outside the screen's left edge. */
export class DoneBanner extends Component {
  taskCompleteTitle!: Label;
  taskCompleteDesc!: Label;

  private isArmed = false;

  arm(title: string, desc: string): void {
    this.isArmed = true;
    this.taskCompleteTitle.text = title;
    this.taskCompleteDesc.text = desc;
  }

  showIfArmed(): void {
    if (!this.isArmed) return;
    const { node } = this;
    const hidden = { x: 0, opacity: 0 };
    this.isArmed = false;
    // A showing that still runs would change the same x and opacity.
    stopTweens(node);
    // The banner is anchored at its right edge, so x 0 leaves it outside the screen and x 420
    // brings it wholly in. It is gone again after 0.1 + 0.2 + 3 + 0.2 = 3.5 s.
    tween(node).set(hidden).to(0.1, { opacity: 255 }).to(0.2, { x: node.width }).delay(3).to(0.2, hidden).start();
  }
}

export function doneBanner<Banner extends DoneBanner>(parent: Node, Type: new () => Banner): Banner {
  const edge = parent.addChild(new Node({ name: 'edge', y: 330 }));
  edge.add(Align, { to: 'screen', left: 0 });
  const { node } = picture(edge, 'ui/panel', { name: 'banner', anchorX: 1, width: 420, height: 140, opacity: 0 });
  const place = { x: -180, width: 300, height: 44, overflow: 'shrink' } as const;
  picture(node, 'ui/tick', { x: -366, y: 6, width: 60, height: 60 });
  return Object.assign(node.add(Type), {
    taskCompleteTitle: text(node, '星球任务达成', texts.body, { y: 28, ...place }),
    taskCompleteDesc: text(node, '', texts.note, { y: -16, ...place }),
  });
}
