/*
 * Checks the pools against the rules of the game. The first test looks at the layout and the
 * stages of each pool, and the second lets a simulated player play them all and compares the
 * average shares of wins with the targets.
 */
import { expect, test } from 'vitest';
import { measurePool } from '#rules/stack-card/decent-player';
import { layersOf, stagesFor } from '#rules/stack-card/pool-map';
import { areNeighbours, type RingPlace } from '#rules/stack-card/ring';
import { MINUTE } from '#schema/times';
import { pools } from './pools';

/**
 * The bounds are inclusive, in the units of a ring's column and row.
 */
const isInWater = ({ rolNum, rowNum }: RingPlace) => rolNum >= 4 && rolNum <= 36 && rowNum >= 4 && rowNum <= 52;

test.each(Object.entries(pools))('%s lies in the water, and has stages to its last ring', (_, pool) => {
  const layers = Object.values(layersOf(pool));
  const rings = layers.flat();
  expect(rings.length >= 80 && rings.length <= 160).toBe(true);
  // Comparing with an empty list makes a failure print the rings that lie outside.
  expect(rings.filter((ring) => !isInWater(ring))).toEqual([]);
  // Neighbours are forbidden only within one layer. The check for identity keeps a ring from being
  // held against itself.
  for (const layer of layers)
    expect(layer.filter((ring) => layer.some((other) => other !== ring && areNeighbours(ring, other)))).toEqual([]);
  const stages = stagesFor(rings.length, pool.hardness, 3);
  // No two stages may have the same count of blocks, since a set would drop the repeated one.
  expect(new Set(stages.map(({ blockCount }) => blockCount)).size).toBe(stages.length);
  expect(new Set(stages.flatMap(({ colorList }) => colorList))).toEqual(new Set([1, 2, 3, 4]));
});

test(
  'a decent player wins about one game in three without a video, and at least two with all props',
  () => {
    const shares = Object.values(pools).map((pool) => measurePool(pool, 15));
    // Averages over the pools, so a hard one may be made up for by an easy one.
    const mean = (way: 'plain' | 'withProps') => shares.reduce((sum, share) => sum + share[way], 0) / shares.length;
    // Allows shares from about 0.213 to 0.453.
    expect(Math.abs(mean('plain') - 1 / 3)).toBeLessThan(0.12);
    expect(mean('withProps')).toBeGreaterThan(2 / 3);
  },
  MINUTE,
);
