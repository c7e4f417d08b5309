import type { FeatureFile } from '#live/feature-file';
import { AdManager } from './ad-manager';
import { Ads } from './ads.api';

/** Videos that reward the players who watch them. */
export const ads: FeatureFile = {
  start() {
    Ads.manager = new AdManager();
  },
};
