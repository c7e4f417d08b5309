/*
 * Builds the dialog of the star ladder: a cabinet with a scrolled row of steps, the star count, a
 * time label and two buttons. `step` makes one inactive model step, and `ladder` puts it in a
 * masked view together with two layers for its parts. The default export then hands these nodes to
 * `LinkageTaskScrollActivity`, so this code fixes the layout and leaves the changing contents to
 * the components.
 */
import { Align, assets, Mask, Node, prefab, ScrollView, Sprite } from '#engine';
import { BAR_X, STEP } from '#live/panel/reward-ladder';
import { STAR_PICKER } from '#schema/linkage';
import { AutoLayerContainerParentShowNotUpdate } from '#ui/auto-layer/auto-layer-container';
import { AutoLayerItem } from '#ui/auto-layer/auto-layer-item';
import { UiButton } from '#ui/dialog';
import { dynamicItem } from '#ui/item/item-views';
import { button, dialog, picture, pill, text } from '#ui/kit';
import { miboFigure } from '#ui/mascot/figure';
import { texts } from '#ui/theme';
import { LinkageTaskScrollActivity } from './linkage-task-scroll-activity';
import { LinkageTaskScrollActivityItem } from './linkage-task-scroll-activity-item';

const VIEW = { width: 652, height: 400 };
/** The heights of the shelf's board and of the string of lamps in a step. */
const [BOARD, STRING] = [28, -96];

/** A prize stands on the shelf, and its lamp hangs below. */
function step(parent: Node): Node {
  const node = parent.addChild(new Node({ name: 'step', width: STEP, height: VIEW.height, active: false }));
  // Index 0 is for the string and its light, index 1 for the lamp and its star. The two layers in
  // `ladder` stand in the same order, so that a long bar stays beneath the lamps.
  const inLayer = (index: number, part: Node) => part.add(AutoLayerItem, { index }).node;
  const onString = (name: string, fields = {}) => picture(node, `linkage/${name}`, { name, y: STRING, ...fields }).node;
  picture(node, 'linkage/box', { name: 'box', y: BOARD, anchorY: 0 });
  const dragonItem = dynamicItem(node, 112, { y: BOARD + 80, framed: false });
  // With the anchor at its left end, a bar keeps its start when its width changes.
  const bar = { x: BAR_X, anchorX: 0, width: STEP };
  const ground = inLayer(0, onString('string', bar));
  const proBar = inLayer(0, onString('light', bar));
  const proBubble = inLayer(1, onString('lamp'));
  const star = inLayer(1, onString('star', { scale: 0.62 }));
  const scoreTxt = text(node, '', texts.bare, { y: STRING - 68 });
  node.add(LinkageTaskScrollActivityItem, {
    dragonItem,
    claimBtn: button(node, '领取', { name: 'claim', size: 'small', paint: 'sun', y: BOARD - 34 }),
    getFlag: picture(node, 'linkage/tick', { name: 'tick', y: BOARD - 20 }).node,
    way: [ground, proBar, proBubble, star, scoreTxt.node],
    proBar,
    proBubble,
    iconBig: onString('star'),
    scoreTxt,
  });
  return node;
}

function ladder(parent: Node, y: number) {
  const view = parent.addChild(new Node({ name: 'ladder', y, ...VIEW }));
  // The board's top is at 28 + 4 = 32 while the boxes stand at 28, so they overlap its edge by 4
  // and no gap shows.
  picture(view, 'linkage/board', { y: BOARD + 4, anchorY: 1, width: VIEW.width });
  view.add(Mask);
  // Puts the content's left edge on the view's, at -652 / 2 = -326, so that an unscrolled ladder
  // begins with its first step.
  const listContent = view.addChild(new Node({ name: 'steps', x: -VIEW.width / 2, anchorX: 0, ...VIEW }));
  const containerList = [1, 2].map((zIndex) => listContent.addChild(new Node({ name: 'layer', zIndex })));
  // These keys are spread into the fields of the dialog's component, so they must keep its names.
  return {
    listContent,
    item: step(view),
    loading: text(view, '加载中…', texts.bare, { y: STRING }).node,
    scrollView: view.add(ScrollView, { content: listContent, horizontal: true, vertical: false }),
    autoLayer: view.add(AutoLayerContainerParentShowNotUpdate, { containerList }),
  };
}

export default prefab(() => {
  const { node, panel, close } = dialog('dialog-linkage-task-scroll', '挑战任务', 710, 1110);
  panel.get(Sprite)!.picture = assets.picture('linkage/cabinet');
  close.node.get(Align)!.right = -12;
  const toys = picture(panel, 'linkage/toys', { y: 350 }).node;
  // Moves the toys behind the rest of the panel, although the dialog's own parts were there before
  // them.
  toys.siblingIndex = 0;
  miboFigure(toys, { y: -128, scale: 0.78 }).wear(STAR_PICKER, 'Jump4');
  text(panel, '游玩Sorvik，领取限定奖励', texts.bare, { y: 158 });
  const stars = pill(panel, 'Sorvik星星', { x: -130, y: 88, width: 350, style: texts.note });
  stars.label.node.x = -14;
  picture(stars.node, 'linkage/star', { x: -132, y: 2, scale: 0.56 });
  const time = pill(panel, '', { x: 190, y: 88, width: 230, style: texts.note, active: false });
  const parts = {
    ...ladder(panel, -150),
    starsTxt: text(stars.node, '', texts.body, { x: 112, y: 2 }),
    cdNode: time.node,
    cdLabel: time.label,
    ruleBtn: picture(panel, 'linkage/help', { name: 'help', x: -256, y: -430 }).node.add(UiButton),
    gotoBtn: button(panel, '前往挑战', { size: 'large', x: 50, y: -430, width: 460 }).button,
  };
  return node.add(LinkageTaskScrollActivity, { popNode: panel, closeBtnArray: [close], ...parts }).node;
}, 'linkage');
