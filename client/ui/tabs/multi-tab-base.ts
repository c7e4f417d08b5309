import { Component } from '#engine';
import type { UiButton } from '#ui/button/ui-button';

/** The page of a tab. */
export class MultiTabContent extends Component {
  show(): void {
    this.node.active = true;
    this.init();
  }

  hide(): void {
    this.node.active = false;
  }

  /** Hook: brings the page up to date, each time it is shown. */
  init(): void {}
}

/** Tabs with a page each, of which one shows: none before `init` or a tap. */
export class MultiTabBase extends Component {
  /** The second child of each button's node is its look while it is selected. */
  tabList: UiButton[] = [];
  contentList: MultiTabContent[] = [];
  tabIndex = -1;

  init(index = 0): void {
    this.tabClickEvent(index);
  }

  tabClickEvent(index = 0): void {
    if (index === this.tabIndex || !this.onTabClick(index)) return;
    this.leave(this.tabIndex);
    this.tabIndex = index;
    // The page comes last: its `init` may send the player on to another one.
    this.mark(index, true);
    this.contentList[index]?.show();
  }

  /** Hook: whether the player may go to a tab. An override that refuses tells the player why. */
  onTabClick(_index = 0): boolean {
    return true;
  }

  /** Takes a tab away, with its page. Nothing calls this at present. */
  hideTab(index = 0): void {
    for (const part of [this.tabList[index], this.contentList[index]]) if (part) part.node.active = false;
  }

  protected override onLoad(): void {
    for (const [index, tab] of this.tabList.entries()) {
      tab.onClick(() => this.tabClickEvent(index));
      if (index !== this.tabIndex) this.leave(index);
    }
  }

  private leave(index: number): void {
    this.contentList[index]?.hide();
    this.mark(index, false);
  }

  private mark(index: number, isSelected: boolean): void {
    const look = this.tabList[index]?.node.children[1];
    if (look) look.active = isSelected;
  }
}
