/*
 * Leads a newcomer through the rally: the guide, a pull at home, one at a rival's, a raid, a
 * mushroom and the reward. `rig` lays ingots on the running server, so that pulls end within
 * seconds, while the page is played by taps. The parts build on each other, and the score at the
 * end sums up the whole journey.
 */
import { expect } from 'vitest';
import { ItemId } from '../schema/items';
import { rigRally } from '../server/features/rally/rigging';
import { journey, type Player } from './journey';

/**
 * In the order of the guide's steps. The loop taps once for each entry, so the number of entries
 * must equal the number of steps.
 */
const TIPS = [
  '点击拉取元宝',
  '派遣小咪波数量越多，拉取速度越快哦～',
  '',
  '',
  '前往兑换大奖！',
  '点击领取奖励吧～',
  '',
  '点击刷新可以刷新场景内元宝！',
];

/** Sends one worker to the first track. */
async function pulls(player: Player): Promise<void> {
  await player.waits(1);
  await player.does('track-0/move-node-list/item', 'add-btn', '拉！');
}

journey(
  'a newcomer is guided, pulls at home and abroad, is raided, feeds a mushroom and claims a reward',
  async (player) => {
    const { server } = player;
    await player.enters();
    const uid = await player.uid();
    const rig = rigRally(server);
    await player.does('咪波矿场');
    for (const tip of TIPS) {
      await player.sees('guide-btn');
      if (tip) await player.sees(tip);
      await player.taps('guide-btn');
    }
    await player.sees('refresh-btn-icon');
    await player.waits(3);

    // The ingot lies close to its goal, which saves ten minutes of pulling.
    rig.lay(uid, 0, 1, { currPoint: 5950 });
    await pulls(player);
    await player.sees('9/10');
    await player.waits(5);
    await player.does('确定');

    const rivals = server.guilds.of(rig.residentsAround(uid).rivals[0]!)!;
    await player.does('rob-btn', rivals.name, 'go-btn');
    await player.sees('home-btn');
    // Abroad the player pulls the other way, hence the minus sign. The journey does not choose
    // whose home it visits, so the first track of every member is laid.
    for (const member of rivals.members) rig.lay(member.uid, 0, 1, { currPoint: -5950 });
    await pulls(player);
    await player.waits(5);
    await player.does('确定', 'home-btn');
    await player.sees('back-btn');

    for (const idx of [1, 2, 3, 4]) rig.lay(uid, idx, 1);
    // `sleeps` counts in hours, so this is four minutes, in which the raid begins.
    await player.sleeps(4 / 60);
    await player.sees('battle-item-player-attack');

    // Pays for the mushroom below, whose button reads `500 (0/3)`. The grant happens on the server
    // alone, so the player returns afterwards to load it.
    server.wallet.grant(uid, [{ id: ItemId.PlanetCoin, count: 500 }]);
    await player.returns();
    rig.lay(uid, 0, 3);
    await player.does('咪波矿场');
    await player.sees('x1');
    await player.does('mushroom-btn', '500 (0/3)', 'item-new-pop/confirm');
    await player.waits(3);
    await player.does('close');
    await player.sees('x2');
    await pulls(player);
    await player.does('power-btn', '使用！');
    await player.sees('battle-item-player-defend/move/mushrooms');

    await player.sees('exchange-btn/red-dot');
    await player.does('exchange-btn', '领取', 'item-new-pop/confirm');
    await player.waits(3);
    await player.does('close');
    await player.sees('msg-btn/red-dot');
    await player.does('msg-btn');
    await player.sees('获得元宝');
    await player.does('close');
    expect([await player.isSeen('exchange-btn/red-dot'), await player.isSeen('msg-btn/red-dot')]).toEqual([
      false,
      false,
    ]);

    await player.returns();
    await player.does('咪波矿场');
    // Compares the page with the server's own count after one mushroom was bought and one used.
    await player.sees(`x${server.wallet.count(uid, ItemId.Mushroom)}`);
    await player.does('rank-btn');
    await player.sees('30');
    expect(rig.scoreOf(uid)).toBe(30);
  },
  { with: ['rally-newcomer'] },
);
