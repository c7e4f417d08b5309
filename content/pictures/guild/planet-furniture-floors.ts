import type { Pictures } from '../../drawing';
import { floors } from '../../furniture/floors';

/** The floors that are one picture, 750 wide. Each fills a page, which only the guilds that have laid it load. */
export const pictures: Pictures = Object.fromEntries(
  floors.flatMap((floor, index) => (floor.width === 750 ? [[`planet-furniture/Flo_${index + 1}`, floor]] : [])),
);
