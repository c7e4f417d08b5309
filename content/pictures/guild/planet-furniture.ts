import type { Pictures } from '../../drawing';
import { floors } from '../../furniture/floors';
import { ornaments } from '../../furniture/ornaments';
import { tables } from '../../furniture/tables';
import { around } from '../../planet/pen';

/** The furniture that stands in the lobby, with each piece's foot 28 above its lower edge, and the floors of tiles. */
export const pictures: Pictures = Object.fromEntries([
  ...tables.map((table, index) => [`planet-furniture/Tab_${index + 1}`, around(184, 160, 92, 132, table)]),
  ...ornaments.map((ornament, index) => [`planet-furniture/Orn_${index + 1}`, around(168, 184, 84, 156, ornament)]),
  ...floors.flatMap((floor, index) =>
    floor.width === floor.height ? [[`planet-furniture/Flo_${index + 1}`, floor]] : [],
  ),
]);
