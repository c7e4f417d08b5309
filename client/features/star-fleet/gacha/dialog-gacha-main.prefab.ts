/*
 * Builds the capsule machine's screen and hands its movable parts to the dialog's component. The
 * night sky hangs on the root, while the machine, purse and buttons sit in the stall, which is the
 * `popNode`.
 */
import { Node, prefab } from '#engine';
import { DoneBanner, doneBanner } from '#live/panel/done-banner';
import { button, closeButton, picture, pill, textButton } from '#ui/kit';
import type { Paint } from '#ui/theme';
import { DialogGachaMain } from './dialog-gacha-main';
import { gachaCapsule } from './gacha-capsule-item';
import { TwoHalves } from './two-halves';

const COIN = 'star-fleet/gacha/coin';
/**
 * One capsule is made for each place, and the dialog asks for as many costumes as there are
 * capsules. Another entry here therefore needs no change there.
 */
const SLOTS = [
  { x: 4, y: 226, scale: 0.9, angle: -4 },
  { x: -104, y: 56, angle: 8 },
  { x: 106, y: 60, angle: -9 },
];

export default prefab(() => {
  const node = new Node('dialog-gacha-main');
  picture(node, 'star-fleet/gacha/night', { width: 4000, height: 4000 });
  const popNode = node.addChild(new Node({ name: 'stall', width: 720, height: 1200 }));
  picture(popNode, 'star-fleet/gacha/halo', { y: 150, scale: 2 });
  picture(popNode, 'star-fleet/gacha/far-planet', { x: 266, y: 420 });
  picture(popNode, 'star-fleet/gacha/near-planet', { x: -310, y: -70 });
  picture(popNode, 'star-fleet/gacha/moon', { y: -372 });
  const machine = new TwoHalves(popNode, 'machine', { y: 70 });
  const capsules = SLOTS.map((place) => gachaCapsule(machine.inside, place));

  const purse = pill(popNode, '0', { name: 'coins', x: -236, y: 540, width: 190 });
  picture(purse.node, COIN, { x: -84 });
  // Shifts the number to the right, clear of the coin at the pill's left end. The price tags below
  // do the same.
  purse.label.node.x = 14;

  // `count` is both the number of capsules and the price on the tag: 10 gives a button for ten and
  // a tag of -10. The tag is only text; the component checks the coins against its own table.
  const drawButton = (count: number, x: number, paint: Paint) => {
    const made = button(popNode, `扭 ${count} 个`, { x, y: -500, width: 300, paint });
    const price = pill(made.node, `-${count}`, { y: -72, width: 150, scale: 0.86 });
    picture(price.node, COIN, { x: -62 });
    price.label.node.x = 14;
    return made.button;
  };
  return node.add(DialogGachaMain, {
    popNode,
    machine,
    capsules,
    coinLabel: purse.label,
    singleBtn: drawButton(1, -170, 'mint'),
    tenBtn: drawButton(10, 170, 'coral'),
    ruleBtn: textButton(popNode, '概率', { x: -262, y: 454, width: 130 }).button,
    closeBtnArray: [closeButton(popNode, { x: 300, y: 540 })],
    banner: doneBanner(node, DoneBanner),
  }).node;
}, 'fleet-gacha');
