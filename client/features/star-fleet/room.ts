import { reportFatalError } from '#core/analytics/analytics';
import { use } from '#core/feature';
import { getUserData } from '#core/save/save';
import type { PS2C_GetSpaceshipRoomInfo_Ack as RoomAck, SpaceshipTeam } from '#messages/star-fleet';
import { CostumeKeeper } from '#ui/reward/keepers';

/** The two looks of a fleet. */
export const OTHER_FLEET = 1;
export const OWN_FLEET = 2;

export interface StarFleetCrewInfo {
  /** The costume's name in the skeleton, without its page group. */
  spineSkin: string;
  nickName: string;
  contribution: number;
  avatar: string;
  adCode: string;
  userID: string;
}

export interface StarFleetFleetInfo {
  playerList: StarFleetCrewInfo[];
  /** Tells the fleets of a room apart. */
  id: number;
  planetName: string;
  planetId: string;
  /** Its look: `OWN_FLEET` or `OTHER_FLEET`. */
  fleetId: number;
  totalScore: number;
  updateTime: number;
  /** Its place in the room, from 1. */
  rank: number;
  /** Its segment. */
  rankLevel: number;
}

/** The fleets that race each other this week. Claims change it in place. */
export interface StarFleetRoomInfo {
  fleets: StarFleetFleetInfo[];
  isRankRewardClaimed: boolean;
  /** The `box` of each claimed chest. */
  claimedPointRewards: number[];
  actId: number;
  /** The segment in which the player's fleet races. */
  selfStartSegRank: number;
  /** With `isShowRankChange` the player has seen the change already. */
  segSettledInfo: { startSegRank: number; settleSegRank: number; isShowRankChange: boolean };
}

export const ownFleetOf = ({ fleets }: StarFleetRoomInfo): StarFleetFleetInfo | undefined =>
  fleets.find(({ fleetId }) => fleetId === OWN_FLEET);

function fleetOf(team: SpaceshipTeam): StarFleetFleetInfo {
  const costumes = use(CostumeKeeper);
  const { userID } = getUserData();
  const playerList = team.Users.map((user): StarFleetCrewInfo => {
    const costume = user.UserId === userID ? costumes?.getCurrentSkinId() : user.Skin;
    return {
      spineSkin: costumes?.getOnceSkinOriginalData(costume || 1).spSkin ?? '',
      nickName: user.Name,
      contribution: user.Score,
      avatar: user.Avatar,
      adCode: user.AdCode,
      userID: user.UserId,
    };
  });
  return {
    playerList,
    id: team.TeamId,
    planetName: team.PlanetName,
    planetId: team.PlanetId,
    fleetId: playerList.some((each) => each.userID === userID) ? OWN_FLEET : OTHER_FLEET,
    totalScore: playerList.reduce((sum, { contribution }) => sum + contribution, 0),
    updateTime: team.UpdateTime,
    rank: team.rank || 1,
    rankLevel: team.level || 1,
  };
}

/** Reads the room from the server's answer. Faulty fleets are reported and left out. */
export function roomOf(ack: RoomAck, actId: number): StarFleetRoomInfo {
  const manned = ack.teams.filter(({ Users }) => Users.length > 0);
  const settled = ack.levelSettleInfo;
  const room: StarFleetRoomInfo = {
    fleets: manned.filter(({ PlanetId }) => PlanetId).map(fleetOf),
    isRankRewardClaimed: ack.isGotRankReward,
    claimedPointRewards: ack.gotScoreReward,
    actId,
    selfStartSegRank: 1,
    segSettledInfo: {
      startSegRank: settled?.oldLevel || 1,
      settleSegRank: settled?.currLevel || 1,
      isShowRankChange: settled?.isLevelSettled ?? false,
    },
  };
  const own = ownFleetOf(room);
  if (own) room.selfStartSegRank = own.rankLevel;
  const isFaulty = room.fleets.length < manned.length;
  if (isFaulty || !own) reportFatalError({ payload: `飞船赛数据错误, ${isFaulty ? '数据异常' : '没有自己的船队'}` });
  return room;
}
