import { prefab } from '#engine';
import { ActivityDataMgr } from '#live/activity-data-mgr';
import { openingDate } from '#live/panel/opening-text';
import { rulePage } from '#live/panel/rule-page';
import { EActivityStatus, EActivityType } from '#messages/activity';

const DAY = 86_400;
const DAYS = 14;

/** "2月5日至2月18日，", as far as the run tells. */
function dates(): string {
  const info = ActivityDataMgr.instance.getActivityStatus(EActivityType.ThemeActivity);
  if (!info || info.status === EActivityStatus.Settle) return '';
  const opens = info.endTime - (info.status === EActivityStatus.Pre ? 0 : DAYS * DAY);
  // At noon of the last day no change of the clocks matters.
  const [first, last] = [opens + DAY / 2, opens + (DAYS - 0.5) * DAY].map((endTime) => openingDate({ endTime }));
  return `${first}至${last}，`;
}

export default prefab(
  () =>
    rulePage([
      {
        picture: 'match/cake-icon',
        title: '每天一关',
        words: `${dates()}每天可以通关一次。卡册赛季期间，通关还送一个卡包。`,
      },
      {
        picture: 'match/cookie',
        title: '收饼干，叠蛋糕',
        words: '第2关藏着24块饼干。露出来的饼干每走一步碎一角，碎完前收下6块，蛋糕就高一层。',
      },
      {
        picture: 'ui/icon-gift',
        title: '通关领奖',
        words: '通关1、3、5、7次，可领200星球币、2张道具卡、4个砖块和限定装扮。没领的奖励在结束后寄到邮箱。',
      },
    ]).build(),
  'cake-block',
);
