import { box, colours, type Drawing, emoji, emojiAt, type Pictures } from '../drawing';
import { back, shade } from '../pictures/block';
import { FACE } from './faces';
import { sets } from './sets';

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

/** All themes with pictures of their own. */
export const themes: readonly Theme[] = [
  ...sets.map(({ number, name, things }) =>
    themeOf(
      number,
      name,
      things.map((thing) => emoji(thing, FACE)),
    ),
  ),
  themeOf(GIFT_THEME, '赠送主题', [present]),
];
