import { Feature } from '#core/feature';

/** The rally, in which four guilds pull ingots off each other's grounds. */
export const MiboRally = new Feature<{
  /** True if a cheer card waits that may open the rally as soon as the hall has its entrance. */
  readonly holdsCard: boolean;
}>();
