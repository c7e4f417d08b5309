/*
 * Builds the dialog that announces the theme event, by handing a small subclass and a look to the
 * shared `activityPre`.
 */
import { prefab } from '#engine';
import { activityPre, DialogActivityPre } from '#live/panel/dialog-activity-pre';
import { EActivityType } from '#messages/activity';

/** Says when the theme event begins. */
class DialogThemePre extends DialogActivityPre {
  protected readonly activityType = EActivityType.ThemeActivity;
  protected readonly rulesOf = EActivityType.ThemeActivity;
}

/**
 * The date is fixed text, so it does not follow the event's run.
 */
const look = {
  name: 'dialog-theme-pre',
  title: '咪波咪波周年庆',
  poster: 'theme/image/poster',
  date: '9月16日活动开启！',
};

export default prefab(() => activityPre(DialogThemePre, look), 'theme-dialogs');
