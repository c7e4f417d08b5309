/*
 * Takes a guild member through the pool game twice: once with its lesson and a surrender, once to
 * a win. Each start costs 200 coins, and the win brings a missing block and a step in the guild's
 * task. At the end the test looks for remains of the game in the guild.
 */
import { expect } from 'vitest';
import { ItemId } from '#schema/items';
import { tasksOf } from '../server/features/planet-task/tasks';
import { timeOf } from '../server/frame/days';
import { coins } from '../server/services/gifts';
import { openChest, putInGuild } from '../server/services/guilds/prepared';
import { journey } from './journey';
import { scoopsUntil } from './pool';

const POOL_TASK = 6;
/** A weekday on which the guild has a task for the pool. */
const day = [1, 2, 3, 4, 5].find((each) => tasksOf(each).some(({ type }) => type === POOL_TASK))!;

journey(
  'a member learns to scoop, gives a pool up, wins the next and is back in the guild with a block',
  async (player) => {
    const { server } = player;
    await player.enters();
    const uid = await player.uid();
    server.wallet.grant(uid, [coins(1000)]);
    openChest(server, uid);
    putInGuild(server, uid);
    const purse = () => server.wallet.count(uid, ItemId.PlanetCoin);
    // The checks below compare with this snapshot, so they don't depend on what a new player
    // already owns.
    const before = { coins: purse(), lacking: server.blocks.lacking(uid).length };
    await player.returns();
    await player.does('main/guild');
    for (const words of ['还有呢', '还有呢', '明白了', '玩法选择', '泳池救援']) {
      await player.taps(words);
      await player.waits(1.1);
    }
    await player.sees('-200');
    // Without random numbers all rings of the pool have the same colour.
    await player.page.evaluate(() => Object.assign(Math, { random: () => 0 }));
    await player.taps('开始挑战');
    await player.sees('guide/lesson');
    expect(purse()).toBe(before.coins - 200);
    await scoopsUntil(player, '通关后即可上岸');
    await player.waits(4);
    await player.taps('deal/use');
    await player.sees('点任意的动物都可以捞取');
    await player.taps('controls/settings');
    await player.taps('放弃挑战');

    await player.sees(`${before.coins - 200}`);
    // sleeps() counts in hours, so this is one minute.
    await player.sleeps(1 / 60);
    await player.taps('开始挑战');
    await scoopsUntil(player, '成功上岸');
    await player.sees('100%');
    await player.waits(3);
    await player.taps('confirm');
    await player.taps('返回首页');
    await player.sees('lobby/time');
    await player.sees(`${before.coins - 400}`);
    // Two starts cost 2 × 200, and giving up returned nothing: a purse of 1000 would now hold 600.
    // The win took one block off the lacking ones.
    expect([purse(), server.blocks.lacking(uid).length]).toEqual([before.coins - 400, before.lacking - 1]);
    const task = tasksOf(day).find(({ type }) => type === POOL_TASK)!;
    expect(server.store.table('guildTasks').get(uid)).toMatchObject({ record: { [task.id]: 1 } });

    await player.taps('bar/exit');
    await player.sees('玩法选择');
    await player.waits(3);
    // Nothing of the small game may stay alive after the exit. The two lookaheads leave out its
    // sounds and StackCardMainBtn.
    expect((await player.traces()).filter((trace) => /stack-card\/(?!sound)|StackCard(?!MainBtn)/.test(trace))).toEqual(
      [],
    );
  },
  { clock: { time: timeOf(day + 10 / 24) } },
);
