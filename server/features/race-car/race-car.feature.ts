/*
 * Runs the car race from the first fuel to the last mail. Ended games raise the progress in
 * `Missions`, and claims turn what is unpaid there into fuel, which `Rooms` adds to the player's
 * kart. The score so reached opens the rewards along the road, and the place among the lanes earns
 * one more. The phases of the run set the order: fuel is claimed while the race is effective and
 * the place while it settles. The close pays out forgotten fuel, and the end mails forgotten
 * rewards before the rooms are cleared.
 */
import { EActivityStatus, EActivityType } from '#messages/activity';
import { ClaimRewardAck } from '#messages/common';
import {
  C2LS_ClaimRaceCarMissionReward,
  C2LS_ClaimRaceCarRankReward,
  C2LS_ClaimRaceCarReward,
  LS2C_ClaimRaceCarMissionRewardAck as FuelAck,
  LS2C_GetRaceCarMissionInfoAck as MissionsAck,
  LS2C_GetRaceCarRoomInfoAck as RoomAck,
} from '#messages/race-car';
import { rewardedPlace, sortRunways } from '#rules/race-car';
import { bytesOf, type MessageClass } from '#schema/message';
import type { RaceCarAward, RaceCarRankAward } from '#schema/race-car';
import { SECOND } from '#schema/times';
import { lazy } from '../../frame/lazy';
import { bytesIn, decode } from '../../frame/messages';
import { readTable } from '../../frame/tables';
import type { Run } from '../../services/calendar/run';
import type { Feature } from '../../services/feature';
import type { Gift } from '../../services/gifts';
import { Missions } from './missions';
import { MAX_FUEL, Rooms } from './rooms';

const PATH = '/mibo/v1/game/race_car';
const { Success, Fail, AlreadyClaimed } = ClaimRewardAck.AckCode;

/** A claim within this time that earns nothing new repeats the last one, whose answer was lost. */
const REPEAT = 15 * SECOND;

/** The car race: all games earn fuel, which drives a kart past rewards and nineteen others. */
export const raceCar: Feature = (services) => {
  const { routes, calendar, wallet, gameEnded, mail, extras, store, clock } = services;
  const type = EActivityType.RaceCarActivity;
  // The run that begins on day 22 is effective on days 23 to 29 and settles on 30 and 31. The next
  // one begins on day 50.
  const race = calendar.add('race-car', { type, from: 22, every: 28, pre: 1, effective: 7, settle: 2 });
  const missions = new Missions(services);
  const rooms = new Rooms(services);
  const { drivers } = rooms;
  // The last claim of each player that earned fuel. It only supplies the number for a repeated
  // answer; the kart moves by what `missions.take` gives.
  const lastPaid = store.memory<{ missionId: number; fuel: number; time: number }>();
  const awards = lazy(() => readTable<RaceCarAward>('data/gd_racecar_award_data'));
  const places = lazy(() => readTable<RaceCarRankAward>('data/gd_racecar_rank_data'));

  const post = <T>(name: string, kind: MessageClass<T>, answer: (message: T, uid: string) => object) =>
    routes.post(`${PATH}/${name}`, ({ uid, body }) => bytesOf(answer(decode(kind, bytesIn(body, 'info')), uid)));

  const prizeForPlace = (uid: string, run: Run): Gift[] => {
    // The player must have a lane, and both callers ask only for players who are in `drivers`.
    // Places count from 1 and rows from 0, hence the steps up and down. The rewarded place can be
    // better than the one in the ranking, as all who cross the line share the first.
    const ranking = sortRunways(rooms.lanesOf(uid, run));
    const index = ranking.findIndex(({ user }) => user?.userId === uid);
    return wallet.drop(places()[rewardedPlace(ranking[index]!, index + 1, MAX_FUEL) - 1]!.dropId);
  };

  gameEnded.on((game) => {
    // After another game, a claim that earns nothing is no repeat, and has to answer 0 instead of
    // the old fuel.
    lastPaid.delete(game.uid);
    if (race.effective) missions.count(game, race.effective);
  });

  routes.get(`${PATH}/info`, ({ uid }) => {
    if (!race.current) return bytesOf(new RoomAck());
    // Players who left a game without claiming its fuel get it now.
    if (race.effective) rooms.refuel(uid, missions.take(uid), race.effective);
    const { claimed: claimedList, isSettled: isSettlement } = drivers.get(uid) ?? {};
    // Asked for after the refuel, so that fuel paid just now shows in the lane.
    const runWays = rooms.lanesOf(uid, race.current);
    return bytesOf(
      new RoomAck({ code: RoomAck.AckCode.Success, runWays, maxGasoline: MAX_FUEL, claimedList, isSettlement }),
    );
  });

  routes.get(`${PATH}/mission_info`, ({ uid }) => {
    const run = race.effective;
    return bytesOf(new MissionsAck(run && { code: MissionsAck.AckCode.Success, missions: missions.list(uid, run) }));
  });

  post('mission_reward', C2LS_ClaimRaceCarMissionReward, ({ missionId }, uid) => {
    // This check must come before `take`, which books fuel as paid even if no kart could use it.
    if (!race.effective) return new FuelAck();
    const fuel = rooms.refuel(uid, missions.take(uid, missionId), race.effective);
    const last = lastPaid.get(uid);
    // If a claim paid 300, the same claim 10 seconds later takes 0 but answers 300 again. A repeat
    // doesn't renew `time`, so the 15 seconds run from the claim that paid.
    const isRepeat = fuel === 0 && last?.missionId === missionId && clock.now - last.time < REPEAT;
    if (fuel > 0) lastPaid.set(uid, { missionId, fuel, time: clock.now });
    return new FuelAck({ code: FuelAck.AckCode.Success, missionId, rewardCount: isRepeat ? last.fuel : fuel });
  });

  post('claim_reward', C2LS_ClaimRaceCarReward, ({ awardId }, uid) => {
    const driver = drivers.get(uid);
    const award = awards().find(({ id }) => id === awardId);
    if (!driver || !award || driver.score < award.fuelNum) return new ClaimRewardAck({ code: Fail });
    if (driver.claimed.includes(awardId)) return new ClaimRewardAck({ code: AlreadyClaimed });
    // The end of the run mails each passed reward that isn't in `claimed`, so an unbooked grant
    // would be paid twice.
    drivers.set(uid, { ...driver, claimed: [...driver.claimed, awardId] });
    return new ClaimRewardAck({ code: Success, Item: wallet.grant(uid, wallet.drop(award.levelAwardId), 'race-car') });
  });

  post('claim_rank_reward', C2LS_ClaimRaceCarRankReward, (_, uid) => {
    const driver = drivers.get(uid);
    // The place is paid only after the close, when no more fuel changes the ranking.
    if (!driver || race.status !== EActivityStatus.Settle) return new ClaimRewardAck({ code: Fail });
    if (driver.isSettled) return new ClaimRewardAck({ code: AlreadyClaimed });
    drivers.set(uid, { ...driver, isSettled: true });
    const Item = wallet.grant(uid, prizeForPlace(uid, race.current!), 'race-car');
    return new ClaimRewardAck({ code: Success, Item });
  });

  race.when('closes', (run) => {
    // The fuel has to be taken before `clear` drops the sheets it is worked out from.
    for (const uid of missions.players) rooms.refuel(uid, missions.take(uid), run);
    missions.clear();
  });

  race.when('ends', (run) => {
    for (const [uid, { score, claimed, isSettled }] of drivers.entries()) {
      const passed = awards().filter(({ id, fuelNum }) => fuelNum <= score && !claimed.includes(id));
      const left = passed.flatMap(({ levelAwardId }) => wallet.drop(levelAwardId));
      mail.sendUnclaimed(uid, [...left, ...(isSettled ? [] : prizeForPlace(uid, run))]);
    }
    // This comes last because `prizeForPlace` still reads the lanes for the mails above.
    rooms.clear();
  });

  const refuel = (uid: string, fuel: number) => race.effective && rooms.refuel(uid, fuel, race.effective);
  extras.offerPlayer('race-car-driver', 'a player with fuel for 900 metres of the car race', (uid) => {
    // Outside the effective days `refuel` does nothing, so the race has to be opened first.
    race.openNow();
    refuel(uid, 900);
  });
  routes.control('fuel', ({ body }) => void refuel(body.text('uid'), body.integer('fuel')));
};
