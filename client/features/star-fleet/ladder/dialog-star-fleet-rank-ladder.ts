/*
 * Shows one segment's ranking at a time and keeps the player's own guild in a row beneath it.
 * `animAfter` takes the guild's data from the shared rank manager, then `showTabs` builds the tabs
 * and chooses the first. Each choice runs through `onTabClick` to `requestRankInfo`, which asks
 * the server or uses the cache, and ends in `showRankList`. `level` holds the current choice, and
 * late answers are checked against it.
 */
import { tell } from '#core/events/tell';
import { bringTypedLetters } from '#core/text/typed-letters';
import { type Label, Layout, type Node, type ScrollView } from '#engine';
import { C2SS_GetSpaceshipRankInfo, type SpaceshipRankTeam, SS2C_GetSpaceshipRankInfo_Ack } from '#messages/star-fleet';
import { ask } from '#net/ask';
import { SECOND } from '#schema/times';
import { type UiButton, UiDialog } from '#ui/dialog';
import type { Rows } from '#ui/rows';
import type { LadderData } from '../dialogs';
import { NO_DATA } from '../race/parts';
import { StarFleetRankDataManager } from '../rank-data-manager';
import {
  type DialogStarFleetRankLadderItem,
  type LadderRow,
  DialogStarFleetRankLadderItemDisplayState as State,
} from './ladder-item';
import { ladderOf } from './ladder-list';
import { type DialogStarFleetRankLadderTab, ladderTab } from './ladder-tab';

const league = StarFleetRankDataManager.instance;

/** The best guilds of each segment this week, and the place of the player's guild. */
export class DialogStarFleetRankPop extends UiDialog<LadderData> {
  closeBtn!: UiButton;
  tabBar!: ScrollView;
  tabContainer!: Node;
  ladder!: Rows<LadderRow>;
  ownRow!: DialogStarFleetRankLadderItem;
  tipLabel!: Label;

  private tabs: DialogStarFleetRankLadderTab[] = [];
  /** The lists that have come, by segment. */
  private readonly cache = new Map<number, SpaceshipRankTeam[]>();
  private own: SpaceshipRankTeam | undefined;
  private ownLevel = 1;
  private level = 0;

  override animAfter({ rankLevel }: LadderData): void {
    // `own` doubles as the mark that the dialog is set up, so a second call doesn't add the tabs
    // again.
    if (this.own) return;
    const fleet = league.getSelfFleetData();
    if (!fleet) {
      this.close();
      tell(NO_DATA);
      return;
    }
    bringTypedLetters();
    this.own = { PlanetId: fleet.planetId, PlanetName: fleet.planetName, score: fleet.totalScore };
    this.ownLevel = fleet.rankLevel;
    this.ownRow.node.active = true;
    // The place isn't known before a list has come, and -1 makes the row show a dash.
    this.ownRow.show({ rank: -1, entry: this.own, state: State.Self });
    // A `rankLevel` of 0 means no wish, and opens the guild's own segment.
    void this.showTabs(rankLevel || this.ownLevel);
  }

  onTabClick(level: number): void {
    // Starts at 0, so the first choice of a real level gets through, and tapping the chosen tab
    // again does nothing.
    if (level === this.level) return;
    this.level = level;
    for (const tab of this.tabs) tab.refreshState(level);
    const chosen = this.tabs.find(({ rankLevel }) => rankLevel === level)?.node;
    if (!chosen) {
      tell('没有这个段位的排行榜');
      return;
    }
    this.tabBar.scrollTo({ x: chosen.x - (chosen.width + this.tabBar.node.width) / 2 }, 0.3);
    void this.requestRankInfo(level);
  }

  protected override onLoad(): void {
    this.closeBtn.onClick(() => this.close(), 2 * SECOND);
  }

  private async showTabs(first: number): Promise<void> {
    const segments = (await this.wait(league.getSegmentConfigs())) ?? [];
    this.tabs = segments.map((segment) => {
      const tab = ladderTab(this.tabContainer);
      tab.init(segment, (level) => this.onTabClick(level));
      return tab;
    });
    // The layout has to run now, because `onTabClick` reads the chosen tab's `x` to scroll to it.
    this.tabContainer.get(Layout)!.run();
    this.onTabClick(first);
  }

  private async requestRankInfo(level: number): Promise<void> {
    if (!this.cache.has(level)) {
      // The list still shows another segment.
      this.ladder.node.active = false;
      const question = new C2SS_GetSpaceshipRankInfo({ level });
      const { ack } = await this.wait(
        ask('POST /mibo/v1/game/spaceship/rank', question, SS2C_GetSpaceshipRankInfo_Ack),
      );
      // A failed request isn't cached, so coming back to the tab asks again. The player's guild is
      // merged in for its own segment alone.
      if (ack) this.cache.set(level, ladderOf(ack.teams, level === this.ownLevel ? this.own : undefined));
      else tell('获取数据失败');
    }
    // The player may have changed tabs during the wait. The answer stays in the cache but isn't
    // drawn over the other segment. After a failure, the list shows as empty.
    if (level === this.level) this.showRankList(this.cache.get(level) ?? []);
  }

  private showRankList(entries: readonly SpaceshipRankTeam[]): void {
    // Adding 1 turns an index into a place, and the -1 of a guild that isn't listed into 0.
    const place = entries.findIndex(({ PlanetId }) => PlanetId === this.own!.PlanetId) + 1;
    // The own guild is tested first, so in first place it keeps its own colours and not those of
    // the top row.
    const stateOf = (rank: number) => (rank === place ? State.Self : rank === 1 ? State.Top : State.Normal);
    this.ladder.node.active = true;
    this.ladder.show(entries.map((entry, index) => ({ entry, rank: index + 1, state: stateOf(index + 1) })));
    this.ownRow.updateRank(place);
    this.tipLabel.node.active = place === 0;
    this.tipLabel.text = this.level === this.ownLevel ? '暂未上榜' : '不在当前段位';
  }
}
