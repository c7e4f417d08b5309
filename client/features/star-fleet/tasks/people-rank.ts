/*
 * Lists the fleet's members with their points, the highest first. The scores are requested once,
 * when the page loads, and joined by user ID with names, avatars and costumes from the crew data.
 */
import { use } from '#core/feature';
import { Component, type Node } from '#engine';
import { type ContributionList, contributionRows } from '#live/guild-race/contribution-rows';
import type { SpaceshipContribution } from '#messages/star-fleet';
import type { HeadAtlasDialogBase } from '#ui/avatar/head-atlas-dialog-base';
import { picture } from '#ui/kit';
import { CostumeKeeper } from '#ui/reward/keepers';
import { StarFleetDataManager } from '../data-manager';
import { StarFleetRankDataManager } from '../rank-data-manager';

/**
 * Used when the member isn't in the crew data, when no costume manager is there, or when it has no
 * skin for the member.
 */
const DEFAULT_COSTUME = 1;

/** The fleet's members by the points that they have earned this week. */
export class StarFleetPeopleRank extends Component {
  rows!: ContributionList;

  protected override async onLoad(): Promise<void> {
    const ack = await this.wait(StarFleetDataManager.instance.reqGetSpaceshipMemberContributeList());
    // Without an answer the rows are never filled.
    if (ack) this.show(ack.members);
  }

  private show(members: SpaceshipContribution[]): void {
    // Sorts the answer's own array. Equal scores keep the order in which they came. `place` below
    // relies on this order, since only the first row is marked as passed.
    members.sort((one, other) => other.TotalScore - one.TotalScore);
    this.rows.show(
      members.map(({ UserId, TotalScore }, place) => {
        // A member without crew data still gets a row, with the score but an empty name.
        const crew = StarFleetRankDataManager.instance.getFleetCrewInfo(UserId);
        return {
          userID: UserId,
          name: crew?.nickName ?? '',
          adCode: crew?.adCode ?? '',
          avatar: crew?.avatar ?? '',
          skin: (crew && use(CostumeKeeper)?.getGroupSkin(crew.spineSkin)) || DEFAULT_COSTUME,
          score: TotalScore,
          isPassed: place === 0,
        };
      }),
    );
  }
}

export function peopleRank(parent: Node, heads: HeadAtlasDialogBase): void {
  const { node } = picture(parent, 'star-fleet/task/screen', { name: 'people-rank', width: 672, height: 880, y: -38 });
  node.add(StarFleetPeopleRank, { rows: contributionRows(node, 620, 840, heads) });
}
