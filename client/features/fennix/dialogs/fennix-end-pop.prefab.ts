/*
 * Builds the dialog that ends a game: a veil, a figure behind a table with the score on a plate, a
 * title, and the buttons. The score starts empty, and the buttons and the loading plate start
 * hidden; their nodes go to `FennixEndPop`, which has to fill and show them.
 */
import { Node, prefab } from '#engine';
import { Share } from '#host/share';
import { UiButton } from '#ui/dialog';
import { button, caption, icon, picture, richText, text, veil } from '#ui/kit';
import { miboFigure } from '#ui/mascot/figure';
import { playButton } from '#ui/start-price';
import { colours, texts } from '#ui/theme';
import { lantern, plate, priced, signboard, timePlate } from '../stall-views';
import { FennixEndPop } from './fennix-end-pop';

/** The player's rank beside a cup, and below it the time until the room is settled. */
function rankButton(parent: Node) {
  // Being a child of the buttons' node, it stays hidden until they are shown.
  const node = parent.addChild(new Node({ name: 'rank', width: 170, height: 150, x: 266, y: 250 }));
  const sign = picture(node, 'fennix/sign', { width: 160, height: 104, y: 26 }).node;
  icon(sign, 'race', 56, { x: -28, y: 6 });
  const rankTxt = text(sign, '-', texts.title, { name: 'place', x: 32, y: 6 });
  // The button sits on the outer node, which holds both the sign and the time plate.
  return { rankBtn: node.add(UiButton), rankTxt, timeTxt: timePlate(node, 184, { y: -50 }) };
}

export default prefab(() => {
  const node = new Node('fennix-end-pop');
  veil(node).opacity = 225;
  // The veil is the panel's sibling, so moving or scaling the panel leaves it in place.
  const panel = node.addChild(new Node('panel'));
  const center = panel.addChild(new Node({ name: 'center', y: -50 }));
  picture(center, 'fennix/rays', { y: 140, scale: 2.8, opacity: 150 });
  picture(center, 'ui/crater', { name: 'shadow', y: -178, width: 730, height: 70, tint: colours.veil });
  const belly = center.addChild(new Node({ name: 'belly', y: -16 }));
  const mibo = miboFigure(belly, { scale: 0.62 });
  // Added after the figure, so that the table covers its lower part. The table hangs down from the
  // centre's origin.
  picture(center, 'fennix/table', { anchorY: 1 });
  picture(center, 'fennix/empties', { x: -252, y: -34, anchorY: 0 });
  const sign = plate(center, 420, 84, { y: -100 });
  picture(sign, 'fennix/bun-happy', { x: 154 });
  const scoreTxt = richText(sign, '', texts.title, { x: -36 });
  const title = panel.addChild(new Node({ name: 'title', y: 530 }));
  for (const x of [-264, 264]) lantern(title, { x, y: 66, scale: 0.9 });
  signboard(title, '游戏结束', { width: 420, height: 136 }, texts.sign);
  text(plate(title, 250, 56, { y: -88 }), '时间耗尽了', texts.bare);
  const loading = plate(panel, 240, 76, { name: 'loading', y: -380, active: false });
  text(loading, '结算中', texts.bare);

  const btn = panel.addChild(new Node({ name: 'buttons', active: false }));
  const restartBtn = priced(playButton(btn, '重新开始', { y: -350 })).start.button;
  // Makes room for the share button at 145 by moving to -145, or stands in the middle where
  // sharing isn't possible.
  const backBtn = button(btn, '返回', { name: 'back', paint: 'white', x: Share.canShare ? -145 : 0, y: -496 }).button;
  const shareBtn = button(btn, '分享', { name: 'share', paint: 'mint', x: 145, y: -496 }).button;
  const shareTip = caption(btn, '让好友也挑战一下', { x: 145, y: -568 }).node;
  const parts = { title, btn, restartBtn, backBtn, shareBtn, shareTip, scoreTxt, mibo, belly, loading };
  // The keys of `parts` and those that `rankButton` returns become fields of the component, so a
  // renamed key has to change there too.
  return node.add(FennixEndPop, { popNode: panel, defaultAnim: false, ...parts, ...rankButton(btn) }).node;
}, 'fennix');
