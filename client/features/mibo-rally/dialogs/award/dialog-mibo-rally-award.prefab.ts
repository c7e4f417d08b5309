/*
 * Builds the dialog in which ingots are exchanged for rewards. A crate frames a tunnel, and in the
 * tunnel a masked view scrolls a train of carts sideways. Just one cart is built here, as a hidden
 * template: MiboRallyAwardPanel clones it for each reward, and MiboRallyAwardItem fills the clone.
 */
import { Mask, Node, ScrollView } from '#engine';
import { STEP, WAY } from '#live/panel/reward-ladder';
import { AutoLayerContainerParentShowNotUpdate } from '#ui/auto-layer/auto-layer-container';
import { AutoLayerItem } from '#ui/auto-layer/auto-layer-item';
import { dynamicItem } from '#ui/item/item-views';
import { button, fill, picture, pill, text } from '#ui/kit';
import { colours, faded, texts } from '#ui/theme';
import { INGOT_ICON } from '../../ground/parts/pictures';
import { crate, drawn, rallyDialog } from '../frames';
import { DialogMiboRallyAward } from './dialog-mibo-rally-award';
import { MiboRallyAwardItem } from './mibo-rally-award-item';
import { MiboRallyAwardPanel } from './mibo-rally-award-panel';

/**
 * The bar, its ground and the lamp share this height, so that they stay on one line.
 */
const BAR_Y = -104;

const ingot = (parent: Node, size: number, x: number, y: number): Node =>
  picture(parent, INGOT_ICON, { name: 'ingot', width: size, height: size, x, y }).node;

/**
 * Builds the template of a cart. It stays inactive, and the panel activates its clones.
 */
function rewardCart(parent: Node): Node {
  const node = parent.addChild(new Node({ name: 'item', width: STEP, height: 540, active: false }));
  drawn(node, 'cart', { y: -42, anchorY: 0 });
  // The items of a reward hang here, apart from the cart, so that the load can be dimmed alone.
  const itemNodeContent = node.addChild(new Node({ name: 'load', y: 112 }));
  // Carts stand STEP apart and the bar is STEP long, so the bars of neighbours meet and look like
  // one. The anchor at the left lets the progress grow to the right.
  const bar = { x: -WAY, y: BAR_Y, anchorX: 0, width: STEP };
  const ground = fill(node, colours.ink, { name: 'bar-ground', ...bar, height: 24 });
  const proBar = fill(node, colours.sun, { name: 'bar', ...bar, height: 15 });
  const iconSmall = node.addChild(new Node({ name: 'threshold', y: -156 }));
  ingot(iconSmall, 46, -52, 2);
  const scoreTxt = text(iconSmall, '', texts.label, { x: -26, anchorX: 0 });
  scoreTxt.node.add(AutoLayerItem);
  const proBubble = drawn(node, 'lamp', { y: BAR_Y });
  // The claim button and the taken mark share one place, so both begin hidden until the state of
  // the reward is known.
  return node.add(MiboRallyAwardItem, {
    itemNodeContent,
    itemNode: dynamicItem(itemNodeContent, 124, { framed: false, active: false }).node,
    way: [ground, proBar, proBubble, iconSmall],
    proBar,
    proBubble,
    iconBig: ingot(node, 96, 0, -130),
    scoreTxt,
    claimBtn: button(node, '领取', { name: 'get-btn', size: 'small', paint: 'sun', y: -222, active: false }),
    getFlag: picture(node, 'ui/taken', { name: 'taken', y: -222, active: false }).node,
  }).node;
}

/**
 * Builds the train without its carts: view, content, score and the template.
 */
function train(parent: Node): MiboRallyAwardPanel {
  const node = drawn(parent, 'tunnel', { name: 'mibo-rally-award-panel', y: 6 });
  const view = node.addChild(new Node({ name: 'view', width: node.width - 10, height: node.height }));
  view.add(Mask);
  // Anchored at its left edge, since the panel counts the places of the carts from there: the
  // first is centred at half a width.
  const listContent = view.addChild(new Node({ name: 'content', anchorX: 0, height: node.height }));
  const layer = listContent.addChild(new Node({ name: 'autoLayer', zIndex: 1 }));
  const score = pill(node, '', { name: 'score', y: 244, width: 230, style: texts.heading });
  // Makes room for the ingot at the left end of the pill.
  score.label.node.x = 28;
  ingot(score.node, 84, -84, 4);
  return node.add(MiboRallyAwardPanel, {
    scoreNode: score.node,
    scoreTxt: score.label,
    scrollView: view.add(ScrollView, { content: listContent, horizontal: true, vertical: false }),
    listContent,
    autoLayer: layer.add(AutoLayerContainerParentShowNotUpdate, { containerList: [layer] }),
    item: rewardCart(listContent),
  });
}

export default rallyDialog(() => {
  const { node, panel, close, veil } = crate('award', '奖励兑换', 700, 730);
  const selfPanel = train(panel);
  text(panel, '※活动结束后，未领取的奖励将以邮件形式发放', faded(texts.mark), { y: -300 });
  // Dialog and panel hold the same label: the dialog writes the score on opening, the panel
  // whenever it changes.
  const parts = { selfPanel, scoreTxt: selfPanel.scoreTxt };
  return node.add(DialogMiboRallyAward, { popNode: panel, closeBtnArray: [close], veil, ...parts }).node;
});
