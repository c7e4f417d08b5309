import { prefab } from '#engine';
import { playerAvatar } from '#ui/avatar/avatar-views';
import { button, dialog, picture, richText, tag } from '#ui/kit';
import { texts } from '#ui/theme';
import { line, miboOnLawn, regionLine } from '../row-parts';
import { DialogFriendInfo } from './dialog-friend-info';

export default prefab(() => {
  const { node, panel, close } = dialog('dialog-friend-info', '玩家信息', 650, 780);
  const board = picture(panel, 'friends/night', { width: 570, height: 270, y: -74 }).node;
  const fact = (y: number) =>
    richText(board, '', { ...texts.bare, size: 32 }, { x: -246, y, anchorX: 0, align: 'left' });
  const cancel = button(panel, '取 消', { paint: 'white', x: -146, y: -288 });
  node.add(DialogFriendInfo, {
    popNode: panel,
    closeBtnArray: [close, cancel.button],
    miboSpineSetter: miboOnLawn(panel, { x: -186, y: 100, scale: 1.9 }),
    headSp: playerAvatar(panel, 96, { x: -14, y: 250 }),
    stateLabel: tag(panel, '', 'mint', { x: 120, y: 250 }).label,
    nameLabel: line(panel, texts.heading, { name: 'name', x: -60, y: 164, width: 340 }),
    regionLabel: regionLine(panel, -62, 112, 340),
    skinCountLabel: fact(88),
    joinLabel: fact(32),
    worldLabel: fact(-24),
    planetNameLabel: fact(-80),
    addFriendBtn: button(panel, '加为好友', { x: 146, y: -288 }).button,
  });
  return node;
}, 'friends');
