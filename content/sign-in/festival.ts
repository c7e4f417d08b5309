/*
 * Draws the things of the spring festival as strings of SVG: cloud ornament, lucky bags, dragon,
 * crackers and cards. The bags are made once, when the module loads, and the rest on request. Most
 * are put together from halves that are mirrored, and from strokes laid over one another, the
 * later ones on top.
 */
import { box, colours, outlined, piped } from '../drawing';
import { lettering } from '../lettering';
import { at, curve, oval, patch, scallops, shaded, shape } from '../mascot/pen';
import { many } from '../planet/pen';
import { bag, festive, twice } from './pen';

const { ink, cream, white } = colours;
const { red, gold, jade } = festive;

/** A cloud of good luck, as it is woven into silk. */
export const curl = (colour: string, width = 3): string =>
  curve(
    'M-44,14q-20,-2 -14,-18q6,-12 20,-6q4,-24 28,-20q18,4 16,22q22,-10 30,6q4,18 -20,16zM-16,-8a9,9 0 1 1 10,9M16,14H56',
    colour,
    width,
  );

/**
 * Spreading splits the text into single characters. Their number decides how many bags there are,
 * and the index of a bag is its day, counted from 0.
 */
const wishes = [...'福禄寿喜财吉祥安康乐'];
/**
 * The bags take every third silk: 0, 3, 1, 4, 2, and then the same again. That uses all five
 * before one comes back. With a number of silks that 3 divides, some would never be used.
 */
const silks = [red, '#F58A4B', jade, '#F06FA0', '#9C7BE0'];

/** The ten bags, each with a wish on it. */
export const bags = wishes.map((wish, day) =>
  bag(silks[(day * 3) % silks.length]!, lettering(wish, { size: 42, fill: gold })),
);

/** The golden dragon that winds above the board, around 0, 0. */
export function dragon(): string {
  // The spine from head to tail. Crest, body, belly and back all stroke this one path, so a change
  // here bends them together.
  const body = 'M-190,10C-170,110 -100,90 -70,20S30,-60 60,16S160,100 190,20Q208,-24 246,-26';
  // The dashes make the pattern. With round ends, a dash of 0 becomes a dot as wide as the stroke:
  // '0 44' sets one every 44 units, while '1 0' leaves no gaps and gives a solid line.
  const along = (colour: string, width: number, dashes: string) =>
    `<path d="${body}" fill="none" stroke="${colour}" stroke-width="${width}" stroke-dasharray="${dashes}" stroke-linecap="round"/>`;
  const antler = piped('M24,-40L40,-78M33,-62L54,-66', cream, 7, 4);
  const head =
    shape(scallops(0, 0, 66, 56, 12), jade, 5) +
    twice(antler) +
    shaded(oval(0, 0, 56, 48), gold) +
    shape(oval(0, 22, 34, 21), cream, 4) +
    twice(curve('M13,-10q9,-14 18,0', ink, 5) + patch(oval(40, 4, 8, 5), '#FF8F8F', 0.7)) +
    twice(patch(oval(10, 13, 3), ink) + piped('M32,22Q60,14 68,34T92,40', white, 2.5, 2.5)) +
    shape('M-11,25h22q-2,12 -11,12t-11,-12z', '#F06A72', 3);
  // The crest is made of jade dots 39 wide on ink dots 48 wide, which leaves a rim of 4.5. It is
  // raised by 13 and painted before the golden body, so only its upper edge looks out. The head
  // comes last and covers the front end.
  return (
    at(0, -13, along(ink, 48, '0 44') + along(jade, 39, '0 44')) +
    at(262, -30, shape(scallops(0, 0, 30, 22, 7), jade, 4.5), -20) +
    piped(body, gold, 46, 5) +
    at(0, 11, along(cream, 14, '1 0')) +
    at(0, -8, along('#F2A23E', 7, '5 19')) +
    at(-206, -14, head, -8)
  );
}

/** A string of crackers that hangs from 0, 0. */
export const crackers = (): string =>
  curve('M0,0V190', ink, 4) +
  many(8, (index) =>
    at(
      0,
      62 + index * 16,
      box(2, -7, 34, 15, 4, outlined(red, 3)) + patch('M24,-5h5v11h-5z', gold),
      index % 2 ? 30 : 150,
    ),
  ) +
  at(0, 30, box(-19, -19, 38, 38, 5, outlined(gold, 4)) + box(-8, -8, 16, 16, 2, `fill="${red}"`), 45) +
  shape('M0,186l10,34h-20z', gold, 3.5);

export const CARD = { width: 480, height: 680 };

/** A card around 0, 0 with a rim, and an ornament in each corner. */
export function card(rim: string, ground: string, corner: string): string {
  // The ornament has to be drawn for the upper right corner. It is turned by 90 degrees for the
  // lower right, and both are mirrored to the left.
  const corners = twice(at(196, -296, corner) + at(196, 296, corner, 90));
  return (
    box(-236, -336, 472, 672, 34, outlined(rim, 6)) +
    box(-212, -312, 424, 624, 18, outlined(ground, 4)) +
    `<rect x="-224" y="-324" width="448" height="648" rx="26" fill="none" stroke="${white}" stroke-opacity=".7" stroke-width="4" stroke-dasharray="1 15" stroke-linecap="round"/>` +
    corners
  );
}
