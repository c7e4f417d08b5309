import type { FeatureFile } from '#live/feature-file';
import { ReturnDataManager } from './return-data-manager';
import { Returning } from './returning.api';

/** The welcome for players who were away, and their lottery of easy levels. */
export const returning: FeatureFile = {
  start() {
    Returning.manager = ReturnDataManager.instance;
  },
};
