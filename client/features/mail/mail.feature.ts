/*
 * Connects the mailbox to the game: other features reach its manager through `Mail`, and the
 * prefabs are imported only on demand.
 */
import type { FeatureFile } from '#live/feature-file';
import { Mail } from './mail.api';
import { MailDataManager } from './mail-data-manager';

/** Letters and parcels from the server. */
export const mail: FeatureFile = {
  start() {
    Mail.manager = MailDataManager.instance;
  },
  prefabs: { mailPop: () => import('./dialog-mail.prefab') },
  guests: [{ at: 'hall/menu', order: 30, res: () => import('./menu-entry.prefab') }],
};
