import { TEvent } from '#core/events/t-event';
import { Feature } from '#core/feature';
import type { WorldReward } from '#schema/world';

/** The map of the world, on which players pass challenges for costumes. */
export const World = new Feature<WorldManager>();

export interface WorldManager {
  /** The topic's costume for which the player is playing, 0 for any other gift. */
  readonly challengeSkinId: number;
  /** The player holds a gift, and has yet to win it. */
  readonly holdsGift: boolean;
  /** Asks which activity runs on the map. */
  getSeverActivity(): Promise<void>;
  /** The costume that stands for a reward. */
  mascotOf(reward: WorldReward): number;
  /** Shows the blocks, coins and cards that came with a gift. */
  showAwards(reward: WorldReward): void;
  /** Gives the player the rewards of a result that reached the server late. */
  takeLateResult(answer: object): void;
}

/** Leads from the hall to the map, if that is open. */
export const EventGoWorld = new TEvent();

declare module '#ui/place' {
  interface Places {
    /** A card that was won, on a postcard of the journal. */
    'world/trend-card': { cardId: number };
  }
}
