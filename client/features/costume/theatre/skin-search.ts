/*
 * Turns what the player types into a cleaned text and hands it to `onSearch`. The enter key, both
 * buttons and, in Douyin, the finished keyboard input all end in `search`, which reads the text
 * from the box. `clearFilter` alone empties the box without searching.
 */
import { isUniversalMaskTrue, setUniversalMaskValue, UniversalMaskE } from '#core/player/user-setting';
import { Component, type EditBox, type Node } from '#engine';
import { tt } from '#host/douyin/tt';
import { SECOND } from '#schema/times';
import type { UiButton } from '#ui/dialog';
import { RedDotManager } from '#ui/red-dot/red-dot-manager';
import { cleanFilter } from './skin-pages';

export const SEARCH_DOT = 'game,collect,skinTab,search';

/** The wardrobe's search box with its two buttons and its red dot. */
export class SkinSearch extends Component {
  filterEditBox!: EditBox;
  filterClearBtn!: UiButton;
  filterSearchBtn!: UiButton;
  /** Keeps touches from the page beneath Douyin's keyboard. */
  blockMask!: Node;
  /** Hook: the player searches for a text, which may be empty. */
  onSearch: (text: string) => void = () => {};

  private searchRed = false;

  protected override onLoad(): void {
    this.searchRed = RedDotManager.instance.getRedDotCount(SEARCH_DOT) > 0;
    this.filterEditBox.events.on('end', () => this.onFilterEditEnd(), this);
    this.filterEditBox.events.on('enter', () => this.search(), this);
    this.filterSearchBtn.onClick(() => this.search(), SECOND);
    this.filterClearBtn.onClick(() => this.clearAndSearch(), SECOND);
    if (!tt.isOwn) return;
    tt.tryCall('onKeyboardComplete', this.onKeyboardComplete);
    this.whenGone(() => tt.tryCall('offKeyboardComplete', this.onKeyboardComplete));
  }

  /** Covers the page while the player writes in Douyin. */
  onFilterEditStartEvent(): void {
    if (tt.isOwn) this.blockMask.active = true;
  }

  clearFilter(): void {
    this.filterEditBox.text = '';
    this.filterClearBtn.node.active = false;
    this.filterSearchBtn.setState(false);
  }

  /** The player knows the search now, so its red dot goes for good. */
  clearSearchRed(): void {
    if (!this.searchRed) return;
    this.searchRed = false;
    RedDotManager.instance.setRedDotCount(SEARCH_DOT, 0);
    const bit = UniversalMaskE.CollectSkinSearch;
    if (!isUniversalMaskTrue(bit)) void setUniversalMaskValue(bit, true);
  }

  /**
   * Writes the cleaned text back, so the box shows exactly what is searched for: '没 有(这个)' becomes
   * '没有这个'.
   */
  private getFilterEditStr(): string {
    this.filterEditBox.text = cleanFilter(this.filterEditBox.text);
    return this.filterEditBox.text;
  }

  private onFilterEditEnd(): void {
    const hasText = this.getFilterEditStr() !== '';
    this.filterClearBtn.node.active = hasText;
    if (hasText) this.filterSearchBtn.setState(true);
  }

  private search(): void {
    const text = this.getFilterEditStr();
    this.filterClearBtn.node.active = text !== '';
    // An empty text still reaches `onSearch`, which is how clearing takes effect, but it leaves
    // the red dot alone.
    if (text) this.clearSearchRed();
    this.onSearch(text);
  }

  private clearAndSearch(): void {
    this.clearFilter();
    this.search();
  }

  /**
   * An arrow function in a field keeps `this` and gives the off call the same function as the on
   * call. A missing value counts as an empty one.
   */
  private readonly onKeyboardComplete = ({ value }: { value?: string } = {}): void => {
    // Comes before the early return, so the page is uncovered for an empty text too.
    this.blockMask.active = false;
    if (!value) {
      this.clearAndSearch();
      return;
    }
    this.filterEditBox.text = value;
    // Needed before `search`, which does not switch the search button's state back on after a
    // clear.
    this.onFilterEditEnd();
    this.search();
  };
}
