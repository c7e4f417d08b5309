/*
 * Builds the list window: two tabs, scrolling slips, a swinging bottle as loading sign, a notice
 * for an empty list and a touch cover. The component is added before its parts exist, because the
 * rows' callbacks need it, and receives the parts at the end.
 */
import { Node, prefab, TouchBlocker } from '#engine';
import { UiButton } from '#ui/dialog';
import { button, closeButton, picture, redDot, tabs, text, veil } from '#ui/kit';
import { swing } from '#ui/motion';
import { RedDotUi } from '#ui/red-dot/red-dot-ui';
import { rows } from '#ui/rows';
import { texts } from '#ui/theme';
import { DialogWishingBottleList } from './dialog-wishing-bottle-list';
import { bottleItem } from './wishing-bottle-bottle-item';

/**
 * In the order of the tab titles. A tab's position picks its path here, and the dialog takes the
 * same position as the `BottleTab`.
 */
const dots = ['game,wishBottle,list,my', 'game,wishBottle,list,get'] as const;

export default prefab(
  () => {
    const node = new Node('dialog-wishing-bottle-list');
    const dialog = node.add(DialogWishingBottleList);
    veil(node);
    const panel = picture(node, 'wish-bottle-list/window', { name: 'panel', y: -20 }).node;
    const tabList = tabs(panel, ['俺的瓶子', '捞来的瓶子'], 520, { y: 450, x: -20 }).map(
      ({ node: tab, selected }, index) => {
        redDot(tab, '', { x: 108, y: 30, scale: 0.7 }).node.add(RedDotUi, { path: dots[index] });
        return { button: tab.add(UiButton), selected };
      },
    );
    const row = (parent: Node) => {
      const item = bottleItem(parent);
      item.bindViewCb((id) => dialog.viewBottle(id));
      item.bindDeleteCb((id) => dialog.deleteBottle(id));
      return item;
    };
    const bottleView = rows(panel, 620, 870, row, { y: -44 });
    const loadingFlag = picture(panel, 'wish-bottle/bottle', { name: 'loading', active: false }).node;
    swing(loadingFlag, 0.4, { angle: 30 }, { angle: 0 });
    const emptyTipRoot = panel.addChild(new Node({ name: 'nothing', active: false }));
    picture(emptyTipRoot, 'wish-bottle/bottle', { y: 70, scale: 1.2 });
    // Covers the tabs, the slips and the notice, which were added before it. The close button
    // joins the panel later, so the player can still leave while the game waits.
    const blockMask = panel.addChild(new Node({ name: 'cover', width: 4000, height: 4000, active: false }));
    blockMask.add(TouchBlocker);

    return Object.assign(dialog, {
      popNode: panel,
      closeBtn: closeButton(panel, { x: 312, y: 500 }),
      blockMask,
      tabList,
      loadingFlag,
      emptyTipRoot,
      emptyTipLabel: text(emptyTipRoot, '', texts.bare, { y: -66 }),
      emptyTipBtn: button(emptyTipRoot, '', { y: -160, width: 300 }),
      bottleView,
    } satisfies Partial<DialogWishingBottleList>).node;
  },
  'wish-bottle',
  'wish-bottle-list',
);
