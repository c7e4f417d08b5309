/*
 * Works out which rankings to offer and shows one of them at a time. `init` loads the area config
 * and hands the options to the friends' page, then `offerTabs` builds the tabs and `checkTab`
 * opens one. The friends' page starts by being enabled, while the areas' page is asked for a
 * level. When the player's home becomes known later, an event runs `offerTabs` again with the
 * levels that suit it.
 */
import { isPlatform, Platform } from '#core/environment/platform-utils';
import { EMITKEY } from '#core/events/emit-key';
import { AddressDataManager } from '#core/player/address-data-manager';
import { events, type Label, type Node } from '#engine';
import { AreaLevel } from '#net/area-rankings';
import { UiButton, UiDialogCloseable } from '#ui/dialog';
import type { Tab } from '#ui/kit';
import type { MiboRankData } from '../area.api';
import { type AreaRankPage, ownArea } from './area-rank-page';
import type { FriendRankPage } from './friend-rank-page';

/**
 * The values are indexes into `tabNames`, so both must keep the same order.
 */
export enum MiboRankTab {
  friend = 0,
  province = 1,
  city = 2,
  district = 3,
}

const { friend, province, city, district } = MiboRankTab;

const tabNames = ['朋友排行', '省排行', '市排行', '区排行'];
const levels = {
  [province]: AreaLevel.provincesRank,
  [city]: AreaLevel.citysRank,
  [district]: AreaLevel.districtsRank,
};

/** Ranks the player among friends, and the player's home among provinces, cities and districts. */
export class DialogMiboRank extends UiDialogCloseable<MiboRankData> {
  /** Replaces the dialog's tabs by new ones with these names. */
  makeTabs!: (names: string[]) => Tab[];
  /** Takes the place of the tabs when there is only one. */
  singleTitle!: { node: Node; label: Label };
  friendPage!: FriendRankPage;
  areaPage!: AreaRankPage;

  /**
   * Undefined until `init` has its config, which tells `onRankRecord` that there are no tabs to
   * renew yet.
   */
  private options: MiboRankData | undefined;
  private knowsHome = false;
  private tabs = new Map<MiboRankTab, Tab>();
  /**
   * -1 matches no tab, so the first one on offer gets opened.
   */
  private lastTabIndex: MiboRankTab | -1 = -1;

  protected override onLoad(): void {
    events.on(EMITKEY.RANKUSERINFOSUCCESS, () => this.onRankRecord(), this);
  }

  override async init(options: MiboRankData = {}): Promise<void> {
    await this.wait(AddressDataManager.instance.loadCfg());
    // Enabling the page is what makes it draw. It is switched off here so that `checkTab` can
    // enable it afresh with the new options.
    this.friendPage.node.active = false;
    // Has to come before `offerTabs`, because whether friends are supported can depend on the type
    // to show in these options.
    this.friendPage.init(options);
    this.options = options;
    this.lastTabIndex = -1;
    this.offerTabs(options);
  }

  /** The player may have opened the dialog before the server has told the player's home. */
  private onRankRecord(): void {
    if (this.options && !this.knowsHome) this.offerTabs(this.options);
  }

  private offerTabs(options: MiboRankData): void {
    this.knowsHome = ownArea() !== undefined;
    const isOnlyFriend = options.isOnlyFriend && isPlatform(Platform.wx);
    const offered = isOnlyFriend
      ? [friend]
      : [...(this.friendPage.isSupportOpenDataContextRank ? [friend] : []), ...areaTabs()];
    const names = offered.map((tab) => tabNames[tab]!);
    this.singleTitle.node.active = offered.length === 1;
    // A title from the options counts only when friends alone are offered. There is at least one
    // name, since `areaTabs` includes the provinces in every case.
    this.singleTitle.label.text = (isOnlyFriend && options.title) || names[0]!;
    // A single ranking gets no tabs, as the title stands in for them. Tabs are keyed by what they
    // show and not by their position: with provinces and districts on offer, the second tab stands
    // for `district`, which is 3.
    this.tabs = new Map(this.makeTabs(offered.length > 1 ? names : []).map((tab, index) => [offered[index]!, tab]));
    for (const [tab, { node }] of this.tabs) node.add(UiButton).onClick(() => this.onTouchTab(tab));
    // Keeps the open tab if it is still on offer. A player on the cities whose home turns out to
    // have no such tab lands on the first one.
    this.checkTab(offered.find((tab) => tab === this.lastTabIndex) ?? offered[0]!);
  }

  private onTouchTab(tab: MiboRankTab): void {
    // Another tap on the open tab would only ask for the same ranking again.
    if (tab !== this.lastTabIndex) this.checkTab(tab);
  }

  private checkTab(tab: MiboRankTab): void {
    this.lastTabIndex = tab;
    for (const [each, { selected }] of this.tabs) selected.active = each === tab;
    this.friendPage.node.active = tab === friend;
    this.areaPage.node.active = tab !== friend;
    if (tab !== friend) this.areaPage.reqAreaRankData(levels[tab]);
  }
}

/** The levels on which the player's home has neighbours. */
function areaTabs(): MiboRankTab[] {
  const areas = AddressDataManager.instance;
  const home = ownArea();
  // While the home is unknown, all levels are offered. `onRankRecord` narrows them down later.
  if (!home) return [province, city, district];
  if (areas.judgeIsGAT(home.provinceCode)) return [province];
  if (areas.judgeIsSuperCity(home.provinceCode)) return [province, district];
  return areas.judgeIsSingleCity(home.provinceCode, home.cityCode) ? [province, city] : [province, city, district];
}
