/*
 * Pairs the spots and prizes of the tables with their drawings, then makes one atlas step for
 * each, named after the last part of its path in lower case: Build1 goes to world-build1.
 */
import { atlasStep } from '../../build/atlas';
import type { Pictures } from '../../drawing';
import { around, centred } from '../../planet/pen';
import { prizes } from '../../tables/world';
import { dishDrawings } from '../../world/journal/dishes';
import { goodsDrawings, packet } from '../../world/journal/prizes';
import { sightDrawings } from '../../world/journal/sights';
import { dishes, type Spot, sights } from '../../world/spots';

function drawingOf(name: string, drawings: Record<string, string>): string {
  // This runs while the module loads, so a name without a drawing, or with an empty one, stops
  // everything at once.
  if (!drawings[name]) throw new Error(`"${name}" isn't drawn`);
  return drawings[name];
}

/**
 * The number is the place in the list, from 1, so reordering a list changes which path shows which
 * spot.
 */
const spots = (path: string, list: Spot[], drawings: Record<string, string>) =>
  list.map(([, name], index) => [
    `mibo-move/discovery/${path}${index + 1}`,
    around(200, 200, 100, 177, drawingOf(name, drawings)),
  ]);

/**
 * A prize with a num other than 0 is drawn as a packet, any other by its showName. Of two prizes
 * with the same icon, the later one stays.
 */
export const drawn: Pictures = Object.fromEntries([
  ...spots('build/Build', sights, sightDrawings),
  ...spots('food/Food', dishes, dishDrawings),
  ...prizes.map(({ id, icon, num, showName }) => [
    `mibo-move/gift/gift${icon}`,
    centred(160, 160, num ? packet(num, id) : drawingOf(showName, goodsDrawings)),
  ]),
]);

/** Each spot has an atlas of its own, for the map shows one at a time. */
export const steps = Object.entries(drawn).map(([path, drawing]) =>
  atlasStep(`world-${path.split('/').at(-1)!.toLowerCase()}`, { [path]: drawing }),
);
