/*
 * Follows one guild member through a week's ship race, from the wheel task over the chests to the
 * capsule machine. Helpers set up the rivals, the task and the wheel's result on the server, so
 * that each score and count on the screen is known beforehand. The steps build on each other: the
 * task's points open the chest, and the rewards pay for the last draws.
 */
import { expect } from 'vitest';
import { ESpaceshipTaskType } from '#messages/star-fleet';
import { ItemId } from '#schema/items';
import { rigWheel } from '../server/features/planet-wheel/draw';
import { addPoints, armada, offerTask } from '../server/features/star-fleet/testing';
import { coins } from '../server/services/gifts';
import { openChest } from '../server/services/guilds/prepared';
import { journey, type Player } from './journey';

const MONDAY = { time: new Date('2026-01-05T12:00').getTime() };
const ENTRANCE = '飞船赛/body';
const [BELL, THREE_BELLS] = [160002, 8];

/** Takes one reward after the other until no more come. */
async function takesAll(player: Player): Promise<void> {
  await player.sees('confirm');
  // The two seconds before each look give the next reward time to appear; a shorter wait could end
  // the loop too early.
  for (await player.waits(2); await player.isSeen('confirm'); await player.waits(2)) await player.taps('confirm');
}

journey(
  'a member watches the race, moves the ship on with a wheel task, opens chests and draws capsules',
  async (ann) => {
    const { server } = ann;
    await ann.enters();
    const uid = await ann.uid();
    // The ship starts at 5900, behind the one with 6000. The task lifts it to 6050 and so past its
    // rival.
    armada(server, uid, { sizes: [3, 2, 2], scores: [5900, 6000, 1200] });
    openChest(server, uid, [coins(1000), { id: ItemId.GachaCoin, count: 9 }]);
    offerTask(server, uid, { TaskType: ESpaceshipTaskType.ESpaceshipWheel, ItemId: BELL, MaxProgress: 5 });
    await ann.returns();

    await ann.taps(ENTRANCE);
    await ann.waits(22);
    await ann.sees('5900');
    await ann.does('挑战任务', 'offer-0', '接受', '前往');
    for (let turn = 0; turn < 2; turn++) {
      await ann.sees('转一次');
      // The second round waits longer, so that the first turn has ended before the check. One turn
      // must not complete the task, two must.
      await ann.waits(turn ? 9 : 1);
      expect(await ann.isSeen('飞船赛任务完成')).toBe(false);
      rigWheel(server, uid, THREE_BELLS);
      await ann.taps('转一次');
    }
    await ann.sees('飞船赛任务完成');
    await ann.waits(4);
    await ann.taps('top/close');
    await ann.waits(7);
    await ann.sees('6050');

    await ann.taps('chest_2/claim');
    await takesAll(ann);
    await ann.does('活动奖励', '领取');
    await takesAll(ann);
    await ann.does('close', '扭蛋机');
    // Nine coins were granted and the rewards added two. The draws of 1 and 10 use up exactly
    // these 11.
    await ann.sees('11');
    for (const draw of ['扭 1 个', '扭 10 个']) {
      await ann.taps(draw);
      await ann.waits(4);
      await takesAll(ann);
    }
    expect(server.wallet.count(uid, ItemId.GachaCoin)).toBe(0);
    await ann.does('stall/close', 'menu/back', 'main/guild', '还有呢', '还有呢', '明白了');
    await ann.sees(`${server.wallet.count(uid, ItemId.PlanetCoin)}`);

    addPoints(server, uid, 100);
    await ann.taps(`left/${ENTRANCE}`);
    await ann.waits(6);
    await ann.sees('6150');
    await ann.taps('menu/back');
    await ann.sees('玩法选择');
  },
  { activities: ['star-fleet'], clock: MONDAY },
);
