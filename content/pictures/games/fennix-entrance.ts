import { box, colours, outlined, type Pictures, stroke } from '../../drawing';
import { at } from '../../mascot/pen';

const tile = (face: string, digit: string) =>
  box(-18, -19, 36, 44, 10, outlined(colours.edge, 3.5)) +
  box(-18, -23, 36, 43, 10, outlined(face, 3.5)) +
  stroke(digit, colours.ink, 5);

const three = tile(colours.white, 'M-7-10C0-17 12-9 0-2C13 1 4 14-7 7');
const seven = tile(colours.sun, 'M-8-12H8L-2 10');

/** Two tiles that make ten. The hall needs no more of that game. */
export const pictures: Pictures = {
  'fennix-entrance/sign': { width: 80, height: 64, svg: at(23, 30, three, -12) + at(56, 34, seven, 10) },
};
