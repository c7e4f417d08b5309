import { Component, Node, type NodeFields, tween } from '#engine';
import { showPicture } from '#ui/loaded-picture';
import { GuideHandManager, type GuideStep, guideSteps } from './guide-hand-manager';

/** Shows its node only while one step of a guide is the current one. */
export class GuideHandUi extends Component {
  path!: GuideStep;

  /** The number of the step. */
  get index(): number {
    return guideSteps.indexOf(this.path);
  }
  set index(index: number) {
    this.path = guideSteps[index]!;
  }

  protected override onStart(): void {
    const { instance } = GuideHandManager;
    const show = (step: string): void => {
      this.node.active = step === this.path;
    };
    instance.register(this.path, show);
    this.whenGone(() => instance.unRegister(this.path, show));
    show(instance.getCurrent(this.path));
  }
}

/** A hand that taps again and again, with its fingertip at its node's place. */
export function pointingHand(parent: Node, fields?: NodeFields): Node {
  const node = parent.addChild(new Node({ name: 'hand', ...fields }));
  const glove = node.addChild(
    new Node({ name: 'glove', width: 104, height: 124, anchorX: 0.36, anchorY: 1, angle: 28 }),
  );
  void showPicture(glove, 'guide/hand');
  const tap = tween(glove)
    .to(0.45, { x: 16, y: -26, scale: 1.08 }, { easing: 'sineOut' })
    .to(0.25, { x: 0, y: 0, scale: 0.94 }, { easing: 'sineIn' })
    .delay(0.15);
  tween(glove).forever(tap).start();
  return node;
}

/** A pointing hand for one step of a guide. */
export const guideHand = (parent: Node, path: GuideStep, fields?: NodeFields): GuideHandUi =>
  pointingHand(parent, fields).add(GuideHandUi, { path });
