import { TEvent } from '#core/events/t-event';
import { Feature } from '#core/feature';

/** The player's mailbox. */
export const Mail = new Feature<MailManager>();

export interface MailManager {
  /** Sets the mail's red dots. With `refresh` it asks the server for new mails first. */
  getMailSetRed(refresh?: boolean): Promise<void>;
  /** Loads the templates. Without them, mails show their raw texts. */
  loadMailCfg(): Promise<void>;
  /** The plain title of a mail, or of a record like one. `content` has the values for its template. */
  mailInfoTranslationTitle(type: number, title: string, content?: string): string;
  /** The rich text of a mail. */
  mailInfoTranslationContent(type: number, content: string): string;
}

/** Mails without attachments are `unread` or `read`. Others are `unclaimed` or `received`. */
export enum MailItemState {
  unread = 0,
  read = 1,
  unclaimed = 2,
  received = 3,
  delete = 4,
}

/** A mail was read, claimed or deleted. With `isPartial` it still holds something. */
export const ModifyingMail = new TEvent<[state: MailItemState, mailId: string, isPartial?: boolean]>();

export enum MailPagePage {
  none = -1,
  mail = 'mail',
  info = 'info',
}

export interface MailPopData {
  pageType?: MailPagePage;
  /** Hides the tabs, so that players see only that page. */
  showOnly?: boolean;
}

declare module '#core/res-config' {
  interface Dialogs {
    mailPop: MailPopData;
  }
}
