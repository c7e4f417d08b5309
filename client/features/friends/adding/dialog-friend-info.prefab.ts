/*
 * Builds the dialog about a single player: a mibo before a garden, a card with avatar, name and
 * region, and a board with four facts. The texts start empty, and `DialogFriendInfo.init` fills
 * them in.
 */
import { prefab } from '#engine';
import { playerAvatar } from '#ui/avatar/avatar-views';
import { button, dialog, picture, richText, row, tag } from '#ui/kit';
import { miboFigure } from '#ui/mascot/figure';
import { texts } from '#ui/theme';
import { line, regionLine } from '../row-parts';
import { DialogFriendInfo } from './dialog-friend-info';

export default prefab(() => {
  const { node, panel, close } = dialog('dialog-friend-info', '玩家信息', 650, 780);
  // Index 0 moves the garden behind everything else in the panel.
  picture(panel, 'friends/garden', { name: 'garden', y: 218 }).node.siblingIndex = 0;
  const card = row(panel, 318, 196, { y: 192, x: 112 });
  const board = picture(panel, 'friends/night', { width: 570, height: 270, y: -84 }).node;
  // Makes one line of the board; the four lines stand 56 apart, from 88 down to -80. Only the
  // planet's name passes `room`, which bounds a long name.
  const fact = (y: number, room?: { width: number; height: number; overflow: 'name' }) =>
    richText(board, '', { ...texts.bare, size: 32 }, { x: -246, y, anchorX: 0, align: 'left', ...room });
  // Closes the dialog through `closeBtnArray`, so it needs no handler of its own.
  const cancel = button(panel, '取 消', { paint: 'white', x: -146, y: -288 });
  node.add(DialogFriendInfo, {
    popNode: panel,
    closeBtnArray: [close, cancel.button],
    miboSpineSetter: miboFigure(panel, { x: -172, y: 98, scale: 0.74 }),
    headSp: playerAvatar(card, 84, { x: -100, y: 46 }),
    stateLabel: tag(card, '', 'mint', { x: 40, y: 46 }).label,
    nameLabel: line(card, texts.body, { name: 'name', x: -138, y: -22, width: 280, overflow: 'name' }),
    regionLabel: regionLine(card, -140, -64, 280),
    skinCountLabel: fact(88),
    joinLabel: fact(32),
    worldLabel: fact(-24),
    planetNameLabel: fact(-80, { width: 492, height: 44, overflow: 'name' }),
    addFriendBtn: button(panel, '加为好友', { x: 146, y: -288 }).button,
  });
  return node;
}, 'friends');
