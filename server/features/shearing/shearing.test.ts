/*
 * These tests play the hunt through the same messages a client sends, on a server whose clock is
 * moved by hand. The shearer helper enters a player with a given number of scissors and returns
 * shortcuts to ask, cut and count. As the rewards lie at places chosen by dice, cutsFor reads the
 * stored pen to learn where to cut.
 */
import { expect, test } from 'vitest';
import {
  C2LS_GetShearingActivityInfo,
  C2LS_Shearing,
  LS2C_Shearing_Ack as CutAck,
  LS2C_GetShearingActivityInfo_Ack as InfoAck,
} from '#messages/seasonal-shearing';
import { ItemId, ItemType } from '#schema/items';
import { DAY } from '#schema/times';
import { timeOf } from '../../frame/days';
import { TestPlayer, testServer } from '../../testing';
import { cutsFor, penOf } from './testing';

/** On the first day of a hunt. */
async function shearer(pairs: number) {
  const server = await testServer({ activities: ['shearing'], clock: { time: timeOf(28.5), stopped: true } });
  const player = await TestPlayer.enter(server);
  const { uid } = player;
  server.wallet.grant(uid, [{ id: ItemId.Scissors, count: pairs }]);
  return {
    server,
    uid,
    // The new login is copied into the same player object, so that info and cuts go on working
    // with it.
    logsIn: async () => Object.assign(player, await TestPlayer.enter(server)),
    pen: () => penOf(server, uid),
    left: () => server.wallet.count(uid, ItemId.Scissors),
    info: () => player.ask('logic', new C2LS_GetShearingActivityInfo(), InfoAck),
    cuts: (index: number, blockId: number) => player.ask('logic', new C2LS_Shearing({ index, blockId }), CutAck),
  };
}

// Each stage takes 4 + 2 + 2 cuts for its larger rewards, so four stages use up exactly 32 pairs.
test('a reward shows when some of its wool is off, and is won when all is; the last is the costume', async () => {
  const { info, cuts, pen, left } = await shearer(32);
  const got: number[][] = [];
  for (const level of [1, 2, 3, 4]) {
    const { currentLevel, miboList } = await info();
    expect([currentLevel, miboList.flatMap(({ items }) => items)]).toEqual([level, []]);
    // Sizes 4, 2, 2 and six of 1 make 14 different cuts only if no two rewards share a block.
    expect(new Set(cutsFor(pen(), 1, 2, 4).map(String)).size).toBe(14);
    const answers: CutAck[] = [];
    for (const cut of cutsFor(pen(), 2, 4)) answers.push(await cuts(...cut));
    expect(answers[0]!.mibo!.items).toMatchObject([{ isGot: false }]);
    // The cuts follow the order of the treasures: the fourth completes the large reward, the sixth
    // and eighth the two smaller ones.
    expect(answers.map(({ realRewards }) => realRewards.length)).toEqual([0, 0, 0, 1, 0, 1, 0, 1]);
    got.push(answers.flatMap(({ realRewards }) => realRewards.map((item) => item.ItemType)));
  }
  const { prop, skin, block } = ItemType;
  expect(got).toEqual([prop, prop, prop, skin].map((first) => [first, block, block]));
  // With the last stage finished, asking again stays on level 4.
  expect([(await info()).currentLevel, left()]).toEqual([4, 0]);
});

test('a cut needs wool, scissors and an open hunt', async () => {
  const { server, info, cuts, left } = await shearer(2);
  const works = async (index: number, block: number) => (await cuts(index, block)).ackCode === CutAck.AckCode.Success;
  // No pen exists until the info is asked for, so even a good cut is refused.
  expect(await works(0, 0)).toBe(false);
  await info();
  const tries = [
    [0, 0],
    [0, 0],
    [6, 0],
    [-1, 0],
    [0, 6],
    [0, -1],
  ] as const;
  // Only the first try works: the second finds the wool gone, and the others name a mibo or block
  // outside 0 to 5. One pair is still left, so lack of scissors is not the reason.
  for (const [at, cut] of tries.entries()) expect(await works(cut[0], cut[1])).toBe(at === 0);
  server.clock.advance(7 * DAY);
  expect([await works(0, 1), left()]).toEqual([false, 1]);
});

test('the best game of each day pays scissors once, and the end takes what is left and begins anew', async () => {
  const { server, uid, info, cuts, left, logsIn } = await shearer(0);
  const after = (percent: number) => {
    server.gameEnded.tell({ uid, kind: 'daily', won: percent === 100, percent });
    return left();
  };
  // 24 reaches no station, 60 pays 3 + 4, 55 pays nothing new, and 100 adds 5 + 6.
  expect([24, 60, 55, 100].map(after)).toEqual([0, 7, 7, 18]);
  await info();
  await cuts(0, 0);
  server.clock.advance(DAY);
  // One cut left 17 pairs, and the first station of the new day adds 3.
  expect(after(25)).toBe(20);
  // With the day before, this makes 56 days, the distance from one hunt to the next.
  server.clock.advance(55 * DAY);
  await logsIn();
  const { scissorsNum, miboList } = await info();
  expect([scissorsNum, miboList[0]!.blocks[0]!.isSheared]).toEqual([0, false]);
});
