/*
 * Answers the requests for the log, the rankings and the score rewards. Scores and claims come
 * from the accounts, the givers of mushrooms from the camps on a track. Two requests also write:
 * reading the log puts out its dot, and a claim pays and then sends the dots anew.
 */
import {
  AckCode,
  C2RS_ClaimFarmScoreReward,
  C2RS_FarmScoreRewards,
  C2RS_GetCampMushroomRank,
  C2RS_GetFarmMemberContributeList,
  C2RS_LogList,
  RS2C_ClaimFarmScoreReward_Ack as ClaimAck,
  RS2C_GetCampMushroomRank_Ack as GiversAck,
  RS2C_FarmScoreRewards_Ack as RewardsAck,
  RS2C_LogList,
  RS2C_GetFarmMemberContributeList_Ack as ScoresAck,
} from '#messages/rally';
import type { Services } from '../../services/services';
import { scoreRewards } from './accounts';
import type { Rally } from './rally';

/**
 * Pages count from 0. A full log of 30 gives pages of 12, 12 and 6, and page 3 is empty.
 */
const PAGE = 12;

/** The log, the rankings, and the rewards for the score. */
export function lists({ sockets, wallet }: Services, rally: Rally): void {
  const { people, rooms, accounts, pulls } = rally;

  sockets.on('planet', C2RS_LogList, ({ page }, { uid }) => {
    // Slice would count a negative page from the end: page -2 would give entries again. Leaving
    // here also keeps the log's dot lit.
    if (page < 0) return new RS2C_LogList({ code: AckCode.Fail });
    return new RS2C_LogList({
      code: AckCode.Success,
      logs: accounts.readLog(uid).slice(page * PAGE, (page + 1) * PAGE),
    });
  });

  sockets.on('planet', C2RS_GetFarmMemberContributeList, (_, { uid: asker }) => {
    const seat = rally.seatOf(asker);
    if (!seat) return new ScoresAck({ code: ScoresAck.AckCode.Fail });
    // The given empty planetId keeps people.of from looking up the guild, which is the same for
    // all members here.
    const members = seat.guild.members.map(({ uid }) => ({ ...people.of(uid, ''), score: accounts.of(uid).score }));
    // A team's score sums all members of the guild, residents included.
    const teams = rooms.guildsIn(seat.roomId).map((guild) => ({
      planetId: guild.id,
      planetName: guild.name,
      score: guild.members.reduce((sum, { uid }) => sum + accounts.of(uid).score, 0),
    }));
    return new ScoresAck({ code: ScoresAck.AckCode.Success, members, teams });
  });

  // Each giver gets the highest count found in one camp, not the sum. With 2 in each of two camps
  // the answer is 2, and a camp that came after the feeding doesn't lower it.
  sockets.on('planet', C2RS_GetCampMushroomRank, ({ groundFid, fid, trackIndex }) => {
    const track = pulls.world.track({ ground: groundFid, idx: trackIndex });
    // The fid only picks the side, defenders first. The ranking then covers all camps of that
    // side.
    const side = [track?.defendCamps, track?.attackCamps].find((camps) =>
      camps?.some((camp) => camp.playerInfo.fid === fid),
    );
    if (!side) return new GiversAck({ code: GiversAck.AckCode.Fail });
    // One mushroom feeds all camps of a side: it is listed once.
    const ranks = [...new Set(side.flatMap(({ givers }) => Object.keys(givers)))].map((giver) => ({
      ...people.of(people.uidOf(giver)),
      cnt: Math.max(...side.map(({ givers }) => givers[giver] ?? 0)),
    }));
    return new GiversAck({ code: GiversAck.AckCode.Success, ranks });
  });

  sockets.on('planet', C2RS_FarmScoreRewards, (_, { uid }) => {
    if (!rally.run) return new RewardsAck({ code: RewardsAck.AckCode.Fail });
    const rewards = scoreRewards.map(({ id, score, gifts }) => ({ id, score, item: wallet.show(gifts) }));
    return new RewardsAck({ code: RewardsAck.AckCode.Success, gotScoreReward: accounts.of(uid).claimed, rewards });
  });

  sockets.on('planet', C2RS_ClaimFarmScoreReward, ({ rewardId }, { uid }) => {
    // This doesn't ask whether pulling is still open: claims go on until the accounts are closed.
    const item = accounts.claim(uid, rewardId);
    if (!item) return new ClaimAck({ code: ClaimAck.AckCode.Fail, rewardId });
    // The claim may have taken the last open reward, so the dots are worked out again.
    pulls.tellDots(uid);
    return new ClaimAck({ code: ClaimAck.AckCode.Success, rewardId, item, gotScoreReward: accounts.of(uid).claimed });
  });
}
