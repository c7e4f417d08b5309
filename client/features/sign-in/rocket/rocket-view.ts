/*
 * Builds the nodes that both rocket dialogs share: a sky that scrolls, with seven stations in a
 * zigzag, and a sign and buttons that stay in place. `rocketView` adds the scenery first, then the
 * course, the cards and the rocket, so that later things cover earlier ones. The returned `parts`
 * carry the field names of `RocketDialog`, which fills the cards and moves the rocket.
 */
import { Align, Node, ScrollView } from '#engine';
import { AutoLayerContainerParentShowNotUpdate } from '#ui/auto-layer/auto-layer-container';
import { AutoLayerItem } from '#ui/auto-layer/auto-layer-item';
import { button, picture, pill, ribbon, tag } from '#ui/kit';
import { miboFigure } from '#ui/mascot/figure';
import { swing } from '#ui/motion';
import { type Paint, texts } from '#ui/theme';
import { backButton, wholeScreen } from '../whole-screen';
import type { RocketCard } from './rocket-card';

/** Wide enough for tablets. */
const SKY = { width: 1040, height: 3060 };
/** Heights: of the rocket on its pad, of the first station, and from one to the next. */
const [PAD, FIRST, PITCH] = [400, 690, 280];

interface RocketLook {
  /** The atlas of the scenery, which has `sky`, `land`, `goal`, `station` and `float1` to `float3`. */
  scenery: string;
  paint: Paint;
  Card: new () => RocketCard;
}

/**
 * Even days stand on the left and odd ones on the right. Day 0 is at height 690 and day 6 at 690 +
 * 6 * 280 = 2370, below the goal at 2640.
 */
const stations = Array.from({ length: 7 }, (_, day) => ({ side: day % 2 ? 1 : -1, y: FIRST + day * PITCH }));

function card(parent: Node, { scenery, paint, Card }: RocketLook, day: number): RocketCard {
  const { side, y } = stations[day]!;
  const node = parent.addChild(new Node({ name: `item${day}`, x: side * 252, y }));
  const station = picture(node, `${scenery}/station`, { name: 'station', y: -42 }).node;
  const items = node.addChild(new Node('items'));
  const skin = miboFigure(node, { y: -92, scale: 0.66, active: false });
  const { node: dayBg, label: dayTxt } = tag(node, `第 ${day + 1} 天`, paint, { name: 'day', y: 122 });
  const got = tag(node, '已获取', 'mint', { name: 'got', angle: 8, y: -108, active: false }).node;
  // The indices 0 to 2 stand for the three nodes of `containerList` in `rocketView`. Another layer
  // here needs another node there.
  for (const [index, layer] of [[station], [items, skin.node], [dayBg, got]].entries())
    for (const part of layer) part.add(AutoLayerItem, { index });
  return node.add(Card, { dayTxt, dayBg, items, skin, got });
}

/** Dots from each day's point to the next. */
function course(parent: Node): Node[] {
  const places = stations.map(({ side, y }) => ({ x: side * 116, y }));
  for (const [day, to] of places.entries()) {
    // The first stretch starts at the rocket's pad. Its fifth dot lies halfway from (0, 400) to
    // (-116, 690), at (-58, 545). Dots 0 and 10 are left out, because they would lie on the ends.
    const from = places[day - 1] ?? { x: 0, y: PAD };
    for (let dot = 1; dot < 10; dot++) {
      const at = { x: from.x + ((to.x - from.x) * dot) / 10, y: from.y + ((to.y - from.y) * dot) / 10 };
      picture(parent, 'ui/star', { name: 'dot', ...at, width: 10, height: 10, opacity: 170 });
    }
  }
  return places.map((place, day) => picture(parent, 'rocket/point', { name: `Day${day}`, ...place }).node);
}

function ship(parent: Node) {
  // On the first day there is no earlier point, so `RocketDialog` lets the flight start from this
  // height.
  const rocket = parent.addChild(new Node({ name: 'rocket', y: PAD }));
  const rocketNode = rocket.addChild(new Node('body'));
  // With its anchor at the top, the flame stretches downwards and stays attached to the rocket.
  const flame = picture(rocketNode, 'rocket/flame', { y: -112, anchorY: 1 }).node;
  swing(flame, 0.12, { scaleX: 0.88, scaleY: 1.12 }, { scaleX: 1, scaleY: 0.9 });
  picture(rocketNode, 'rocket/cabin');
  const mibo = miboFigure(rocketNode, { y: -22, scale: 0.5 });
  picture(rocketNode, 'rocket/hull');
  return { rocket, rocketNode, mibo };
}

/** Builds what both flights share. More things can be added to `air`, in the middle of the sky behind the stations. */
export function rocketView(name: string, look: RocketLook) {
  const { scenery, paint } = look;
  const node = new Node(name);
  const view = wholeScreen(node, SKY.width);
  const content = view.addChild(new Node({ name: 'content', ...SKY, anchorY: 0 }));
  const scrollView = view.add(ScrollView, { content });
  const middle = { y: SKY.height / 2 };
  // The sky reaches beyond both ends, because players can pull the view further.
  picture(content, `${scenery}/sky`, { name: 'sky', ...middle, width: SKY.width, height: SKY.height + 1600 });
  const star = picture(content.addChild(new Node({ name: 'stars', ...middle })), 'rocket/star', { active: false }).node;
  picture(content, `${scenery}/goal`, { name: 'goal', x: 60, y: 2640 });
  const floats = stations.map(({ side, y }, day) => {
    // Floats hang on the side opposite the card. Day 4 has its card at x -252, and its float at x
    // 262, scaled to 0.85 and turned by -8.
    const place = { x: side * (day % 3 ? -262 : -236), y: y + 10, scale: day < 3 ? 1 : 0.85, angle: side * day * 2 };
    return picture(content, `${scenery}/float${(day % 3) + 1}`, { name: 'float', ...place }).node;
  });
  const air = content.addChild(new Node({ name: 'air', ...middle }));
  picture(content, `${scenery}/land`, { name: 'land', anchorY: 0 });
  // Reaches from 4 down to -796 and so covers the sky below the land when the view is pulled too
  // far.
  picture(content, `${scenery}/soil`, { name: 'soil', y: 4, anchorY: 1, width: SKY.width, height: 800 });

  const linesCon = content.addChild(new Node('lines'));
  const points = course(linesCon);
  const layers = content.addChild(new Node('cards'));
  const cards = stations.map((_, day) => card(layers, look, day));
  const containerList = [0, 1, 2].map(() => layers.addChild(new Node('layer')));
  const autoLayer = layers.add(AutoLayerContainerParentShowNotUpdate, { containerList });
  const curDay = picture(content, 'rocket/today', { name: 'curDay' }).node;
  const flying = ship(content);

  const sign = ribbon(node, '连续登录奖励', { paint, width: 440 }).node;
  sign.add(Align, { to: 'screen', top: 50 });
  const timeTxt = pill(sign, '', { y: -92, width: 250, height: 56, style: texts.note }).label;
  const foot = node.addChild(new Node({ name: 'foot', height: 120 }));
  foot.add(Align, { to: 'screen', bottom: 30 });
  // `RocketDialog` slides this node from -200 to 0. The alignment is therefore on `foot`, where it
  // can't conflict with that movement.
  const btnCon = foot.addChild(new Node('buttons'));
  const okBtn = button(btnCon, '确 定', { size: 'large', width: 320 }).button;
  const closeBtnArray = [okBtn, backButton(btnCon, { x: -272 })];
  const parts = { scrollView, content, btnCon, timeTxt, points, curDay, cards, autoLayer, star, floats, closeBtnArray };
  return { node, air, parts: { ...parts, ...flying } };
}
