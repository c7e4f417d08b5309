import type { FeatureFile } from '#live/feature-file';
import { Invitation } from './invitation';
import { Invite } from './invite.api';

/** Players help each other by following their links. */
export const invite: FeatureFile = {
  start() {
    Invite.manager = new Invitation();
  },
};
