import type { MailData } from '#messages/mail';
import { MailItemState } from './mail.api';

export function stateOf({ attachments, extracted, haveRead }: MailData): MailItemState {
  if (attachments.length > 0) return extracted ? MailItemState.received : MailItemState.unclaimed;
  return haveRead ? MailItemState.read : MailItemState.unread;
}

/** Whether the player still has to read or claim the mail. */
export const isPending = (mail: MailData): boolean =>
  [MailItemState.unread, MailItemState.unclaimed].includes(stateOf(mail));
