import { Feature } from '#core/feature';

/** The map of the world, on which players pass challenges for costumes. */
export const World = new Feature<WorldManager>();

export interface WorldManager {
  /** The costume for which the player is playing. */
  readonly challengeSkinId: number;
}
