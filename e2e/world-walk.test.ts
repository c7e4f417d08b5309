/*
 * Puts two players on one clearing and lets them walk to the next one in turn, each watching the
 * other's mascot. `arrives` prepares the ground and the traveller before the map opens, and the
 * node names from `ring` and `mibo` tell on which tile a player is seen.
 */
import { expect } from 'vitest';
import { layGift, meadow, rigTraveller } from '../server/features/world/rigging';
import { around, type Tile } from '../server/features/world/terrain';
import { journey, type Player } from './journey';
import type { Seen } from './page/handle';

/** A clearing in the far south-east of the map, where the coordinates are largest. */
const home = meadow({ x: 14_000, y: 14_000 });
const south = { x: home.x, y: home.y + 1 };

const ring = ({ x, y }: Tile) => `ring_${x}_${y}`;
const mibo = (uid: string, { x, y }: Tile) => `item_${x}_${y}/mascot_${uid}/body`;

async function arrives(player: Player): Promise<string> {
  await player.enters();
  const uid = await player.uid();
  player.server.town.empty();
  for (const tile of around(home, 2)) layGift(player.server, tile, 0);
  rigTraveller(player.server, uid, home);
  await player.does('world-btn', 'close');
  await player.sees(mibo(uid, home));
  return uid;
}

/** The distance from one clearing to the other on the player's screen. */
async function wayOn(player: Player): Promise<number[]> {
  const nodes = await player.inGame<Seen[]>('nodes');
  const [from, to] = [home, south].map((tile) => nodes.find(({ path }) => path.endsWith(ring(tile)))!.box);
  // Measures from middle to middle: a box at 10 that is 20 wide counts as 20. Rounding drops
  // differences in fractions of a pixel.
  return [
    to!.x + to!.width / 2 - (from!.x + from!.width / 2),
    to!.y + to!.height / 2 - (from!.y + from!.height / 2),
  ].map(Math.round);
}

journey('two players see each other walk, on the same map', async (ann, join) => {
  const bob = await join();
  const annId = await arrives(ann);
  const bobId = await arrives(bob);
  // Ann's map was open before Bob came, so he must appear on it without a reload.
  await ann.sees(mibo(bobId, home));

  await bob.waits(1);
  await bob.taps(ring(south));
  await ann.sees(mibo(bobId, south));
  await bob.sees(mibo(bobId, south));
  await bob.sees(mibo(annId, home));
  await bob.waits(1);
  // The way between the tiles is compared, not their places, so the maps may be scrolled
  // differently.
  expect(await wayOn(bob)).toEqual(await wayOn(ann));

  await ann.taps(ring(south));
  await bob.sees(mibo(annId, south));
});
