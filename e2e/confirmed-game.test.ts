/*
 * Plays the daily game in a browser with the 'confirmed' feature on, where a referee on the server
 * notes the blocks that a player takes. The journeys cover a win with every prop, a win whose last
 * answer is cut off, and the bad ends. Shared helpers clear the first level, pace the taps to the
 * referee, and follow a prepared way through the second level up to its last tap. A helper expects
 * the screen that the one before it left, so their order matters.
 */
import { expect } from 'vitest';
import { adventure, fillingWay, refereeOf } from '../server/features/match/confirmed/testing';
import { DayLevels, readMap } from '../server/services/day-levels';
import { begins, celebrates, countsOf, givesUp, hasTried, isBack, reachesLevelTwo, uses } from './daily-game';
import { journey, type Player } from './journey';

const confirmed = { with: ['confirmed'] };

/** Clears the first level from the top down. Any order wins there. */
async function clearsLevelOne(player: Player): Promise<void> {
  await player.sees('match-board');
  const { levelData } = readMap(DayLevels.of(player.server.clock.day).maps[0]!);
  const blocks = Object.values(levelData).flatMap(({ list }) => list);
  // A block's id is its place in the flattened list: three blocks would be taken as 2, 1, 0.
  await player.takes([...blocks.keys()].reverse());
  await player.sees('第 2 关');
}

async function facesLevelTwo(player: Player): Promise<void> {
  await clearsLevelOne(player);
  await player.waits(2);
}

/** Takes blocks, but no faster than the server confirms them. */
async function takes(player: Player, blocks: readonly number[]): Promise<void> {
  const uid = await player.uid();
  for (let done = 0; done < blocks.length; done += 4) {
    const some = blocks.slice(done, done + 4);
    // Read before the taps, because the referee may note some of them while the others are still
    // being made. With 20 inputs noted and a batch of four, the loop below waits for 24. Ten
    // blocks go in batches of 4, 4 and 2.
    const wanted = refereeOf(player.server, uid).inputs.length + some.length;
    await player.takes(some);
    // The referee is looked up anew in each round. The loop has no limit of its own: if the server
    // never notes a tap, only the test's timeout ends it.
    while (refereeOf(player.server, uid).inputs.length < wanted) await player.waits(0.05);
  }
}

const fillsSlots = async (player: Player): Promise<void> =>
  takes(player, fillingWay(player.server, await player.uid()));

/** Plays the second level with each prop and the relive. Leaves out the last tap, and gives its block. */
async function nearlyWins(player: Player): Promise<number> {
  await facesLevelTwo(player);
  const [first, second, third, last] = adventure(player.server, await player.uid());
  await takes(player, first);
  await uses(player, '撤回');
  await takes(player, second);
  await uses(player, '移出');
  await uses(player, '洗牌');
  await takes(player, third);
  await player.sees('复活吗');
  await player.taps('claim');
  await player.waits(1);
  // The winning tap is held back so that the caller can first count costumes or set up a failure.
  await takes(player, last.slice(0, -1));
  return last.at(-1)!;
}

const costumesOf = async (player: Player): Promise<number> =>
  player.server.costumes.of(await player.uid()).owned.length;

journey(
  'a player wins with all the help there is while the server follows',
  async (player) => {
    await begins(player);
    const last = await nearlyWins(player);
    // Counted before the winning tap, since the win itself adds one costume.
    const costumes = await costumesOf(player);
    await player.takes([last]);
    await celebrates(player);
    await player.sees('已加入咪波群');
    expect([countsOf(player), await costumesOf(player)]).toEqual([{ won: 1, lost: 0 }, costumes + 1]);
    expect(await isBack(player)).not.toContainEqual(expect.stringMatching(/popManager|onGiveUpMatch/));
  },
  confirmed,
);

journey(
  'a confirmed win counts once, though its last answer is cut off and the game is opened anew',
  async (player) => {
    await begins(player);
    const last = await nearlyWins(player);
    // Set only now, so that the requests of the game up to here still get their answers.
    player.server.failures.set({ '/mibo/v1/game/room_server/v1': { reply: 'cut' } });
    await player.takes([last]);
    await player.sees('网络异常，数据同步失败');
    await player.returns();
    await player.sees('已加入咪波群');
    // Gives a second, wrong count the time to show up before the check.
    await player.waits(5);
    expect(countsOf(player)).toEqual({ won: 1, lost: 0 });
  },
  { ...confirmed, failures: {} },
);

journey(
  'no bad end of a confirmed game leaves anything behind',
  async (player) => {
    // Flocks would hold other costumes on the next day, and the traces would differ.
    player.server.town.empty();
    // The player gives up while the first level still falls.
    const traces = await hasTried(player);

    await player.taps('begin');
    await player.taps('开始!');
    await clearsLevelOne(player);
    await givesUp(player);
    expect(await isBack(player)).toEqual(traces);

    await player.taps('begin');
    await player.taps('开始!');
    await facesLevelTwo(player);
    await player.sleeps(13);
    await player.sees('dialog-map-update');
    await player.taps('返回咪波群');
    expect(await isBack(player)).toEqual(traces);

    await player.taps('begin');
    await player.taps('开始!');
    await facesLevelTwo(player);
    await fillsSlots(player);
    await player.taps('refuse');
    await player.taps('重新挑战');
    await player.sees('第 1 关');
    // After a loss the player starts again from the first level, so both levels are needed to lose
    // a second time.
    await facesLevelTwo(player);
    await fillsSlots(player);
    await player.taps('claim');
    await player.waits(1);
    // The way is asked for again, because the relive has changed the row since the last one.
    await fillsSlots(player);
    await player.taps('返回咪波群');
    // Players who have lost have a grave in the hall.
    const isOther = (trace: string) => !/Dead1|rank_icon/.test(trace);
    expect((await isBack(player)).filter(isOther)).toEqual(traces.filter(isOther));
    // Only the two games lost by a full row count here. Giving up in the first level adds nothing.
    expect(countsOf(player)).toEqual({ won: 0, lost: 2 });

    // The mode changes on the running server: the next game opens 'game-board', where the
    // confirmed one opened 'match-board'.
    player.server.modes.choose('daily', 'classic');
    await player.taps('begin');
    await player.sees('game-board');
    await reachesLevelTwo(player);
  },
  confirmed,
);
