import { box, colours, type Drawing, emojiAt, outlined, type Pictures } from '../drawing';
import { at, curve, inside, oval, patch, shape } from '../mascot/pen';
import { portrait } from '../mascot/portrait';

const { sky, night, mint, coral, sun, lilac, white, ink } = colours;

/** Mibos around a table on a lawn, each with something on their mind. */
function gathering(air: string, signs: readonly string[], middle: string): Drawing {
  const frame = 'M22,3H528q19,0 19,19V378q0,19 -19,19H22q-19,0 -19,-19V22q0,-19 19,-19z';
  const guests = [coral, sun, lilac, white].map((colour, place) => {
    const [x, y] = [
      [20, 220],
      [140, 160],
      [290, 160],
      [410, 220],
    ][place] as [number, number];
    const thought = box(x + 20, y - 92, 80, 72, 24, outlined(white, 4)) + emojiAt(signs[place]!, x + 36, y - 80, 48);
    return thought + at(x, y, portrait(colour, {}, 130).svg);
  });
  const scene =
    patch(frame, air) +
    shape(oval(275, 440, 440, 200), mint, 4) +
    guests.join('') +
    shape(oval(275, 352, 110, 30), '#E2A876', 4) +
    emojiAt(middle, 230, 272, 90);
  return { width: 550, height: 400, svg: inside(frame, scene) + curve(frame, ink, 5) };
}

export const images: Pictures = {
  'images/game_circle_img/main_bgs/bg.png': gathering(
    sky,
    ['waving-hand', 'light-bulb', 'camera', 'red-heart'],
    'teapot',
  ),
  'images/game_circle_img/main_bgs/joined.png': gathering(
    night,
    ['party-popper', 'musical-notes', 'thumbs-up', 'sparkles'],
    'birthday-cake',
  ),
};
