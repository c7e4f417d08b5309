import { TEvent } from '#core/events/t-event';
import { Feature } from '#core/feature';

/** The player's mailbox. */
export const Mail = new Feature<MailManager>();

export interface MailManager {
  /** Sets the mail's red dots. Who has just caused a mail says `refresh`: then the server is asked anew. */
  getMailSetRed(refresh?: boolean): Promise<void>;
  /** Loads the templates, without which every mail has its raw words. */
  loadMailCfg(): Promise<void>;
  /** The plain title of a mail, or of a record like one. The values of its template stand in `content`. */
  mailInfoTranslationTitle(type: number, title: string, content?: string): string;
  /** Its rich text. */
  mailInfoTranslationContent(type: number, content: string): string;
}

/** The first two are those of a mail without attachments. */
export enum MailItemState {
  unread = 0,
  read = 1,
  unclaimed = 2,
  received = 3,
  delete = 4,
}

/** A mail was read, claimed or deleted. After a partial claim it still holds something. */
export const ModifyingMail = new TEvent<[state: MailItemState, mailId: string, isPartial?: boolean]>();

export enum MailPagePage {
  none = -1,
  mail = 'mail',
  info = 'info',
}

export interface MailPopData {
  pageType?: MailPagePage;
  /** There is no way from that page to the other. */
  showOnly?: boolean;
}

declare module '#core/res-config' {
  interface Dialogs {
    mailPop: MailPopData;
  }
}
