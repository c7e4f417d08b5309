/*
 * Builds the page that explains the event: its dates, the rules and the prize for each range of
 * places. The text is put together once, when the prefab is built, and the prize lines come from
 * the shared table `zodiacPrizes`. The dialog needs no logic of its own beyond closing.
 */
import { prefab } from '#engine';
import { ActivityDataMgr } from '#live/activity-data-mgr';
import { runDates } from '#live/panel/run-dates';
import { EActivityType } from '#messages/activity';
import { ItemId } from '#schema/items';
import { ZODIAC_DAYS, zodiacPrizes } from '#schema/zodiac';
import { UiDialogCloseable } from '#ui/dialog';
import { itemIcon } from '#ui/item/item-views';
import { richText, row, text } from '#ui/kit';
import { texts } from '#ui/theme';
import { paperDialog } from '../paper';

const RULES = [
  '1.活动期间选择你的属相，挑战限定关卡，加入生肖的队伍。',
  '2.通关即可获得该生肖的限定装扮。',
  '3.每天凌晨按各生肖前一天的通关人数排名，排名越靠前，通关者的奖励越丰厚。',
];

/**
 * Gives a list so that the line simply drops out of the joined text when the activity is unknown.
 */
function dates(): string[] {
  const info = ActivityDataMgr.instance.getActivityStatus(EActivityType.ZodiacActivity);
  return info ? [`活动时间：${runDates(info, ZODIAC_DAYS).join('至')}`] : [];
}

export default prefab(() => {
  const { node, panel, close } = paperDialog('dialog-zodiac-rule', '生肖排行', 680, 960);
  const words = [...dates(), ...RULES].join('<br/>');
  richText(panel, words, texts.line, { y: 340, anchorY: 1, width: 560, wrap: true, align: 'left' });
  text(panel, '生肖排行奖励', texts.heading, { y: -8 });
  for (const [index, { upTo, coins }] of zodiacPrizes.entries()) {
    // Each range begins one place after the previous one ends, so the table must be sorted by
    // `upTo`. If the first two entries ended at 1 and 3, the lines would read 1 and 2-3, as a
    // range of one place shows a single number.
    const from = (zodiacPrizes[index - 1]?.upTo ?? 0) + 1;
    const line = row(panel, 540, 80, { y: -90 - 88 * index });
    text(line, from === upTo ? `第${upTo}名` : `第${from}-${upTo}名`, texts.line, { x: -236, y: 3, anchorX: 0 });
    itemIcon(line, 58, { x: 116, y: 3 }).init({ id: ItemId.PlanetCoin });
    text(line, `x${coins}`, texts.line, { x: 152, y: 3, anchorX: 0 });
  }
  return node.add(UiDialogCloseable<object>, { popNode: panel, closeBtnArray: [close] }).node;
}, 'zodiac');
