import { drawSvg } from '../../build/page';
import { box, colours, disc, emojiAt } from '../../drawing';
import type { Eyes, Mouth } from '../../mascot/motion';
import { portrait } from '../../mascot/portrait';
import type { Source } from '../../source';

const SIZE = 96;
const { sky, sun, mint, lilac, coral, haze, dawn, night, white } = colours;
const grounds = [sky, sun, mint, lilac, dawn, coral, haze];

/** Some people show what they like. */
const likings = `cat-face dog-face panda fox rabbit-face hamster frog penguin koala tiger-face front-facing-baby-chick
  spouting-whale octopus unicorn owl hedgehog otter turtle watermelon peach strawberry avocado bubble-tea doughnut
  steaming-bowl dumpling sunflower tulip cactus four-leaf-clover rainbow ringed-planet sailboat rocket guitar
  basketball video-game teddy-bear ghost snowman`.split(/\s+/);

/** Others show their mibo. */
const fluffs = ['#FFC3D6', '#A9DFF8', '#FFDB7E', '#CDBBFA', '#A8E6C6'];
const moods: [Eyes, Mouth][] = [
  ['happy', 'laugh'],
  ['wink', 'cat'],
  ['shining', 'round'],
  ['sleepy', 'smile'],
];

const ground = (colour: string): string =>
  box(0, 0, SIZE, SIZE, 0, `fill="${colour}"`) + disc(SIZE / 2, SIZE / 2, 38, `fill="${white}" fill-opacity="0.35"`);

const faces = [
  ...likings.map((name, index) => ground(grounds[index % grounds.length]!) + emojiAt(name, 14, 14, SIZE - 28)),
  ...fluffs.flatMap((fluff, column) =>
    moods.map(([looks, says], row) => {
      const { width, svg } = portrait(fluff, { looks, says }, 104);
      const colour = [night, coral, dawn][(column + row) % 3]!;
      return `${ground(colour)}<g transform="translate(${(SIZE - width) / 2} 2)">${svg}</g>`;
    }),
  ),
];

/** The faces of the server's residents. Clients fetch them by address like those of players, so each is a file. */
export const steps: Source['steps'] = [
  {
    name: 'faces',
    input: faces,
    async make() {
      const files = faces.map(async (svg, index) => {
        const face = drawSvg(svg, { width: SIZE, height: SIZE }).png({ palette: true });
        return [`town/faces/${index + 1}.png`, await face.toBuffer()];
      });
      return { files: Object.fromEntries(await Promise.all(files)) };
    },
  },
];

/** Ten of them have addresses that never change, for the made-up players of test scenes. */
export const images: Source['images'] = Object.fromEntries(
  faces.slice(4, 14).map((svg, index) => [`images/head/${index + 5}.jpg`, { width: SIZE, height: SIZE, svg }]),
);
