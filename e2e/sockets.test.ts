/*
 * Tests the game's socket with a small talk feature that is added to the server: what one player
 * says, the other must hear. The journeys cut the connection, stop the server, log a page out and
 * let time pass. After each trouble they check that the game shows the right message and then
 * leaves no cover over the screen.
 */
import { expect } from 'vitest';
import { SECOND } from '#schema/times';
import { talk } from '../server/testing';
import { journey, type Player } from './journey';

const options = { features: [talk], failures: {} };
const ROUTE = '/gateway/ws_planet';

async function connects(player: Player): Promise<void> {
  await player.inGame('talker.initNet');
  await player.waits(0.1);
}

async function says(player: Player, text: string): Promise<void> {
  await player.inGame('talker.say', text);
  await player.waits(0.1);
}

async function heard(player: Player): Promise<string[]> {
  await player.waits(0.1);
  return player.inGame<string[]>('talker.heard');
}

/**
 * Whatever popManager still holds shows up in these traces, so an empty list means that nothing
 * covers the screen.
 */
const covers = async (player: Player) => (await player.traces()).filter((trace) => trace.includes('popManager'));

journey(
  'two players hear each other, also after the network was cut and the server was away',
  async (ann, join) => {
    const { server } = ann;
    const bob = await join();
    for (const player of [ann, bob]) {
      await player.enters();
      await connects(player);
    }
    await says(ann, '你好');

    // The uid in the key limits the cut to Bob's socket, and `times: 1` lets his next attempt
    // succeed.
    server.failures.set({ [`${ROUTE} ${await bob.uid()}`]: { socket: 'cut', times: 1 } });
    await bob.sees('网络连接中(3)...');
    expect(await covers(bob)).not.toEqual([]);
    await bob.waits(2);
    expect(await covers(bob)).toEqual([]);
    await says(bob, '我回来了');
    // Both must have the same two lines in the same order, so nothing was lost or doubled by Bob's
    // reconnection.
    expect([await heard(ann), await heard(bob)]).toEqual(Array(2).fill(['你好', '我回来了']));

    await server.stop();
    for (const player of [ann, bob]) await player.sees('网络断开(1)，要重新连接么？');
    await server.restart();
    for (const player of [ann, bob]) {
      await player.taps('确 定');
      await player.waits(0.1);
    }
    await says(ann, '还在吗');
    expect([(await heard(bob)).at(-1), await covers(ann), await covers(bob)]).toEqual(['还在吗', [], []]);
  },
  options,
);

journey(
  'a second page logs the first one out, and a full server leaves nothing over the screen',
  async (first, join) => {
    const { server } = first;
    await first.enters();
    await connects(first);
    const second = await join(first);
    await second.sees('main-layer/hall');
    await connects(second);
    await first.sees('网络断开(4001)，要重新连接么？');

    // This key has no uid, so it holds for both pages. It must be set before the tap, which makes
    // the first page connect again.
    server.failures.set({ [ROUTE]: { socket: 'close', code: 4002 } });
    await first.taps('确 定');
    for (const player of [first, second]) {
      await player.sees('服务器繁忙，稍后再试');
      await player.taps('确定');
      expect(await covers(player)).toEqual([]);
    }
  },
  options,
);

journey(
  "when one player's time passes, it passes for the server and the other player too",
  async (ann, join) => {
    const { server } = ann;
    const bob = await join();
    for (const player of [ann, bob]) {
      await player.enters();
      await connects(player);
    }
    const start = server.clock.now;
    await ann.waits(5);
    // The clock starts stopped, so the difference can be exact: nothing but the wait moves it.
    expect(server.clock.now - start).toBe(5 * SECOND);
    // The server has heard both heartbeats within the last two seconds. Bob is a second behind at the most.
    server.clock.advance(86 * SECOND);
    // At most 2 + 86 = 88 seconds have passed since a heartbeat, and the server must still keep
    // both sockets.
    expect(server.sockets.members('talk')).toHaveLength(2);
  },
  { ...options, clock: { stopped: true } },
);
