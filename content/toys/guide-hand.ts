/*
 * Animates a pointing glove and the ripple its touch sends out. `lifted` turns a height into a
 * stand for the glove and `spreading` makes the ripple's move; the two animations differ in when
 * the finger comes down and whether it rises again.
 */
import type { Skeleton } from '../build/skeleton';
import { colours, disc } from '../drawing';
import { at } from '../mascot/pen';
import { through } from '../mascot/steps';
import { pictures } from '../pictures/guide';
import { film, type Stand } from './film';

/**
 * The inner shift brings the fingertip to 0, 0 before the outer call turns the glove, so the tip
 * stays there whatever the angle.
 */
const glove = at(0, 0, at(-38, -4, pictures['guide/hand']!.svg), -28);
const ripple = (colour: string, width: number) =>
  disc(0, 0, 40, `fill="none" stroke="${colour}" stroke-width="${width}"`);

/** `height` is 1 with the finger lifted, and 0 when it touches. */
const lifted = (height: number): Stand => ({ x: 18 * height, y: -28 * height, scale: 0.94 + 0.16 * height });
/**
 * `from` should lie at or just before the touch. The radius of 40 grows from 8 to 48.
 */
const spreading =
  (from: number) =>
  (moment: number): Stand => ({
    scale: through([from, 0.2], [1, 1.2])(moment),
    alpha: through([from - 0.04, 0], [from, 1], [0.8, 0.9], [1, 0])(moment),
  });

/** A glove with its fingertip at 0, 0. "1Hand3" taps; "1Hand2" presses and stays down, for a drag to follow. */
export const guideHand: Skeleton = {
  path: 'guide/hand-figure',
  joints: [
    { name: 'ripple', x: 0, y: 0 },
    { name: 'glove', x: 0, y: 0 },
  ],
  slots: { ripple: { joint: 'ripple', shows: 'ripple' }, glove: { joint: 'glove', shows: 'glove' } },
  skins: [
    {
      name: 'default',
      page: 'hand-figure-page',
      parts: [
        { slot: 'ripple', name: 'ripple', svg: ripple(colours.ink, 13) + ripple(colours.white, 7) },
        { slot: 'glove', name: 'glove', svg: glove },
      ],
    },
  ],
  animations: {
    '1Hand2': film(0.5, { glove: (moment) => lifted(through([0, 1], [0.5, 0])(moment)), ripple: spreading(0.45) }),
    '1Hand3': film(0.9, {
      // It ends at the height it began with, so taps can follow one another without a jump.
      glove: (moment) => lifted(through([0, 1], [0.35, 0], [0.55, 0], [1, 1])(moment)),
      ripple: spreading(0.35),
    }),
  },
  view: { left: -70, top: -70, right: 140, bottom: 150 },
};
