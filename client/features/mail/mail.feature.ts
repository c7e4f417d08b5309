import { OnDayPassedEvent } from '#core/events/event-bus';
import type { FeatureFile } from '#live/feature-file';
import { Mail } from './mail.api';
import { MailDataManager } from './mail-data-manager';

/** Letters and parcels from the server. */
export const mail: FeatureFile = {
  start() {
    Mail.manager = MailDataManager.instance;
    // What is left of an activity comes by mail when that ends.
    OnDayPassedEvent.on(() => void MailDataManager.instance.getMailSetRed(true));
  },
  prefabs: { mailPop: () => import('./dialog-mail.prefab') },
  guests: [{ at: 'hall/menu', order: 30, res: () => import('./menu-entry.prefab') }],
};
