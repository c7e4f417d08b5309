/*
 * Plays the timed sign-in awards on the player's screen, then checks the server's own record of
 * blocks, wallet and costumes. The first two journeys use a plain page, the last two go through
 * hostJourney, where a test can also read which calls the game made to its host. A journey's
 * options pick the activities and the hour at which the clock starts. The steps move that clock
 * on, so their order decides which award is due.
 */
import { expect } from 'vitest';
import { ItemId } from '#schema/items';
import { signInCostumes } from '#schema/sign-in';
import { timeOf } from '../server/frame/days';
import { diamonds } from '../server/services/gifts';
import { journey, type Player } from './journey';
import { hostJourney } from './sandbox';

const ROCKET = '火箭签到/body';
const FIRST_MORNING = { time: timeOf(1 + 10 / 24) };

/** Takes the award of the rocket, which has opened by itself. */
async function flies(player: Player, dialogs: number): Promise<void> {
  await player.sees('连续登录奖励');
  await player.waits(4.5);
  await player.taps('确 定');
  // The count must match what the award brings: one dialog when it is four blocks, two for the
  // third award.
  for (let left = dialogs; left > 0; left--) await player.taps('confirm');
}

journey(
  'the rocket pays on each day that the player comes or stays past midnight, and leaves at the end of its run',
  async (player) => {
    const { server } = player;
    await player.enters();
    const uid = await player.uid();
    // A function and not a value, because the server's state has to be read anew after each award.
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

    // From day 2 at 10:00, 48 hours lead to day 4. The third award adds no block: the count stays
    // at 8 and one AdCard comes instead.
    await player.sleeps(48);
    await server.restart();
    await player.returns();
    await flies(player, 2);
    expect([blocks(), server.wallet.count(uid, ItemId.AdCard)]).toEqual([8, 1]);

    // Day 4 plus 96 hours is day 8, when the rocket's button must be gone.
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
    // Without a comparator, sort() orders the ids as text. The expected list isn't sorted, so it
    // has to be in that order already.
    expect(server.blocks.of(uid).owned.slice(-6).sort()).toEqual([
      ...server.blocks.ofTheme(212).slice(0, 4),
      ...server.blocks.ofTheme(213).slice(2, 4),
    ]);
  },
  { activities: ['spring-sign-in'], clock: { time: timeOf(2 + 10 / 24) } },
);

hostJourney(
  'wechat',
  "the new year's gift comes at the first start only, and the welfare week has its button",
  async (player) => {
    const { server } = player;
    await player.enters();
    await player.does('topic-new-pop/confirm', '已领取', 'close', '福利周/body');
    expect(await player.calls('createPageManager')).toHaveLength(1);
    expect(server.costumes.has(await player.uid(), signInCostumes.newYear)).toBe(true);
    await player.returns();
    await player.sees('福利周/body');
    // An absence proves nothing at once: a late dialog needs time to show up first.
    await player.waits(3);
    expect(await player.isSeen('入口有礼')).toBe(false);
  },
  { activities: ['spring-sign-in'], clock: { time: new Date('2025-09-24T12:00').getTime() } },
);

hostJourney(
  'huawei',
  "the host's costume comes at the first start only",
  async (player) => {
    await player.enters();
    await player.taps('topic-new-pop/confirm');
    expect(player.server.costumes.has(await player.uid(), 962)).toBe(true);
    await player.returns();
    await player.sees('begin');
    await player.waits(3);
    expect(await player.reaches('requests')).toContain('/mibo/v1/game/skin/hw_login_skin');
    expect(await player.isSeen('topic-new-pop/confirm')).toBe(false);
  },
  { activities: ['huawei-costume'], clock: FIRST_MORNING },
);
