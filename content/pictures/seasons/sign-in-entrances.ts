/*
 * Draws the stickers that lead to the sign-in events, by shrinking the large drawings of those
 * events. Since lines shrink too, most of them pass through `bold` first. It finds strokes by
 * their exact text, the ink colour followed directly by the width, and leaves others as they are.
 */
import { box, colours, outlined, type Pictures } from '../../drawing';
import { lettering } from '../../lettering';
import { at } from '../../mascot/pen';
import { centred } from '../../planet/pen';
import { bag, cabin, cake, face, festive, flame, hull, present, skyLantern } from '../../sign-in/pen';

const { coral, cream, sun, lilac } = colours;

/** Makes the lines of a large drawing fatter: they would be too fine on a sticker. */
const bold = (svg: string, times: number): string =>
  svg.replace(/(stroke="#4A3B52" stroke-width=")([\d.]+)/g, (_, start, width) => start + Number(width) * times);

const parcel = present(false, coral, sun);

/**
 * The factor for `bold` goes with the scale: 2.4 at 0.25 leaves 0.6 of a line's width, and 1.6 at
 * 0.38 about the same. The cake has a transform of its own because it shrinks differently across
 * and down.
 */
export const pictures: Pictures = {
  'sign-in-entrances/rocket': centred(
    84,
    84,
    at(4, -4, bold(at(0, 118, flame(), 0, 0.8) + cabin() + at(0, -34, face('smiling')) + hull(), 2.4), 45, 0.25),
  ),
  'sign-in-entrances/lantern': centred(84, 84, at(0, 0, skyLantern() + at(0, -2, face('beaming'), 0, 0.62), 8, 0.96)),
  'sign-in-entrances/cake': centred(88, 76, at(0, 31, `<g transform="scale(.235 .3)">${bold(cake(), 2.4)}</g>`)),
  'sign-in-entrances/bag': centred(
    84,
    84,
    at(0, 39, Object.values(bag(festive.red, lettering('福', { size: 50, fill: sun }))).join(''), 0, 0.56),
  ),
  'sign-in-entrances/week': centred(
    84,
    84,
    box(-38, -36, 66, 66, 10, outlined(cream, 4)) +
      box(-38, -36, 66, 18, 8, outlined(lilac, 4)) +
      at(-14, 6, lettering('7', { size: 36, fill: sun })) +
      at(18, 39, bold(parcel.body + parcel.lid, 1.6), 0, 0.38),
  ),
};
