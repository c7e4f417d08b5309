/*
 * Builds the scene of a won game: a landscape with light, a sign, five mibos, a card with the
 * results, and the buttons below. The labels stay empty here, because WinPop writes them in init
 * from the data of the game. The order in which nodes are added decides what covers what.
 */
import { I18n } from '#core/text/i18n';
import { Node, prefab } from '#engine';
import { button, picture, ribbon, richText, row, text } from '#ui/kit';
import { ScatteredSpineSetter } from '#ui/mascot/scattered-spine-setter';
import { GIFT_ATLAS } from '#ui/reward/gift-views';
import { texts } from '#ui/theme';
import { celebration } from '../celebration';
import { gameEnd } from '../game-end';
import { lavenderLand } from '../scenery';
import { WinPop } from './win-pop';

/** Where the cheering mibos stand, from back to front: x, y, size. */
const PLACES = [
  [-172, 44, 0.6],
  [172, 44, 0.6],
  [-270, -48, 0.76],
  [270, -48, 0.76],
] as const;

export default prefab(
  () => {
    const node = new Node('win-pop');
    // The dialog has a landscape of its own, which hides the game. The light rises behind its planet.
    const { land } = lavenderLand(node, 84, true);
    const light = celebration(land, { y: 110 });
    // The index counts among the children of one parent, which is why the light is made in the
    // land and not in the dialog's node.
    light.node.siblingIndex = land.find('planet')!.siblingIndex;
    const sign = ribbon(node, I18n.instance.trans('win_title'), {
      ...{ name: 'sign', paint: 'sun', style: texts.sign, width: 470, height: 141, y: 490, zIndex: 1 },
    }).node;
    // Calls go from back to front: the fans in the order of PLACES, then the hero. The card comes
    // after them, so that the fans can hop up from behind it.
    const mibo = (x: number, y: number, scale: number): ScatteredSpineSetter =>
      node.addChild(new Node({ name: 'mibo', x, y, scale })).add(ScatteredSpineSetter);
    const fans = PLACES.map(([x, y, scale]) => mibo(x, y, scale));
    const hero = mibo(0, -112, 1.3);
    const card = row(node, 600, 140, { name: 'card', y: -220 });
    // The card is 140 high, so its upper edge is at 70, and the tag at 69 straddles it.
    const date = picture(card, 'ui/tag-lilac', { name: 'date', width: 220, height: 46, y: 69 }).node;
    const dateLabel = text(date, '', texts.note);
    const descLabel = text(card, '', texts.heading, { name: 'desc', y: 14 });
    const timeLabel = text(card, '', texts.line, { name: 'time', y: -35 });
    const resultLabel = richText(node, '', texts.bare, { name: 'result', y: -355 });
    const backBtn = button(node, '', { name: 'back', size: 'large', y: -460 });
    // Hidden until WinPop offers another level. WinPop then gives it the height of the back
    // button, and moves that button to the mirrored place, x -180, with the same width of 340.
    const lotteryBtn = button(node, '再抽一关', { name: 'lottery', size: 'large', width: 340, x: 180, active: false });
    const end = gameEnd(node, { isWon: true, barY: -410, back: backBtn.node, backY: -568 });
    const views = { end, sign, hero, fans, card, descLabel, timeLabel, resultLabel, backBtn, lotteryBtn };
    node.add(WinPop, { light, dateLabel, ...views });
    return node;
  },
  GIFT_ATLAS,
  'lavender',
);
