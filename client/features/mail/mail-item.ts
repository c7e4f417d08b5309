import { DateManager } from '#core/time/date-manager';
import { formatDate } from '#core/time/dates';
import { Component, type Label, type Node, type RichText } from '#engine';
import type { MailData } from '#messages/mail';
import { MailType } from '#schema/mails';
import { SECOND } from '#schema/times';
import { type Button, paintButton } from '#ui/kit';
import type { RewardRow } from '#ui/reward/reward-row';
import { openInvitation } from './invitation';
import { MailItemState } from './mail.api';
import { MailDataManager } from './mail-data-manager';
import { isPending, stateOf } from './mail-state';
import { deletionNote } from './mail-texts';
import type { Wrapping } from './wrapping';

const mailbox = MailDataManager.instance;

/** The height of the text, on a letter with attachments and on one without. */
const WRITING = { shared: 144, alone: 256 };
/** How far the lid of a parcel is lifted when the mail is open but its gifts aren't claimed yet. */
const AJAR = 0.3;

/** What players see of a mail: its head with a button, and the letter below it. It is reused for other mails. */
export class MailItem extends Component {
  wrapping!: Wrapping;
  title!: Label;
  deletion!: Label;
  button!: Button;
  body!: RichText;
  sendTime!: Label;
  rewardBox!: Node;
  rewards!: RewardRow;

  private mail!: MailData;
  private isBig = false;

  protected override onLoad(): void {
    // Without the pause, the second of two quick taps would delete the mail that the first has marked as read.
    this.button.button.onClick(() => this.press(), 0.5 * SECOND);
  }

  init(mail: MailData): void {
    this.mail = mail;
    this.isBig = false;
    this.title.text = mailbox.mailInfoTranslationTitle(mail.mailType, mail.title, mail.content);
    this.deletion.text = deletionNote(mail.expireTime - DateManager.instance.serverSeconds);
    this.wrapping.show(mail.attachments.length > 0 ? 'parcel' : 'envelope', this.openness);
    this.refresh();
  }

  setSize(isBig = false): void {
    this.isBig = isBig;
    this.refresh();
    if (!isBig) return;
    this.writeLetter();
    if (stateOf(this.mail) === MailItemState.unread) void mailbox.readMail(this.mail.mailId);
  }

  setRead(): void {
    this.mail.haveRead = true;
    this.refresh();
  }

  setReceived(): void {
    this.mail.extracted = true;
    this.setRead();
  }

  private writeLetter(): void {
    const { mailType, content, sendTime, attachments } = this.mail;
    this.rewardBox.active = attachments.length > 0;
    this.rewards.show(attachments);
    this.body.node.height = this.rewardBox.active ? WRITING.shared : WRITING.alone;
    this.body.text = mailbox.mailInfoTranslationContent(mailType, content);
    this.sendTime.text = formatDate(sendTime * 1000) ?? '';
  }

  private get isInvitation(): boolean {
    return this.mail.mailType === MailType.PlanetInvite;
  }

  private get openness(): number {
    if (!isPending(this.mail)) return 1;
    return this.isBig ? AJAR : 0;
  }

  private refresh(): void {
    const waits = isPending(this.mail);
    const toDo = stateOf(this.mail) === MailItemState.unclaimed ? '领奖' : this.isInvitation ? '查看' : '确认';
    this.button.label.text = waits ? toDo : '删除';
    paintButton(this.button, waits ? 'coral' : 'white', 'small');
    this.rewards.node.opacity = waits ? 255 : 130;
    this.wrapping.openTo(this.openness);
  }

  private press(): void {
    const { mailId } = this.mail;
    if (!isPending(this.mail)) void mailbox.deleteMail(mailId);
    else if (stateOf(this.mail) === MailItemState.unclaimed) void mailbox.extractedAward(mailId);
    else {
      void mailbox.readMail(mailId);
      if (this.isInvitation) openInvitation(mailId);
    }
  }
}
