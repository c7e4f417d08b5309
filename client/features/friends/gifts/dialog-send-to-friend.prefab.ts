/*
 * Builds the node tree of the friend picker and hands its parts to DialogSendToFriend, which fills
 * them later. The rows share one HeadAtlasDialogBase on the root node, and the note under the
 * shelf starts without words.
 */
import { prefab } from '#engine';
import { HeadAtlasDialogBase } from '#ui/avatar/head-atlas-dialog-base';
import { dialog, picture, richText, well } from '#ui/kit';
import { rows } from '#ui/rows';
import { texts } from '#ui/theme';
import { nobody } from '../row-parts';
import { DialogSendToFriend } from './dialog-send-to-friend';
import { receiverItem } from './receiver-item';

export default prefab(() => {
  const { node, panel, close } = dialog('dialog-send-to-friend', '选择好友', 672, 1020);
  const heads = node.add(HeadAtlasDialogBase, { atlasConfig: { x: 1024, y: 80 } });
  const shelf = well(panel, 634, 790, { y: 32 });
  const note = picture(panel, 'friends/night', { width: 440, height: 84, y: -422 }).node;
  // The list is 8 narrower and 24 lower than its shelf, so the rows stay inside the frame.
  node.add(DialogSendToFriend, {
    popNode: panel,
    closeBtnArray: [close],
    list: rows(shelf, 626, 766, (parent) => receiverItem(parent, heads), { spacing: 4 }),
    noFriendTipNode: nobody(shelf, '暂无好友～', { y: 50 }),
    sendTimesTxt: richText(note, '', texts.bare, { y: 4 }),
  });
  return node;
}, 'friends');
