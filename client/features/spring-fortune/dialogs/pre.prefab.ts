/*
 * Defines the dialog shown before the event starts, by giving the shared `DialogActivityPre` two
 * activity types and a look. The event's own type and the type for its rules differ on purpose.
 */
import { prefab } from '#engine';
import { activityPre, DialogActivityPre } from '#live/panel/dialog-activity-pre';
import { EActivityType } from '#messages/activity';

/** Says when the collecting begins. Its rules are those of the cards. */
class DialogSpringFortunePre extends DialogActivityPre {
  protected readonly activityType = EActivityType.AllServerCardCollectActivity;
  protected readonly rulesOf = EActivityType.CardActivity;
}

const look = {
  name: 'dialog-spring-fortune-pre',
  title: '咪波咪波过大年',
  poster: 'spring-fortune/image/poster',
  date: '即将开启',
};

export default prefab(() => activityPre(DialogSpringFortunePre, look), 'spring-fortune-poster');
