import type { Label } from '#engine';
import { type UiButton, UiDialogCloseable } from '#ui/dialog';

/** A button that is held makes big steps: the first after a second, then one every 0.3 seconds. */
const HOLD = [0.3, Number.POSITIVE_INFINITY, 1] as const;
const BIG_STEP = 10;
const DIMMED = 128;

/** A dialog with a number between a minus and a plus. */
export class DialogMiboRallySubAdd extends UiDialogCloseable {
  subBtn!: UiButton;
  addBtn!: UiButton;
  numLabel!: Label;
  currentNum = 0;
  maxNum = 100;
  minNum = 0;

  subAmount(step = 1): void {
    if (this.currentNum <= this.minNum) return;
    this.currentNum = Math.max(1, this.currentNum - step);
    this.updateUseAmountLabel();
  }

  addAmount(step = 1): void {
    if (this.currentNum >= this.maxNum) return;
    this.currentNum = Math.min(this.maxNum, this.currentNum + step);
    this.updateUseAmountLabel();
  }

  subBigAmount(): void {
    this.subAmount(BIG_STEP);
  }

  addBigAmount(): void {
    this.addAmount(BIG_STEP);
  }

  updateUseAmountLabel(): void {
    const isLeast = this.currentNum === 1;
    const isMost = this.currentNum >= this.maxNum;
    this.numLabel.text = `${this.currentNum}`;
    this.subBtn.node.opacity = isLeast ? DIMMED : 255;
    this.addBtn.node.opacity = isMost ? DIMMED : 255;
    if (isLeast) this.unschedule(this.subBigAmount);
    if (isMost) this.unschedule(this.addBigAmount);
  }

  protected override onLoad(): void {
    this.subBtn.onClickStart = () => this.onTouchSubBtnStart();
    this.addBtn.onClickStart = () => this.onTouchAddBtnStart();
    this.subBtn.onClick(() => this.onTouchSubBtnEnd());
    this.addBtn.onClick(() => this.onTouchAddBtnEnd());
    // A finger that is lifted beside its button makes no tap, and without this the number would run on.
    this.node.on('touchcancel', this.letGo, this);
  }

  private onTouchSubBtnStart(): void {
    this.schedule(this.subBigAmount, ...HOLD);
  }

  private onTouchAddBtnStart(): void {
    this.schedule(this.addBigAmount, ...HOLD);
  }

  private onTouchSubBtnEnd(): void {
    this.letGo();
    this.subAmount();
  }

  private onTouchAddBtnEnd(): void {
    this.letGo();
    this.addAmount();
  }

  private letGo(): void {
    this.unschedule(this.subBigAmount);
    this.unschedule(this.addBigAmount);
  }
}
