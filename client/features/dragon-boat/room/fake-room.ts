/*
 * Makes up a settled room of three boats with random crews, in the same shape that server data is
 * turned into. The current user is written over one member of the first crew, so code that looks
 * for the player's own boat finds one. The boats are ranked last, from the random contributions.
 */
import { randomString, rnd } from '#core/random';
import { getUserData } from '#core/save/save';
import { DateManager } from '#core/time/date-manager';
import { type DragonBoatActivityData, type DragonBoatPlayerData, rankBoats } from './room-model';

const LETTERS = 'abcdefghijklmnopqrstuvwxyz';

const fakePlayer = (province: string): DragonBoatPlayerData => ({
  spineSkin: `skin_${rnd(10, 309)}`,
  nickName: randomString(4, LETTERS),
  contribution: 100 * rnd(3, 33),
  avatar: '',
  province,
  region: '城市',
  userID: randomString(8, LETTERS),
  adCode: '0',
  gender: rnd(0, 1),
});

/** A settled room for developers, without a server. */
export function fakeRoom(): DragonBoatActivityData {
  // The awards are 5, 3 and 1 by place in this list, not by the rank that the scores give later.
  const boats = ['北京', '上海', '广东'].map((province, index) => ({
    id: index + 1,
    rank: 0,
    province,
    playerList: Array.from({ length: rnd(1, 19) }, () => fakePlayer(province)),
    updateTime: 0,
    planetId: '12345',
    planetName: '公会星球名字',
    rewardAmount: 5 - 2 * index,
  }));
  // Taken before `rankBoats` sorts the array in place, after which index 0 may be another boat.
  // Each crew has at least one member to replace.
  const crew = boats[0]!.playerList;
  const { userID, nickName } = getUserData();
  Object.assign(crew[rnd(0, crew.length - 1)]!, { userID: `${userID}`, nickName });
  return {
    boats: rankBoats(boats),
    isSettlement: true,
    rewardAmount: 5,
    voucherAmount: 3,
    activtyEndTime: DateManager.instance.serverSeconds + 21_600,
    giftRemainAmount: rnd(0, 4),
  };
}
