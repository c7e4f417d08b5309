/*
 * Plays one player's race from the welcome to the podium, moving time on in two steps and
 * comparing the blocks on the server before and after the first reward.
 */
import { expect } from 'vitest';
import { journey } from './journey';

journey(
  'fuel drives the kart to a reward, a mission leads to the daily game, and the race ends on the podium',
  async (player) => {
    const { server } = player;
    await player.enters();
    const uid = await player.uid();
    const lacking = server.blocks.lacking(uid).length;
    await player.does('立即参与', '跳过', '领取');
    await player.does('confirm', '开始挑战', '挑战常规关卡');
    await player.sees('开始!');
    expect(server.blocks.lacking(uid)).toHaveLength(lacking - 1);

    // Only four days: players who stay away for a week are greeted as returning players.
    await player.sleeps(4 * 24);
    await server.restart();
    await player.returns();
    await player.sees('拉力赛');
    // Seven days have now passed in all, but the return after the fourth keeps each absence
    // shorter than a week.
    await player.sleeps(3 * 24);
    await player.returns();
    await player.does('拉力赛');
    await player.sees('拉力赛结算');
    await player.waits(3);
    await player.does('领取奖励');
    await player.sees('x200');
  },
  { activities: ['race-car'], with: ['race-car-driver'] },
);
