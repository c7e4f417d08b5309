import { expect } from 'vitest';
import { rigRally } from '../server/features/rally/rigging';
import { putInGuild } from '../server/services/guilds/prepared';
import { journey, type Player } from './journey';
import type { Seen } from './page/handle';

const ITEM = 'track-0/move-node-list/item';

/** How far the item sways while it is pulled. Each page has its own rhythm. */
const SWAY = 10;

/** The height of the first track's item, and the text of its clock. */
async function sightOf(player: Player): Promise<{ y: number; time: string }> {
  const nodes = (await player.inGame<Seen[]>('nodes')).filter(({ path }) => path.includes('/track-0/'));
  const time = nodes.find(({ path, text }) => text && path.includes('/time/'))!.text;
  return { y: nodes.find(({ path }) => path.endsWith(ITEM))!.box.y, time };
}

async function sends(player: Player, workers: number, confirm: string): Promise<void> {
  await player.does(ITEM);
  await player.sees('add-btn');
  await player.waits(1);
  for (let worker = 0; worker < workers; worker++) await player.taps('add-btn');
  await player.does(confirm);
}

journey(
  'two players of different guilds pull at one ingot',
  async (host, join) => {
    const guest = await join();
    const { server } = host;
    for (const player of [host, guest]) await player.enters();
    const [hostId, guestId] = [await host.uid(), await guest.uid()];
    const rig = rigRally(server);
    putInGuild(server, hostId, { name: '东道主', size: 1 });
    rig.lay(hostId, 0, 1, { currPoint: 0, goalPoint: 2000 });
    // The host's page may be up to a second behind the guest's, so it is compared with the guest's of then and now.
    const isAlike = async () => {
      const before = await sightOf(guest);
      await guest.waits(1);
      const [own, after] = [await sightOf(host), await sightOf(guest)];
      expect(own.y).toBeLessThan(before.y + SWAY);
      expect(own.y).toBeGreaterThan(after.y - SWAY);
      expect([before.time, after.time]).toContain(own.time);
      return own;
    };

    await host.does('咪波矿场');
    await guest.does('咪波矿场', 'rob-btn', '东道主', 'go-btn');
    await guest.sees('home-btn');
    await sends(host, 1, '拉！');
    await sends(guest, 1, '拉！');
    for (const player of [host, guest]) await player.sees('僵持不动');
    await host.waits(2);
    const stopped = await isAlike();

    await sends(guest, 8, '确定');
    await guest.waits(7);
    const turned = await isAlike();
    expect(turned.time).toMatch(/^00:\d\d$/);
    expect(turned.y).toBeLessThan(stopped.y - 20);

    await guest.waits(10);
    await guest.sees('x10');
    await host.sees('10/10');
    expect([rig.scoreOf(hostId), rig.scoreOf(guestId), await host.isSeen('获得奖励')]).toEqual([60, 70, false]);
  },
  { with: ['rally-player', 'rally-still'] },
);
