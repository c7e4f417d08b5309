/*
 * Draws four posters, one for each of the maker's own games. They share one layout: a sky with
 * rays, a hill, an actor at the left, the name on top and a sample of the game at the right. The
 * samples are drawn around 0, 0, so that the poster can place them with a single shift.
 */
import { type Actor, actor, burst, glints, hill, WIDTH, words } from '../../cards/props';
import { box, colours, type Drawing, emojiAt, outlined, type Pictures } from '../../drawing';
import { at, curve, light, oval, shape } from '../../mascot/pen';
import { globe, many, ringed } from '../../planet/pen';
import { sampleTray } from '../../zandor/trays';

const HEIGHT = 400;
const { coral, sun, mint, lilac, cream } = colours;
const paints = [coral, sun, mint, lilac];

/**
 * The actor is drawn after the things and covers them where they meet.
 */
function poster(name: string, air: string, cast: Actor, things: string): Drawing {
  const edge = (paint: string) => box(3, 3, WIDTH - 6, HEIGHT - 6, 28, paint);
  const scene =
    burst(air, 320, 250) +
    glints([40, 140, 1], [462, 130, 1.3], [190, 150, 0.7]) +
    hill(330) +
    at(330, 262, things) +
    at(92, 376, actor(cast), -3, 0.7) +
    at(WIDTH / 2, 70, words(name, 92, 420));
  // The same box serves as clip and as outline. The outline stays outside the clipped group, or
  // the outer half of its line would be cut off.
  const svg = `<clipPath id="edge">${edge('')}</clipPath><g clip-path="url(#edge)">${scene}</g>${edge(outlined('none'))}`;
  return { width: WIDTH, height: HEIGHT, svg };
}

const buns =
  many(6, (index) => {
    const bun =
      shape('M-42,26Q-50,-36 0,-38T42,26Q0,42 -42,26z', cream, 4) + words('372846'[index]!, 48, 60, paints[index % 4]);
    // Three columns 92 apart in two rows. The dashed frame reaches from x = −142 to 48 and
    // encloses the first two buns, the 3 and the 7, so changing the digits changes what it marks.
    return at(((index % 3) - 1) * 92, index < 3 ? -42 : 46, bun);
  }) + box(-142, -88, 190, 88, 18, `fill="none" stroke="${colours.white}" stroke-width="7" stroke-dasharray="16 10"`);

const bubbles =
  many(9, (index) => {
    const row = index < 4 ? 0 : index < 7 ? 1 : 2;
    // Rows of four, three and two, each centred by taking away the middle index of its row. Index
    // 4 opens the second row: (4 − 5) × 72 = −72.
    const x = (index - [1.5, 5, 7.5][row]!) * 72;
    return at(x, 62 - row * 62, globe(35, paints[(index * 3 + row) % 4]!));
  }) + emojiAt('collision', 60, -118, 84);

/**
 * The three small globes sit on the outer ellipse: for the one at −112, −58, (112 / 136)² + (48 /
 * 84.3)² is about 1. Move one and it leaves its orbit.
 */
const orbits =
  [80, 136].map((reach) => curve(oval(0, -10, reach, reach * 0.62), light(lilac), 4)).join('') +
  at(0, -10, ringed(44, sun, cream)) +
  at(-112, -58, globe(24, mint)) +
  at(104, 44, globe(30, coral)) +
  at(62, -84, globe(16, lilac));

/** The maker's games of their own, by their numbers. */
export const pictures: Pictures = {
  'zandor-cps/0': poster('Zandor', '#FFB965', ['skin_00', 'keen'], at(0, 0, sampleTray(), -5, 0.64)),
  'zandor-cps/1': poster('Quadrel', '#FF9FB8', ['skin_07', 'glad'], buns),
  'zandor-cps/2': poster('Pulvo', '#7FC4F7', ['skin_17', 'sly'], bubbles),
  'zandor-cps/3': poster('Orrim', '#6F61AA', ['skin_06', 'amazed'], orbits),
};
