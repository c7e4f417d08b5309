/*
 * Composes two wide pictures of three photographs on a wall, each with its own air, photos and
 * pair of emoji. `photo` draws around 0, 0, so `wall` can place, tilt and enlarge it freely. The
 * middle photo comes after its neighbours because, at 1.22 times the size, it overlaps them.
 */
import { type BackdropName, backdrop } from '../album/backdrops';
import { beams } from '../backdrops';
import { colours, type Drawing, emojiAt, type Pictures } from '../drawing';
import type { Eyes } from '../mascot/motion';
import { at, curve, inside, light, patch, rounded, shape } from '../mascot/pen';
import { miboAt } from '../mascot/portrait';
import { blurb } from '../toys/phone';

const { sky, night, coral, sun, lilac, white, ink } = colours;
const [WIDTH, HEIGHT] = [550, 400];

/** A photo of a mibo with a thing, and below it a heart and a comment. */
const photo = (place: BackdropName, fluff: string, thing: string, looks?: Eyes): string => {
  // The window through which the scene shows. The backdrop is 184 wide after scaling against 148
  // here, so it reaches past both sides and the clipping trims it.
  const view = rounded(-74, -92, 148, 138, 6);
  return (
    shape(rounded(-86, -104, 172, 208, 10), white, 4) +
    inside(
      view,
      at(-92, -100, backdrop(place, { width: 200 }), 0, 0.92) +
        miboAt(-18, 40, 124, fluff, looks) +
        emojiAt(thing, 16, -18, 56),
    ) +
    curve(view, ink, 3) +
    emojiAt('red-heart', -70, 58, 32) +
    blurb(-28, 68, 92)
  );
};

/**
 * Taken from the parameters of `photo`, so that a row can be spread into the call and stays in
 * step with its signature.
 */
type Shown = Parameters<typeof photo>;

/** Photographs on a wall. */
function wall(air: string, [left, middle, right]: [Shown, Shown, Shown], signs: [string, string]): Drawing {
  const frame = rounded(3, 3, WIDTH - 6, HEIGHT - 6, 19);
  const scene =
    patch(frame, air) +
    beams(275, 210, 14, 400, 0.22) +
    at(112, 208, photo(...left), -7) +
    at(438, 208, photo(...right), 7) +
    at(275, 200, photo(...middle), 0, 1.22) +
    emojiAt(signs[0], 18, 318, 66) +
    emojiAt(signs[1], 466, 318, 66);
  // The outline goes on after the clipping, which would otherwise cut away the outer half of its
  // width.
  return { width: WIDTH, height: HEIGHT, svg: inside(frame, scene) + curve(frame, ink, 5) };
}

export const images: Pictures = {
  'images/game_circle_img/main_bgs/bg.png': wall(
    sky,
    [
      ['beach', sun, 'spiral-shell', 'shining'],
      ['orchard', '#FFC4D6', 'strawberry'],
      ['snow', lilac, 'snowman', 'wink'],
    ],
    ['waving-hand', 'camera'],
  ),
  'images/game_circle_img/main_bgs/joined.png': wall(
    light(night, 0.2),
    [
      ['market', coral, 'musical-notes', 'wink'],
      ['party', sun, 'trophy'],
      ['night', '#A9DFF8', 'crescent-moon', 'shining'],
    ],
    ['party-popper', 'thumbs-up'],
  ),
};
