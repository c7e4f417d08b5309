/*
 * Tracks each member's progress in the guild tasks of the day, pays tasks as they are finished,
 * and hands out chests for the stars collected. Ended games enter through advance, which updates
 * the record, compares the finished tasks before and after, and pays the difference. Stars are
 * never stored: they are summed anew from the progress, so chests and the task list follow from
 * the same record.
 */
import {
  C2PS_ClaimMemberMissionReward,
  C2PS_GetMemberMissionInfo,
  PS2C_ClaimMemberMissionReward_Ack as ClaimAck,
  PS2C_GetMemberMissionInfo_Ack as InfoAck,
} from '#messages/planet-task';
import type { BoxRewardCfg } from '#schema/planet-task';
import { Daily } from '../../frame/daily';
import { lazy } from '../../frame/lazy';
import { readTable } from '../../frame/tables';
import type { Feature } from '../../services/feature';
import type { EndedGame, Share } from '../../services/game-ended';
import { countsFor, guildFor, payTasks, type Task, tasksOf } from './tasks';

const allChests = lazy(() => readTable<BoxRewardCfg>('data/gd_planet_box_reward_data'));
const keyOf = ({ id }: BoxRewardCfg): string => `guild/task-chest-${id}`;
/**
 * A task without param2 is done by one win, so its target is 1.
 */
const targetOf = ({ param2 }: Task): number => param2 || 1;

/** Each member's tasks of the day, and the chests that their stars open. */
export const dailyTasks: Feature = (services) => {
  const { sockets, store, clock, wallet, guilds, gameEnded } = services;
  /** By task. Players keep it when they change their guild. */
  const progress = new Daily<Record<number, number>>(store, clock, 'guildTasks', {});

  const finished = (uid: string): Task[] =>
    tasksOf(clock.dayNumber).filter((task) => (progress.get(uid)[task.id] ?? 0) >= targetOf(task));
  const starsOf = (uid: string): number => finished(uid).reduce((sum, { star }) => sum + star, 0);
  // Both ends of the period count, and an end of 0 means that the chest stays.
  const chests = (): BoxRewardCfg[] =>
    allChests().filter(({ start, end }) => start <= Number(clock.day) && (end === 0 || Number(clock.day) <= end));

  /** Counts how far a player has come today in one kind of game, and gives the share of a result's reply. */
  function advance({ uid, kind, won, best }: Pick<EndedGame, 'uid' | 'kind' | 'won' | 'best'>): Share | undefined {
    const guild = guildFor(services, uid);
    const today = guild ? tasksOf(clock.dayNumber) : [];
    const concerned = today.filter(({ type }) => countsFor(type, kind));
    if (!guild || concerned.length === 0) return undefined;
    // This has to be read before the change, or no task would appear as newly done.
    const before = finished(uid);
    progress.change(uid, (record) => {
      // The record keeps the best result and doesn't add up. With a param2 of 60, results of 40,
      // 75 and 50 leave 40, 75 and 75, so the task is done from the second game on. Without param2
      // a win sets 1, and a later loss doesn't undo it.
      for (const { id, param2 } of concerned) record[id] = Math.max(record[id] ?? 0, param2 ? best : Number(won));
    });
    const all = finished(uid);
    // The comparison is by object, so tasksOf must return the same task objects in both calls of
    // finished.
    const done = all.filter((task) => !before.includes(task));
    payTasks(services, guild.id, uid, done);
    const shown = done.map(({ desc }) => ({ desc, reach_num: all.length, total_num: today.length }));
    return { planet_mission_data: { planet_mission_show: shown } };
  }
  gameEnded.on(advance);

  // A daily game that was won can't be played again, so a newcomer's game of today counts here, too.
  guilds.on('join', (_, uid) => {
    const best = gameEnded.bestOfToday(uid, 'daily');
    // For somebody who changes guilds, a result that was already counted alters nothing, so no
    // task is finished a second time.
    if (best > 0) advance({ uid, kind: 'daily', won: best === 100, best });
  });

  sockets.on('planet', C2PS_GetMemberMissionInfo, (_, { uid }) => {
    if (!guilds.of(uid)) return new InfoAck({ code: InfoAck.AckCode.Fail });
    return new InfoAck({
      code: InfoAck.AckCode.Success,
      totalStar: starsOf(uid),
      boxes: chests().map(({ id, starUnlock, itemId, itemNum }) => ({ boxId: id, starUnlock, itemId, itemNum })),
      redeemedList: chests().flatMap((chest) => (wallet.granted(uid, keyOf(chest), clock.day) ? chest.id : [])),
      missions: tasksOf(clock.dayNumber).map((task) => {
        const { id, star, exp, contribution, type, desc } = task;
        const process = progress.get(uid)[id];
        return { missionId: id, star, process, target: targetOf(task), exp, contribution, type, title: desc, desc };
      }),
    });
  });

  sockets.on('planet', C2PS_ClaimMemberMissionReward, ({ boxId }, { uid }) => {
    const chest = chests().find(({ id }) => id === boxId);
    const isDue = chest && guildFor(services, uid) && starsOf(uid) >= chest.starUnlock;
    // A chest that is unknown, out of its period, short of stars or already claimed today yields
    // no items, and the reply is Fail.
    const items = isDue && wallet.grantOnce(uid, keyOf(chest), [{ id: chest.itemId, count: chest.itemNum }], clock.day);
    return new ClaimAck(
      items ? { code: ClaimAck.AckCode.Success, boxId, items } : { code: ClaimAck.AckCode.Fail, boxId },
    );
  });
};
