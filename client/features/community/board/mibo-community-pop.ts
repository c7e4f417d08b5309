/*
 * Decides which pages of the community board are open and switches between them. The open pages
 * are picked once, when the dialog is made, and tabs, marks and page nodes all follow that list.
 * Every change of page goes through one method, which also puts out the vote's red dots when the
 * activity page is shown.
 */
import { isPlatform, Platform } from '#core/environment/platform-utils';
import { setItem } from '#core/save/items';
import { STORAGEKEY } from '#core/save/storage-key';
import { GameModelDataManager } from '#core/switches/game-model-data-manager';
import type { Node } from '#engine';
import { ActivityDataMgr } from '#live/activity-data-mgr';
import { EActivityType } from '#messages/activity';
import { UiButton, UiDialogCloseable } from '#ui/dialog';
import { redDot, ribbon, tabs } from '#ui/kit';
import { RedDotManager } from '#ui/red-dot/red-dot-manager';
import type { RedDotPath } from '#ui/red-dot/red-dot-tree';
import { RedDotUi } from '#ui/red-dot/red-dot-ui';
import { MiboCommunityPage } from '../community.api';

const { activity, wxPublicAccount, circle, none } = MiboCommunityPage;
const switches = GameModelDataManager.instance;
const inWeChat = () => isPlatform(Platform.wx);
const TAB_GAP = 8;
const VOTE_DOT = 'game,menu,community,drawVote';

/**
 * The order here is the order of the tabs, and the first open page is the one shown by default.
 */
const pages: { page: MiboCommunityPage; name: string; dot?: RedDotPath; isOpen(): boolean }[] = [
  {
    page: activity,
    name: '夏日艺术展',
    dot: VOTE_DOT,
    // The activity must be running and its switch must be on.
    isOpen: () =>
      ActivityDataMgr.instance.checkActivityOpen(EActivityType.DrawSkinVoteActivity) &&
      switches.isOpen('drawSkinVoteMainBtn'),
  },
  { page: wxPublicAccount, name: '公众号', isOpen: inWeChat },
  {
    page: circle,
    name: '游戏圈',
    dot: 'game,menu,community,gameCircle',
    // When the switch for the direct jump is on, the hall's button skips the tasks, and this page
    // is left out too.
    isOpen: () => inWeChat() && !switches.isOpen('isDirectionGameCircleJump'),
  },
];

/** The village's notice board, with a tab for each page that is open. Hidden pages keep their state. */
export class MiboCommunityPop extends UiDialogCloseable<{ pageType?: MiboCommunityPage }> {
  /** The parent of the tabs, or of the title when there is only one page. */
  header!: Node;
  /**
   * Needs a node for each open page, although the type lets some be absent.
   */
  pageNodes!: Partial<Record<MiboCommunityPage, Node>>;

  /**
   * Fixed for the life of the dialog. `marks` is matched to it by index, so it must not change
   * after the tabs are made.
   */
  private readonly open = pages.filter(({ isOpen }) => isOpen());
  private marks: Node[] = [];

  override init({ pageType = none }: { pageType?: MiboCommunityPage }): void {
    // A wanted page that is closed gives way to the first open one: outside WeChat, a call for the
    // circle shows the activity if that is open. With no open page the dialog closes.
    const first = this.open.find(({ page }) => page === pageType) ?? this.open[0];
    if (first) this.onTogglePage(first.page);
    else this.close();
  }

  protected override onLoad(): void {
    const names = this.open.map(({ name }) => name);
    if (names.length === 1) ribbon(this.header, names[0]!, { height: 100 });
    if (names.length < 2) return;
    // Two tabs are 264 wide each and 528 together. Three are 193 each and 579 together.
    const width = (names.length === 2 ? 256 : 185) + TAB_GAP;
    this.marks = tabs(this.header, names, width * names.length).map(({ node, selected }, index) => {
      const { page, dot } = this.open[index]!;
      node.add(UiButton).onClick(() => this.onTogglePage(page));
      if (dot) redDot(node, '', { x: width / 2 - 16, y: 32, scale: 0.66 }).node.add(RedDotUi, { path: dot });
      return selected;
    });
  }

  private onTogglePage(wanted: MiboCommunityPage): void {
    for (const [index, { page }] of this.open.entries()) {
      this.pageNodes[page]!.active = page === wanted;
      // A single page has a title instead of tabs, so there is no mark to switch.
      if (this.marks[index]) this.marks[index].active = page === wanted;
    }
    if (wanted !== activity) return;
    setItem(STORAGEKEY.drawVote, 1);
    for (const dot of [VOTE_DOT, 'game,drawSkinVote'] as const) RedDotManager.instance.setRedDotCount(dot, 0);
  }
}
