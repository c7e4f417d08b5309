/*
 * Builds the season dialog: a shed with the trophy on top, the carrot ladder below it, and the
 * buttons at its foot. The helpers make the signs, the ladder and the prize bubble, each with its
 * component already wired, and the prefab passes them to RaceStartPop2. The ladder and the bubble
 * start inactive, because they have nothing to show until data has come.
 */
import { Mask, Node, prefab, ScrollView } from '#engine';
import { UiButton } from '#ui/dialog';
import { FlyItem } from '#ui/fly/fly-item';
import { itemOfKind } from '#ui/item/item-views';
import { button, caption, closeButton, picture, ribbon, row, text, veil } from '#ui/kit';
import { rewardRow } from '#ui/reward/reward-row';
import { texts } from '#ui/theme';
import { carrot, helpButton, skipTip } from '../views';
import { CarrotLadder } from './carrot-ladder';
import { division, TROPHY_ATLAS } from './division';
import { RaceItem } from './race-item';
import { RaceStartPop2 } from './race-start-pop2';
import { RaceStartProgressItem } from './race-start-progress-item';
import { RaceStartReward } from './race-start-reward';

/** The y of the furrow, from the middle of the ladder's window. */
const FURROW_Y = -44;

/**
 * The sign's node stands at the end of its stage, and the parts are placed around it. The number
 * is anchored at its left edge, just right of the small carrot, so longer numbers grow away from
 * it.
 */
function sign(parent: Node): RaceStartProgressItem {
  const node = parent.addChild(new Node('stage'));
  picture(node, 'race-shelf/sign', { y: 44 });
  carrot(node, 34, { x: -27, y: FURROW_Y - 38 });
  const raceItem = itemOfKind(RaceItem, node, 64, { y: 72, framed: false });
  // The count stays legible while the prize is pale.
  node.addChild(raceItem.countLabel.node).set({ anchorX: 0.5, x: 0, y: 34, scale: 0.87 });
  return node.add(RaceStartProgressItem, {
    raceItem,
    starNode: picture(node, 'race-shelf/star', { name: 'star', y: 68 }).node,
    gotTip: picture(node, 'race-shelf/got', { name: 'got', x: 30, y: 108, active: false }).node,
    countLabel: text(node, '', texts.label, { x: -10, y: FURROW_Y - 38, anchorX: 0 }),
  });
}

function carrotLadder(parent: Node): { ladder: CarrotLadder; basket: Node } {
  const node = parent.addChild(new Node({ name: 'ladder', y: -274, active: false }));
  const window = node.addChild(new Node({ name: 'window', width: 554, height: 270, x: 61 }));
  const content = window.addChild(new Node({ name: 'content', anchorX: 0, height: 270 }));
  window.add(Mask);
  const along = { anchorX: 0, y: FURROW_Y };
  // The signs are added to the same content later. The zIndex keeps the furrow and the bar in
  // front of them.
  const furrow = picture(content, 'race-shelf/furrow', { name: 'furrow', ...along, zIndex: 1 }).node;
  // The x of 5 is also the furrow's rim: CarrotLadder adds it at both ends. Three stages are 3 *
  // 100 + 2 * 4 = 308 long, so the furrow becomes 318 wide.
  const bar = picture(content, 'race-shelf/growth', { name: 'bar', ...along, x: 5, zIndex: 1 }).node;
  // The basket hangs on the ladder's node and not on the content, so it stays in place while the
  // signs scroll. The new carrots fly to it.
  const basket = picture(node, 'race-shelf/basket', {
    name: 'basket',
    x: -274,
    y: FURROW_Y + 16,
    width: 112,
    height: 114,
  }).node;
  const totalLabel = text(basket, '', texts.label, { name: 'total', y: -20 });
  const scrollView = window.add(ScrollView, { content, horizontal: true, vertical: false });
  // The number of stages is known only after loading, so the ladder gets a function that makes one
  // more sign on the content.
  return {
    basket,
    ladder: node.add(CarrotLadder, { scrollView, furrow, bar, totalLabel, makeItem: () => sign(content) }),
  };
}

function rewardBubble(parent: Node): RaceStartReward {
  const node = row(parent, 440, 180, { name: 'reward', y: 190, active: false });
  text(node, '赛季结束时可得', texts.note, { y: 58 });
  const itemBox = rewardRow(node, 72, { y: -14, width: 400 });
  return node.add(RaceStartReward, { itemBox, helpBtn: helpButton(node, { x: 208, y: 78 }) });
}

/** A trophy shelf above a carrot bed. */
export default prefab(
  () => {
    const node = new Node('race-start-pop2');
    const mask = veil(node);
    const popNode = picture(node, 'race-shelf/shed', { name: 'shed', y: 14 }).node;
    ribbon(popNode, '咪波咪波竞赛', { paint: 'sun', y: 520, width: 420 });
    const trophy = division(popNode, { y: 42 });
    // Both wide buttons lie on the same spot. RaceStartPop2.init makes one of them active,
    // depending on whether the player is in a race.
    const wide = (name: string, words: string) =>
      button(popNode, words, { name, size: 'large', width: 380, y: -512 }).button;
    const { ladder, basket } = carrotLadder(popNode);
    const coinFlyNode = carrot(popNode, 80, { active: false });
    node.add(RaceStartPop2, {
      ...{ mask, popNode, ladder, basket },
      skipTip: skipTip(node, -610).set({ active: false }),
      seasonLabel: text(popNode, '', texts.body, { name: 'season', y: 424 }),
      timeLabel: text(popNode, '', texts.note, { name: 'time', y: 376 }),
      loadingLabel: caption(popNode, '加载中...', { name: 'loading', y: 160 }).label,
      division: trophy,
      iconBtn: trophy.trophy.node.add(UiButton),
      reward: rewardBubble(popNode),
      flyItem: popNode.addChild(new Node('carrots')).add(FlyItem, { coinFlyNode }),
      closeBtn: closeButton(popNode, { x: 318, y: 490 }),
      helpBtn: helpButton(popNode, { x: -318, y: 490 }),
      startBtn: wide('start', '开始竞赛'),
      boardBtn: wide('board', '当前赛况'),
    });
    return node;
  },
  'race',
  'race-shelf',
  TROPHY_ATLAS,
);
