/*
 * Lays out the invitation to the race: a poster, two lines of text and one large button. What the
 * button does depends on the player's guild and is decided in the component.
 */
import { prefab } from '#engine';
import { button, dialog, text } from '#ui/kit';
import { texts } from '#ui/theme';
import { DialogStarFleetRankRaceWelcome } from './dialog-star-fleet-rank-race-welcome';
import { poster } from './poster';

export default prefab(() => {
  const { node, panel, close, veil } = dialog('dialog-star-fleet-rank-race-welcome', '飞船赛', 640, 730);
  poster(panel, { y: 120 });
  text(panel, '领取任务，为飞船加速\n和星球伙伴一起冲上王者', texts.line, { y: -108 });
  const joinBtn = button(panel, '立即参与', { size: 'large', y: -250 }).button;
  return node.add(DialogStarFleetRankRaceWelcome, { popNode: panel, closeBtnArray: [close], veil, joinBtn }).node;
}, 'fleet-entry');
