/*
 * Builds the privacy dialog with two faces: a spinner for the time of waiting, and a hidden
 * question with an empty area that marks where the app's own button goes.
 */
import { Node, prefab } from '#engine';
import { dialog, text } from '#ui/kit';
import { lateSpinner } from '#ui/loading/spinner';
import { texts } from '#ui/theme';
import { DialogPrivacy } from './dialog-privacy';

export default prefab(() => {
  const node = new Node('dialog-privacy');
  const waiting = lateSpinner(node);
  const { node: question, panel, close } = dialog('question', '我的名片', 605, 400);
  node.addChild(question);
  question.active = false;
  text(panel, '让大家认识你的头像和昵称吧', texts.body, { y: 56 });
  const area = panel.addChild(new Node({ name: 'area', width: 460, height: 104, y: -70 }));
  return node.add(DialogPrivacy, { waiting, question, area, closeBtnArray: [close] }).node;
});
