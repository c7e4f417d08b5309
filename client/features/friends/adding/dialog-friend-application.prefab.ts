/*
 * Builds the dialog that lists applicants. The list and the notice for an empty list share one
 * shelf, and a label below it takes the count of friends. One head atlas is made here and passed
 * to each row, so it has to exist before the list.
 */
import { prefab } from '#engine';
import { HeadAtlasDialogBase } from '#ui/avatar/head-atlas-dialog-base';
import { dialog, text, well } from '#ui/kit';
import { rows } from '#ui/rows';
import { texts } from '#ui/theme';
import { nobody } from '../row-parts';
import { DialogFriendApplication } from './dialog-friend-application';
import { friendApplicationItem } from './friend-application-item';

export default prefab(() => {
  const { node, panel, close } = dialog('dialog-friend-application', '申请列表', 672, 1000);
  const heads = node.add(HeadAtlasDialogBase, { atlasConfig: { x: 1024, y: 80 } });
  const shelf = well(panel, 634, 810, { y: 12 });
  node.add(DialogFriendApplication, {
    popNode: panel,
    closeBtnArray: [close],
    list: rows(shelf, 626, 786, (parent) => friendApplicationItem(parent, heads), { spacing: 6 }),
    emptyNode: nobody(shelf, '没有更多的申请', { y: 50 }),
    membersLabel: text(panel, '', texts.line, { y: -434 }),
  });
  return node;
}, 'friends');
