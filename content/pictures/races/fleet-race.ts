/*
 * Files the race's scenery, ships, chests and trophy icons under two folders.
 */
import type { Pictures } from '../../drawing';
import { chestIcons } from '../../star-fleet/chests';
import { shipParts } from '../../star-fleet/ships';
import { scenery } from '../../star-fleet/space';
import { trophyIcons } from '../../star-fleet/trophies';

/**
 * Returns pairs so that several folders can be joined before one record is made. Sets merged into
 * one folder must not share names, else the later drawing wins.
 */
const under = (folder: string, pictures: Pictures) =>
  Object.entries(pictures).map(([name, drawing]) => [`star-fleet/${folder}/${name}`, drawing]);

/** The star fleet's race, with the dialogs that open from it. */
export const pictures: Pictures = Object.fromEntries([
  ...under('rank', { ...scenery, ...shipParts, ...chestIcons }),
  ...under('rank-ladder', trophyIcons),
]);
