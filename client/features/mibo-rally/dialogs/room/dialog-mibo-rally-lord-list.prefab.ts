/*
 * Builds the list of grounds that can be visited, with a row for each player: name board, face,
 * the items on the tracks and a button to go there. The rows call back into
 * `DialogMiboRallyLordList`, which supplies the pictures, decides about a visit and fills the
 * list.
 */
import type { Node } from '#engine';
import type { FarmRoomUser } from '#messages/rally';
import { TRACKS } from '#rules/rally/track';
import { SECOND } from '#schema/times';
import { HeadAtlasDialogBase } from '#ui/avatar/head-atlas-dialog-base';
import { button, text } from '#ui/kit';
import { type Row, rows } from '#ui/rows';
import { faded, texts } from '#ui/theme';
import { nameBg } from '../../ground/parts/mibo-rally-name-bg';
import { MiboRallyNewManager } from '../../manager/mibo-rally-new-manager';
import { drawn, mineCart, nothingHere, plank, plankTabs, rallyDialog } from '../frames';
import { itemPlace, showItem } from '../item-picture';
import { DialogMiboRallyLordList } from './dialog-mibo-rally-lord-list';

function memberRow(parent: Node, dialog: DialogMiboRallyLordList, heads: HeadAtlasDialogBase): Row<FarmRoomUser> {
  const node = plank(parent, 600, 152, { name: 'row' });
  const shelf = drawn(node, 'slip', { name: 'item-list', x: -68, y: -26, width: 410, height: 72 });
  const board = nameBg(node, {}, { x: -274, y: 40 });
  // Places lie 78 apart around the third: track 0 is at -156, track 2 at 0.
  const items = Array.from({ length: TRACKS }, (_, track) =>
    itemPlace(shelf, { name: `item-${track + 1}`, x: (track - 2) * 78 }),
  );
  const nothing = text(shelf, '空无一物', faded(texts.note), { name: 'nothing-tip' }).node;
  const go = button(node, '前往', { name: 'go-btn', size: 'small', paint: 'mint', x: 214, y: 2, width: 130 });
  const show = (user: FarmRoomUser): void => {
    const { fid, avatar, awards } = user;
    board.init(user);
    heads.setAvatar(board.headNode!, avatar);
    // A track without an award counts as 0. The pictures are read from the dialog at each showing,
    // because `init` sets them after the rows' builder is made.
    for (const [track, item] of items.entries()) showItem(item, dialog.smallAwardSfArray, awards[track] ?? 0);
    nothing.active = !awards.some((award) => award > 0);
    // The ground on screen only has its button dimmed; a tap still reaches `go`, which refuses
    // with a message.
    go.node.opacity = MiboRallyNewManager.instance.isShown(fid) ? 128 : 255;
    go.button.onClick(() => dialog.go(fid), SECOND);
  };
  return { node, show };
}

export default rallyDialog(() => {
  const { node, panel, close } = mineCart('lord-list', '去串门', 1020);
  const heads = node.add(HeadAtlasDialogBase, { atlasConfig: { x: 1024, y: 64 } });
  const tabs = plankTabs(panel, ['', '', '', ''], 400);
  for (const { label } of tabs) label.overflow = 'name';
  // The dialog must exist before the list, whose rows need it, so `members` and `noInfoTip` are
  // assigned afterwards.
  const dialog = node.add(DialogMiboRallyLordList, { popNode: panel, closeBtnArray: [close], tabs });
  dialog.members = rows(panel, 600, 776, (list) => memberRow(list, dialog, heads), { y: -42, spacing: 8 });
  dialog.noInfoTip = nothingHere(panel, '星球暂时无人');
  return node;
});
