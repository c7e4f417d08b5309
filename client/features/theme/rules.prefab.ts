/*
 * Builds the rule page of the theme event from three steps, each with a picture, a title and a
 * text. The event's dates are looked up when the page is built, and left out if there is no run.
 */
import { prefab } from '#engine';
import { ActivityDataMgr } from '#live/activity-data-mgr';
import { rulePage } from '#live/panel/rule-page';
import { runDates } from '#live/panel/run-dates';
import { EActivityType } from '#messages/activity';

const DAYS = 14;

/** "2月5日至2月18日，", while there is a run. */
function dates(): string {
  const info = ActivityDataMgr.instance.getActivityStatus(EActivityType.ThemeActivity);
  return info ? `${runDates(info, DAYS).join('至')}，` : '';
}

/**
 * The counts in these texts are written out, so a change to targets or rewards has to be repeated
 * here.
 */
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
