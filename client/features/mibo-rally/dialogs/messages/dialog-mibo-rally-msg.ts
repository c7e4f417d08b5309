/*
 * Switches the message dialog between its log and its gifts. init gives both pages their pictures,
 * then opens the first tab through onCheckTab, the same path that a click takes. That method keeps
 * the tab marks, the visible page and the report in step.
 */
import { UiDialogCloseable } from '#ui/dialog';
import { type MsgData, reportRally } from '../../rally-res';
import { checkTab, type PlankTab } from '../frames';
import type { MiboRallyMsgGiftPanel } from './mibo-rally-msg-gift-panel';
import type { MiboRallyMsgLogPanel } from './mibo-rally-msg-log-panel';

const LOG = 0;
const GIFTS = 1;

/** What happened to the player in the rally. */
export class DialogMiboRallyMsg extends UiDialogCloseable<MsgData> {
  tabs: PlankTab[] = [];
  logPanel!: MiboRallyMsgLogPanel;
  giftPanel!: MiboRallyMsgGiftPanel;
  /**
   * Matches no tab, so the first onCheckTab from init isn't dropped as a repeat, even for tab 0.
   */
  private currentTabIndex = -1;
  private closeCb: MsgData['closeCb'];

  override init({ smallAwardSfArray, bigAwardSfArray, showTab = LOG, closeCb }: MsgData): void {
    this.closeCb = closeCb;
    this.logPanel.init(smallAwardSfArray);
    this.giftPanel.init(bigAwardSfArray);
    for (const [index, { button }] of this.tabs.entries()) button.onClick(() => this.onCheckTab(index));
    this.onCheckTab(showTab);
  }

  onCheckTab(index: number): void {
    if (index === this.currentTabIndex) return;
    this.currentTabIndex = index;
    checkTab(this.tabs, index);
    this.logPanel.node.active = index === LOG;
    this.giftPanel.node.active = index === GIFTS;
    if (index === LOG) this.logPanel.show();
    // Counted from 1: the log is reported as 1, the gifts as 2.
    reportRally({ message: index + 1 });
  }

  override close(): void {
    super.close();
    this.closeCb?.([]);
  }
}
