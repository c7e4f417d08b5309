import { expect } from 'vitest';
import { ItemId } from '#schema/items';
import { timeOf } from '../server/frame/days';
import { diamonds } from '../server/services/gifts';
import { journey, type Player } from './journey';

const ROCKET = '火箭签到/body';
const FIRST_MORNING = { time: timeOf(1 + 10 / 24) };

/** The rocket has opened by itself; its award comes in so many dialogs. */
async function flies(player: Player, dialogs: number): Promise<void> {
  await player.sees('连续登录奖励');
  await player.waits(4.5);
  await player.taps('确 定');
  for (let left = dialogs; left > 0; left--) await player.taps('confirm');
}

journey(
  'the rocket opens and pays on each day of coming, also over midnight, and leaves at the end of its run',
  async (player) => {
    const { server } = player;
    await player.enters();
    const uid = await player.uid();
    const blocks = () => server.blocks.ofTheme(211).filter((id) => server.blocks.of(uid).owned.includes(id)).length;
    await flies(player, 1);
    await player.taps(ROCKET);
    await player.sees('已获取');
    await player.taps('返回');
    expect(blocks()).toBe(4);

    await player.sleeps(24);
    await player.waits(10);
    await flies(player, 1);
    expect(blocks()).toBe(8);

    await player.sleeps(48);
    await server.restart();
    await player.returns();
    await flies(player, 2);
    expect([blocks(), server.wallet.count(uid, ItemId.AdCard)]).toEqual([8, 1]);

    await player.sleeps(4 * 24);
    await player.waits(12);
    expect(await player.isSeen(ROCKET)).toBe(false);
  },
  { activities: ['rocket'], clock: FIRST_MORNING },
);

journey(
  "a player signs both boards of a spring run, and makes up for the anniversary's first day",
  async (player) => {
    const { server } = player;
    await player.enters();
    const uid = await player.uid();
    server.wallet.grant(uid, [diamonds(3)]);
    for (const each of ['周年签到/body', 'confirm', 'resign0', 'make-up', 'confirm', 'close']) await player.taps(each);
    for (const each of ['神龙福袋/body', '签到', '领取奖励', 'confirm']) await player.taps(each);
    await player.sees('pos1/got');
    expect(server.blocks.of(uid).owned.slice(-6).sort()).toEqual([
      ...server.blocks.ofTheme(212).slice(0, 4),
      ...server.blocks.ofTheme(213).slice(2, 4),
    ]);
  },
  { activities: ['spring-sign-in'], clock: { time: timeOf(2 + 10 / 24) } },
);
