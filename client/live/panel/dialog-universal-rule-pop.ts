/*
 * Fills the book of rules: `init` picks and sorts the pages, hangs up their bookmarks and selects
 * the page to start with. Every change of page goes through `select`, whether it comes from `init`
 * or from a tap. A page's prefab is loaded when it is first wanted, then kept and only switched on
 * and off. `tabs` has the same order as `pages`, or is empty when `only` is set.
 */
import { AssetHandler } from '#core/assets/asset-handler';
import { Latest } from '#core/calls';
import { type Node, Prefab } from '#engine';
import { SECOND } from '#schema/times';
import { UiButton, UiDialogCloseable } from '#ui/dialog';
import type { Tab } from '#ui/kit';
import { ActivityDataMgr } from '../activity-data-mgr';
import { RULE_PAGE, type RuleData, type RulePage, rulePages } from './rule-pages';

const TAB = { width: 244, gap: 10 };
/** Pages stand at this y when there are bookmarks above them. */
const BELOW_TABS = -39.6;

/**
 * An answer from `when` counts even if it is false; the activity's state decides only when there
 * is no answer.
 */
const isOffered = ({ when, actType }: RulePage): boolean =>
  when?.() ?? ActivityDataMgr.instance.checkActivityOpen(actType);

/** The book of rules: a page for each activity that runs, or one alone. */
export class DialogUniversalRulePop extends UiDialogCloseable<RuleData> {
  tabContainer!: Node;
  ruleItemContainer!: Node;
  /** Adds a bookmark. */
  tabItemPrefab!: (title: string, width: number, index: number) => Tab;
  /** Seen when there is no page. */
  empty!: Node;

  private pages: RulePage[] = [];
  private tabs: Tab[] = [];
  private readonly loaded = new Map<RulePage, Node>();
  private readonly choices = new Latest();

  override init({ actType, only = false, back }: RuleData): void {
    this.closeCallBack = back;
    this.pages = [...rulePages]
      .filter(only ? (page) => page.actType === actType : isOffered)
      .sort((a, b) => a.order - b.order);
    this.empty.active = this.pages.length === 0;
    this.ruleItemContainer.y = only ? 0 : BELOW_TABS;
    this.tabContainer.destroyChildren();
    this.tabs = only ? [] : this.pages.map((page, index) => this.addTab(page, index));
    this.select(this.pages.find((page) => page.actType === actType) ?? this.pages[0]);
  }

  private addTab(page: RulePage, index: number): Tab {
    const count = this.pages.length;
    // Three bookmarks get (538 - 20) / 3 ≈ 172.7 each and stand at about -182.7, 0 and 182.7,
    // which fills the page's width. Two keep the full 244.
    const width = Math.min(TAB.width, (RULE_PAGE.width - TAB.gap * (count - 1)) / count);
    const tab = this.tabItemPrefab(page.title, width, index);
    tab.node.x = (index - (count - 1) / 2) * (width + TAB.gap);
    tab.node.add(UiButton).onClick(() => this.select(page), 0.5 * SECOND);
    return tab;
  }

  private select(wanted: RulePage | undefined): void {
    // Asked even when the page is already loaded, so that an earlier load still under way can't
    // add its page on top of this one.
    const isWanted = this.choices.ask();
    for (const [index, tab] of this.tabs.entries()) tab.selected.active = this.pages[index] === wanted;
    for (const [page, root] of this.loaded) root.active = page === wanted;
    if (wanted && !this.loaded.has(wanted)) void this.load(wanted, isWanted);
  }

  private async load(page: RulePage, isWanted: () => boolean): Promise<void> {
    const prefab = await this.wait(new AssetHandler(page.path, Prefab, this).bring());
    // A page that arrives too late isn't stored, so it is loaded again when it is next chosen.
    if (isWanted()) this.loaded.set(page, this.ruleItemContainer.addChild(prefab.instantiate()));
  }
}
