import { EActivityType } from '#messages/activity';
import type { GameOptions } from '#testing';

/** Lets the rally run for the player, with its shop. */
export const openTheRally: NonNullable<GameOptions['before']> = ({ calendar, switches }, uid) => {
  calendar.beginFor(uid, EActivityType.RallyActivity, { effective: 7 });
  switches.force({ farm_shop_open: true });
};
