/*
 * Builds the dialog that shows one work large, with its author, its motto and a button to like it.
 * The texts and the picture are empty here, and DialogDrawSkinVoteInfo receives their nodes.
 */
import { prefab } from '#engine';
import { button, dialog, tag, text, well } from '#ui/kit';
import { texts } from '#ui/theme';
import { paper } from './dialog-draw-skin-vote-item';
import { DialogDrawSkinVoteInfo } from './small-dialogs';

export default prefab(() => {
  // The title is empty because it serves as nameLabel and will carry the work's name.
  const { node, panel, title, close } = dialog('dialog-draw-skin-vote-info', '', 605, 900);
  const { pic } = paper(panel, 360, 0, { y: 160, angle: -2 });
  const authorLabel = text(panel, '', texts.note, { y: -66, width: 520, height: 40, overflow: 'name' });
  const words = well(panel, 525, 130, { y: -190 });
  tag(words, '出道宣言', 'sun', { y: 62 });
  const descLabel = text(words, '', texts.line, { y: -8, width: 485, height: 84, wrap: true, overflow: 'shrink' });
  const voteBtn = button(panel, '', { name: 'like', y: -340, width: 340 });
  const parts = { nameLabel: title, pic, authorLabel, descLabel, voteBtn };
  return node.add(DialogDrawSkinVoteInfo, { ...parts, popNode: panel, closeBtnArray: [close] }).node;
}, 'vote');
