/*
 * Seats the guild's members round a table and brings them in step by step. `init` joins the member
 * list of `Planet` with the scores in the mission's answer, then makes a mibo and a face for each
 * member who has a seat. `entrance` must come after it: it waits for the mibos to load, starts
 * them together with their coins, and ends with the faces. Members, mibos and faces share one
 * index, the seat, which also picks the locating point and the coin column.
 */
import { use } from '#core/feature';
import { Component, type Node, tween } from '#engine';
import { GuildRaceConfig } from '#live/guild-race/race-config';
import { judgeIsAllReady } from '#live/guild-race/seated-mibo';
import type { MemberInfo } from '#messages/planet';
import type { PS2C_GetPlanetMissionInfo_Ack } from '#messages/planet-task';
import { SECOND } from '#schema/times';
import { CommonPlayerAvatar } from '#ui/avatar/common-player-avatar';
import type { HeadAtlasDialogBase } from '#ui/avatar/head-atlas-dialog-base';
import type { UiButton } from '#ui/dialog';
import { PersonalInfo } from '../../personal-info/personal-info.api';
import { Planet } from '../../planet/planet.api';
import { type DialogPlanetTeamMember, SEATS_A_SIDE } from './dialog-planet-team-member';
import type { DialogPlanetTeamMemberScore } from './dialog-planet-team-member-score';

const { boatShowDuration, userShowDelay, onceDelay } = GuildRaceConfig.showAniConfig;

/** The face over a mibo at the table; the player's own says "俺". */
export class DialogPlanetTeamMemberAvatar extends CommonPlayerAvatar {}

/** The guild's members around the table of the week's game, each with a column of coins. */
export class DialogPlanetTeamTable extends Component {
  /** `makePlayer` adds a mibo to the table, `makeAvatar` a face. */
  makePlayer!: () => { member: DialogPlanetTeamMember; button: UiButton };
  makeAvatar!: () => DialogPlanetTeamMemberAvatar;
  /** Has a child for each seat: "mibo_1" and so on. */
  playersLocatePointsContainerNode!: Node;
  playerScore!: DialogPlanetTeamMemberScore;
  heads!: HeadAtlasDialogBase;

  private memberInfoList: { member: MemberInfo; score: number }[] = [];
  private readonly allPlayersArr: DialogPlanetTeamMember[] = [];
  private readonly allAvatarNodeArr: Node[] = [];

  private get memberMaxLen(): number {
    // At least 20, two sides of ten seats: 12 members give 20, and 23 members give 23.
    return Math.max(this.memberInfoList.length, 2 * SEATS_A_SIDE);
  }

  /**
   * Runs once for a table, because the lists of mibos and faces only grow.
   */
  init(mission: PS2C_GetPlanetMissionInfo_Ack): void {
    const own = use(Planet)?.getPlanetOwnInfo();
    this.playerScore.clearAll();
    this.fillPlayersList(mission, own);
    for (const [seat, { member }] of this.memberInfoList.entries()) {
      const point = this.playersLocatePointsContainerNode.find(`mibo_${seat + 1}`);
      // The points are numbered without a gap, so members left without one are the last in the
      // list, and an index in `allPlayersArr` is still the seat.
      if (!point) continue;
      const { member: player, button } = this.makePlayer();
      player.node.set({ x: point.x, y: point.y });
      player.init(member, seat);
      button.onClick(() => onTouchPlayer(player), SECOND);
      this.allPlayersArr.push(player);

      const face = this.makeAvatar();
      face.node.set({ x: point.x - 20, y: point.y + 80, scale: 0 });
      face.init(member.avatar, 0, member === own, this.heads);
      this.allAvatarNodeArr.push(face.node);
    }
  }

  /** When all mibos have loaded, they pop up one after the other. Then their faces do. */
  async entrance(): Promise<void> {
    const players = this.allPlayersArr;
    // If this fails, no coins drop and the faces stay at scale 0.
    if (!(await judgeIsAllReady(this, players, this.memberMaxLen))) return;

    for (const [seat, player] of players.entries()) {
      // The mibo and its coins get the same delay. The column adds 0.3 seconds and 0.1 for each
      // coin, so the first coin starts 0.4 seconds later.
      const delay = boatShowDuration + onceDelay * seat;
      player.disappear(delay);
      this.playerScore.init(seat, this.memberInfoList[seat]!.score, delay);
    }
    // Counts from the start of the last mibo: with 5 players that is four steps of `onceDelay`,
    // and the faces follow `userShowDelay` later.
    await this.wait(boatShowDuration + userShowDelay + onceDelay * (players.length - 1));
    for (const face of this.allAvatarNodeArr) tween(face).to(0.25, { scale: 1 }).start();
    await this.wait(0.5);
  }

  /** Lists the members, the player first. */
  private fillPlayersList({ members }: PS2C_GetPlanetMissionInfo_Ack, own?: MemberInfo): void {
    // The player is found by identity, so `getPlanetOwnInfo` has to return the very object in this
    // list. Without `own` each comparison gives 0 and the order stays. A member missing from the
    // answer scores 0.
    this.memberInfoList = (use(Planet)?.getPlanetInfo().members ?? [])
      .map((member) => ({ member, score: members.find(({ uid }) => uid === member.userId)?.process ?? 0 }))
      .sort((one, other) => Number(other.member === own) - Number(one.member === own));
  }
}

function onTouchPlayer(player: DialogPlanetTeamMember): void {
  const { fid } = player.getPlayerInfo();
  if (fid) void use(PersonalInfo)?.showInfo({ fid });
}
