import { Component } from '#engine';
import type { UiButton } from '#ui/button/ui-button';

/** Steps through some values in a circle, with a button for each way. Showing the value is up to its `cb`. */
export class MultipleChoice<T> extends Component {
  leftBtn!: UiButton;
  rightBtn!: UiButton;
  sourceData: readonly T[] = [];
  choiceIndex = 0;
  private cb: ((value: T) => void) | undefined;

  /** `cb` gets the value after each step of the player. */
  init({ dataList, cb }: { dataList: readonly T[]; cb?: (value: T) => void }): void {
    this.sourceData = dataList;
    this.cb = cb;
  }

  getCurrentData(): T | undefined {
    return this.sourceData[this.choiceIndex];
  }

  setCurrentIndex(index: number): void {
    this.choiceIndex = index;
  }

  /** Shows or hides both buttons. */
  activeBtn(on = false): void {
    this.leftBtn.node.active = on;
    this.rightBtn.node.active = on;
  }

  protected override onLoad(): void {
    this.leftBtn.onClick(() => this.switchLabel(-1));
    this.rightBtn.onClick(() => this.switchLabel(1));
  }

  private switchLabel(way: -1 | 1): void {
    const { length } = this.sourceData;
    if (length === 0) return;
    this.choiceIndex = (this.choiceIndex + way + length) % length;
    this.cb?.(this.getCurrentData()!);
  }
}
