/*
 * Lays out the popup for a new title around the same row that the title list uses, with one button
 * to go and equip it and two ways to close.
 */
import { prefab } from '#engine';
import { button, dialog, picture, text } from '#ui/kit';
import { texts } from '#ui/theme';
import { titleRow } from './title-row';
import { WorldGetAchievementPop } from './world-get-achievement-pop';

export default prefab(() => {
  const { node, panel, close } = dialog('worldGetAchievementPop', '获得称号', 620, 720);
  picture(panel, 'journal/laurels', { y: 180 });
  text(panel, '恭喜你获得新称号!', texts.heading, { y: 44 });
  const item = titleRow(panel, { y: -94 });
  // Hangs on the row's own node, so it doesn't depend on which face shows.
  picture(item.node, 'journal/new', { x: 190, y: 40, angle: -10 });
  const cancel = button(panel, '取消', { x: -142, y: -258, paint: 'white' }).button;
  const equipBtn = button(panel, '装备称号', { x: 142, y: -258 }).button;
  return node.add(WorldGetAchievementPop, { popNode: panel, closeBtnArray: [close, cancel], item, equipBtn }).node;
}, 'world-journal');
