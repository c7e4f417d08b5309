/*
 * Draws a white glove with four creases, then a coral cuff, which comes last so that it covers the
 * glove's lower edge and the outline there.
 */
import { box, colours, outlined, type Pictures } from '../drawing';

const glove =
  'M26 16a12 12 0 0 1 24 0V44a10 10 0 0 1 18 3a10 10 0 0 1 17 5a9 9 0 0 1 15 7V78Q100 100 84 104H44Q32 100 22 86L6 66a11 11 0 0 1 20-6Z';
const creases = `<path d="M50 44V58M68 47V60M85 52V63M26 60V70" fill="none" stroke="${colours.ink}" stroke-width="4" stroke-linecap="round"/>`;

export const pictures: Pictures = {
  'guide/hand': {
    width: 104,
    height: 124,
    svg: `<path d="${glove}" ${outlined(colours.white)}/>${creases}${box(36, 98, 56, 22, 10, outlined(colours.coral))}`,
  },
};
