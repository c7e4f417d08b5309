import { expect } from 'vitest';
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

const covers = async (player: Player) => (await player.traces()).filter((trace) => trace.includes('popManager'));

journey(
  'two players hear each other, over a cut and a server that was away',
  async (ann, join) => {
    const { server } = ann;
    const bob = await join();
    for (const player of [ann, bob]) {
      await player.enters();
      await connects(player);
    }
    await says(ann, '你好');

    server.failures.set({ [`${ROUTE} ${await bob.uid()}`]: { socket: 'cut', times: 1 } });
    await bob.sees('网络连接中(3)...');
    expect(await covers(bob)).not.toEqual([]);
    await bob.waits(2);
    expect(await covers(bob)).toEqual([]);
    await says(bob, '我回来了');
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
  'a second page kicks the first, and a full server leaves no cover',
  async (first, join) => {
    const { server } = first;
    await first.enters();
    await connects(first);
    const second = await join(first);
    await second.sees('main-layer/hall');
    await connects(second);
    await first.sees('网络断开(4001)，要重新连接么？');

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
  "one player's time is that of the server and of the other player",
  async (ann, join) => {
    const { server } = ann;
    const bob = await join();
    for (const player of [ann, bob]) {
      await player.enters();
      await connects(player);
    }
    const start = server.clock.now;
    await ann.waits(5);
    expect(server.clock.now - start).toBe(5_000);
    // Both have beaten within the last two seconds, and Bob lags by one at the most.
    server.clock.advance(86_000);
    expect(server.sockets.members('talk')).toHaveLength(2);
  },
  { ...options, clock: { stopped: true } },
);
