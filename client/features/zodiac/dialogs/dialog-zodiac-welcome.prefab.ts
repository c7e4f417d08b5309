/*
 * Lays out the greeting: a wheel of camp icons around a mascot in the tiger's costume, with a
 * slogan and a button below. The button has no text here because the dialog's `init` sets it by
 * the state of the event, which is why the whole `Button` is passed on and not just its clickable
 * part.
 */
import { Node, prefab } from '#engine';
import { CAMPS, costumeOfCamp } from '#schema/zodiac';
import { button, picture, text } from '#ui/kit';
import { miboFigure } from '#ui/mascot/figure';
import { texts } from '#ui/theme';
import { paperDialog } from '../paper';
import { iconPath } from '../zodiac-icons';
import { DialogZodiacWelcome } from './dialog-zodiac-welcome';

const TIGER = 3;
const RADIUS = 218;

export default prefab(() => {
  const { node, panel, close } = paperDialog('dialog-zodiac-welcome', '生肖排行', 680, 960);
  const wheel = panel.addChild(new Node({ name: 'wheel', y: 110 }));
  picture(wheel, 'zodiac/rosette');
  for (const camp of CAMPS) {
    // Camp 1 stands at the top and the rest follow clockwise. With twelve camps, camp 4 gets a
    // quarter turn, so x is 218 and y is 0.
    const angle = ((camp - 1) / CAMPS.length) * 2 * Math.PI;
    picture(wheel, iconPath('small', camp), { x: RADIUS * Math.sin(angle), y: RADIUS * Math.cos(angle) });
  }
  miboFigure(wheel, { y: -105, scale: 0.8 }).wear(costumeOfCamp(TIGER), 'Jump2');
  text(panel, '选择生肖挑战限定关卡，十二生肖谁称王!', texts.line, { y: -222, width: 400, wrap: true });
  const playBtn = button(panel, '', { size: 'large', y: -348 });
  return node.add(DialogZodiacWelcome, { popNode: panel, closeBtnArray: [close], playBtn }).node;
}, 'zodiac');
