import type { FeatureFile } from '#live/feature-file';

/** The tug of war among four guilds. */
export const miboRally: FeatureFile = {
  prefabs: {},
};
