/*
 * Turns each stage into a backdrop and a foot, packed together in an atlas step that carries the
 * stage's id.
 */
import { atlasStep } from '../../build/atlas';
import { inside, patch } from '../../mascot/pen';
import { block } from '../../mascot/wear/tailor';
import { centred } from '../../planet/pen';
import { ink, line } from '../../world/journal/pen';
import { type Stage, stages } from '../../world/journal/stages';

/**
 * Leaves 3 units on each side of the 604 by 680 picture, enough for half of the line's 5.
 */
const frame = block(-299, -337, 299, 337, 26);

function backdrop({ sky: [top, bottom], scenery }: Stage): string {
  // The gradient ends at 0.6, so the lower two fifths have the bottom colour throughout.
  const sky = `<linearGradient id="sky" x2="0" y2="0.6"><stop stop-color="${top}"/><stop offset="1" stop-color="${bottom}"/></linearGradient>`;
  return sky + inside(frame, patch(frame, 'url(#sky)') + scenery) + line(frame, ink, 5);
}

/** Each activity has an atlas of its own, for only one runs at a time. */
export const steps = Object.entries(stages).map(([id, stage]) =>
  atlasStep(`world-stage${id}`, {
    [`journal/stage/${id}`]: centred(604, 680, backdrop(stage)),
    [`journal/stage/${id}-foot`]: centred(116, 64, stage.foot),
  }),
);
