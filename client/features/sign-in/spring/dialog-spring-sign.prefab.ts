/*
 * Builds the spring's board: a backdrop, eaves held to the top of the screen, and ten slots in
 * three rows above the buttons. In each slot the bag, the item, the costume and the seal share one
 * place, and SpringSignItem decides which of them are active. Days count from 0, and the same
 * number picks the seat, the bag's skin and the entry in slots.
 */
import { Align, assets, Node, Particles, prefab } from '#engine';
import { itemIcon } from '#ui/item/item-views';
import { button, caption, picture, text } from '#ui/kit';
import { miboFigure } from '#ui/mascot/figure';
import { Spine } from '#ui/mascot/spine';
import { swing } from '#ui/motion';
import { colours, texts } from '#ui/theme';
import { seatsIn } from '../marks';
import { backButton } from '../whole-screen';
import { DialogSpringSign } from './dialog-spring-sign';
import { SHADOW, SpringSignItem } from './spring-sign-item';

/**
 * Rows 0, 1 and 2 stand at 172, -60 and -292. The rows of three are spread wider than the row of
 * four.
 */
const places = seatsIn([3, 4, 3]).map(({ row, count, aside }) => ({
  x: aside * (count === 3 ? 196 : 162),
  y: 172 - row * 232,
}));

function slot(parent: Node, day: number): SpringSignItem {
  const node = parent.addChild(new Node({ name: `pos${day}`, ...places[day] }));
  picture(node, 'spring/medallion');
  const emptyIcon = node.addChild(new Node({ name: 'bag', y: -66, scale: 0.92, tint: SHADOW })).add(Spine);
  void emptyIcon.loadSpine('sign-in/bag');
  emptyIcon.setNewSkin(`bag${day}`);
  // The item and the costume both start hidden, and setData shows one of them at most.
  const icon = itemIcon(node, 104, { y: 4, active: false });
  const skin = miboFigure(node, { y: -66, scale: 0.54, active: false });
  const dayTxt = caption(node, '', { y: -92 }).label;
  const got = picture(node, 'spring/seal', { name: 'got', x: 52, y: -44, active: false }).node;
  // The sparks stay inactive until changeToAward, so days received earlier show none.
  const parNode = node.addChild(new Node({ name: 'sparks', width: 60, height: 60, active: false }));
  parNode.add(Particles, {
    picture: assets.picture('spring/spark'),
    count: 16,
    life: [0.5, 0.9],
    speed: [140, 300],
    gravity: 300,
    spin: [-200, 200],
    startSize: [22, 40],
    endSize: 8,
  });
  const offer = { name: `resign${day}`, size: 'small', paint: 'sun', width: 120, active: false } as const;
  // The extra node takes the growing animation of showResign, which leaves the button free to
  // change its own scale when touched.
  const getBtn = button(node.addChild(new Node({ name: 'offer', y: -34 })), '补签', offer).button;
  return node.add(SpringSignItem, { dayTxt, emptyIcon, itemIcon: icon, skin, got, parNode, getBtn });
}

export default prefab(() => {
  const node = new Node('dialog-spring-sign');
  picture(node, 'spring/silk', { name: 'silk', width: 1100, height: 1900 });
  for (const y of [-560, 0, 560]) picture(node, 'spring/clouds', { y, scale: 1.4 });
  picture(node, 'spring/eaves').node.add(Align, { to: 'screen', top: 0 });
  const popNode = node.addChild(new Node({ name: 'board', width: 720, height: 1220 }));
  picture(popNode, 'spring/board', { y: -70, width: 712, height: 800 });
  picture(popNode, 'spring/dragon', { y: 476 });
  text(
    picture(popNode, 'spring/plaque', { y: 350 }).node,
    '神龙福袋',
    { ...texts.sign, colour: colours.sun },
    { y: 3 },
  );
  for (const side of [-1, 1]) {
    // Hung by the top edge, so that the swing turns them like something on a string. The side
    // mirrors both place and angle.
    const charm = picture(popNode, 'spring/crackers', { x: side * 318, y: 322, anchorY: 1, scale: 0.8 }).node;
    swing(charm, 1.4, { angle: 3 * side }, { angle: -3 * side });
  }
  // The dialog finds a day's slot by its index, so the order must stay that of the days.
  const slots = places.map((_, day) => slot(popNode, day));
  // The dialog pulses this parent while today's bag is unopened.
  const around = popNode.addChild(new Node({ name: 'sign', y: -556 }));
  const signBtn = button(around, '签到', { size: 'large', width: 320 });
  const closeBtnArray = [backButton(popNode, { x: -272, y: -556 })];
  return node.add(DialogSpringSign, { popNode, closeBtnArray, signBtn, slots }).node;
}, 'spring');
