/*
 * Lays out the preview of the race for the component, which fills in the date and the button's
 * text when it starts.
 */
import { prefab } from '#engine';
import { button, dialog, link, text } from '#ui/kit';
import { faded, texts } from '#ui/theme';
import { DialogStarFleetRankRacePre } from './dialog-star-fleet-rank-race-pre';
import { poster } from './poster';

export default prefab(() => {
  const { node, panel, close } = dialog('dialog-star-fleet-rank-race-pre', '活动预告', 640, 830);
  poster(panel, { y: 170 });
  const hint = '※活动以星球为单位参加，提前加入星球准备哦～';
  // The hint goes over as a bare node, because the component only shows or hides it and reads its
  // height.
  return node.add(DialogStarFleetRankRacePre, {
    popNode: panel,
    closeBtnArray: [close],
    dateLabel: text(panel, '', texts.heading, { y: -40 }),
    hint: text(panel, hint, faded(texts.note), { y: -116, width: 420, wrap: true }).node,
    action: button(panel, '', { size: 'large', y: -236 }),
    ruleBtn: link(panel, '规则详情', { y: -344 }),
  }).node;
}, 'fleet-entry');
