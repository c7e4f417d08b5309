/*
 * Draws the table of the block-moving game: its trays and bars, the name on tiles, and the tea,
 * letter and biscuits that lie around. Larger things are built as strings around 0, 0 and get
 * their picture size only in the exported table. Each starts with its own shadow, since what is
 * written first lies lowest.
 */
import { box, colours, disc, emoji, emojiAt, outlined, type Pictures, slab } from '../../drawing';
import { sign } from '../../icons';
import { star } from '../../items/drawings';
import { lettering } from '../../lettering';
import { at, curve, light, oval, patch, shape } from '../../mascot/pen';
import { centred, many, sparkle } from '../../planet/pen';
import { sampleTray, tray } from '../../zandor/trays';

const { ink, white, cream, coral, sun, mint, lilac, sky } = colours;

/**
 * It takes the path of the thing itself and moves it by 6, 9, so it has to be given the same
 * outline that is drawn above it. A path that changes in one place must change in both.
 */
const shadow = (path: string): string => at(6, 9, patch(path, ink, 0.16));

/** The game's name, a letter on each tile. */
const name = many(6, (index) => {
  const tile = slab({ width: 112, height: 132, radius: 24, face: cream, edge: colours.edge, thick: 18 }).svg;
  // One colour for each of the six letters; a longer name would need more colours, a new count and
  // a wider picture.
  const fill = [coral, sun, mint, '#8FA6F2', lilac, '#FF9FB8'][index]!;
  const letter = at(0, -14, lettering('ZANDOR'[index]!, { size: 88, fill }));
  // The middle of six places is 2.5, so x runs from −275 to 275 in steps of 110. The tiles are 112
  // wide and overlap by 2. Even ones sit 8 higher and lean by −4 degrees, odd ones 8 lower by 4:
  // the Z is at −275, −8.
  return at(
    (index - 2.5) * 110,
    index % 2 ? 8 : -8,
    shadow('M-54,-40h108v104h-108z') + at(-56, -66, tile) + letter,
    index % 2 ? 4 : -4,
  );
});

/** Tea with a slice of lemon, from above. */
const tea =
  shadow(oval(0, 0, 88)) +
  shape(oval(0, 0, 88), white, 4) +
  curve(oval(0, 0, 74), lilac, 5) +
  shape('M50,-13h42a13,13 0 0 1 0,26h-42z', cream, 4) +
  shape(oval(0, 0, 58), cream, 4) +
  shape(oval(0, 0, 46), '#E0A060', 3) +
  shape(oval(10, 8, 20), '#FFE680', 3) +
  many(3, (index) => at(10, 8, curve('M-15,0H15', white, 2.5), index * 60)) +
  curve('M-34,-8A35,35 0 0 1 -10,-34', light('#E0A060', 0.6), 5);

/**
 * The lower folds are drawn before the flap, whose tip at 18 lies under the seal. The seal spans
 * −11 to 31 and so covers the tip.
 */
const letter =
  shadow('M-110,-70h220v140h-220z') +
  shape('M-110,-70h220v140h-220z', cream, 4) +
  curve('M-110,70L-30,-2M110,70L30,-2', colours.edge, 4) +
  shape('M-110,-70H110L0,18z', colours.sand, 4) +
  shape(oval(0, 10, 21), coral, 4) +
  star(0, 11, 12, `fill="${cream}"`);

/**
 * Positions of the biscuits are their upper left corners. The first spans x from −62 to 16, the
 * second from −16 to 62, so the second lies partly on the first and the pair is centred on the
 * plate.
 */
const biscuits =
  shadow(oval(0, 0, 84)) +
  shape(oval(0, 0, 84), white, 4) +
  curve(oval(0, 0, 70), sky, 5) +
  emojiAt('cookie', -62, -52, 78) +
  emojiAt('cookie', -16, -22, 78);

/** The table on which the block-moving game is played. */
export const pictures: Pictures = {
  'zandor/tray': tray(120, 120),
  /** It lies over the whole tray. */
  'zandor/dusk': {
    width: 60,
    height: 60,
    svg: box(0, 0, 60, 60, 22, 'fill="#33215C" fill-opacity=".54"'),
    borders: [24, 24, 24, 24],
  },
  'zandor/lane': {
    width: 40,
    height: 40,
    svg: box(2, 2, 36, 36, 10, `fill="${sun}" fill-opacity=".42" stroke="${cream}" stroke-width="3"`),
    borders: [14, 14, 14, 14],
  },
  'zandor/track': slab({ width: 60, height: 46, radius: 20, face: colours.plum, line: 4 }),
  'zandor/filling': {
    width: 40,
    height: 30,
    svg: box(0, 0, 40, 30, 8, `fill="${sun}"`) + box(0, 5, 40, 5, 0, `fill="${light(sun)}"`),
    borders: [9, 0, 9, 0],
  },
  /** White, so that the game can tint it. */
  'zandor/spark': { width: 48, height: 48, svg: star(24, 26, 21, outlined(white, 4)) },
  'zandor/glint': centred(32, 32, patch(sparkle(0, 0, 16), white)),
  'zandor/plus': centred(46, 46, disc(0, 0, 20, outlined(colours.mintEdge, 4)) + curve('M-9,0H9M0,-9V9', white, 6)),
  'zandor/name': centred(700, 190, name),
  'zandor/sample': centred(510, 270, shadow('M-236,-100h476v218h-476z') + sampleTray()),
  'zandor/tea': centred(220, 200, tea),
  'zandor/letter': centred(244, 168, letter),
  'zandor/biscuits': centred(196, 196, biscuits),
  'zandor/pencil': emoji('pencil', 140),
  'zandor/postbox': emoji('postbox', 76),
  'zandor/slots': emoji('strawberry', 72),
  'zandor/hint': sign('hint', 72),
};
