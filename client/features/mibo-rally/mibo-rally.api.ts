import { Feature } from '#core/feature';

/** The rally, in which four guilds pull ingots off each other's grounds. */
export const MiboRally = new Feature<{
  /** A cheer card waits that may open the rally as soon as its entrance stands. */
  readonly holdsCard: boolean;
}>();
