/*
 * Builds the check-in page: two tabs at the top and, below them, one scrolling list of stamps for
 * each. It only lays out nodes and hands them to `WorldDynamic2`, which fills in the progress,
 * switches between the lists and feeds them rows of two spots.
 */
import { Node } from '#engine';
import { UiButton } from '#ui/dialog';
import { list, picture, text } from '#ui/kit';
import { UiScrollTopList1 } from '#ui/list/ui-scroll-base1';
import type { RedDotPath } from '#ui/red-dot/red-dot-tree';
import { texts } from '#ui/theme';
import { newsDot, PAGE } from '../page';
import { RegionFood, type RegionFoodItem, type SpotRow } from './region-food';
import { STAMP, spotStamp } from './spot-stamp';
import { type Collection, WorldDynamic2 } from './world-dynamic2';

/**
 * The height kept free for the tabs. The lists are shorter by 92 and sit 46 lower, so their bottom
 * edge still meets the page's.
 */
const HEAD = 92;

/**
 * Adds the two buttons that `RegionFoodItem` treats as optional. The name shrinks from 252 to 196
 * and moves 28 to the left, so its left edge stays at -126 and its right edge comes to 70, clear
 * of the copy sign.
 */
function listedStamp(parent: Node, x: number): RegionFoodItem {
  const stamp = spotStamp(parent, { x });
  stamp.nameLabel.node.set({ x: -28, width: 196 });
  stamp.button = stamp.node.add(UiButton, { defaultAnim: false });
  stamp.copyBtn = picture(stamp.node, 'journal/copy', { name: 'copy', x: 102, y: -120 }).node.add(UiButton);
  return stamp;
}

/**
 * Stamps 292 wide at -153 and 153 leave a gap of 14, the same as the list's spacing between rows.
 */
function spotRow(parent: Node): Node {
  const node = parent.addChild(new Node({ name: 'spots', width: PAGE.width, height: STAMP.height }));
  return node.add(RegionFood, { slots: [-153, 153].map((x) => listedStamp(node, x)) }).node;
}

export function checkInPage(node: Node): WorldDynamic2 {
  const collection = (words: string, x: number, dot: RedDotPath): Collection => {
    const tab = node.addChild(new Node({ name: 'collection', x, y: PAGE.height / 2 - 42, width: 292, height: 72 }));
    const ground = picture(tab, 'journal/label', { width: 292, height: 72 }).node;
    const caption = text(tab, words, texts.line, { x: -4, anchorX: 1 });
    const progress = text(tab, '', texts.note, { x: 2, anchorX: 0 });
    newsDot(tab, dot, { x: 132, y: 26 });
    const { node: view, scroll } = list(node, PAGE.width, PAGE.height - HEAD, { y: -HEAD / 2, active: false });
    const spots = view.add(UiScrollTopList1<SpotRow>, { scrollView: scroll, spacing: 14, itemTemplate: spotRow });
    return { button: tab.add(UiButton), ground, caption, progress, list: spots };
  };
  // The order must match `kinds` in `WorldDynamic2`, which finds a collection's spots, red dot and
  // click report by its index: sights first, then dishes.
  return node.add(WorldDynamic2, {
    collections: [
      collection('打卡地', -153, 'game,world,dynamic,detailsFood,scenic'),
      collection('美食', 153, 'game,world,dynamic,detailsFood,food'),
    ],
  });
}
