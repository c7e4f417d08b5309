import { clamp } from '#core/numbers';
import { Component, Layout, type Node, NodePool, type ScrollView } from '#engine';
import type { MailData } from '#messages/mail';
import { MailType } from '#schema/mails';
import { openInvitation } from './invitation';
import { MailItemState, ModifyingMail } from './mail.api';
import { HEIGHT, MailItemBox } from './mail-item-box';

export const SPACING = 10;
const STEP = HEIGHT.closed + SPACING;

/** The mails of a page. One of them can be open. Each has a light box, but only boxes near the view have content. */
export class MailList extends Component {
  scroll!: ScrollView;
  makeContent!: () => Node;
  /** Hook: the last mail was deleted. */
  onEmptied: () => void = () => {};

  private readonly boxes = new Map<string, MailItemBox>();
  private readonly contents = new NodePool(() => this.makeContent(), this);
  private openId: string | undefined;
  /** The offset for which the boxes were last filled. */
  private filledAt = 0;

  protected override onLoad(): void {
    ModifyingMail.on(this.modify, this);
    this.scroll.events.on('scroll', this.scrolled, this);
  }

  /** Shows these mails. The open mail stays open if it is one of them. */
  show(mails: readonly MailData[]): void {
    for (const id of this.boxes.keys()) this.remove(id);
    for (const mail of mails) {
      if (this.boxes.has(mail.mailId)) continue;
      const box = MailItemBox.under(this.scroll.content);
      box.init(mail, () => this.tap(box), this.calculateScroll);
      this.boxes.set(mail.mailId, box);
    }
    if (!this.openBox) this.openId = undefined;
    this.openBox?.setBoxSize(true).finish();
    this.calculateScroll();
  }

  private get openBox(): MailItemBox | undefined {
    return this.boxes.get(this.openId ?? '');
  }

  private tap(box: MailItemBox): void {
    const { mailId, mailType } = box.mail;
    const isInvitation = mailType === MailType.PlanetInvite;
    if (isInvitation) openInvitation(mailId);
    this.openBox?.setBoxSize(false);
    this.openId = isInvitation || mailId === this.openId ? undefined : mailId;
    this.openBox?.setBoxSize(true);
    this.unschedule(this.revealOpenMail);
    this.scheduleOnce(this.revealOpenMail, 0.3);
  }

  private readonly revealOpenMail = (): void => {
    const box = this.openBox?.node;
    if (!box) return;
    const top = this.depthOf(box);
    const y = clamp(this.scroll.offset.y, top + box.height + SPACING - this.node.height, top - SPACING);
    if (y !== this.scroll.offset.y) this.scroll.scrollTo({ y }, 0.2);
  };

  private readonly modify = (state: MailItemState, mailId: string, isPartial = false): void => {
    if (state !== MailItemState.delete) {
      if (!isPartial) this.boxes.get(mailId)?.modifyData(state);
      return;
    }
    this.remove(mailId);
    this.calculateScroll();
    if (this.boxes.size === 0) this.onEmptied();
  };

  private remove(mailId: string): void {
    const box = this.boxes.get(mailId);
    box?.putMailItem(this.contents);
    box?.node.destroy();
    this.boxes.delete(mailId);
  }

  private readonly scrolled = (): void => {
    if (Math.abs(this.scroll.offset.y - this.filledAt) >= STEP / 4) this.calculateScroll();
  };

  /** Gives content to the boxes within two rows of the view, and takes it from all others but the open one. */
  private readonly calculateScroll = (): void => {
    this.scroll.content.get(Layout)!.run();
    this.filledAt = this.scroll.offset.y;
    const [top, bottom] = [this.filledAt - 2 * STEP, this.filledAt + this.node.height + 2 * STEP];
    const isNear = ({ node }: MailItemBox) => top <= this.depthOf(node) && this.depthOf(node) <= bottom;
    const boxes = [...this.boxes.values()];
    for (const box of boxes) if (!isNear(box) && !box.isBig) box.putMailItem(this.contents);
    for (const box of boxes) if ((isNear(box) || box.isBig) && !box.mailItem) box.setMailItem(this.contents.get());
  };

  /** How far a box begins below the upper end of the list. */
  private depthOf(box: Node): number {
    return this.scroll.content.height / 2 - box.y;
  }
}
