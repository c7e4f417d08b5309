import { RefreshMailList } from '#core/events/event-bus';
import { tell } from '#core/events/tell';
import { I18n } from '#core/text/i18n';
import type { Label, Node } from '#engine';
import { MailContentType } from '#messages/mail';
import { mustKnow } from '#net/must-know';
import { SECOND } from '#schema/times';
import { type UiButton, UiDialogCloseable } from '#ui/dialog';
import { MailPagePage, type MailPopData } from './mail.api';
import { MailDataManager } from './mail-data-manager';
import type { MailList } from './mail-list';

/** The pages, in the order of their tabs. */
export const pages = [
  { type: MailPagePage.info, word: '消息', holds: MailContentType.Message, dot: 'game,menu,mail,info' },
  { type: MailPagePage.mail, word: '邮件', holds: MailContentType.Mail, dot: 'game,menu,mail,mail' },
] as const;
type Page = (typeof pages)[number];

const mailbox = MailDataManager.instance;

/** Seconds that the list waits for the mails' texts before it is shown without them. */
const PATIENCE = 5;

/** The mailbox, with a page for messages and one for mails. */
export class DialogMail extends UiDialogCloseable<MailPopData> {
  tabBar!: Node;
  tabs!: { button: UiButton; selected: Node }[];
  /** Takes the place of the tabs when only one page is shown. */
  title!: { node: Node; label: Label };
  list!: MailList;
  empty!: { node: Node; label: Label };
  /** Tells that the mails are loading, or that loading has failed. */
  waiting!: Label;
  retry!: UiButton;
  /** A picture that is shown together with `retry`. */
  sleeper!: Node;
  keepNote!: Label;

  private page: Page | undefined;
  private isLoaded = false;

  protected override onLoad(): void {
    for (const [index, { type }] of pages.entries()) this.tabs[index]!.button.onClick(() => this.onTogglePage(type));
    this.retry.onClick(() => void this.askForMail(), SECOND);
    RefreshMailList.on((delay) => this.scheduleOnce(this.refresh, delay), this);
    this.list.onEmptied = () => this.setItemList();
  }

  override init({ pageType, showOnly = false }: MailPopData): void {
    const page = pages.find(({ type }) => type === pageType) ?? pages[0];
    this.title.node.active = pageType !== undefined && showOnly;
    this.tabBar.active = !this.title.node.active;
    this.title.label.text = page.word;
    this.onTogglePage(page.type);
    void this.askForMail();
  }

  onTogglePage(wanted: MailPagePage): void {
    const page = pages.find(({ type }) => type === wanted);
    if (!page || page === this.page) return;
    this.page = page;
    for (const [index, { selected }] of this.tabs.entries()) selected.active = pages[index] === page;
    this.empty.label.text = `没有新的${page.word}`;
    this.keepNote.text = `${page.word}只保留7天`;
    this.setItemList();
    this.list.scroll.scrollToTop();
  }

  private async askForMail(): Promise<void> {
    if (!(await this.loadMail())) tell(I18n.instance.trans('toast_network_error'));
  }

  private readonly refresh = mustKnow(() => this.loadMail(), this);

  /** False when the list couldn't be loaded. */
  private async loadMail(): Promise<boolean> {
    this.waiting.text = I18n.instance.trans('man_loading_layer1');
    this.retry.node.active = this.sleeper.active = false;
    const words = mailbox.loadMailCfg().then(() => true);
    const isHere = await this.wait(mailbox.getMailSeverInfo());
    if (isHere && !(await this.wait(words, PATIENCE))) void this.wait(words).then(() => this.setItemList());
    this.isLoaded ||= isHere;
    // Another request may have brought the list already. Then there is nothing to retry.
    this.waiting.node.active = this.retry.node.active = this.sleeper.active = !this.isLoaded;
    if (isHere) this.setItemList();
    else this.waiting.text = I18n.instance.trans('man_loading_layer2');
    return isHere;
  }

  private setItemList(): void {
    if (!this.isLoaded) return;
    const mails = mailbox.mailList.filter(({ mailContentType }) => mailContentType === this.page!.holds);
    this.empty.node.active = mails.length === 0;
    this.list.show(mails);
  }
}
