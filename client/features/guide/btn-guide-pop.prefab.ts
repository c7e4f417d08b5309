/*
 * Builds the tree of the entrance guide: a veil that takes taps, and above it a place for the
 * copy, a button, a tip and a hand. BtnGuidePop fills and places them.
 */
import { Node, prefab } from '#engine';
import { UiButton } from '#ui/dialog';
import { pointingHand } from '#ui/guide/guide-hand-ui';
import { pill, veil } from '#ui/kit';
import { hug } from '#ui/kit/hug';
import { texts } from '#ui/theme';
import { BtnGuidePop } from './btn-guide-pop';

export default prefab(() => {
  const node = new Node('btn-guide-pop');
  const maskBtn = veil(node).add(UiButton, { defaultAnim: false, clickSound: false });
  const popNode = node.addChild(new Node('pop'));
  const animationNode = popNode.addChild(new Node('copy'));
  // Inactive until the entrance's place and size are known. The copy goes into a sibling, which
  // the button animates.
  const btn = popNode.addChild(new Node({ name: 'btn', active: false })).add(UiButton, { animationNode });
  const { node: textNode, label: textLabel } = pill(popNode, '', { style: texts.heading, active: false });
  hug(textNode, textLabel, 44);
  const fingerNode = pointingHand(popNode, { active: false });
  return node.add(BtnGuidePop, { popNode, maskBtn, btn, textNode, textLabel, fingerNode }).node;
});
