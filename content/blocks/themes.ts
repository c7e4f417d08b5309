import { box, colours, emoji, emojiAt, type Pictures } from '../drawing';
import { back, shade } from '../pictures/block';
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

const FACE = 80;

const present = {
  width: FACE,
  height: FACE,
  svg: box(8, 68, 64, 8, 4, `fill="${colours.edge}"`) + emojiAt('wrapped-gift', 3, 0, 74),
};

/** All themes with pictures of their own. */
export const themes: readonly Theme[] = [
  ...sets.map(({ number, name, things }) => {
    const path = `block/theme${number}`;
    const [face, edge] = tiles[number % tiles.length]!;
    return {
      number,
      name,
      pictures: {
        ...Object.fromEntries(things.map((thing, index) => [`${path}/block_${index + 1}`, emoji(thing, FACE)])),
        [`${path}/block_bg`]: back(face, edge),
        [`${path}/blackMask`]: shade(),
      },
    };
  }),
  { number: GIFT_THEME, name: '赠送主题', pictures: { [`block/theme${GIFT_THEME}/block_1`]: present } },
].sort((one, other) => one.number - other.number);
