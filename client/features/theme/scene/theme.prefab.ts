/*
 * Builds the theme scene: the square behind, a lifted place with cake, gate, fence and parade, and
 * the controls. The functions here only make nodes and hand them to components: `ThemeStage` shows
 * the cake and its decorations, `ThemeMibo` fills the parade and slides the doors, and `ThemeUi`
 * runs the controls. What appears later is built hidden, and those components turn it on.
 */
import { Align, assets, Node, type NodeFields, Particles, prefab } from '#engine';
import { avatar } from '#ui/avatar/avatar-views';
import { HeadAtlasDialogBase } from '#ui/avatar/head-atlas-dialog-base';
import { UiButton } from '#ui/dialog';
import { button, caption, iconButton, picture, redDot, ribbon } from '#ui/kit';
import { BELOW_VERSION } from '#ui/layers/font-tips-layer';
import { miboFigure } from '#ui/mascot/figure';
import { RedDotUi } from '#ui/red-dot/red-dot-ui';
import { BgAdapter } from '#ui/screen/bg-adapter';
import { colours } from '#ui/theme';
import { ThemeMemberItem } from './theme-member-item';
import { SIZE, ThemeMemberMove } from './theme-member-move';
import { ThemeMibo } from './theme-mibo';
import { ThemeStage } from './theme-stage';
import { ThemeUi } from './theme-ui';

/** How far the whole place is lifted, so that the street lies above the start button. */
const LIFT = 92;

/**
 * `fields` comes last, so a caller can replace even the name, which is otherwise the picture's.
 */
const part = (parent: Node, name: string, fields?: NodeFields): Node =>
  picture(parent, `theme/image/${name}`, { name, ...fields }).node;

function member(parent: Node): ThemeMemberItem {
  // This outer node is what walks the path, while the body in it holds all that is seen and
  // tapped, and stays hidden until the walk begins.
  const node = parent.addChild(new Node('member'));
  const body = node.addChild(new Node({ name: 'body', width: 120, height: 180, anchorY: 0, active: false }));
  // The walk sets `scaleX` to plus or minus the same `SIZE` to turn the figure, so another scale
  // here would distort it.
  const miboSpineComp = miboFigure(body, { scale: SIZE });
  const headNode = avatar(body, 54, { x: 54, y: 150 });
  const parts = { miboSpineComp, headNode, touchZoonBtn: body.add(UiButton), moveComp: node.add(ThemeMemberMove) };
  return node.add(ThemeMemberItem, parts);
}

function sprinkles(parent: Node, x: number): Particles {
  // Inactive until `ThemeStage` bursts it. The two direction ranges mirror each other, as 180 - 30
  // is 150 and 180 - 100 is 80, so both sides burst symmetrically.
  return parent.addChild(new Node({ name: 'sprinkles', x, y: 200, active: false })).add(Particles, {
    picture: assets.picture('theme/image/sprinkle'),
    tints: [colours.coral, colours.sun, colours.mint, colours.lilac],
    count: 40,
    duration: 0.3,
    life: [0.9, 1.5],
    direction: x < 0 ? [30, 100] : [80, 150],
    speed: [120, 300],
    spin: [-300, 300],
    startSize: [22, 34],
    endSize: 10,
  });
}

/** The platform with the cake, and the decorations that the player's passes add. */
function stage(parent: Node): void {
  const node = parent.addChild(new Node('stage'));
  const hidden = { active: false, anchorY: 0 };
  const arch = part(node, 'arch', { y: 96, ...hidden });
  const bunting = part(node, 'bunting', { y: 290, ...hidden });
  part(node, 'platform', { y: -80 });
  const balloons = [-1, 1].map((side) => part(node, `balloons${side}`, { x: 296 * side, y: 90, ...hidden }));
  const presents = [-1, 1].map((side) => part(node, `presents${side}`, { x: 262 * side, y: -356, ...hidden }));
  // The index is the stage, so the cakes have to stay in order of size.
  const cakeList = [0, 1, 2, 3].map((size) => part(node, `cake-${size}`, { y: 30, ...hidden }));
  // Each list names everything its stage shows, not just what is new, because `ThemeStage` hides
  // whatever the current list lacks. The order counts too: after the cake, the nodes pop up one by
  // one as listed.
  node.add(ThemeStage, {
    cakeList,
    secondStage: balloons,
    thirdStage: [...balloons, bunting, ...presents],
    forthStage: [...balloons, bunting, ...presents, arch],
    particle: [sprinkles(node, -280), sprinkles(node, 280)],
  });
}

function controls(parent: Node): void {
  const node = parent.addChild(new Node('ui'));
  const head = node.addChild(new Node({ name: 'head', width: 385, height: 150 }));
  head.add(Align, { to: 'screen', top: BELOW_VERSION });
  ribbon(head, '主题挑战', { y: 20, paint: 'coral' });
  const actTimeLabel = caption(head, '', { y: -50 }).label;
  const backBtn = iconButton(node, 'back', '返回', { name: 'back' }).button;
  backBtn.node.add(Align, { to: 'screen', left: 30, top: BELOW_VERSION });
  const foot = node.addChild(new Node({ name: 'foot', width: 750, height: 170 }));
  foot.add(Align, { to: 'screen', bottom: 14 });
  const startBtn = button(foot, '开始挑战', { name: 'start', size: 'large', width: 400, y: 16 });
  const timeLabel = caption(foot, '', { y: -56 }).label;
  const rules = iconButton(foot, 'help', '规则', { x: -288, y: 8 });
  const rewards = iconButton(foot, 'gift', '奖励', { x: 288, y: 8, paint: 'sun' });
  redDot(rewards.node, '', { x: 44, y: 46 }).node.add(RedDotUi, { path: 'game,themeCake,reward' });
  node.add(ThemeUi, { backBtn, startBtn, ruleBtn: rules.button, rewardBtn: rewards.button, timeLabel, actTimeLabel });
}

export default prefab(() => {
  const node = new Node('theme');
  part(node, 'square', { width: 750, height: 1624 }).add(BgAdapter);
  const place = node.addChild(new Node({ name: 'place', y: LIFT }));
  stage(place);
  // Both doors are anchored at their inner edge and meet at x 0. `ThemeMibo` slides them to -80
  // and 80 and back to 0, so they have to start at 0.
  const leftDoor = part(place, 'door', { y: -404, anchorX: 1, anchorY: 0 });
  const rightDoor = part(place, 'door', { y: -404, anchorX: 0, anchorY: 0 });
  part(place, 'fence', { y: -412, anchorY: 0 });
  // Kept for the walkers alone, since `ThemeMibo` sets the `zIndex` of every child by its y, so
  // that those lower down stand in front.
  const parade = place.addChild(new Node('parade'));
  parade.add(ThemeMibo, { miboPrefab: member, headSet: node.add(HeadAtlasDialogBase), leftDoor, rightDoor });
  controls(node);
  return node;
}, 'theme-scene');
