import { Item } from '#messages/common';
import { MailContentType, MailData } from '#messages/mail';
import { MailType } from '#schema/mails';
import { DAY, SECOND } from '#schema/times';
import type { Frame } from '../frame/frame';
import type { Table } from '../frame/store';
import type { LastingTimers } from '../frame/timers';
import { type Gift, merged } from './gifts';
import type { Wallet } from './wallet';

/** A mail with the text of its type, into which the values are filled, or with a text of its own. */
export type Letter = (
  | { type: MailType; values?: Record<string, string | number> }
  | { title: string; text: string }
) & {
  gifts?: readonly Gift[];
};

/** For how long a mail is kept. */
const LIFE = 7 * DAY;

/** Every player's mailbox. When a mail expires, the player gets what it still holds. */
export class Mail {
  /** Newest first. */
  private readonly boxes: Table<MailData[]>;
  private readonly counts: Table<number>;
  private readonly unclaimed: LastingTimers<{ uid: string; gifts: Gift[] }>;

  constructor(
    private readonly frame: Pick<Frame, 'store' | 'clock' | 'players' | 'timers'>,
    private readonly wallet: Wallet,
  ) {
    this.boxes = frame.store.table('mail');
    this.counts = frame.store.table('mail-counts');
    this.unclaimed = frame.timers.lasting('mail/unclaimed', (_, { uid, gifts }) => wallet.grant(uid, gifts, 'mail'));
  }

  /** Gives the mail's id. Residents read no mail, so theirs isn't kept. */
  send(uid: string, letter: Letter): string {
    const { clock, players } = this.frame;
    const attachments = this.wallet.show(letter.gifts ?? []).filter(({ ItemCount }) => ItemCount > 0);
    const mail = new MailData({
      ...wordsOf(letter),
      mailId: `mail-${this.counts.update('sent', (count = 0) => count + 1)}`,
      mailContentType: attachments.length > 0 ? MailContentType.Mail : MailContentType.Message,
      sendTime: clock.seconds,
      expireTime: clock.seconds + LIFE / SECOND,
      attachments,
    });
    if (!players.has(uid)) return mail.mailId;
    this.boxes.set(uid, [mail, ...this.of(uid)]);
    if (attachments.length > 0) this.unclaimed.after(LIFE, mail.mailId, { uid, gifts: giftsIn(mail) });
    return mail.mailId;
  }

  /** For the end of a run: sends what a player has earned in it, but not claimed. */
  sendUnclaimed(uid: string, gifts: readonly Gift[]): void {
    if (gifts.length > 0) this.send(uid, { type: MailType.Unclaimed, gifts: merged(gifts) });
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
    this.unclaimed.cancel(id);
    return this.wallet.grant(uid, giftsIn(mail), 'mail');
  }

  /** True when the mail is gone, or was so before. A mail that still holds something stays. */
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

const giftsIn = ({ attachments }: MailData): Gift[] =>
  attachments.map((item) => ({ id: item.ItemId, type: item.ItemType, count: item.ItemCount }));

const isUnclaimed = ({ attachments, extracted }: MailData): boolean => attachments.length > 0 && !extracted;

function wordsOf(letter: Letter): Pick<MailData, 'mailType' | 'title' | 'content'> {
  if ('text' in letter) return { mailType: MailType.Own, title: letter.title, content: letter.text };
  // Clients split the text at these two characters, so values get their wide forms.
  const whole = (value: string | number) => `${value}`.replaceAll('|', '｜').replaceAll(':', '：');
  const pairs = Object.entries(letter.values ?? {}).map(([key, value]) => `${key}:${whole(value)}`);
  return { mailType: letter.type, title: '', content: pairs.join('|') };
}
