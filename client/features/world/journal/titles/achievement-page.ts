/*
 * Lays out the achievements page of the journal and connects its parts to one WorldDynamic3. The
 * photo with the mibo and its current title comes first, then a card for each counter, and last
 * the title panel, which starts inactive and lies over the rest. A choice in a row travels through
 * onChoose to the tab's choose method. Labels hold placeholders until WorldDynamic3 has an answer
 * to show.
 */
import { Mask, Node, TouchBlocker } from '#engine';
import { button, closeButton, fill, list, panel, picture, ribbon, text } from '#ui/kit';
import { UiScrollTopList1 } from '#ui/list/ui-scroll-base1';
import { faded, texts } from '#ui/theme';
import { miboItemUi } from '../../map/mibo/mibo-move-item-ui';
import { newsDot, PAGE } from '../page';
import { DynamicAchievementList } from './dynamic-achievement-list';
import type { TitleRow } from './dynamic-achievement-list-item';
import { titleRow } from './title-row';
import { type Counter, DynamicAchievementItem, WorldDynamic3 } from './world-dynamic3';

const PAPER = 0xfbf0d9;

/**
 * The order decides each card's place on the page. The first entry of a row names its picture and
 * is also the field that WorldDynamic3 reads from the answer.
 */
const counters: [counter: Counter, caption: string, unit: string, tint: number][] = [
  ['stepsCount', '累计行进', '步', 0xd3f3e2],
  ['transArea', '到达地区', '个', 0xd6ecff],
  ['passCount', '累计通关', '次', 0xffe9a8],
  ['friendly', '帮助他人', '次', 0xffdfe6],
];

function counterCard(parent: Node, index: number): DynamicAchievementItem {
  const [counter, caption, unit, tint] = counters[index]!;
  // Fills two columns row by row: index 0 lands at (-153, -236), 1 at (153, -236), 2 at (-153,
  // -396) and 3 at (153, -396). A fifth counter would fall on the place of the third.
  const place = { x: index % 2 ? 153 : -153, y: index < 2 ? -236 : -396 };
  const { node } = picture(parent, 'journal/card', { name: counter, ...place, width: 294, height: 148, tint });
  picture(node, `journal/count-${counter}`, { x: -90, y: 4 });
  text(node, caption, texts.note, { x: 48, y: 36 });
  text(node, unit, texts.mark, { x: 114, y: -22 });
  const label = text(
    node,
    '-',
    { ...texts.heading, size: 44 },
    { x: 30, y: -18, width: 134, height: 56, overflow: 'shrink', align: 'right' },
  );
  return node.add(DynamicAchievementItem, { counter, label });
}

function titlePanel(parent: Node, onChoose: (titleId: number) => void): DynamicAchievementList {
  const node = parent.addChild(new Node({ name: 'titles', active: false }));
  const backdrop = fill(node, PAPER, {
    name: 'backdrop',
    width: PAGE.width + 20,
    height: PAGE.height + 10,
  });
  const board = panel(node, 596, 860, { y: -26 });
  board.add(TouchBlocker);
  ribbon(board, '称号', { y: 424, width: 280, height: 104 });
  const { node: view, scroll } = list(board, 548, 760, { y: -12 });
  // Replaces the row's empty default onChoose before the list fills the row, then hands over the
  // bare node.
  const itemTemplate = (rows: Node) => Object.assign(titleRow(rows), { onChoose }).node;
  return node.add(DynamicAchievementList, {
    list: view.add(UiScrollTopList1<TitleRow>, { scrollView: scroll, spacing: 12, itemTemplate }),
    closeBtn: closeButton(board, { x: 268, y: 414, scale: 0.85 }),
    backdrop,
  });
}

export function achievementPage(node: Node): WorldDynamic3 {
  const photo = picture(node, 'journal/photo', { name: 'photo', y: 166 }).node;
  const scene = photo.addChild(new Node({ name: 'scene', y: 52, width: 548, height: 452 }));
  scene.add(Mask);
  const miboBox = miboItemUi(scene, { y: -140, scale: 1.35 });
  text(photo, '当前称号', faded(texts.mark), { x: -266, y: -238, anchorX: 0 });
  const titleLabel = text(photo, '暂无', texts.heading, { x: -146, y: -236, anchorX: 0 });
  const change = button(photo, '更换', { size: 'small', paint: 'sun', x: 196, y: -236 });
  newsDot(change.node, 'game,world,dynamic,achievement,title', { x: 66, y: 26 });
  const cards = counters.map((_, index) => counterCard(node, index));
  // The arrow reads tab only when a row is tapped, after the constant below has its value. Calling
  // onChoose while the panel is being built would throw.
  const titleList = titlePanel(node, (titleId) => tab.choose(titleId));
  const tab: WorldDynamic3 = node.add(WorldDynamic3, {
    counters: cards,
    titleLabel,
    changeBtn: change.button,
    miboBox,
    titleList,
    cntBox: titleList.node,
  });
  return tab;
}
