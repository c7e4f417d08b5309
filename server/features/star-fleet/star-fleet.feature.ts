/*
 * Puts the weekly guild race together and serves its rooms, chests and ladders. The league holds
 * the week's state and tells the chests when a week closes or ends; tasks, game progress and the
 * capsule machine are set up beside it on the same services. Handlers here first ask the league
 * for the player's seat, which also settles a week that is due, and then let the chests decide on
 * claims. The ladders go out over HTTP routes as encoded bytes instead of as answers to messages.
 */
import {
  C2PS_ClaimSpaceshipRankReward,
  C2PS_ClaimSpaceshipScoreReward,
  C2PS_GetSpaceshipRoomInfo,
  C2PS_SpaceshipLevelSettle,
  C2SS_GetSpaceshipRankInfo,
  SS2C_GetSpaceshipRankInfo_Ack as LadderAck,
  PS2C_ClaimSpaceshipRankReward_Ack as RankRewardAck,
  PS2C_GetSpaceshipRoomInfo_Ack as RoomAck,
  PS2C_ClaimSpaceshipScoreReward_Ack as ScoreRewardAck,
  PS2C_SpaceshipLevelSettle_Ack as SettleAck,
} from '#messages/star-fleet';
import { ItemId } from '#schema/items';
import { bytesOf } from '#schema/message';
import { TOP_SEGMENT } from '#schema/star-fleet';
import { bytesIn, decode } from '../../frame/messages';
import type { Feature } from '../../services/feature';
import { usersOf } from '../../services/guilds/crews';
import { putInGuild } from '../../services/guilds/prepared';
import { Chests } from './chests';
import { League, type Team } from './league';
import { serveMachine } from './machine';
import { followProgress } from './progress';
import { addPoints } from './rigging';
import { serveTasks } from './serve-tasks';

const PATH = '/mibo/v1/game/spaceship';
const LADDER = 50;
/** How many names the hall's banner has room for. */
const KINGS = 5;

/** Each week guilds race as fleets by the tasks that their members do, and climb eight segments. */
export const starFleet: Feature = (services) => {
  const { messages, routes, guilds, cards, extras, wallet, fleetWeeks } = services;
  const chests = new Chests(services);
  // The chests are the league's listener, so they must exist before it.
  const league = new League(services, chests);
  serveTasks(services, league);
  followProgress(services, league);
  serveMachine(services);

  const told = ({ id, guildId, name, updateTime, rank, level, crew }: Team) => ({
    TeamId: id,
    PlanetId: guildId,
    PlanetName: name,
    UpdateTime: updateTime,
    rank,
    level,
    Users: usersOf(crew, cards),
  });

  messages.on('planet', C2PS_GetSpaceshipRoomInfo, (_, { uid }) => {
    const { Success, NoRoom, NoPlanet } = RoomAck.AckCode;
    const seat = league.seatOf(uid);
    // A missing seat has two answers: NoRoom for a player who is in a guild, NoPlanet for one who
    // is in none.
    if (!seat) return new RoomAck({ code: guilds.of(uid) ? NoRoom : NoPlanet });
    // `nextLevel` is undefined until the week closes. Till then the reply shows the same old and
    // current level, and the rank reward as not yet claimed.
    const { level, nextLevel } = seat.team;
    const { boxes, hasSeenChange } = chests.claimsOf(uid, seat);
    return new RoomAck({
      code: Success,
      teams: seat.room.map(told),
      gotScoreReward: boxes,
      // Also true for players who have no such chest, or their red dot would stay.
      isGotRankReward: nextLevel !== undefined && !chests.rankDropOf(uid, seat),
      levelSettleInfo: { oldLevel: level, currLevel: nextLevel ?? level, isLevelSettled: hasSeenChange },
    });
  });

  messages.on('planet', C2PS_ClaimSpaceshipScoreReward, ({ rewardId }, { uid }) => {
    const { Success, Fail } = ScoreRewardAck.AckCode;
    const seat = league.seatOf(uid);
    const item = seat && chests.claimBox(uid, seat, rewardId);
    if (!item) return new ScoreRewardAck({ code: Fail });
    // The boxes are asked for again after the claim, because the list must show the state that the
    // claim left.
    return new ScoreRewardAck({ code: Success, item, gotScoreReward: chests.claimsOf(uid, seat).boxes });
  });

  messages.on('planet', C2PS_ClaimSpaceshipRankReward, (_, { uid }) => {
    const { Success, Fail } = RankRewardAck.AckCode;
    const seat = league.seatOf(uid);
    const item = seat && chests.claimRank(uid, seat);
    return new RankRewardAck({ code: item ? Success : Fail, item });
  });

  messages.on('planet', C2PS_SpaceshipLevelSettle, (_, { uid }) => {
    const seat = league.seatOf(uid);
    // One test refuses both a player without a seat and a week that has not closed, for only
    // closing sets `nextLevel`.
    if (!seat?.team.nextLevel) return new SettleAck({ code: SettleAck.AckCode.Fail });
    chests.change(uid, seat, { hasSeenChange: true });
    return new SettleAck({ code: SettleAck.AckCode.Success });
  });

  function ladderOf(level: number, length = LADDER): Uint8Array {
    // The league leaves out fleets without points, so the list can be shorter than `length`, or
    // empty early in a week.
    const best = league.ladder(level).slice(0, length);
    const teams = best.map(({ guildId, name, score }) => ({ PlanetId: guildId, PlanetName: name, score }));
    return bytesOf(new LadderAck({ code: LadderAck.AckCode.Success, teams }));
  }
  // A level that no guild has gives an empty list with Success, not an error.
  routes.post(`${PATH}/rank`, ({ body }) => ladderOf(decode(C2SS_GetSpaceshipRankInfo, bytesIn(body, 'info')).level));
  routes.post(`${PATH}/king_rank`, () => ladderOf(TOP_SEGMENT, KINGS));

  extras.offerPlayer('star-fleet-ace', 'the star fleet flies, and a chief has two chests and 30 gacha coins', (uid) => {
    // The order matters. The week must be open and the player in a guild before `seatOf` can give
    // that guild a room, and the room brings the fleet that `addPoints` changes and expects to
    // find. Without a seat the points are skipped, but the coins are still granted.
    fleetWeeks.openNow();
    if (!guilds.of(uid)) putInGuild(services, uid, { job: 'chief' });
    if (league.seatOf(uid)) addPoints(services, uid, 6000);
    wallet.grant(uid, [{ id: ItemId.GachaCoin, count: 30 }]);
  });
};
