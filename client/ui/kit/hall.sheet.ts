/*
 * Draws a still hall: ground, sign, buttons, a crowd of mascots and a bar at the bottom. What
 * belongs to an edge gets an `Align` to the screen, while the crowd and the pill keep fixed
 * distances from the middle.
 */
import { Align, assets, Node, prefab, Skeleton, SkeletonData } from '#engine';
import { backdrop, button, iconButton, pill, ribbon } from '#ui/kit';
import { texts } from '#ui/theme';

/**
 * Loaded before the prefab is made, because the function that builds the hall doesn't wait for
 * anything.
 */
const mibos = await assets.load('mibo/dynamicAtlasSpine/Mibos', SkeletonData);

/** Where the feet of some mascots are. */
const CROWD = [
  [-245, 57],
  [-75, 97],
  [95, 77],
  [265, 37],
  [-165, -63],
  [15, -43],
  [195, -83],
  [-265, -173],
  [-75, -193],
  [105, -203],
  [285, -193],
] as const;

/** The hall's ground with sample content. */
export default prefab(() => {
  const hall = new Node('hall');
  backdrop(hall, 'mint', 237);
  const sign = ribbon(hall, '咪波三合一', { paint: 'sun', style: texts.sign, width: 505, height: 141 });
  sign.node.add(Align, { to: 'screen', top: 141 });
  const start = button(hall, '开始今日挑战', { size: 'large', width: 425, height: 133 });
  start.node.add(Align, { to: 'screen', bottom: 194 });
  iconButton(hall, 'settings', '设置').node.add(Align, { to: 'screen', left: 22, top: 42 });
  iconButton(hall, 'mail', '邮件').node.add(Align, { to: 'screen', left: 22, top: 292 });
  iconButton(hall, 'gift', '签到').node.add(Align, { to: 'screen', right: 22, top: 292 });
  for (const [index, [x, y]] of CROWD.entries()) {
    const mibo = hall.addChild(new Node({ name: 'mibo', x, y, scale: 0.5 }));
    // The eleven mascots take skins 1 to 11 and leave out skin 0, so a longer crowd needs more
    // skins in the data.
    mibo.add(Skeleton, { data: mibos, skin: mibos.skinNames[1 + index] });
  }
  pill(hall, '今日通关 1,286 位', { y: 249, width: 344 });
  const bar = [
    ['costume', '装扮'],
    ['planet', '星球'],
    ['world', '世界'],
    ['race', '竞赛'],
    ['shop', '商店'],
  ] as const;
  for (const [place, [icon, name]] of bar.entries()) {
    // Place 2 is the middle: x runs from -285 to 285, and `Align` is given only the bottom.
    iconButton(hall, icon, name, { x: (place - 2) * 142.5 }).node.add(Align, { to: 'screen', bottom: 48 });
  }
  return hall;
});
