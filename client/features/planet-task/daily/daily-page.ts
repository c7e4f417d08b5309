/*
 * Builds the nodes of the daily page and hands them to DialogPlanetTaskDaily, which fills and
 * moves them. The cards, the chests and the notice start inactive, so the page stays bare until
 * the first task record decides which of them to show. Cards, chests and chest buttons are passed
 * as arrays whose order matters, because the page matches them with the record by index.
 */
import { assets, Node, Particles } from '#engine';
import { UiButton } from '#ui/dialog';
import { itemIcon } from '#ui/item/item-views';
import { caption, picture, row, text } from '#ui/kit';
import { Spine } from '#ui/mascot/spine';
import { colours, texts } from '#ui/theme';
import { noTaskTip } from '../board';
import { DialogPlanetTaskChest } from './dialog-planet-task-chest';
import { ALONG, DialogPlanetTaskDaily, FILL } from './dialog-planet-task-daily';
import { noPermissionView } from './dialog-planet-task-nopermission-ui';
import { taskCard } from './task-card';

/**
 * The length of this list sets the number of cards. The index picks the place here, and in
 * taskCard the angle and the pin.
 */
const CARDS = [
  { x: -156, y: 115 },
  { x: 156, y: 115 },
  { x: -156, y: -272 },
  { x: 156, y: -272 },
];

export function dailyPage(): DialogPlanetTaskDaily {
  const node = new Node('daily');
  const taskItemContianerNode = node.addChild(new Node({ name: 'cards', y: -34, active: false }));
  const top = node.addChild(new Node({ name: 'chests', y: 366, active: false }));
  caption(top, '星球活跃奖励', { x: -226, y: 104, angle: 3 });
  const bar = top.addChild(new Node('main_progress'));
  // The left edge of the fill: -225.8 - 18 = -243.8. A fill of the least width, 18, then ends at
  // -225.8, just where the knob stands without stars.
  const left = ALONG.least - FILL.least;
  picture(bar, 'ui/track', { anchorX: 0, x: left - 30, width: FILL.least + FILL.more + 36, height: 36 });
  const mainProgressNode = picture(bar, 'ui/fill', { anchorX: 0, x: left, height: 28 }).node;
  const chestCompArray = [1, 2, 3].map((number) => chest(top, number));
  const bigStar = picture(top, 'planet-task/big-star', { name: 'big_star', x: -282, y: 2, width: 84, height: 84 }).node;
  // The page moves the knob as the parent of its label, so the label must stay a direct child.
  const knob = picture(top, 'planet-task/knob', { name: 'count' }).node;
  const chestRewardInfoNode = row(top, 150, 116, { name: 'reward-tip', y: -118, active: false });
  // Each chest's button sits on the figure's parent, so that it moves with the chest.
  return node.add(DialogPlanetTaskDaily, {
    ...{ taskItemContianerNode, mainProgressNode, bigStar, chestCompArray, chestRewardInfoNode },
    chestContianerNode: top,
    taskItemArray: CARDS.map((place, index) =>
      taskCard(taskItemContianerNode, index, { name: `card-${index + 1}`, ...place }),
    ),
    mainProgressStarLabel: text(knob, '', texts.line),
    chestBtnArray: chestCompArray.map(({ chestSpine }) => chestSpine.node.parent!.add(UiButton)),
    rewardItem: itemIcon(chestRewardInfoNode, 80, { name: 'reward_item', x: -4, y: 4 }),
    flyLayer: node.addChild(new Node('flying')),
    noTaskTipNode: noTaskTip(node),
    noPermissionUIPrefab: noPermissionView,
  });
}

/** A chest on the bar. The number of stars that it needs hangs below. */
function chest(parent: Node, number: number): DialogPlanetTaskChest {
  // The page moves or hides this outer node, which takes the figure, the sparks and the slip
  // along.
  const node = parent.addChild(new Node('place'));
  const body = node.addChild(new Node({ name: `chest-${number}`, y: 74, width: 110, height: 100 }));
  const slip = picture(node, 'ui/caption', { y: -48, width: 92 }).node;
  picture(slip, 'planet-task/star', { x: -24, width: 32, height: 32 });
  // Later chests are larger: 0.9, 1 and 1.1.
  const chestSpine = body.addChild(new Node({ name: 'figure', y: -50, scale: 0.8 + 0.1 * number })).add(Spine);
  const waitingEffect = body
    .addChild(new Node({ name: 'sparks', width: 100, height: 70, active: false }))
    .add(Particles, {
      ...{ picture: assets.picture('planet-task/star'), tints: [colours.white], count: 6, duration: 1.2, loop: true },
      ...{ life: 0.9, direction: [60, 120], speed: 40, spin: [-90, 90], startSize: [14, 24], endSize: 6 },
    });
  return node.add(DialogPlanetTaskChest, {
    chestSpine,
    waitingEffect,
    starLabel: text(slip, '', texts.mark, { x: 14 }),
  });
}
