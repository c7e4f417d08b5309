/*
 * Builds the node tree of the theme reward panel: a veil, a curtain in two halves, four reward
 * rows, a progress bar and two buttons. The parts are collected into `ThemeRewardItem`,
 * `ThemeRewardConditionItem`, `ThemeRewardProgress` and finally `DialogThemeRewardPanel`, which
 * fill and move them. Rows and marks are made hidden, and the panel's `init` turns on one of each
 * for a reward.
 */
import { Node, prefab } from '#engine';
import { dynamicItem } from '#ui/item/item-views';
import { button, caption, fill, panel, picture, pressable, ribbon, row, tag, text, veil } from '#ui/kit';
import { colours, faded, texts } from '#ui/theme';
import { CELL_SCALE, DialogThemeRewardPanel } from './dialog-theme-reward-panel';
import { ThemeRewardConditionItem, ThemeRewardItem } from './theme-reward-item';
import { ThemeRewardProgress } from './theme-reward-progress';

const ROWS = [0, 1, 2, 3];

function rewardRow(parent: Node, index: number): ThemeRewardConditionItem {
  // The rows lie 172 apart, at y 315, 143, -29 and -201. With fewer than four rewards the last
  // rows stay inactive.
  const node = parent.addChild(new Node({ name: `reward-${index + 1}`, y: 315 - 172 * index, active: false }));
  const sign = picture(node, 'theme/image/biscuit', { name: 'condition', x: -168 }).node;
  const conditionNumComp = text(sign, '', texts.body);
  const cell = row(node, 400, 190, { name: 'cell', x: 132, scale: CELL_SCALE });
  const item = dynamicItem(cell, 140, { x: -100, y: 2, framed: false });
  const grayNode = fill(cell, colours.white, { name: 'gray', x: -100, width: 170, height: 164, opacity: 150 });
  // As soon as the reward is earned, the button or the flag covers this text.
  text(cell, '未达成', faded(texts.line), { x: 90 });
  const getButton = button(cell, '领取', { x: 90, width: 170 }).button;
  const gotFlag = tag(cell, '已获取', 'lilac', { x: 90, scale: 1.4 }).node;
  // The whole cell can be pressed as well as the small button, and both lead to the same claim.
  const rewardItem = cell.add(ThemeRewardItem, {
    item,
    grayNode,
    getButton,
    gotFlag,
    getBigButton: pressable(cell),
  });
  return node.add(ThemeRewardConditionItem, { rewardItem, conditionNumComp, conditionNumRootNode: sign });
}

export default prefab(() => {
  const node = new Node('dialog-theme-reward-panel');
  const blackOutBg = veil(node);
  // The left half is anchored at its right edge and the right half at its left edge. At x 0 they
  // meet in the middle, and each is drawn aside by moving it its own width.
  const [leftBlock, rightBlock] = [1, 0].map(
    (anchorX) => picture(node, 'theme/image/curtain', { name: 'curtain', anchorX, height: 1800 }).node,
  );
  for (const [index, half] of [leftBlock, rightBlock].entries()) {
    // Counted from the half's inner edge, so roof and counter keep their place when the panel
    // widens the curtain.
    const x = index ? 188 : -188;
    picture(half!, 'theme/image/roof', { name: 'roof', x, y: 922, anchorY: 1 });
    picture(half!, `theme/image/counter-${index}`, { name: 'counter', x, y: -655, anchorY: 1 });
  }
  const centerShadow = panel(node, 670, 900, { y: 0 });
  const titleIcon = ribbon(node, '通关奖励', { y: 470, paint: 'coral' }).node;
  picture(titleIcon, 'theme/image/topping', { y: 92, zIndex: -1 });
  for (const [index, x] of [-268, 268].entries()) {
    picture(titleIcon, `theme/image/baker-${index}`, { name: 'baker', x, y: -21, anchorY: 0, zIndex: -1 });
  }
  const actTimeLabel = caption(node, '', { y: -448 }).label;
  const rewardItems = ROWS.map((index) => rewardRow(node, index));

  const bar = picture(node, 'theme/image/track', { name: 'progress', y: -352 }).node;
  // The outer ends stay at -280 and 280, and the progress setter changes only the widths. At 0.25
  // the marker is at -140, the left bar is 140 wide and the right one 420. The 560 between the
  // ends must equal `m_BarWidth`.
  const m_LeftBar = fill(bar, colours.coral, { x: -280, anchorX: 0, width: 0, height: 20 });
  const m_RightBar = fill(bar, colours.white, { x: 280, anchorX: 1, width: 560, height: 20 });
  const rewardNodes = ROWS.map(() => picture(bar, 'theme/image/mark', { name: 'mark', active: false }).node);
  const m_CenterBar = picture(bar, 'theme/image/berry', { x: -280, anchorY: 0.05 }).node;
  const progress = bar.add(ThemeRewardProgress, { m_LeftBar, m_RightBar, m_CenterBar });

  const ruleButton = button(node, '规则详情', { x: -150, y: -555, paint: 'lilac' }).button;
  const backButton = button(node, '返回', { x: 150, y: -555, paint: 'mint' }).button;
  const parts = { leftBlock, rightBlock, centerShadow, titleIcon, rewardItems, rewardNodes, progress, blackOutBg };
  return node.add(DialogThemeRewardPanel, { ...parts, actTimeLabel, ruleButton, backButton }).node;
}, 'theme-dialogs');
