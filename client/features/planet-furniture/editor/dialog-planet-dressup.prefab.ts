/*
 * Builds the editor's nodes over the lobby: a hint at the top, the cancel and save buttons, and a
 * shelf at the bottom that slides up with the list of pieces. Red dots, sparks and the guide hand
 * hang on the root rather than on the shelf, because the editor moves them to positions in the
 * lobby.
 */
import {
  Align,
  assets,
  DESIGN,
  Mask,
  Node,
  type NodeFields,
  Particles,
  prefab,
  ScrollView,
  TouchBlocker,
} from '#engine';
import { UiButton } from '#ui/dialog';
import { DialogNodeSfSetter } from '#ui/dialog/dialog-node-sf-setter';
import { guideHand } from '#ui/guide/guide-hand-ui';
import { button, panel, picture, pill, redDot, text } from '#ui/kit';
import { BELOW_VERSION } from '#ui/layers/font-tips-layer';
import { RedDotUi } from '#ui/red-dot/red-dot-ui';
import { emptyTip, rowsIn } from '#ui/rows';
import { colours, texts } from '#ui/theme';
import { DialogPlanetDressup, FOLDED } from './dialog-planet-dressup';
import { kinds } from './draft';
import { furnitureItem } from './furniture-item';

const SHELF = 236;

export default prefab(() => {
  const node = new Node('dialog-planet-dressup');
  const hint = pill(node, '点一点绿框，换上新装扮', { name: 'hint', width: 440 });
  hint.node.add(Align, { to: 'screen', top: BELOW_VERSION });
  const effects = {
    changeEffect: sparks(node, 18, { width: 90, height: 70 }),
    floorEffect: sparks(node, 60, { width: 700, height: 700 }),
  };
  // Made in the order of `kinds`, because the editor finds dots and tabs by index.
  const redDots = kinds.map(({ dot }) => {
    const mark = redDot(node, '', { name: `dot-${dot}`, scale: 0.8 }).node;
    return mark.add(RedDotUi, { path: `game,planet,planetInfo,planetDressUp,furniture,${dot}` }).node;
  });
  const hand = guideHand(node, 'planetDressUp_ornaments').node;

  const choice = node.addChild(new Node({ name: 'buttons', height: 100 }));
  choice.add(Align, { to: 'screen', bottom: 40 });
  const cancelBtn = button(choice, '取消', { paint: 'white', x: -160 }).button;
  const saveBtn = button(choice, '保存', { x: 160 }).button;

  const bottom = node.addChild(new Node('bottom'));
  bottom.add(Align, { to: 'screen', bottom: 0 });
  const bottomPanel = bottom.addChild(new Node({ name: 'shelf', y: FOLDED }));
  // All tabs lie at the same place. The editor activates the one whose type was tapped and hides
  // the others.
  const tabs = kinds.map(({ type, name }) => {
    const tab = picture(bottomPanel, 'ui/tab-selected', {
      name: 'tab',
      width: 210,
      height: 76,
      x: -246,
      y: SHELF + 22,
    }).node;
    picture(tab, `pop-dialog/dialog-planet-dressup/image/icon-${type}`, { x: -52, y: 6 });
    text(tab, name, texts.tab, { x: 30, y: 6 });
    return tab;
  });
  const foldBtn = picture(bottomPanel, 'planet-dressup/fold', { name: 'fold', x: 290, y: SHELF + 24 }).node.add(
    UiButton,
  );
  // The board reaches below the screen, because it bounces.
  const board = panel(bottomPanel, DESIGN.width + 56, SHELF + 80, { anchorY: 1, y: SHELF });
  // Keeps taps on the shelf from reaching the lobby's buttons behind it.
  board.add(TouchBlocker);
  const view = bottomPanel.addChild(new Node({ name: 'list', width: DESIGN.width, height: SHELF, y: SHELF / 2 - 2 }));
  view.add(Mask);
  const content = view.addChild(new Node({ name: 'content', anchorX: 0, height: SHELF }));

  // The type is written out because the initializer refers to `editor` itself. The row factory
  // reads it later, when a row is made; a call before this statement ends would throw.
  const editor: DialogPlanetDressup = node.add(DialogPlanetDressup, {
    ...effects,
    sfSetter: node.add(DialogNodeSfSetter),
    scroll: view.add(ScrollView, { content, horizontal: true, vertical: false }),
    items: rowsIn(
      content,
      (parent) => furnitureItem(parent, editor),
      emptyTip(view, '通过完成每日任务、活动奖励领取装扮'),
    ),
    bottomPanel,
    tabs,
    redDots,
    hand,
    foldBtn,
    cancelBtn,
    saveBtn,
  });
  return node;
}, 'planet-dressup');

/**
 * Starts inactive. The editor moves the node to the changed position and activates it for each
 * burst.
 */
function sparks(parent: Node, count: number, fields: NodeFields): Particles {
  return parent.addChild(new Node({ name: 'sparks', active: false, ...fields })).add(Particles, {
    picture: assets.picture('planet-dressup/spark'),
    tints: [colours.white, colours.sun],
    count,
    life: [0.4, 0.8],
    speed: [80, 260],
    startSize: [30, 54],
    endSize: 10,
  });
}
