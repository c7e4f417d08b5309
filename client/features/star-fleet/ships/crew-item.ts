/*
 * Seats a crew member's mibo in a ship, dresses it and announces touches on it. `crewItem` builds
 * the node, and `init` must follow before `getPlayerInfo` has a member to return. The touch event
 * carries just the node, so a listener has to get the member through this component.
 */
import { use } from '#core/feature';
import { Node } from '#engine';
import { SeatedMibo, seatedParts } from '#live/guild-race/seated-mibo';
import { PLAIN_SKIN } from '#ui/mascot/mibo';
import { CostumeKeeper } from '#ui/reward/keepers';
import { StarFleetTouchPlayerEvent } from '../events';
import type { StarFleetCrewInfo } from '../room';

/** A member's mibo aboard. */
export class StarFleetRankFleetCrewItem extends SeatedMibo {
  private playerInfo!: StarFleetCrewInfo;

  init(player: StarFleetCrewInfo, seatIndex: number, rowCount: number): void {
    this.playerInfo = player;
    this.takeSeat(seatIndex, rowCount);
    // Without a costume keeper, or without a group skin for this costume, the mibo wears the plain
    // skin.
    this.dress(use(CostumeKeeper)?.getGroupSkin(player.spineSkin) ?? PLAIN_SKIN);
  }

  getPlayerInfo(): StarFleetCrewInfo {
    return this.playerInfo;
  }

  onClickPlayer(): void {
    StarFleetTouchPlayerEvent.emit(this.node);
  }

  protected override onLoad(): void {
    this.node.on('touchend', this.onClickPlayer, this);
  }
}

/** The mibo sits a little ahead of the node's place, so that no player's picture hides its face. */
export function crewItem(parent: Node): StarFleetRankFleetCrewItem {
  const node = parent.addChild(new Node({ name: 'member', width: 58, height: 56, anchorX: 0.35, anchorY: 0.15 }));
  const parts = seatedParts(node, 0.29, -14);
  // Figure and loading sign move together, so that one replaces the other on the same spot.
  parts.figure.x = parts.loadingNode.x = 9;
  return node.add(StarFleetRankFleetCrewItem, parts);
}
