/*
 * Runs the guilds' boat race as a recurring calendar activity and answers its requests. A finished
 * daily game gives RaceDay a score; at midnight the rooms of the ended day go to Prizes, which
 * keeps zongzi for players and vouchers for guilds. The routes read from both, and whileOn hands
 * them the run they speak of. Scores count only in the effective part of a run, while results and
 * claims are still answered in the settle part.
 */
import { EActivityStatus, EActivityType } from '#messages/activity';
import { ClaimRewardAck } from '#messages/common';
import {
  ClaimRewardEx,
  GetPlayerDragonBoatRaceInfoAck as InfoAck,
  GetDragonBoatRoomInfoAck as RoomAck,
  PS2C_DragonBoatFurnitureVoucher_Ack as VoucherAck,
} from '#messages/dragon-boat-race';
import { bytesOf } from '#schema/message';
import { bytesIn, decode } from '../../frame/messages';
import type { PlayerCall } from '../../frame/routes';
import { areas } from '../../services/areas';
import type { Run } from '../../services/calendar/run';
import type { Feature } from '../../services/feature';
import { usersOf } from '../../services/guilds/crews';
import { putInGuild } from '../../services/guilds/prepared';
import { STATIONS, stationsBy } from './points';
import { Prizes, VOUCHERS_NEEDED, ZONGZI } from './prizes';
import { type Boat, RaceDay } from './race-day';

const { DragonBoatActivity } = EActivityType;
const PATH = '/mibo/v1/game/dragon_boat';

/** Each day three guilds race by what their members reach in the daily game, and are paid at midnight. */
export const dragonBoat: Feature = (services) => {
  const { calendar, routes, gameEnded, stages, clock, guilds, cards, extras } = services;
  const activity = calendar.add('dragon-boat', {
    type: DragonBoatActivity,
    from: 11,
    every: 28,
    pre: 1,
    effective: 14,
    settle: 2,
  });
  const race = new RaceDay(services, activity);
  const prizes = new Prizes(services);

  // Days other than today show progress 0. taken is the number of stations which that progress has
  // reached.
  stages.serve(DragonBoatActivity, (uid, { dayNumber }) => {
    const progress = dayNumber === clock.dayNumber ? gameEnded.bestOfToday(uid, 'daily') : 0;
    const stations = STATIONS.map(({ percent, drink, points }) => ({ percent, gifts: [{ id: drink, count: points }] }));
    return { stations, progress, taken: stationsBy(progress).length };
  });

  gameEnded.on(({ uid, kind, bestBefore, best }) => {
    // There is no effective run before the race or in the settle part, so games played then move
    // no boat.
    const run = activity.effective;
    if (kind !== 'daily' || !run) return undefined;
    race.score(uid, best);
    // From now on the player has taken part, and gets the reward that needs no zongzi.
    if (stationsBy(best).length > 0) prizes.addZongzi(uid, run, 0);
    return { activities_data: { dragon_boat: { today_old_progress: bestBefore, today_highest_progress: best } } };
  });

  calendar.atMidnight('dragon-boat', (number) => {
    // The run comes from the ended day and not from activity, which may have moved on by midnight.
    // Without a race on that day there is nothing to pay.
    const day = race.end(number);
    if (day) for (const room of day.rooms) prizes.pay(day.run, room);
  });
  // Once a run is over, claim_reward refuses, so what is left goes out by mail.
  activity.when('ends', (run) => prizes.mailUnclaimed(run));

  /** Answers in Effective and Settle, and with `closed` at other times. */
  const whileOn =
    (closed: object, answer: (call: PlayerCall, run: Run) => object) =>
    (call: PlayerCall): Uint8Array => {
      // A current run may still be in Pre, hence the second check on the status.
      const run = activity.current;
      return bytesOf(run && activity.status !== EActivityStatus.Pre ? answer(call, run) : closed);
    };

  routes.get(
    `${PATH}/player_race_info`,
    whileOn(new InfoAck({ code: InfoAck.AckCode.Fail }), ({ uid }, run) => {
      // Clients ask for this once they know how yesterday ended.
      prizes.endSettlement(uid);
      const { zongzi, claimed } = prizes.purseOf(uid, run);
      const isInRoom = race.roomOf(uid) !== undefined;
      return new InfoAck({
        isInRoom,
        isPlayed: prizes.hasTakenPart(uid, run),
        redeemedList: claimed,
        totalZongZiCount: zongzi,
      });
    }),
  );

  // Boats must come in the order of their places, because the index picks the award: the first
  // boat gets ZONGZI[0], the second ZONGZI[1].
  const teamsOf = (boats: readonly Boat[]) =>
    boats.map(({ id, guildId, name, crew, updateTime }, place) => {
      const Users = usersOf(crew, cards);
      // The first of the crew decides the province, so a boat needs at least one member. An
      // unknown AdCode leaves the province undefined.
      const Province = areas().get(Users[0]!.AdCode ?? '')?.province;
      return {
        TeamId: id,
        Users,
        Province,
        UpdateTime: updateTime,
        PlanetId: guildId,
        PlanetName: name,
        AwardNum: ZONGZI[place],
      };
    });

  const noRoom = new RoomAck({ code: RoomAck.AckCode.NoRoom });
  routes.get(
    `${PATH}/info`,
    whileOn(noRoom, ({ uid }, run) => {
      const settled = prizes.tellSettlement(uid, run);
      // A settlement still to be told goes before today's room, so the boats shown may be those of
      // a race that is over.
      const boats = settled?.boats ?? race.roomOf(uid);
      if (!boats) return noRoom;
      return new RoomAck({
        teams: teamsOf(boats),
        isSettlement: settled !== undefined,
        rewardZongZiCount: settled?.zongzi,
        rewardFurnitureVoucherCount: settled?.vouchers,
      });
    }),
  );

  const refused = new ClaimRewardAck({ code: ClaimRewardAck.AckCode.Fail });
  routes.post(
    `${PATH}/claim_reward`,
    whileOn(refused, ({ uid, body }, run) => {
      const { activityType, rankLevel } = decode(ClaimRewardEx, bytesIn(body, 'info'));
      return activityType === DragonBoatActivity ? prizes.claim(uid, run, rankLevel) : refused;
    }),
  );

  const noGuild = new VoucherAck({ code: VoucherAck.AckCode.Fail });
  routes.get(
    `${PATH}/get_furniture_voucher`,
    whileOn(noGuild, ({ uid }, run) => {
      const guild = guilds.of(uid);
      if (!guild) return noGuild;
      const { id, name, level, exp } = guild;
      // Vouchers are counted for the guild and the run, so members of one guild see the same
      // number.
      const { vouchers, piece } = prizes.boxOf(id, run);
      const members = guild.members.map(({ uid }) => {
        // A member without a card is still listed, with the uid alone.
        const card = cards.of(uid);
        return { uid, name: card?.name, avatar: card?.avatar, skin: card?.skin, adCode: card?.adCode };
      });
      return new VoucherAck({
        code: VoucherAck.AckCode.Success,
        num: vouchers,
        needNum: VOUCHERS_NEEDED,
        furnitureId: piece,
        planetInfo: { planetId: id, name, level, exp, members },
      });
    }),
  );

  extras.offerPlayer('dragon-boat-winner', 'the dragon boats race, and a member has won all that they offer', (uid) => {
    // This must come first: the gifts below rely on activity.effective being there.
    activity.openNow();
    const guild = guilds.of(uid) ?? putInGuild(services, uid);
    prizes.addZongzi(uid, activity.effective!, 50);
    prizes.addVouchers(guild.id, activity.effective!, VOUCHERS_NEEDED);
  });
};
