/*
 * Builds the sprint's page, both as a prefab of its own and, through `sprintPage`, as content for
 * a dialog. The grid of days comes out with empty icons and hidden masks; RaceRushHelp fills and
 * shows them when it starts.
 */
import { Node, prefab } from '#engine';
import { RULE_PAGE } from '#live/panel/rule-pages';
import { SPRINT_DAYS, SPRINT_GOALS } from '#schema/race';
import { itemIcon } from '#ui/item/item-views';
import { picture, richText, tag, text, well } from '#ui/kit';
import { texts } from '#ui/theme';
import { RaceRushHelp } from './race-rush-help';

const RULE =
  '活动期间内参与咪波咪波竞赛，通关进度达标将获得<color=#ff0000>限定主题砖块</c>，砖块图案每日更新 ，机会难得不要错过哦~';
const PITCH = { x: 268, y: 92 };

export function sprintPage(): Node {
  const node = new Node({ name: 'race-rush-help', ...RULE_PAGE });
  richText(node, RULE, texts.note, { y: 322, anchorY: 1, width: 520, wrap: true, align: 'left' });
  const topicNameLabel = tag(node, '', 'sun', { x: -134, y: 150 }).label;
  picture(node, 'race-rush/watch', { x: 66, y: 152 });
  const timeTxt = text(node, '', texts.note, { x: 94, y: 150, anchorX: 0 });
  const days = Array.from({ length: SPRINT_DAYS }, (_, day) => {
    // Two cells to a row: day 0 lands at x -134, y 68, and day 3 at x 134, y -24.
    const place = { x: ((day % 2) - 0.5) * PITCH.x, y: 68 - Math.floor(day / 2) * PITCH.y };
    const cell = well(node, PITCH.x - 8, PITCH.y - 8, { name: `item${day + 1}`, ...place });
    text(cell, `第 ${day + 1} 天`, texts.mark, { name: `time-label${day + 1}`, x: -72 });
    const xs = SPRINT_GOALS.map((_, at) => 16 + 68 * at);
    const icons = xs.map((x) => itemIcon(cell, 68, { x }));
    const mask = cell.addChild(new Node({ name: 'mask', active: false }));
    for (const x of xs) picture(mask, 'race-rush/secret', { x, width: 63, height: 70 });
    return { icons, mask };
  });
  text(node, `每天进度达到 ${SPRINT_GOALS.join('% 和 ')}%，各得一块`, texts.note, { y: -296 });
  // RaceRushHelp fills the icons by their place in the theme, so they must lie flat in the order
  // of the days. With two goals a day, entry 5 is the second icon of day index 2.
  const [masks, spriteList] = [days.map(({ mask }) => mask), days.flatMap(({ icons }) => icons)];
  return node.add(RaceRushHelp, { timeTxt, topicNameLabel, masks, spriteList }).node;
}

export default prefab(sprintPage, 'race-rush');
