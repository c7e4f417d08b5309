import type { TEvent } from '#core/events/t-event';
import { tell } from '#core/events/tell';
import { Component, type Label, type Node } from '#engine';
import type { StackCardPropType } from '#rules/stack-card/ring';
import { SECOND } from '#schema/times';
import { openDialog, type UiButton } from '#ui/dialog';
import { StackCardPopCfg } from '../stack-card.api';
import { StackCardDataMgr } from '../stack-card-data-mgr';

/** What both props share: a count, one refill for a video, and a button that only emits `useEvent`. */
export abstract class PropButton extends Component {
  btn!: UiButton;
  /** Offers the refill. It covers `btn` while it is shown. */
  addBtn!: UiButton;
  /** The badge in the corner, with the count or a plus. */
  numNode!: Node;
  propLabel!: Label;
  addNode!: Node;
  /** Shown when the prop is used up. */
  maskNode!: Node;
  forbiddenStatus = false;

  protected abstract readonly propType: StackCardPropType;
  protected abstract readonly useEvent: TEvent;
  protected abstract readonly obtainEvent: TEvent;

  protected override onLoad(): void {
    this.btn.onClick(() => this.forbiddenStatus || this.useEvent.emit(), SECOND);
    this.addBtn.onClick(() => !this.forbiddenStatus && this.hasRefill && this.showPropPop(), SECOND);
  }

  /** Hides the prop in a level that has none of it. */
  init(count: number, refillCount: number): void {
    this.node.active = count + refillCount > 0;
    this.setCardProp(count);
  }

  setCardProp(count: number): void {
    const offers = count <= 0 && this.hasRefill;
    this.propLabel.text = offers ? '' : `${Math.max(0, count)}`;
    this.numNode.active = count > 0 || offers;
    this.addNode.active = offers;
    this.addBtn.node.active = offers;
    this.maskNode.active = !this.numNode.active;
  }

  private get hasRefill(): boolean {
    return StackCardDataMgr.instance.getResidualCount(this.propType) > 0;
  }

  private showPropPop(): void {
    const { propType, obtainEvent } = this;
    openDialog(
      StackCardPopCfg.stackCardPropPop,
      { propType, closeFunc: () => tell('不获取道具'), reviveFunc: () => obtainEvent.emit() },
      { retryLoadPopName: '上岸道具弹窗' },
    );
  }
}
