/*
 * Keeps a mail's place and height in the list, while its costly content comes and goes. `under`
 * creates the bare box, and `init` must follow before content is set or the box folds.
 * `setMailItem` and `putMailItem` then take content in and return it to the pool.
 */
import { Component, Node, type NodePool, type Playing, stopTweens, tween } from '#engine';
import type { MailData } from '#messages/mail';
import { UiButton } from '#ui/dialog';
import { MailItemState } from './mail.api';
import { MailItem } from './mail-item';

export const WIDTH = 596;
export const HEIGHT = { closed: 109, open: 466 };

/** The room for one mail in the list. Only boxes near the view have content. */
export class MailItemBox extends Component {
  mail!: MailData;
  mailItem: MailItem | null = null;
  /**
   * Kept here and not in the content, so an open box gets open content again after scrolling away.
   */
  isBig = false;

  private onCollapsed!: () => void;

  static under(list: Node): MailItemBox {
    const node = list.addChild(new Node({ name: 'mail', width: WIDTH, height: HEIGHT.closed, anchorY: 1 }));
    node.add(UiButton, { defaultAnim: false });
    return node.add(MailItemBox);
  }

  init(mail: MailData, onTap: () => void, onCollapsed: () => void): void {
    this.mail = mail;
    this.onCollapsed = onCollapsed;
    this.node.get(UiButton)!.onClick(onTap);
  }

  /**
   * A box without content can skip this, as `setMailItem` starts from `mail` anyway.
   */
  modifyData(state: MailItemState): void {
    if (state === MailItemState.read) this.mailItem?.setRead();
    if (state === MailItemState.received) this.mailItem?.setReceived();
  }

  setMailItem(content: Node): void {
    this.mailItem = this.node.addChild(content).get(MailItem)!;
    this.mailItem.init(this.mail);
    if (this.isBig) this.mailItem.setSize(true);
  }

  putMailItem(pool: NodePool): void {
    if (this.mailItem) pool.put(this.mailItem.node);
    this.mailItem = null;
  }

  setBoxSize(isBig = false): Playing {
    this.isBig = isBig;
    this.mailItem?.setSize(isBig);
    // Reopening within the 0.25 seconds of a collapse also cancels its `onCollapsed`.
    stopTweens(this.node);
    if (isBig) return tween(this.node).to(0.15, { height: HEIGHT.open }, { easing: 'cubicOut' }).start();
    const collapse = tween(this.node).to(0.15, { height: HEIGHT.closed }, { easing: 'cubicIn' });
    return collapse.delay(0.1).call(this.onCollapsed).start();
  }
}
