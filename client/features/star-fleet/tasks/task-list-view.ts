/*
 * Lays out the console's first page: the grid of offers, the row of taken tasks, the details and
 * the counters, one above the other. It only builds nodes and hands them to two components.
 * `StarTaskDetails` runs the card, and `StarFleetTaskList` fills the grid, the row and the
 * counters and steers the card.
 */
import { Mask, Node, type NodeFields, ScrollView } from '#engine';
import type { HeadAtlasDialogBase } from '#ui/avatar/head-atlas-dialog-base';
import { UiButton } from '#ui/dialog';
import { button, picture, progress, text } from '#ui/kit';
import { colours, texts } from '#ui/theme';
import { GRID } from './offer-item';
import { StarTaskDetails } from './task-details';
import { StarFleetTaskList } from './task-list';

const WIDTH = 672;
const CARD = { width: WIDTH, height: 300 };
const glowing = { ...texts.note, colour: colours.lilac };

const screen = (parent: Node, name: string, y: number, height: number): Node =>
  picture(parent, 'star-fleet/task/screen', { name, y, width: WIDTH, height }).node;

function details(parent: Node): StarTaskDetails {
  const node = screen(parent, 'details', -222, CARD.height);
  // Lies under the card, which has the same size, so the hint is seen just while `content` is
  // hidden.
  text(node, '点一张任务贴纸，看看要做什么', glowing);
  const content = picture(node, 'star-fleet/task/card', { name: 'content', ...CARD }).node;
  // With the anchor at 0, x is the left edge, so texts of different lengths start in line.
  const words = (line: string, fields: NodeFields) => text(content, line, texts.note, { anchorX: 0, ...fields });
  const title = { name: 'title', x: 50, y: 98, width: 500, height: 48, align: 'left', overflow: 'shrink' } as const;
  words('任务进度:', { x: -200, y: 40 });
  words('任务奖励:', { x: -200, y: -14 });
  picture(content, 'star-fleet/task/star', { x: -46, y: -12 });
  const progressBar = progress(content, { x: 118, y: 40, width: 372, height: 42 });
  // Holds the clock and its label, so that one switch hides both.
  const timeBox = content.addChild(new Node({ name: 'time', x: -296, y: -92 }));
  picture(timeBox, 'star-fleet/task/clock');
  // The accept and go buttons have the same place. That works because one needs an offer and the
  // other a taken task, so `init` never shows both.
  return node.add(StarTaskDetails, {
    content,
    timeBox,
    progressBar,
    icon: picture(content, 'star-fleet/task/image/type/1', { name: 'icon', x: -268, y: 52, scale: 0.92 }),
    titleLabel: text(content, '', texts.body, title),
    progressLabel: text(progressBar.node, '', texts.label, { name: 'amount' }),
    rewardLabel: text(content, '', texts.body, { name: 'reward', x: -18, y: -14, anchorX: 0 }),
    timeLabel: text(timeBox, '', texts.note, { x: 28, anchorX: 0 }),
    closeBtn: button(content, '', { name: 'give-up', size: 'small', paint: 'white', x: -12, y: -92, width: 130 }),
    acceptBtn: button(content, '接受', { x: 194, y: -84, width: 236 }).button,
    goBtn: button(content, '前往', { x: 194, y: -84, width: 236, paint: 'mint' }).button,
  });
}

/** The console's first page. */
export function taskList(parent: Node, heads: HeadAtlasDialogBase): void {
  const node = new Node('task-list');
  const offers = screen(node, 'offers', 254, 296);
  // The anchor is at the left, as the slots count their x from there. Scaled, the grid is 1037 ×
  // 0.63, or about 653 wide, so starting at about -327 centres it on a screen of 672.
  const offerGrid = offers.addChild(new Node({ name: 'grid', ...GRID, anchorX: 0, x: (-GRID.width * GRID.scale) / 2 }));
  const members = screen(node, 'taken', 17, 162);
  const row = members.addChild(new Node({ name: 'row', width: WIDTH - 20, height: 150 }));
  // Starts at the row's left edge, at -326, and gets its width from the list as members come and
  // go. The mask cuts off what reaches beyond the row.
  const content = row.addChild(new Node({ name: 'content', height: 150, anchorX: 0, x: -row.width / 2 }));
  row.add(Mask);
  const meters = screen(node, 'counters', -428, 96);
  const counters = [0, 1, 2, 3].map((index) => {
    // Two columns and two rows: 0 and 1 are above, 2 and 3 below. The list writes its lines in
    // this same order.
    const place = { x: index % 2 ? 166 : -156, y: index < 2 ? 18 : -18, width: 310, height: 34 };
    return text(meters, '', texts.small, { ...place, align: 'left', overflow: 'shrink' });
  });
  node.add(StarFleetTaskList, {
    heads,
    offerGrid,
    counters,
    memberRow: row.add(ScrollView, { content, horizontal: true, vertical: false }),
    details: details(node),
    ruleBtn: picture(node, 'star-fleet/task/rule', { name: 'rule', x: -300, y: 454 }).node.add(UiButton),
    noOffersTip: text(offers, '暂时收不到任务，请稍后再来', glowing, { active: false }).node,
    noMembersTip: text(members, '还没有船员在做任务', glowing, { active: false }).node,
  });
  // Joins the page last, when the tree is complete and the components have their fields.
  parent.addChild(node);
}
