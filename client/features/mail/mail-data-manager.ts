import { bringJsonData } from '#core/assets/load-utils';
import { RefreshMailList } from '#core/events/event-bus';
import { I18n } from '#core/text/i18n';
import { escapeMarkup } from '#engine';
import {
  ExtractedAward,
  ExtractedAwardAck,
  GetMailListAck,
  GetMailStateListAck,
  MailContentType,
  type MailData,
  type MailStateData,
  MarkDeleted,
  MarkDeletedAck,
  MarkRead,
  MarkReadAck,
} from '#messages/mail';
import { type Answer, ask } from '#net/ask';
import { mustKnow } from '#net/must-know';
import { UpToDate } from '#net/up-to-date';
import { ItemDataManager } from '#ui/item/item-data-manager';
import { RedDotManager } from '#ui/red-dot/red-dot-manager';
import { claim } from '#ui/reward/claim';
import { MailItemState, type MailManager, ModifyingMail } from './mail.api';
import { isPending } from './mail-state';
import { analysisStr } from './mail-texts';

const PATH = '/mibo/v1/game/mail';

/** The texts for one type of mail. `title` and `content` are numbers of texts. */
interface MailTemplate {
  type: number;
  title: number;
  content: number;
}

/** Keeps the player's mails as the server has them, and their red dots. */
export class MailDataManager implements MailManager {
  static readonly instance = new MailDataManager();

  private readonly box = new UpToDate();
  private templateMap = new Map<number, MailTemplate>();
  /** Undefined until the mailbox was opened. */
  private mails: MailData[] | undefined;
  /** A much smaller list, which is enough for the menu's dot. Undefined while `mails` is newer. */
  private states: MailStateData[] | undefined;
  /** How often there may have been new mails. */
  private refreshes = 1;
  /** How many of these times had come when the newest list was asked for. */
  private covered = 0;

  /** Newest first. */
  get mailList(): readonly MailData[] {
    return this.mails ?? [];
  }

  /** Whether there may be new mails that neither list has. */
  private get mayHaveMore(): boolean {
    return this.covered < this.refreshes;
  }

  /** Loads the mails. When that fails, returns false and keeps the old ones. */
  async getMailSeverInfo(): Promise<boolean> {
    const { ack } = await this.box.ask(
      async () => ({ covered: this.refreshes, ...(await ask(`GET ${PATH}/mail_list`, null, GetMailListAck)) }),
      ({ ack, covered }) => {
        this.mails = ack.mailList;
        this.states = undefined;
        this.covered = covered;
        void this.getMailSetRed();
      },
    );
    return ack !== undefined;
  }

  getMailSeverSimpleInfo(): Promise<Answer<GetMailStateListAck> | undefined> {
    return this.box.askPart(
      // Once the mails themselves have come, they tell more than this list, so it isn't asked for.
      async () =>
        this.mayHaveMore
          ? { covered: this.refreshes, ...(await ask(`GET ${PATH}/mail_state_list`, null, GetMailStateListAck)) }
          : undefined,
      ({ ack, covered }) => {
        this.states = ack.mailState;
        this.covered = covered;
        void this.getMailSetRed();
        // An open mailbox may lack some of these mails. If it has no list yet, that is on its way.
        if (this.mails) RefreshMailList.emit(0);
      },
    );
  }

  private readonly learnMore = mustKnow(async () => !this.mayHaveMore || this.getMailSeverSimpleInfo());

  async getMailSetRed(refresh = false): Promise<void> {
    if (refresh) this.refreshes++;
    if (this.states) setDots(this.states.filter(({ haveRead }) => !haveRead).length);
    else if (this.mails) {
      const pending = this.mails.filter(isPending);
      const messages = pending.filter(({ mailContentType }) => mailContentType === MailContentType.Message).length;
      setDots(pending.length, messages, pending.length - messages);
    }
    if (this.mayHaveMore) await this.learnMore();
  }

  async readMail(mailId: string): Promise<boolean> {
    const { ack } = await ask(`POST ${PATH}/read_mail`, new MarkRead({ mailId }), MarkReadAck);
    if (!ack) return false;
    this.change(mailId, { haveRead: true });
    ModifyingMail.emit(MailItemState.read, mailId);
    return true;
  }

  /** Claims what a mail holds, and shows it to the player. */
  async extractedAward(mailId: string): Promise<boolean> {
    const { Success, Partial_Success, Fail, Orleans_Fail } = ExtractedAwardAck.AckCode;
    const coming = ask(`POST ${PATH}/extracted_award`, new ExtractedAward({ mailId }), ExtractedAwardAck, {
      single: true,
      success: [Success, Partial_Success],
      toasts: { Partial_Success: '部分领取成功', else: '领取失败' },
    });
    const { ack, failure } = await claim(coming, ({ Item }) => Item, [Fail, Orleans_Fail]);
    if (failure?.kind === 'busy') return false;
    // Only the server knows what the mail still holds. A claim can succeed although its answer is lost.
    if (ack?.code !== Success) RefreshMailList.emit(0);
    if (!ack) return false;
    if (ack.code === Success) this.change(mailId, { haveRead: true, extracted: true });
    ModifyingMail.emit(MailItemState.received, mailId, ack.code === Partial_Success);
    void ItemDataManager.instance.showBookedAni(ack.Item);
    return true;
  }

  async deleteMail(mailId: string): Promise<boolean> {
    const { ack } = await ask(`POST ${PATH}/delete_mail`, new MarkDeleted({ mailId }), MarkDeletedAck, {
      single: true,
      toasts: { Success: '删除成功', else: '' },
    });
    if (!ack) return false;
    this.box.changed();
    this.mails = this.mails?.filter((mail) => mail.mailId !== mailId);
    ModifyingMail.emit(MailItemState.delete, mailId);
    return true;
  }

  /** Gives up after three tries. The table holds only texts, and mails with gifts shouldn't wait longer for them. */
  async loadMailCfg(): Promise<void> {
    if (this.templateMap.size > 0) return;
    const rows = await bringJsonData<MailTemplate>('data/gd_mail_template_data', 3);
    this.templateMap = new Map(rows.map((row) => [row.type, row]));
  }

  getOnceMailTemplate(type: number): MailTemplate | undefined {
    return this.templateMap.get(type);
  }

  mailInfoTranslationTitle(type: number, title: string, content = ''): string {
    const number = this.getOnceMailTemplate(type)?.title;
    return number ? fill(`mail_title_${number}`, analysisStr(content)) : title;
  }

  mailInfoTranslationContent(type: number, content: string): string {
    const number = this.getOnceMailTemplate(type)?.content;
    if (!number) return content;
    // Other players choose some of the values, such as a guild's name.
    const values = Object.entries(analysisStr(content)).map(([key, value]) => [key, escapeMarkup(value)]);
    return fill(`mail_content_${number}`, Object.fromEntries(values));
  }

  private change(mailId: string, change: Partial<MailData>): void {
    this.box.changed();
    for (const mail of this.mailList) if (mail.mailId === mailId) Object.assign(mail, change);
    // `states` is older than the change, so ask for a new list.
    void this.getMailSetRed(this.states !== undefined);
  }
}

/** Some templates have no texts. */
const fill = (key: string, values: Record<string, string>): string =>
  I18n.instance.has(key) ? I18n.instance.transMail(key, values) : '';

/** The pages come first, because setting them changes the total, too. */
function setDots(total: number, messages = 0, mails = 0): void {
  RedDotManager.instance.setRedDotCount('game,menu,mail,info', messages);
  RedDotManager.instance.setRedDotCount('game,menu,mail,mail', mails);
  RedDotManager.instance.setRedDotCount('game,menu,mail', total);
}
