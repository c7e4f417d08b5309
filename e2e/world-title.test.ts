/*
 * Gives Ann a whole set of costumes on the server, lets her put on the title it earns, and checks
 * that Bob's map shows the effect.
 */
import { expect } from 'vitest';
import { AchievementId, MaxFlagId } from '#schema/world';
import { setOf } from '../server/features/world/catalogue';
import { layGift, meadow, rigTraveller } from '../server/features/world/rigging';
import { around } from '../server/features/world/terrain';
import { journey } from './journey';

const home = meadow();

journey(
  "a set's last costume brings its title, and a neighbour sees the title's beach on the ground",
  async (ann, join) => {
    const { server } = ann;
    const bob = await join();
    await ann.enters();
    const uid = await ann.uid();
    const set = setOf(AchievementId.Summer);
    server.town.empty();
    for (const tile of around(home, 2)) layGift(server, tile, 0);
    for (const costume of set) server.costumes.add(uid, costume, 'test');
    // The whole set is in her wardrobe, but `slice(-1)` lists just the last costume as an award to
    // collect.
    rigTraveller(server, uid, { ...home, collectAwards: set.slice(-1) });
    await ann.returns();

    await bob.enters();
    // Bob stands one tile south of Ann, near enough to have her ground on his map.
    rigTraveller(server, await bob.uid(), { ...home, y: home.y + 1 });
    await bob.does('world-btn', 'next', 'panel/close');

    await ann.does('world-btn', 'next', 'panel/close', 'my-gift', '马上装备');
    await ann.sees('装备成功');
    // Bob's screen learns of the title some time after Ann's does, so this asks again until
    // exactly one such skin is there.
    await expect.poll(() => bob.inGame<string[]>('skinsIn', 'WorldEffectSummer')).toHaveLength(1);
    expect(rigTraveller(server, uid).title).toBe(MaxFlagId.Summer);
  },
  { with: ['world-37'] },
);
