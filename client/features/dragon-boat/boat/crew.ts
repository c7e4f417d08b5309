import { Component, Node, type Point } from '#engine';
import { isOwnUser } from '#live/guild-race/race-record';
import { showFaces } from '#live/guild-race/seated-mibo';
import { avatar } from '#ui/avatar/avatar-views';
import { CommonPlayerAvatar } from '#ui/avatar/common-player-avatar';
import { HeadAtlasDialogBase } from '#ui/avatar/head-atlas-dialog-base';
import { tag } from '#ui/kit';
import { DragonBoatBaseConfig } from '../room/base-config';
import type { DragonBoatPlayerData } from '../room/room-model';
import { type DragonBoatRacePlayerItem, rower } from './rower';

/** A rower's place. Its `parent` is a child of the vehicle, or lies where a child would lie. */
export interface Seat extends Point {
  parent: Node;
  oarLayer?: Node;
}

/** The face above a rower, in one frame for each gender. The player's own says "俺". */
export class DragonBoatRaceAvatar extends CommonPlayerAvatar {}

/** The rowers of a vehicle and their faces, by seat. Its node holds the faces. */
export class BoatCrew extends Component {
  heads!: HeadAtlasDialogBase;
  /** Hook: a rower was tapped. */
  onTouchPlayer: ((rower: DragonBoatRacePlayerItem) => void) | null = null;
  readonly allPlayersArr: DragonBoatRacePlayerItem[] = [];
  readonly allAvatarNodeArr: Node[] = [];

  /** Seats the players. They and their faces are hidden at first. */
  seat(players: readonly DragonBoatPlayerData[], seats: readonly Seat[], { isOwnOnTop = false } = {}): void {
    for (const [index, player] of players.slice(0, seats.length).entries()) {
      const { parent, x, y, oarLayer } = seats[index]!;
      const member = rower(parent, x, y);
      member.init(player, index, Math.ceil(players.length / 2), oarLayer);
      if (index % 2) member.node.zIndex = -1;
      if (this.onTouchPlayer) member.node.on('touchend', () => this.onTouchPlayer?.(member), this);
      this.allPlayersArr.push(member);

      const isOwn = isOwnUser(player.userID);
      const face = this.addFace();
      face.init(player.avatar, player.gender, isOwn, this.heads);
      face.node.set({
        name: `avatar_${player.gender}`,
        x: parent.x + x - 20,
        y: parent.y + y + DragonBoatBaseConfig.avatarYOffset,
        zIndex: isOwn && isOwnOnTop ? 99 : player.gender,
        scale: 0,
      });
      this.allAvatarNodeArr.push(face.node);
    }
  }

  /** The rowers pop up one after the other, and then all faces. */
  playPlayersDisappearAni(isUserBoat: boolean): void {
    const { boatShowDuration, onceDelay } = DragonBoatBaseConfig.showAniConfig;
    for (const [seat, member] of this.allPlayersArr.entries()) member.disappear(boatShowDuration + seat * onceDelay);
    showFaces(this.allAvatarNodeArr, isUserBoat);
  }

  showAtOnce(): void {
    this.each((member) => member.immediatelyDisappear());
    for (const face of this.allAvatarNodeArr) face.scale = 1;
  }

  each(act: (member: DragonBoatRacePlayerItem, seat: number) => void): void {
    this.allPlayersArr.forEach(act);
  }

  private addFace(): DragonBoatRaceAvatar {
    const node = this.node.addChild(new Node('avatar'));
    const avatarNodeArray = [avatar(node, 32), avatar(node, 32, { shape: 'square' })];
    const selfTipNode = tag(node, '俺', 'sun', { name: 'self-tip', x: -4, y: 28, scale: 0.62 }).node;
    return node.add(DragonBoatRaceAvatar, { avatarNodeArray, selfTipNode });
  }
}

/** Call this after the vehicle's body was added, so that the faces lie above it. */
export function boatCrew(vehicle: Node): BoatCrew {
  const node = vehicle.addChild(new Node('faces'));
  return node.add(BoatCrew, { heads: node.add(HeadAtlasDialogBase, { atlasConfig: { x: 256, y: 48 } }) });
}
