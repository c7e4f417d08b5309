/*
 * Builds the dialog for adding friends: the search box on top, a shelf of recommended players
 * below it, and the button for another batch at the bottom. `DialogAddFriend` gets all its parts
 * from here by reference, and `rowsIn` gets a function that makes a row when one is needed.
 */
import { Layout, Node, prefab } from '#engine';
import { HeadAtlasDialogBase } from '#ui/avatar/head-atlas-dialog-base';
import { CoolDown } from '#ui/button/cool-down';
import { EditBoxCtrl } from '#ui/edit-box-ctrl';
import { button, dialog, input, tag, text, well } from '#ui/kit';
import { rowsIn } from '#ui/rows';
import { texts } from '#ui/theme';
import { nobody, quiet } from '../row-parts';
import { addFriendItem } from './add-friend-item';
import { DialogAddFriend } from './dialog-add-friend';

export default prefab(() => {
  const { node, panel, close } = dialog('dialog-add-friend', '添加好友', 672, 1040);
  const heads = node.add(HeadAtlasDialogBase, { atlasConfig: { x: 512, y: 80 } });

  const searchBox = panel.addChild(new Node({ name: 'search', y: 390 }));
  text(searchBox, '好友编号', texts.line, { x: -246 });
  const field = input(searchBox, '点击输入', { x: -6, width: 320 });
  // Together with the check in `DialogAddFriend`, this leaves numbers of 7 to 16 characters.
  field.maxLength = 16;
  text(searchBox, '※在名片中查看好友编号', quiet, { y: -64 });

  const shelf = well(panel, 634, 600, { y: -46 });
  // The rows hang from the top edge at y 264. Four rows of 132 with three gaps of 7 take 549, so
  // they end at -285, just inside the shelf, whose lower edge is at -300. Taller rows or a larger
  // page need a higher shelf.
  const container = shelf.addChild(new Node({ name: 'items', y: 264, anchorY: 1 }));
  container.add(Layout, { flow: 'column', spacingY: 7 });
  tag(shelf, '推荐好友', 'lilac', { y: 300, scale: 1.15 });

  // Kept whole, because the dialog takes only its `button`, while `CoolDown` takes the full
  // object.
  const refresh = button(panel, '换一批', { paint: 'white', x: 186, y: -420 });
  node.add(DialogAddFriend, {
    popNode: panel,
    closeBtnArray: [close],
    searchBox,
    searchBtn: button(searchBox, '搜索', { size: 'small', paint: 'sun', x: 240, width: 140 }).button,
    editBox: field.node.add(EditBoxCtrl, { inputTxt: field }),
    items: rowsIn(container, (parent) => addFriendItem(parent, heads)),
    emptyBox: nobody(shelf, '没有推荐的好友了', { y: 40 }),
    refreshBtn: refresh.button,
    coolDown: node.add(CoolDown, { buttons: [{ button: refresh, words: '换一批', paint: 'white' }] }),
    membersLabel: text(panel, '', texts.line, { x: -306, y: -418, anchorX: 0 }),
  });
  return node;
}, 'friends');
