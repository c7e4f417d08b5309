/*
 * Builds what lies behind the board of theme levels: the shop, the tower with its cake and mibos,
 * the terrace, a place for the guests and the continue button. Tiers, top, smoke and button start
 * hidden. `ThemeCake` gets the parts it moves or shows, while the terrace listens to the events by
 * itself.
 */
import { Align, assets, Node, Particles, prefab } from '#engine';
import { button, picture } from '#ui/kit';
import { miboFigure } from '#ui/mascot/figure';
import { BgAdapter } from '#ui/screen/bg-adapter';
import { CAKE_GROUND } from '../theme.api';
import { Terrace } from './terrace';
import { ThemeCake } from './theme-cake';

/** Heights in the tower count from the lower edge of the screen, as it is on the tallest phones. */
const FOOT = -812;
/**
 * Tiers are counted from here: the first lies at 530 + 141 = 671.
 */
const BASE = 530;

/** The shop, and above its roof the sky that the finale shows. */
function shop(parent: Node): Node {
  // The adapter has this outer node to itself, because `ThemeCake` moves and scales the scene
  // within.
  const frame = parent.addChild(new Node('backdrop'));
  frame.add(BgAdapter);
  const scene = frame.addChild(new Node('scene'));
  picture(scene, 'theme/image/sky', { y: 1250, width: 760, height: 1500 });
  picture(scene, 'theme/image/fireworks', { y: 1270 });
  picture(scene, 'theme/image/shop', { y: FOOT, anchorY: 0, width: 752, height: 1400 });
  return scene;
}

export default prefab(() => {
  const node = new Node('theme-cake');
  const scene = shop(node);
  // `ThemeCake` resets the tower to y 0, so the offset to the screen's foot needs a node of its
  // own.
  const tower = node.addChild(new Node({ name: 'foot', y: FOOT })).addChild(new Node('tower'));
  picture(tower, 'theme/image/stand', { y: BASE - 30, anchorY: 1 });
  const cakeBottom = picture(tower, 'theme/image/tier-0', { name: 'bottom', y: BASE }).node;
  // Holds tiers and nothing else, since the number of its children gives the cake's height.
  const cakeArea = tower.addChild(new Node('tiers'));
  // Hidden models that are cloned in turn: the first and third tiers look like `tier-1`, the
  // second like `tier-2`.
  const cakePrefab = [1, 2].map(
    (look) => picture(tower, `theme/image/tier-${look}`, { name: 'tier', active: false }).node,
  );
  const cakeTop = picture(tower, 'theme/image/top', { name: 'top', active: false }).node;
  const smoke = tower.addChild(new Node({ name: 'smoke', width: 400, height: 90, active: false })).add(Particles, {
    picture: assets.picture('theme/image/puff'),
    count: 26,
    duration: 0.08,
    life: [0.3, 0.42],
    speed: [120, 320],
    startSize: [60, 100],
    endSize: 20,
  });
  const [leftMibo, rightMibo] = [miboFigure(tower, { scale: 0.55 }), miboFigure(tower, { scale: 0.55 })];
  picture(node, 'theme/image/terrace', { name: 'terrace', anchorY: 1, width: 1100, height: 640 }).node.add(Terrace);
  node.addChild(new Node(CAKE_GROUND.guests));
  // The continue button lies where the party's skip button was.
  const exit = node.addChild(new Node({ name: 'exit', width: 340, height: 72 }));
  exit.add(Align, { to: 'screen', bottom: 70 });
  const continueBtn = button(exit, '- 点击继续 -', { name: 'continue', width: 360, active: false }).button;
  tower.add(ThemeCake, { cakePrefab, cakeBottom, cakeTop, cakeArea, continueBtn, scene, leftMibo, rightMibo, smoke });
  return node;
}, 'theme-tower');
