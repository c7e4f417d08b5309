/*
 * Shows the rules of the game as one rich text on a sheet, with two buttons that close it.
 */
import { prefab } from '#engine';
import { UiDialogCloseable } from '#ui/dialog';
import { button, dialog, richText, well } from '#ui/kit';
import { texts } from '#ui/theme';

/**
 * The words go into the markup as they are, so they must not contain tags of their own by
 * accident.
 */
const stressed = (words: string): string => `<color=#D9453C>${words}</color>`;

const RULES = [
  '共有16种图案的砖块，每种7个，共112个。',
  '每局游戏由4名玩家参与。',
  '开局时随机决定首位出牌的玩家。',
  '按春、夏、秋、冬的座位顺序轮流出牌。',
  '多人要同一张牌时，从出牌者起按逆时针顺序决定归属。',
  stressed('手中有2个相同的砖块，其他玩家打出相同图案时，可以“合”成一组。'),
  '手中有3个相同的砖块时自动成为暗合，其他玩家看不到。',
  stressed('率先合成5组的玩家胜出。'),
  '所有砖块抓完仍无人胜出，则为平局。',
  '点炮、自摸、一炮多响均可胜出。',
];

/** The rules of the game. */
class DialogMahjongHelp extends UiDialogCloseable {}

export default prefab(() => {
  const { node, panel, close } = dialog('dialog-mahjong-help', '玩法规则', 680, 900);
  // The numbers come from the position in `RULES`. A rule that is inserted moves the later ones up
  // by itself.
  const lines = ['<color=#3F6FD8><size=34>基本规则：</size></color>', ...RULES.map((rule, at) => `${at + 1}. ${rule}`)];
  const sheet = well(panel, 620, 670, { y: 36 });
  richText(sheet, lines.join('<br/>'), texts.note, { width: 580, wrap: true, align: 'left' }).lineHeight = 42;
  const ok = button(panel, '确定', { y: -366 }).button;
  return node.add(DialogMahjongHelp, { popNode: panel, closeBtnArray: [close, ok] }).node;
});
