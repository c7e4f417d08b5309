import { Component, Node } from '#engine';
import type { StarFleetRoomRankRewardConfig } from '#schema/star-fleet';
import { UiButton } from '#ui/dialog';
import type { Spine } from '#ui/mascot/spine';
import { figure } from '../race/parts';
import { CHEST_PAUSE, preview } from './chests';

/** How high the chest has flown when it opens. */
const RISE = 200;

/** The chest for one of the first places in the room. */
export class DialogStarFleetRankAwardBoxItem extends Component {
  private spine!: Spine;
  private award!: StarFleetRoomRankRewardConfig;

  static on(place: Node): DialogStarFleetRankAwardBoxItem {
    const node = place.addChild(new Node({ name: 'box', width: 150, height: 130, anchorY: 0 }));
    return node.add(DialogStarFleetRankAwardBoxItem);
  }

  init(award: StarFleetRoomRankRewardConfig): void {
    this.award = award;
    this.spine = figure(this.node, 'chest', {}, `${award.groupRank}`);
    this.node.add(UiButton).onClick(() => preview(this.node, award.dropId), CHEST_PAUSE);
  }

  refreshState(roomRank: number, isClaimed: boolean): void {
    this.spine.play(isClaimed && roomRank === this.award.groupRank ? '3Box_open' : '1Box_close');
  }

  /** The chest takes off, opens in front of everything else, and comes back. `stage` holds it meanwhile. */
  async claimReward(stage: Node): Promise<void> {
    const { node, spine } = this;
    const place = node.parent!;
    node.moveTo(stage, { keepPlace: true });
    await spine.play('2Box');
    node.y += RISE;
    await spine.play(`4_${this.award.groupRank}Chest_open`);
    node.moveTo(place);
    node.setPosition(0, 0);
    spine.play('3Box_open');
  }
}
