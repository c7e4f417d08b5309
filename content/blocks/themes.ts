import { box, colours, type Drawing, emoji, emojiAt, type Pictures } from '../drawing';
import { back, shade } from '../pictures/blocks/block';
import { dragonThings } from './dragon-things';
import { dailyThings } from './faces';
import { drawing, FACE } from './pen';
import { sets } from './sets';
import { differ, grounds, things } from './things';

/** The pictures of the daily game, which everybody has. */
export const DEFAULT_THEME = 0;
/** A single picture that new players get. */
export const GIFT_THEME = 44;

/** Pictures that belong together: one for each of the 16 types of blocks that players may choose the looks of. */
export interface Theme {
  number: number;
  name: string;
  pictures: Pictures;
}

/** The tiles that the pictures lie on when a whole game is played with a theme: faces and their edges. */
const tiles = [
  [colours.cream, colours.edge],
  ['#FFF1F3', '#F3BFC9'],
  ['#F1FBF4', '#B5DEC6'],
  ['#F6F1FF', colours.lilac],
] as const;

const present = {
  width: FACE,
  height: FACE,
  svg: box(10, 82, 76, 10, 5, `fill="${colours.edge}"`) + emojiAt('wrapped-gift', 4, 0, 88),
};

const themeOf = (number: number, name: string, faces: readonly Drawing[]): Theme => {
  const path = `block/theme${number}`;
  const [face, edge] = tiles[number % tiles.length]!;
  return {
    number,
    name,
    pictures: {
      ...Object.fromEntries(faces.map((drawing, index) => [`${path}/block_${index + 1}`, drawing])),
      [`${path}/block_bg`]: back(face, edge),
      [`${path}/blackMask`]: shade(),
    },
  };
};

/** Each line names things that look the same at a glance. They count as one. */
const lookalikes = `
ewe ram
full-moon-face coin full-moon
atom-symbol yin-yang
pie moon-cake
sleepy-face sleeping-face
atm-sign input-latin-letters
onion egg
christmas-tree evergreen-tree
fish-cake-with-swirl volleyball
leopard tiger
cat dog guide-dog
ox bison
otter beaver
bank classical-building
cityscape foggy
cloud thought-balloon
pear pomelo
mango lemon
four-leaf-clover shamrock
spade-suit club-suit
movie-camera film-projector
prince princess
pilot person-in-tuxedo
man-beard woman-curly-hair child
red-heart heart-on-fire
chart-decreasing chart-increasing
baby-chick rubber-duck
`
  .trim()
  .split('\n')
  .map((line) => line.split(' '));
const kindOf = (thing: string): string => lookalikes.find((line) => line.includes(thing))?.[0] ?? thing;

/** The things that have been used so far, with the grounds that they lay on. */
const used = new Map([...dailyThings, 'wrapped-gift'].map((thing) => [thing, [] as number[]]));

/** Players mix the pictures of all themes, so no two may look alike. A thing that comes again gets another ground. */
function faceOf(thing: string, slot: number): Drawing {
  const own = things[thing] ?? dragonThings[thing];
  const earlier = used.get(kindOf(thing));
  used.set(kindOf(thing), earlier ?? []);
  if (!earlier) return own ? drawing(own) : emoji(thing, FACE);
  const ground = grounds
    .map((_, step) => (slot + step) % grounds.length)
    .find((each) => earlier.every((other) => differ(each, other)));
  if (ground === undefined) throw new Error(`Too many themes have "${thing}": take another thing`);
  earlier.push(ground);
  return drawing(
    `${grounds[ground]}<g transform="translate(13 13) scale(.74)">${own ?? emojiAt(thing, 0, 0, 100)}</g>`,
  );
}

/** All themes with pictures of their own. */
export const themes: readonly Theme[] = [
  ...sets.map((set) => themeOf(set.number, set.name, set.things.map(faceOf))),
  themeOf(GIFT_THEME, '赠送主题', [present]),
];
