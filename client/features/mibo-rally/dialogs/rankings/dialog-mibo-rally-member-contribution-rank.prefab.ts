/*
 * Shows two rankings on two tabs: members and guilds. One request after the opening animation
 * brings both lists, which are sorted once and kept. `showTab` then draws from the kept lists, so
 * changing tabs asks the server nothing.
 */
import type { FarmMemberContribution, FarmTeamContribution } from '#messages/rally';
import { UiDialogCloseable } from '#ui/dialog';
import type { ScrollingRows } from '#ui/rows';
import { INGOT_ICON } from '../../ground/parts/pictures';
import { MiboRallyNewManager } from '../../manager/mibo-rally-new-manager';
import { reportRally } from '../../rally-res';
import { checkTab, mineCart, type PlankTab, plankTabs, rallyDialog } from '../frames';
import { MiboRallyMemberContributionRankItem, rankList, TeamRankItem } from './rank-rows';

const rally = MiboRallyNewManager.instance;

const MEMBERS = 0;
/** If the player's row is here or lower, the list opens at its end. */
const FAR_DOWN = 9;

const isPlayer = ({ fid }: FarmMemberContribution): boolean => fid === rally.selfFid;
/**
 * Sorts a copy, so the array from the reply keeps its order.
 */
const bestFirst = <Entry extends { score: number }>(entries: Entry[]): Entry[] =>
  [...entries].sort((one, other) => other.score - one.score);

/** Ranks the members of the guild, and the guilds of the room, by their ingots. */
export class DialogMiboRallyMemberContributionRank extends UiDialogCloseable {
  tabs: PlankTab[] = [];
  members!: ScrollingRows<FarmMemberContribution>;
  teams!: ScrollingRows<FarmTeamContribution>;
  private tab = MEMBERS;
  private memberList: FarmMemberContribution[] = [];
  private teamList: FarmTeamContribution[] = [];

  override async animAfter(): Promise<void> {
    const { ack, failure } = await this.wait(rally.reqGetFarmMemberContributeList());
    // A failed request may still carry an answer, which is used if present. With neither, both
    // lists are empty and the dialog still draws.
    const { members = [], teams = [] } = ack ?? failure.ack ?? {};
    this.memberList = bestFirst(members);
    this.teamList = bestFirst(teams);
    // Uses the tab that is current when the reply comes, so a player who has switched while
    // waiting isn't sent back.
    this.showTab(this.tab);
  }

  protected override onLoad(): void {
    checkTab(this.tabs, MEMBERS);
    for (const [index, { button }] of this.tabs.entries()) button.onClick(() => this.showTab(index));
  }

  private showTab(index: number): void {
    const { members, teams } = this;
    this.tab = index;
    checkTab(this.tabs, index);
    members.node.active = index === MEMBERS;
    teams.node.active = index !== MEMBERS;
    if (index === MEMBERS) {
      members.show(this.memberList, { own: isPlayer });
      // Index 9 is the tenth row. A player who isn't in the list gives -1, and the list stays at
      // its top.
      if (this.memberList.findIndex(isPlayer) >= FAR_DOWN) members.scrollView.scrollToBottom();
    } else teams.show(this.teamList, { own: ({ planetId }) => planetId === rally.selfPlanetId });
    // Reports 1 for members and 2 for guilds, on the first showing as well as on each tab click.
    reportRally({ rank: index + 1 });
  }
}

export default rallyDialog(() => {
  const { node, panel, close, veil } = mineCart('member-contribution-rank', '贡献排行', 1020);
  const tabs = plankTabs(panel, ['球员排行', '星球排行'], 400);
  const page = { icon: INGOT_ICON, height: 776, y: -42 };
  const members = rankList(panel, MiboRallyMemberContributionRankItem, page);
  // Starts hidden, to match the members tab that `onLoad` marks; from then on `showTab` keeps just
  // one list active.
  const teams = rankList(panel, TeamRankItem, { ...page, hasFaces: false, active: false });
  const parts = { popNode: panel, closeBtnArray: [close], veil, tabs, members, teams };
  return node.add(DialogMiboRallyMemberContributionRank, parts).node;
}, 'medal');
