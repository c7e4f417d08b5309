/*
 * Draws one picture, a gate for the new year, from back to front: wall, doorway, glow, ornaments,
 * couplets, the step and at last the roof. The step covers the foot of the doorway, and the roof
 * comes last to lie over the upper rim.
 */
import { box, colours, outlined, type Pictures } from '../../drawing';
import { lettering } from '../../lettering';
import { at, oval, patch, shape } from '../../mascot/pen';
import { centred, glow, lantern, many } from '../../planet/pen';
import { crackers, curl } from '../../sign-in/festival';
import { festive, twice } from '../../sign-in/pen';

const { red, deep, gold, jade } = festive;

/**
 * Writes the words downwards, one sign for each 54 units, at -94, -40, 14 and 68. The paper ends
 * at 104, so four signs fill it and a fifth would fall off.
 */
const couplet = (x: number, words: string): string =>
  box(x - 30, -128, 60, 232, 8, outlined(red, 4.5)) +
  [...words].map((sign, index) => at(x, -94 + index * 54, lettering(sign, { size: 40, fill: gold }))).join('');

export const pictures: Pictures = {
  /** A gate that is decked out for the new year. */
  'new-year/gate': centred(
    540,
    450,
    box(-250, -180, 500, 390, 14, outlined('#FFE3C2', 5)) +
      shape('M-166,210V-20a166,140 0 0 1 332,0V210z', deep, 5) +
      glow(0, 50, 160, 160, gold, 0.9) +
      twice(at(96, -70, curl(gold), 0, 0.6)) +
      couplet(-208, '新年快乐') +
      couplet(208, '马到成功') +
      twice(at(208, 106, crackers(), 0, 0.38) + at(138, -166, lantern(red), 0, 1.1)) +
      box(-262, 172, 524, 46, 14, outlined(red, 5)) +
      patch(oval(0, 184, 96, 9), colours.ink, 0.25) +
      many(
        9,
        (index) =>
          shape(`M${index * 58 - 261},-214h58v26a29,20 0 0 1 -58,0z`, jade, 4.5) +
          shape(oval(index * 58 - 232, -190, 7), gold, 3),
      ),
  ),
};
