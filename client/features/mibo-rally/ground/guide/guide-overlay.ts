/*
 * Lays the guide's layer over the rally: a tip, a hand, an exit and one button for the step at
 * hand. The large node blocks touches to what lies beneath, so the guide's own buttons are the
 * ones left to tap. It starts inactive, and the manager receives the parts that change with each
 * step.
 */
import { Align, Node, TouchBlocker } from '#engine';
import { UiButton } from '#ui/button/ui-button';
import { pointingHand } from '#ui/guide/guide-hand-ui';
import { iconButton, picture, text } from '#ui/kit';
import { hug } from '#ui/kit/hug';
import { BELOW_VERSION } from '#ui/layers/font-tips-layer';
import { texts } from '#ui/theme';
import { image } from '../parts/pictures';
import { MiboRallyNewGuideManager } from './mibo-rally-new-guide-manager';

export function guideOverlay(parent: Node): MiboRallyNewGuideManager {
  const node = parent.addChild(
    new Node({ name: 'mibo-rally-new-guide-manager', width: 4000, height: 4000, active: false }),
  );
  node.add(TouchBlocker);
  const box = picture(node, image('tip'), { name: 'tip', y: 200, active: false }).node;
  const tipLabel = text(box, '', texts.line, { y: 4 });
  // The box follows the size of its text, because tips differ in length.
  hug(box, tipLabel, 36);
  const exit = iconButton(node, 'back', '连点退出', { name: 'exit', paint: 'coral' });
  exit.node.add(Align, { to: 'screen', left: 16, top: BELOW_VERSION });
  // The control beneath this button makes the sound.
  const guideBtn = node
    .addChild(new Node({ name: 'guide-btn', width: 140, height: 160 }))
    .add(UiButton, { clickSound: false });
  const guidePointNode = node.addChild(new Node('point'));
  // The hand is turned upside down by the negative scale, and it moves with the point that is its
  // parent.
  pointingHand(guidePointNode, { scaleY: -1 });
  return node.add(MiboRallyNewGuideManager, { guidePointNode, tipLabel, guideBtn, exitBtn: exit.button });
}
