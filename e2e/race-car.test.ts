import { expect } from 'vitest';
import { ItemId } from '#schema/items';
import { PLAIN, wins } from './daily-game';
import { journey } from './journey';

journey(
  'a mission leads to the daily game, whose fuel drives the kart to its rewards and onto the podium',
  async (player) => {
    const { server } = player;
    await player.enters();
    const uid = await player.uid();
    await player.tapsAll('立即参与', '挑战常规关卡', '开始!');
    await wins(player);
    await player.tapsAll('- 点击跳过 -', 'topic-new-pop/confirm', 'dialog-race-car-get-gas/back', '返回咪波群');

    const lacking = server.blocks.lacking(uid).length;
    await player.tapsAll('拉力赛', '跳过', '领取');
    expect(server.blocks.lacking(uid)).toHaveLength(lacking - 1);

    await player.sleeps(7 * 24);
    await server.restart();
    await player.returns();
    await player.tapsAll('拉力赛');
    await player.sees('拉力赛结算');
    const coins = server.wallet.count(uid, ItemId.PlanetCoin);
    await player.waits(3);
    await player.tapsAll('领取奖励');
    expect(server.wallet.count(uid, ItemId.PlanetCoin)).toBeGreaterThan(coins);
  },
  { activities: ['race-car'], clock: PLAIN },
);
