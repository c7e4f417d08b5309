/*
 * Runs the daily contest between the two sides of a topic. A player joins one side for the day,
 * and each topic game that ends afterwards changes their entry until their first win. The
 * standings add the town's residents to the players who joined, and are worked out anew on each
 * request. Entries are stored by day, so yesterday's result can still be asked for.
 */
import { lazy } from '../../frame/lazy';
import { wrong } from '../../frame/refusal';
import { readTable } from '../../frame/tables';
import type { Feature } from '../../services/feature';

/** How somebody stands in a day's match. `index` is the place among the winners of the side, 0 before a win. */
interface Part {
  side: number;
  index: number;
  fail: number;
}

const aside: Part = { side: 0, index: 0, fail: 0 };
const topicIds = lazy(() => readTable<{ topicId: number }>('data/gd_game_topic_list').map(({ topicId }) => topicId));
/**
 * The topics take turns by day: with 3 topics, day 7 shows the one at index 1, and day 10 shows it
 * again.
 */
const topicOf = (day: number): number => topicIds()[day % topicIds().length]!;

/** Each day has a topic with two sides. Players choose one, and their topic games count for it. */
export const topics: Feature = ({ routes, store, clock, town, gameEnded }) => {
  const days = store.table<Record<string, Part>>('topicSides');
  const partOf = (uid: string, day: number): Part => days.get(`${day}`)?.[uid] ?? aside;
  // Writes today's whole record again with this one entry replaced; the other players' entries are
  // carried over.
  const keep = (uid: string, part: Part) => days.update(`${clock.dayNumber}`, (all) => ({ ...all, [uid]: part }));

  function count(side: number, day: number): { wins: number; fails: number } {
    const residents = town.residents.flatMap(({ uid }) => {
      const game = town.habit(uid, 'topicSide', day, (dice) => dice.between(1, 2)) === side && town.gameOf(uid, day);
      // A resident has no real place among the winners. The index is just 1 for a win and 0
      // otherwise, which is all that the count below needs.
      return game ? { side, index: Number(game.percent === 100), fail: game.fail } : [];
    });
    const parts = [...residents, ...Object.values(days.get(`${day}`) ?? {}).filter((part) => part.side === side)];
    // The fails of winners count too, since their entries keep the games lost before the win.
    return { wins: parts.filter(({ index }) => index).length, fails: parts.reduce((sum, { fail }) => sum + fail, 0) };
  }

  function standings(uid: string, day: number) {
    const [left, right] = [count(1, day), count(2, day)];
    const { side: your_side, index: your_index } = partOf(uid, day);
    return {
      left: left.wins,
      left_fail: left.fails,
      right: right.wins,
      right_fail: right.fails,
      your_side,
      your_index,
    };
  }

  gameEnded.on(({ uid, kind, won }) => {
    const { side, index, fail } = partOf(uid, clock.dayNumber);
    // Games before a side is chosen, and games after the first win, change nothing.
    if (kind !== 'topic' || !side || index) return undefined;
    // The wins are counted before this one is stored, hence the 1: after 4 winners, the player's
    // place is 5.
    keep(uid, won ? { side, index: count(side, clock.dayNumber).wins + 1, fail } : { side, index, fail: fail + 1 });
    return undefined;
  });

  routes.get('/mibo/v1/game/topic/info', ({ uid }) => ({
    topic_id: topicOf(clock.dayNumber),
    ...partOf(uid, clock.dayNumber),
  }));

  routes.post('/mibo/v1/game/topic/game_join', ({ uid, body }) => {
    const side = body.integer('side');
    // Players read these two texts.
    if (side !== 1 && side !== 2) throw wrong('没有这个阵营');
    // The choice holds for the day. Joining again would also wipe the fails and the place.
    if (partOf(uid, clock.dayNumber).side) throw wrong('今天已经选好阵营了');
    keep(uid, { ...aside, side });
  });

  routes.get('/mibo/v1/game/topic/rank', ({ uid }) => standings(uid, clock.dayNumber));

  routes.get('/mibo/v1/game/topic/prior_result', ({ uid }) => {
    const yesterday = clock.dayNumber - 1;
    return { topic_id: topicOf(yesterday), ...standings(uid, yesterday) };
  });
};
