/*
 * Builds the screen from which a game is begun: three tilted postcards, the title, a sample, the
 * mascot, and the controls around them. It attaches no handlers. The returned box, buttons and
 * purse go to the caller, and ZandorUiMgr has fields of the same names on which it sets the click
 * handlers. Pictures load on their own, so the screen is returned before they have arrived.
 */
import { Align, Node } from '#engine';
import { coinPurse } from '#ui/item/coin-purse';
import { button, fill, iconButton, picture, pill } from '#ui/kit';
import { BELOW_VERSION } from '#ui/layers/font-tips-layer';
import { showPicture } from '#ui/loaded-picture';
import { miboFigure } from '#ui/mascot/figure';
import { swing } from '#ui/motion';
import { colours } from '#ui/theme';
import { priceTag } from './paid-start';

/** The postcards on the table: number, x, y, angle. */
const postcards = [
  [38, -184, 104, 11],
  [27, 184, 104, -11],
  [9, 0, 124, -2],
] as const;

/**
 * Shared by the cream face and the picture, so the two stay the same size.
 */
const CARD = { width: 282, height: 397 };

/** What the player sees before paying. */
export function startScreen(parent: Node) {
  const startBox = parent.addChild(new Node('start'));
  for (const [number, x, y, angle] of postcards) {
    const card = startBox.addChild(new Node({ name: 'postcard', x, y, angle }));
    fill(card, colours.ink, { ...CARD, x: 8, y: -12, opacity: 50 });
    // 290 by 405 behind a face of 282 by 397 leaves a rim of 4 on each side.
    fill(card, colours.ink, { width: CARD.width + 8, height: CARD.height + 8 });
    fill(card, colours.cream, CARD);
    void showPicture(card.addChild(new Node({ name: 'view', ...CARD })), `zandor/wallpaper/${number}`);
  }
  swing(picture(startBox, 'zandor/name', { name: 'name', y: 430 }).node, 1.6, { y: 438 }, { y: 430 });
  picture(startBox, 'zandor/sample', { name: 'sample', x: -76, y: -170, angle: 3 });
  miboFigure(startBox, { x: 262, y: -290, scale: 0.82 }).wear('own', '0Idle1');
  pill(startBox, '滑动砖块凑成对，揭开一张明信片', { name: 'line', width: 560, y: -352 });
  const start = button(startBox, '开始挑战', { name: 'start', size: 'large', width: 440, x: 68, y: -510 });
  priceTag(start.node);
  const skin = iconButton(startBox, 'plus', '砖块', { name: 'skin', x: -244, y: -500 });
  void showPicture(skin.icon.node, 'zandor/slots');
  const exit = iconButton(startBox, 'back', '', { name: 'exit', paint: 'coral' });
  // Aligned to the screen, not to the box, with the same top as the purse below.
  exit.node.add(Align, { to: 'screen', left: 18, top: BELOW_VERSION });
  const bar = startBox.addChild(new Node({ name: 'purse', width: 280, height: 88 }));
  bar.add(Align, { to: 'screen', top: BELOW_VERSION });
  return {
    startBox,
    startBtn: start.button,
    skinBtn: skin.button,
    exitBtn: exit.button,
    purse: coinPurse(bar),
  };
}
