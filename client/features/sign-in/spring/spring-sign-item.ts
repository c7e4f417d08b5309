/*
 * Shows one day of the spring's board, either as a closed bag or as what it held. The dialog calls
 * init once and setData with each answer. After a claim it calls showResign and changeToAward,
 * which work from the record and the day kept here, so setData must have come first.
 */
import { ResConfig } from '#core/res-config';
import { Component, type Label, type Node, tween } from '#engine';
import type { CheckinData } from '#messages/activity';
import { ItemType } from '#schema/items';
import { SECOND } from '#schema/times';
import { openDialog, type UiButton } from '#ui/dialog';
import type { ItemIcon } from '#ui/item/item-icon';
import type { ScatteredSpineSetter } from '#ui/mascot/scattered-spine-setter';
import type { Spine } from '#ui/mascot/spine';
import { colours } from '#ui/theme';
import { isSigned } from '../day-records';
import { dayName, iconOf, stamp } from '../marks';

/** The tint of a bag whose day is still to come. */
export const SHADOW = 0xa892a8;

/** One day of the spring's board: its bag, or what was in it. */
export class SpringSignItem extends Component {
  dayTxt!: Label;
  /** The bag. */
  emptyIcon!: Spine;
  itemIcon!: ItemIcon;
  skin!: ScatteredSpineSetter;
  got!: Node;
  /** Sparks, when the day has just been received. */
  parNode!: Node;
  getBtn!: UiButton;

  private day = 0;
  private today = 0;
  /**
   * Kept as the same object, so that changeToAward sees what a claim has written into it.
   */
  private record: CheckinData | undefined;

  init(day: number, resignFunc: (day: number) => Promise<unknown>): void {
    this.day = day;
    this.dayTxt.text = dayName(day);
    this.emptyIcon.play('animation', 0);
    const data = { days: day, resignFunc };
    this.getBtn.onClick(() => openDialog(ResConfig.dialogSpringReSign, data), SECOND);
  }

  setData(record: CheckinData | undefined, today: number, checkResign = false): void {
    this.record = record;
    this.today = today;
    const isReceived = isSigned(record);
    const items = isReceived ? record!.items : [];
    // An item meant for display goes before the first one. A received day without items shows just
    // its seal.
    const shown = items.find((item) => item.ItemType === ItemType.ClientShow) ?? items[0];
    const isCostume = shown?.ItemType === ItemType.skin;
    stamp(this.got, isReceived);
    // With today at 3, the bag of day 5 is in shadow, while those up to day 3 have their full
    // colours.
    this.emptyIcon.node.set({ active: !isReceived, tint: this.day > today ? SHADOW : colours.white });
    this.skin.node.active = isCostume;
    this.itemIcon.node.active = shown !== undefined && !isCostume;
    if (isCostume) this.skin.wear(shown.ItemId, '2_Gift1');
    else if (shown) this.itemIcon.init({ ...iconOf(shown), details: true });
    // Hidden first, so showResign takes the offer as new and lets it grow again.
    this.getBtn.node.active = false;
    if (checkResign) this.showResign();
  }

  /** Offers to make up for the day, if it was missed. */
  showResign(): void {
    const { node } = this.getBtn;
    const wasOffered = node.active;
    // With today at 4, an unsigned day 2 is offered, but day 4 itself is not, nor a day without a
    // record.
    node.active = this.record !== undefined && this.day < this.today && !isSigned(this.record);
    // A button that was already there doesn't repeat its entrance.
    if (!node.active || wasOffered) return;
    // Waits half a second at no size, then overshoots to 1.5 and settles within 0.3 seconds.
    tween(node.parent!).set({ scale: 0 }).delay(0.5).to(0.2, { scale: 1.5 }).to(0.1, { scale: 1 }).start();
  }

  changeToAward(): void {
    this.parNode.active = true;
    // Leaves out checkResign, so the make-up button of this day goes away.
    this.setData(this.record, this.today);
  }
}
