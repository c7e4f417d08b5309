import { atlasStep } from '../build/atlas';
import type { Drawing, Pictures } from '../drawing';
import { BOX, thing } from '../items/drawings';
import { ANY_COSTUME, items } from '../items/items';
import { portrait } from '../mascot/portrait';

const SMALL = 100;
const LARGE = 240;

const mystery = portrait('#FFF0D6', { mark: 'question' }, 96);

/** Costumes are a surprise, so they share one picture. Only those of the three best players have their own. */
const costumes: Record<number, string> = {
  [ANY_COSTUME]: `<g transform="translate(${(BOX - mystery.width) / 2} 2)">${mystery.svg}</g>`,
  317: thing('t-shirt') + thing('1st-place-medal', 52, 50, 58),
  318: thing('t-shirt') + thing('2nd-place-medal', 52, 50, 58),
  319: thing('t-shirt') + thing('3rd-place-medal', 52, 50, 58),
};

const drawings = [...Object.entries(costumes), ...items.map(({ icon, svg }) => [`${icon}`, svg] as const)];

const scaled = (svg: string, size: number): Drawing => ({
  width: size,
  height: size,
  svg: `<g transform="scale(${size / BOX})">${svg}</g>`,
});

/** The small pictures share an atlas, for lists show many at once. */
export const pictures: Pictures = Object.fromEntries(
  drawings.map(([id, svg]) => [`item/image/${id}`, scaled(svg, SMALL)]),
);

/** Each large picture has an atlas of its own, for dialogs show only one. */
export const steps = drawings.map(([id, svg]) =>
  atlasStep(`item-${id}`, { [`item/image-big/${id}`]: scaled(svg, LARGE) }),
);
