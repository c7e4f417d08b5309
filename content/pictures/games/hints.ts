/*
 * Builds small explanatory pictures from the mascot's portrait and the theatre's star, with the
 * same pose and a sun or white star telling marked from unmarked.
 */
import { colours, type Drawing, type Pictures } from '../../drawing';
import { at, patch } from '../../mascot/pen';
import { portrait } from '../../mascot/portrait';
import { star } from '../people/theatre';

const { sun, white, sky } = colours;
const PINK = '#FFC4D6';

const picture = (svg: string): Drawing => ({ width: 160, height: 150, svg });

/**
 * In the group of three, the portrait drawn last stands lower and overlaps the two before it.
 */
const small = (x: number, y: number, colour: string): string => at(x, y, portrait(colour, {}, 96).svg);

/** What the guides explain with. */
export const pictures: Pictures = {
  'hints/several': picture(small(0, 14, sky) + small(76, 14, sun) + small(38, 52, PINK)),
  'hints/marked': picture(
    at(12, 4, portrait(PINK, { looks: 'happy', says: 'laugh' }, 142).svg) + at(98, 88, star(sun), 0, 1.25),
  ),
  'hints/unmarked': picture(at(12, 4, portrait(sky, {}, 142).svg) + at(98, 88, star(white), 0, 1.25)),
  'hints/spark': { width: 32, height: 32, svg: patch('M16 0Q19 13 32 16Q19 19 16 32Q13 19 0 16Q13 13 16 0z', white) },
};
