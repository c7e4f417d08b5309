import { EActivityType } from '#messages/activity';
import type { Activity } from './calendar/activity';
import type { Calendar } from './calendar/calendar';

/** The weeks of the star fleet and the lucky wheel: from Monday 10:00 to Saturday 15:00, then Settle until the next. */
export const fleetWeeks = (calendar: Calendar): Activity =>
  calendar.add('star-fleet', {
    type: EActivityType.SpaceshipActivity,
    from: 1 + 10 / 24,
    every: 7,
    effective: 5 + 5 / 24,
    settle: 2 - 5 / 24,
  });
