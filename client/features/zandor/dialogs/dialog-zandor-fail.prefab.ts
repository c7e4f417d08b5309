/*
 * Builds the fail dialog in its first state: the banner is there, while the board and its buttons
 * are inactive. DialogZandorFail shows them once it is clear that the player has lost. The
 * PaidStart that buys the next game sits on the dialog's own node.
 */
import { Node, prefab } from '#engine';
import { Share } from '#host/share';
import { button, panel, picture, pill, ribbon, text, veil } from '#ui/kit';
import { GIFT_ATLAS } from '#ui/reward/gift-views';
import { texts } from '#ui/theme';
import { speakingTomb } from '#ui/tomb/tomb';
import { PaidStart, priceTag } from '../paid-start';
import { DialogZandorFail, RISEN } from './dialog-zandor-fail';

const HEIGHT = 800;

export default prefab(
  () => {
    const node = new Node('dialog-zandor-fail');
    veil(node);
    // 438 - 400 + 6 puts the board's middle at 44 and its top at 444, just behind the middle of
    // the risen banner.
    const center = panel(node, 605, HEIGHT, { name: 'board', y: RISEN - HEIGHT / 2 + 6, active: false });
    picture(center, 'zandor-fail/picnic', { y: 8 });
    const { bubble, wordsLabel, tomb } = speakingTomb(center, -64);
    const restart = button(center, '重新挑战', { name: 'restart', size: 'large', y: -246, active: false });
    priceTag(restart.node);
    text(center, '合理安排时间，注意劳逸结合哦', texts.note, { y: -338 });
    // Shared by back and share: -400 - 76 places them 76 below the board's lower edge.
    const below = { y: -HEIGHT / 2 - 76, active: false };
    node.add(DialogZandorFail, {
      fainNode: ribbon(node, '无法移动', { name: 'sign' }).node,
      center,
      tombNode: tomb,
      tombBubble: bubble,
      tombDesc: wordsLabel,
      failNumLabel: pill(center, '', { name: 'count', width: 280, y: -126 }).label,
      restartBtn: restart.button,
      backBtn: button(center, '返回', { ...below, name: 'back', paint: 'white', x: Share.canShare ? -146 : 0 }).button,
      shareBtn: button(center, '分享', { ...below, name: 'share', paint: 'mint', x: 146 }).button,
      paidStart: node.add(PaidStart),
    });
    return node;
  },
  GIFT_ATLAS,
  'zandor-fail',
);
