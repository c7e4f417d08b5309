/*
 * Wraps the voting panel in a dialog of its own, with a veil, a ribbon as title and a close
 * button. The panel is built with its counter, unlike the page that goes into other dialogs.
 */
import { Node, prefab } from '#engine';
import { UiDialogCloseable } from '#ui/dialog';
import { closeButton, ribbon, veil } from '#ui/kit';
import { votePanel } from './panel.prefab';

/** The frame around the works. */
export class DrawSkinVotePop extends UiDialogCloseable {}

export default prefab(() => {
  const node = new Node('draw-skin-vote-pop');
  veil(node);
  const popNode = node.addChild(new Node({ name: 'panel', y: -50 }));
  popNode.addChild(votePanel('withCounter'));
  ribbon(popNode, '咪波村没有啥', { y: 566, width: 440, paint: 'sun' });
  const close = closeButton(popNode, { x: 324, y: 540 });
  return node.add(DrawSkinVotePop, { popNode, closeBtnArray: [close] }).node;
}, 'vote');
