/*
 * Shows how much each member of a team has contributed, one team at a time. `init` takes the room
 * from `DragonBoatDataMgr`, orders its teams and pairs them with the tabs by index. `animAfter`
 * then opens the chosen tab through `showTab`, which the tabs' clicks use too. Since `teams` and
 * `tabs` share their indices, neither may be reordered after `init`.
 */
import { tell } from '#core/events/tell';
import type { Contribution, ContributionList } from '#live/guild-race/contribution-rows';
import { isOwnUser } from '#live/guild-race/race-record';
import type { TeamInfo, TeamUserInfo } from '#messages/dragon-boat-race';
import { UiDialogCloseable } from '#ui/dialog';
import { type Button, paintButton } from '#ui/kit';
import { DragonBoatDataMgr } from '../dragon-boat-data-mgr';
import { DragonBoatBaseConfig } from '../room/base-config';

const isOwn = ({ Users }: TeamInfo): boolean => Users.some(({ UserId }) => isOwnUser(UserId));

function contributionOf({ UserId, Name, AdCode, Avatar, Skin, Score }: TeamUserInfo): Contribution {
  // With a maximum of 5200, a score of 2600 gives 0.5, and 5200 gives exactly 1.
  const share = Score / DragonBoatBaseConfig.maxScoreOnePlayer;
  return {
    userID: UserId,
    name: Name,
    adCode: AdCode,
    avatar: Avatar,
    skin: Skin || 1,
    score: Score,
    share,
    isPassed: share === 1,
  };
}

/** The members' contributions, with a tab for each team of the room. The player's team comes first. */
export class DialogDragonBoatRank extends UiDialogCloseable<{ teamId?: number }> {
  tabs: Button[] = [];
  members!: ContributionList;

  private teams: TeamInfo[] = [];
  private shownTab = -1;
  private firstTab = 0;

  override init({ teamId }: { teamId?: number }): void {
    // `filter` makes a new array, so sorting leaves the order in the held room alone. After the
    // player's team, higher `TeamId`s come first.
    this.teams = (DragonBoatDataMgr.instance.getRoomInfo()?.teams ?? [])
      .filter(({ Users }) => Users.length > 0)
      .sort((one, other) => Number(isOwn(other)) - Number(isOwn(one)) || other.TeamId - one.TeamId);
    if (this.teams.length === 0) {
      this.close();
      tell('信息为空，请稍后再试');
      return;
    }
    this.firstTab = 0;
    for (const [index, { node, label, button }] of this.tabs.entries()) {
      const team = this.teams[index];
      node.active = team !== undefined;
      label.text = team?.PlanetName ?? '';
      button.onClick(() => this.showTab(index));
      // Without a match the first tab stays chosen, which is the player's own team if the room has
      // it.
      if (team && team.TeamId === teamId) this.firstTab = index;
    }
  }

  override animAfter(): void {
    this.showTab(this.firstTab);
  }

  showTab(index: number): void {
    // -1 is no tab's index, so the first call gets through.
    if (index === this.shownTab) return;
    const team = this.teams[index];
    if (!team) {
      tell('没有对应的队伍信息');
      return;
    }
    this.shownTab = index;
    this.members.show(team.Users.map(contributionOf));
    for (const [place, tab] of this.tabs.entries()) paintButton(tab, place === index ? 'ink' : 'white', 'small');
  }
}
