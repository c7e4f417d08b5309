import { TEvent } from '#core/events/t-event';
import { Feature } from '#core/feature';

/** The map of the world, on which players pass challenges for costumes. */
export const World = new Feature<WorldManager>();

export interface WorldManager {
  /** The topic's costume for which the player is playing, 0 for any other gift. */
  readonly challengeSkinId: number;
  /** The player holds a gift, and has yet to win it. */
  readonly holdsGift: boolean;
}

/** Leads from the hall to the map, if that is open. */
export const EventGoWorld = new TEvent();

declare module '#ui/place' {
  interface Places {
    /** A card that was won, on a postcard of the journal. */
    'world/trend-card': { cardId: number };
  }
}
