import { guestOfHall } from '#live/testing';
import { EActivityType } from '#messages/activity';
import { scene } from '#testing';
import button from './main-fennix-btn.prefab';

export default {
  'free-hour-button': scene({
    plugIns: [guestOfHall(button)],
    before({ calendar, clock: { seconds } }) {
      const times = { announced: seconds, opens: seconds, closes: seconds + 3000, ends: seconds + 3000 };
      calendar.singles.set('6', { type: EActivityType.FennixFreeActivity, ...times });
    },
    after: 1,
  }),
};
