/*
 * Builds the offer of coins for a video: a beam with three swinging coins under a saucer, the
 * words, the video button and two ways to close. `DialogGetGameCoin` receives the finished parts,
 * fills the label that stays empty here, and gives the button its action.
 */
import { prefab } from '#engine';
import { ItemId } from '#schema/items';
import { costsVideo } from '#ui/ad-marks';
import { itemIcon } from '#ui/item/item-views';
import { button, dialog, picture, richText, text, textButton } from '#ui/kit';
import { swing } from '#ui/motion';
import { faded, texts } from '#ui/theme';
import { DialogGetGameCoin } from './dialog-get-game-coin';

const USE = '(用于游玩小游戏，在任务及小游戏等途径获得，退出星球不会消失)';
/** The coins that the saucer beams down: x, y, size. */
const COINS = [
  [-74, -22, 84],
  [78, -18, 76],
  [0, 0, 124],
] as const;

export default prefab(
  () => {
    const { node, panel, title, close } = dialog('dialog-get-game-coin', '获取星球币', 620, 790);
    panel.y = 40;
    const window = picture(panel, 'planet-info/beam', { y: 100 }).node;
    for (const [x, y, size] of COINS) {
      const coin = itemIcon(window, size, { x, y });
      coin.init({ id: ItemId.PlanetCoin });
      // The size sets each coin's pace: 84 / 90 is about 0.93 and 124 / 90 about 1.38, so the
      // three don't move in step.
      swing(coin.node, size / 90, { y: y + 8 }, { y });
    }
    picture(window, 'planet/saucer', { y: 152 });
    const adLabel = richText(window, '', texts.label, { y: -146, width: 490, wrap: true });
    const descTxt = text(panel, USE, faded(texts.note), { y: -176, width: 530, wrap: true });
    const ad = button(panel, '获得', { y: -296, width: 320 });
    costsVideo(ad);
    const thanksBtn = textButton(panel, '不，谢谢', { y: -456 }).button;
    const parts = { titleTxt: title, descTxt, adLabel, adBtn: ad.button };
    return node.add(DialogGetGameCoin, { popNode: panel, closeBtnArray: [close, thanksBtn], ...parts }).node;
  },
  'planet',
  'planet-info',
);
