/*
 * Builds the festival's welcome: a dragon that swings over ten sample tiles, and a button that
 * starts a game.
 */
import { prefab } from '#engine';
import { DRAGON_THEME } from '#schema/mahjong';
import { button, dialog, picture, text } from '#ui/kit';
import { swing } from '#ui/motion';
import { texts } from '#ui/theme';
import { DialogMahjongWelcome } from './dialog-mahjong-welcome';

/**
 * The pictures' path and the bundle at the end of the prefab both follow `DRAGON_THEME`, so they
 * change together.
 */
const THEME = `block/theme${DRAGON_THEME}`;
/** The faces that are shown, in two rows. */
const SHOWN = [2, 3, 1, 9, 8, 10, 12, 15, 11, 16];
const ROW = 5;

export default prefab(
  () => {
    const { node, panel, close } = dialog('dialog-mahjong-welcome', '龙年大满贯', 670, 880);
    const cloth = picture(panel, 'mahjong-room/brocade', { width: 606, height: 560, y: 76 }).node;
    picture(cloth, 'mahjong-room/shine', { y: 60 });
    swing(picture(cloth, 'mahjong-room/dragon', { y: 152, scale: 0.88 }).node, 1.4, { y: 160 }, { y: 148 });
    for (const [at, face] of SHOWN.entries()) {
      // Index 7, for example, holds face 15: 7 % 5 - 2 = 0 puts it in the middle, and 7 is past
      // the first row, so y is -174.
      const place = { x: ((at % ROW) - 2) * 112, y: at < ROW ? -36 : -174, scale: 0.88 };
      const tile = picture(cloth, `${THEME}/block_bg`, place).node;
      picture(tile, `${THEME}/block_${face}`, { y: 10 });
    }
    text(panel, '活动期间获胜，即可获得龙年限定砖块！', texts.line, { y: -246 });
    const startBtn = button(panel, '开始游戏', { size: 'large', width: 400, y: -340 }).button;
    // The start button stays out of `closeBtnArray`, because it has to call `playFunc` before it
    // closes.
    return node.add(DialogMahjongWelcome, { popNode: panel, closeBtnArray: [close], startBtn }).node;
  },
  'mahjong-room',
  `block-theme${DRAGON_THEME}`,
);
