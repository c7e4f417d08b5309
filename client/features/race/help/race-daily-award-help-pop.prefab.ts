/*
 * Builds the small dialog around the table of daily prizes, with a note below it.
 * RaceDailyAwardHelpPop supplies the behaviour and takes the close button.
 */
import { prefab } from '#engine';
import { dialog, text } from '#ui/kit';
import { texts } from '#ui/theme';
import { dailyPrizes } from './daily-prizes';
import { RaceDailyAwardHelpPop } from './race-help-pop';

export default prefab(() => {
  const { node, panel, close, veil } = dialog('race-daily-award-help-pop', '每日奖励', 620, 920);
  dailyPrizes(panel, { y: 14 });
  text(panel, '※通关奖励与排名奖励不叠加', texts.note, { y: -386 });
  return node.add(RaceDailyAwardHelpPop, { popNode: panel, closeBtnArray: [close], veil }).node;
}, 'race');
