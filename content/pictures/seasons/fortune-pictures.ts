/*
 * Draws one round picture for each fortune and wraps it in a build step. Sky, side, mood and fluff
 * follow from the fortune's id by remainders, so the same id gives the same picture on each build.
 * Ids must be whole and not negative, or the lookups find nothing.
 */
import { atlasStep } from '../../build/atlas';
import { colours, type Drawing } from '../../drawing';
import { at, curve, inside, light, oval, patch, shade } from '../../mascot/pen';
import { miboAt } from '../../mascot/portrait';
import { centred, many } from '../../planet/pen';
import { fortunes } from '../../sign-in/fortunes';
import { thingAt } from '../../sign-in/pen';

const skies = ['#CDEBFF', '#FFE0E8', '#FFF0B8', '#E2D8FF', '#D3F3E2'];
const fluffs = ['#FFC3D6', '#FFE08A', '#BFE6FF', '#FFB79E'];
const moods = [
  ['happy', 'laugh'],
  ['shining', 'laugh'],
  ['wink', 'cat'],
] as const;

/** Seen through a round window: a mibo beside its luck. */
function pictureOf({ id, things: [main, one, other] }: (typeof fortunes)[number]): Drawing {
  // Fortune 7 gets skies[2], the pale yellow, and side 1, which puts the mibo on the left and its
  // main thing on the right.
  const [sky, side, window] = [skies[id % skies.length]!, id % 2 ? 1 : -1, oval(0, 0, 160)];
  const [looks, says] = moods[id % moods.length]!;
  // The beams reach 220 from their centre, past the window's edge, and rely on the clip to cut
  // them.
  const beams = many(10, (index) => at(0, 30, patch('M0,0L-34,-220H34z', light(sky, 0.55)), index * 36));
  return centred(
    340,
    340,
    inside(window, patch(window, sky) + beams + patch(oval(0, 190, 230, 100), shade(sky, 0.16))) +
      curve(window, colours.ink, 5) +
      thingAt(main, side * 56, 36, 156, side * 5) +
      miboAt(side * -66, 128, 176, fluffs[id % fluffs.length]!, looks, says) +
      thingAt(one, side * -54, -98, 66, side * -12) +
      thingAt(other, side * 56, -92, 60, side * 14),
  );
}

/** Each fortune has an atlas of its own, for a card shows only one. */
export const steps = fortunes.map((fortune) =>
  atlasStep(`fortune${fortune.id}`, { [`pop-dialog/dialog-spring-sign/bless/${fortune.id}`]: pictureOf(fortune) }),
);
