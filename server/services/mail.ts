import { Item } from '#messages/common';
import { MailContentType, MailData } from '#messages/mail';
import { MailType } from '#schema/mails';
import { DAY, SECOND } from '../frame/days';
import type { Frame } from '../frame/frame';
import type { Table } from '../frame/store';
import type { Gift } from './gifts';
import type { Wallet } from './wallet';

/** A mail in the words of its type, whose places the values fill, or in words of its own. */
export type Letter = (
  | { type: MailType; values?: Record<string, string | number> }
  | { title: string; text: string }
) & {
  gifts?: readonly Gift[];
};

/** Days that a mail is kept. */
const LIFE = { withItems: 30, without: 7 };

/** Every player's mailbox. */
export class Mail {
  /** Newest first. */
  private readonly boxes: Table<MailData[]>;
  private readonly counts: Table<number>;

  constructor(
    private readonly frame: Pick<Frame, 'store' | 'clock' | 'players'>,
    private readonly wallet: Wallet,
  ) {
    this.boxes = frame.store.table('mail');
    this.counts = frame.store.table('mail-counts');
  }

  /** Gives the mail's id, which no other has. Residents read no mail: theirs goes nowhere. */
  send(uid: string, letter: Letter): string {
    const { clock, players } = this.frame;
    const attachments = this.wallet.show(letter.gifts ?? []).filter(({ ItemCount }) => ItemCount > 0);
    const hasItems = attachments.length > 0;
    const mail = new MailData({
      ...wordsOf(letter),
      mailId: `mail-${this.counts.update('sent', (count = 0) => count + 1)}`,
      mailContentType: hasItems ? MailContentType.Mail : MailContentType.Message,
      sendTime: clock.seconds,
      expireTime: clock.seconds + ((hasItems ? LIFE.withItems : LIFE.without) * DAY) / SECOND,
      attachments,
    });
    if (players.has(uid)) this.boxes.set(uid, [mail, ...this.of(uid)]);
    return mail.mailId;
  }

  /** All that hasn't expired, newest first. */
  of(uid: string): MailData[] {
    return (this.boxes.get(uid) ?? [])
      .filter(({ expireTime }) => expireTime > this.frame.clock.seconds)
      .map((mail) => new MailData({ ...mail, attachments: mail.attachments.map((item) => new Item(item)) }));
  }

  find(uid: string, id: string): MailData | undefined {
    return this.of(uid).find(({ mailId }) => mailId === id);
  }

  /** False when there is no such mail. */
  read(uid: string, id: string): boolean {
    if (!this.find(uid, id)) return false;
    this.change(uid, id, { haveRead: true });
    return true;
  }

  /** Gives the player what a mail holds, once, and tells what they got. */
  claim(uid: string, id: string): Item[] | undefined {
    const mail = this.find(uid, id);
    if (!mail || !isUnclaimed(mail)) return undefined;
    this.change(uid, id, { haveRead: true, extracted: true });
    const gifts = mail.attachments.map((item) => ({ id: item.ItemId, type: item.ItemType, count: item.ItemCount }));
    return this.wallet.grant(uid, gifts, 'mail');
  }

  /** True when the mail is gone, or was so before. One that still holds something stays. */
  delete(uid: string, id: string): boolean {
    const mail = this.find(uid, id);
    if (mail && isUnclaimed(mail)) return false;
    const rest = this.of(uid).filter(({ mailId }) => mailId !== id);
    this.boxes.set(uid, rest);
    return true;
  }

  private change(uid: string, id: string, change: Partial<MailData>): void {
    const mails = this.of(uid).map((mail) => (mail.mailId === id ? Object.assign(mail, change) : mail));
    this.boxes.set(uid, mails);
  }
}

const isUnclaimed = ({ attachments, extracted }: MailData): boolean => attachments.length > 0 && !extracted;

function wordsOf(letter: Letter): Pick<MailData, 'mailType' | 'title' | 'content'> {
  if ('text' in letter) return { mailType: MailType.Own, title: letter.title, content: letter.text };
  // Clients split at these two signs, so a value gets their wide twins.
  const whole = (value: string | number) => `${value}`.replaceAll('|', '｜').replaceAll(':', '：');
  const pairs = Object.entries(letter.values ?? {}).map(([key, value]) => `${key}:${whole(value)}`);
  return { mailType: letter.type, title: '', content: pairs.join('|') };
}
