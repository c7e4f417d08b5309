import { use } from '#core/feature';
import { AddressDataManager } from '#core/player/address-data-manager';
import { totalOf } from '#live/guild-race/score-split';
import { byTeamRank } from '#rules/team-rank';
import { CostumeKeeper } from '#ui/reward/keepers';

export interface DragonBoatPlayerData {
  /** The costume's name in the skeleton, without its group. */
  spineSkin: string;
  nickName: string;
  contribution: number;
  avatar: string;
  province: string;
  region: string;
  userID: string;
  adCode: string;
  gender: number;
}

export interface DragonBoatBoatData {
  id: number;
  /** The boat's place, from 0. */
  rank: number;
  province: string;
  /** In the order of their seats. */
  playerList: DragonBoatPlayerData[];
  updateTime: number;
  planetId: string;
  planetName: string;
  /** The zongzi that members get for the boat's place. */
  rewardAmount: number;
}

/** A room as the race shows it, and as it is kept on the device. */
export interface DragonBoatActivityData {
  boats: DragonBoatBoatData[];
  isSettlement: boolean;
  /** What the player has won in a settlement: zongzi, and vouchers for the guild. */
  rewardAmount: number;
  voucherAmount: number;
  activtyEndTime: number;
  giftRemainAmount: number;
}

export const UNKNOWN = '未知';

/** Turns a player's data from the server into what a seat needs. */
export function playerOf(
  { uid, name, avatar, skin, adCode }: { uid: string; name: string; avatar: string; skin: number; adCode: string },
  contribution: number,
): DragonBoatPlayerData {
  const area = AddressDataManager.instance.getAreaDataOfAdCode(adCode);
  return {
    spineSkin: use(CostumeKeeper)?.getOnceSkinOriginalData(skin || 1).spSkin ?? '',
    nickName: name,
    contribution,
    avatar,
    province: area?.province || UNKNOWN,
    region: area?.city || UNKNOWN,
    userID: uid,
    adCode: area?.adCode ?? '0',
    gender: 0,
  };
}

/** Sorts boats by their places, and sets the `rank` of each. */
export function rankBoats(boats: DragonBoatBoatData[]): DragonBoatBoatData[] {
  const standing = ({ id, updateTime, playerList }: DragonBoatBoatData) => ({
    id,
    updateTime,
    score: totalOf(playerList),
  });
  boats.sort((one, other) => byTeamRank(standing(one), standing(other)));
  for (const [rank, boat] of boats.entries()) boat.rank = rank;
  return boats;
}
