import type { NoData } from '#core/res-config';
import type { RS2C_GetFarmMemberContributeList_Ack } from '#messages/rally';
import { UiDialogCloseable } from '#ui/dialog';
import type { ScrollingRows } from '#ui/rows';
import { INGOT_ICON } from '../../ground/parts/pictures';
import { MiboRallyNewManager } from '../../manager/mibo-rally-new-manager';
import { reportRally } from '../../rally-res';
import { checkTab, mineCart, type PlankTab, plankTabs, rallyDialog } from '../frames';
import { type Ranked, rankList, showRanked } from './rank-rows';

const rally = MiboRallyNewManager.instance;

const MEMBERS = 0;
/** With the player's row here or lower, the list opens at its end. */
const FAR_DOWN = 9;

/** Who in the guild, and which guild of the room, has won how many ingots. */
export class DialogMiboRallyMemberContributionRank extends UiDialogCloseable<NoData> {
  tabs: PlankTab[] = [];
  tabContent: ScrollingRows<Ranked>[] = [];
  private memberList: Ranked[] = [];
  private teamList: Ranked[] = [];

  override animAfter(): void {
    rally.reqGetFarmMemberContributeList();
  }

  protected override onLoad(): void {
    super.onLoad();
    checkTab(this.tabs, MEMBERS);
    for (const [index, { button }] of this.tabs.entries()) button.onClick(() => this.showTab(index));
    rally.event.farmMemberContributeListUpdate.on(this.take, this);
  }

  private take({ members, teams }: RS2C_GetFarmMemberContributeList_Ack): void {
    this.memberList = members.map(({ fid, nickname, avatar, score }) => ({
      name: nickname,
      avatar,
      amount: score,
      isOwn: fid === rally.selfFid,
    }));
    this.teamList = teams.map(({ planetId, planetName, score }) => ({
      name: planetName,
      amount: score,
      isOwn: planetId === rally.selfPlanetId,
    }));
    this.showTab(MEMBERS);
  }

  private showTab(index: number): void {
    checkTab(this.tabs, index);
    for (const [place, { node }] of this.tabContent.entries()) node.active = place === index;
    const list = this.tabContent[index]!;
    if (showRanked(list, index === MEMBERS ? this.memberList : this.teamList) >= FAR_DOWN) {
      list.scrollView.scrollToBottom();
    }
    reportRally({ rank: index + 1 });
  }
}

export default rallyDialog(() => {
  const { node, panel, close, veil } = mineCart('member-contribution-rank', '贡献排行', 1020);
  const tabs = plankTabs(panel, ['球员排行', '星球排行'], 400);
  const tabContent = [true, false].map((hasFaces) =>
    rankList(panel, 776, INGOT_ICON, hasFaces, { y: -42, active: hasFaces }),
  );
  const parts = { popNode: panel, closeBtnArray: [close], veil, tabs, tabContent };
  return node.add(DialogMiboRallyMemberContributionRank, parts).node;
}, 'medal');
