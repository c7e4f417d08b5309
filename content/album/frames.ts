import { glints } from '../cards/props';
import { colours, type Drawing } from '../drawing';
import { at, curve, INK, inside, light, mirrored, oval, patch, scallops, shade, shape, stroke } from '../mascot/pen';
import { block, each, starPath } from '../mascot/wear/tailor';

/** What lies around the picture of a card. A frame has a hole, and lies over the picture. */

export const CARD = { width: 200, height: 270 };
export const WINDOW = { x: 12, y: 12, width: 176, height: 196 };

const { cream, edge, sun, white, lilac, lilacEdge, coral } = colours;
const outline = block(2.5, 2.5, 197.5, 267.5, 22);
const hole = block(15, 15, 185, 205, 12);
const plate = block(18, 221, 182, 259, 14);

/** Paper, copper, silver, gold and rainbow foil, each from its upper left to its lower right corner. */
const stuffs = [
  [cream, '#F6E6C8'],
  ['#F7C09A', '#DB8F62', '#F2B48A', '#C97C54'],
  ['#F4F7FF', '#B4BEDC', '#EDF1FC', '#9FAACE'],
  ['#FFEFA8', '#F5B93B', '#FFE68C', '#EDA62B'],
  ['#FF9FC4', '#FFC98A', '#FFF09A', '#9AEBC0', '#8FD0FF', '#C4A5FF', '#FF9FC4'],
];

const corner = shape('M3,40V22Q3,3 22,3H40Q36,16 26,18Q20,20 18,26Q16,36 3,40z', white, 3);
const corners = (fill: string) => (corner + at(200, 0, mirrored(corner))).replaceAll(white, fill);
const jewel = (fill: string) => shape('M100,2L112,14L100,28L88,14z', fill, 3) + patch('M100,6L106,13H94z', white, 0.7);
const ornaments = [
  '',
  each('9,214 191,214 24,9 176,9', shape(oval(0, 0, 3), '#FFE2C9', 1.5)),
  corners('#F4F7FF'),
  corners('#FFEFA8') + jewel(coral),
  corners(white) +
    shape('M80,24L76,4L90,13L100,2L110,13L124,4L120,24z', sun, 3) +
    glints([10, 96, 0.7], [191, 150, 0.7], [188, 250, 0.6]),
];

const starRow = (count: number, fill: string, line: string): string =>
  Array.from({ length: count }, (_, index) =>
    at(
      100 + (index - (count - 1) / 2) * 29,
      206,
      `<path d="${starPath}" fill="${fill}" ${stroke(line, 3.6)}/>`,
      0,
      0.86,
    ),
  ).join('');

const rim = (fill: string) => `<path d="${outline}${hole}" fill="${fill}" fill-rule="evenodd"/>`;

/** The frame of a card that the player has. */
export function frame(stars: number): Drawing {
  const stuff = stuffs[stars - 1]!;
  const stops = stuff.map((colour, index) => `<stop offset="${index / (stuff.length - 1)}" stop-color="${colour}"/>`);
  return {
    ...CARD,
    svg:
      `<linearGradient id="stuff${stars}" x2="1" y2="1">${stops.join('')}</linearGradient>${rim(`url(#stuff${stars})`)}` +
      patch(plate, white, stars === 1 ? 0.6 : 0.72) +
      curve(hole, INK, 3.5) +
      curve(outline, INK, 5) +
      ornaments[stars - 1] +
      starRow(stars, sun, INK),
  };
}

/** The frame of a missing card: a pale print on the page, with a hint of its material. */
export function paleFrame(stars: number): Drawing {
  const line = shade(edge, 0.12);
  return {
    ...CARD,
    svg:
      rim(light(stuffs[stars - 1]!.at(-2)!, 0.72)) +
      curve(hole, edge, 3) +
      curve(outline, edge, 3) +
      starRow(stars, cream, line),
  };
}

const lattice = Array.from({ length: 14 }, (_, index) => `M${index * 36 - 270},0l270,270M${index * 36},0l-270,270`);

export const cardBack: Drawing = {
  ...CARD,
  svg:
    shape(outline, cream, 5) +
    inside(block(13, 13, 187, 257, 14), patch(outline, lilacEdge) + curve(lattice.join(''), lilac, 2.5)) +
    curve(block(13, 13, 187, 257, 14), INK, 3) +
    shape(scallops(100, 135, 54, 54, 14), cream, 4) +
    at(100, 137, shape(starPath, sun, 1.8), 0, 2.3),
};

/** A whole card with its picture, around 0, 0. */
export const framed = (scene: string, stars: number): string =>
  at(-CARD.width / 2, -CARD.height / 2, at(WINDOW.x, WINDOW.y, scene) + frame(stars).svg);

export const faceDown = at(-CARD.width / 2, -CARD.height / 2, cardBack.svg);

/** What a card turns into for a moment when it flashes. */
export const blank: Drawing = { ...CARD, svg: patch(outline, white) };
