/*
 * Builds one figure for everything that grows on tiles and for the trees of titles. A plant is a
 * single picture that sways on its shadow, and the name of its animation says which picture that
 * is. A title's tree is made of a bole and a crown instead, and its skins exchange just the crown.
 * The same keys of `plants` name both the drawings and the animations, so a plant added to its
 * source list gets its standing animation by itself.
 */
import type { Skeleton, Skin } from '../../build/skeleton';
import { colours, piped } from '../../drawing';
import { at, curve, light, oval, patch, scallops } from '../../mascot/pen';
import { swing, through } from '../../mascot/steps';
import { each, emblem, even, gleam } from '../../mascot/wear/tailor';
import { blossom } from '../../planet/pen';
import { film, type Stand } from '../../toys/film';
import { sweet, sweets } from './pen';
import { toy } from './toy';
import { dishes, winterGifts } from './treats';
import { trees } from './trees';

const { ink, white, lilac, mint, sky } = colours;
const { lime, leaf, pink, peach, lemon, cocoa, teal } = sweets;

/** All that a mibo can eat, by the end of its animations' names. */
const plants: Record<string, string> = Object.fromEntries([
  ...trees.flatMap((nine, type) => nine.map((svg, id) => [`${type + 1}_${id + 1}`, svg])),
  ...dishes.map((svg, id) => [`20${id}_1`, svg]),
  ...winterGifts.map((svg, id) => [`400_${id + 1}`, svg]),
]);

/** A title's tree stands behind its mibo. */
const [FOOT, CROWN] = [-46, -216];

/**
 * The branches end near -196 and -206, inside the lower part of the crown, which hides their tips.
 */
const bole = at(
  0,
  FOOT,
  piped('M0,-90L-52,-150M0,-110L50,-160', cocoa, 14, 4.5) +
    sweet(even('M0,-170L16,-170Q14,-30 40,-2Q24,6 0,6'), cocoa, curve('M-4,-30v-34M5,-84v-26', light(cocoa, 0.35), 4)),
);

/**
 * The drawing is already moved to `CROWN`, and the figure names the same height as the piece's y.
 * Both have to use the constant, or the crown would turn around the wrong point.
 */
const crown = (colour: string, ornament: string): string =>
  at(
    0,
    CROWN,
    sweet(scallops(0, -30, 116, 72, 13), colour, gleam('M-90,-48q12,-34 48,-42')) +
      each('-82,-14 -42,-62 16,-72 74,-46 86,2 26,-14 -28,8', ornament),
  );

const inBloom = (colour: string, flower: string) => crown(colour, emblem(flower, 0, 0, 44));

/** By skin. The school's tree bears peaches, and has a bell. */
const crowns: Record<string, string> = {
  default: crown(leaf, blossom(white)),
  Flower0: inBloom(lime, 'peach') + curve(`M-84,${CROWN + 26}v34`, ink, 3) + emblem('bell', -84, CROWN + 76, 44),
  Flower1: inBloom(light(pink), 'cherry-blossom'),
  Flower2: inBloom(leaf, 'sunflower'),
  Flower3: inBloom(mint, 'rose'),
  Flower4: inBloom(lemon, 'tulip'),
  Flower5: inBloom(peach, 'hibiscus'),
  Flower6: inBloom(sky, 'blossom'),
  Flower7: inBloom(teal, 'lotus'),
  Flower8: inBloom(light(lilac), 'hyacinth'),
};

/**
 * Made to be spread into a film's tracks. The title's tree passes `-FOOT`, 46, for a foot that is
 * drawn at -46, so the sign is turned.
 */
const shadow = (size: (moment: number) => number, y = 0) => ({
  shadow: (moment: number): Stand => ({ shows: 'shadow', scale: size(moment), y }),
});

const standing = (name: string) =>
  film(2, {
    ...shadow(() => 1),
    // Rounded to tenths of a degree, up to 2.5: a swing of 0.5 gives 1.3.
    plant: (moment) => ({ shows: name, angle: Math.round(swing(moment) * 25) / 10 }),
  });

/** Somebody brushes past. */
const rustling = (name: string) =>
  film(0.6, {
    ...shadow(() => 1),
    // The last factor lets the shaking die down to 0, so the plant ends upright whatever the swing
    // is then.
    plant: (moment) => ({ shows: name, angle: swing(moment, 2.5) * 14 * (1 - moment) }),
  });

/** The title's tree at a size, which its crown follows a little later. */
const titleTree = (seconds: number, size: (moment: number) => number, leafy = (_moment: number) => 1) =>
  film(seconds, {
    ...shadow((moment) => size(moment) * 1.3, -FOOT),
    bole: (moment) => ({ shows: 'bole', scale: size(moment), angle: swing(moment) * 1.2 }),
    // The crown hangs on the bole and takes over its size and turn. `leafy` comes on top of that,
    // so `Tree2` shrinks the whole tree though its crown stays at 1.
    crown: (moment) => ({ shows: 'crown', scale: leafy(moment), angle: swing(moment) * 2 }),
  });

/**
 * `Tree2` ends at this size and `Standby100_1` keeps it, so the one can follow the other without a
 * jump.
 */
const SAPLING = 0.48;

/**
 * Only names with a single digit before the underscore get a `Move` animation: `1_3` does, `200_1`
 * and `400_1` do not.
 */
const figure = toy(
  'Sence1',
  {
    shadow: { draws: patch(oval(0, 2, 48, 14), ink, 0.16) },
    plant: { draws: plants },
    bole: { draws: bole, y: FOOT },
    crown: { draws: crowns.default, y: CROWN, parent: 'bole' },
  },
  {
    ...Object.fromEntries(Object.keys(plants).map((name) => [`Standby${name}`, standing(name)])),
    ...Object.fromEntries(
      Object.keys(plants)
        .filter((name) => /^\d_/.test(name))
        .map((name) => [`Move${name}`, rustling(name)]),
    ),
    Tree0: titleTree(0.9, through([0, 0], [0.45, 1.1], [0.7, 1]), through([0.2, 0], [0.7, 1.15], [1, 1])),
    Tree1: titleTree(3, () => 1),
    Tree2: titleTree(0.5, through([0, 1], [0.25, 1.06], [1, SAPLING])),
    Standby100_1: titleTree(3, () => SAPLING),
  },
  { left: -150, top: -350, right: 150, bottom: 30 },
  1.3,
);

/**
 * Leaves out `default`, which the figure already draws, and relies on it being written first in
 * `crowns`. The page has to carry the figure's own name.
 */
const blooms: Skin[] = Object.entries(crowns)
  .slice(1)
  .map(([name, svg]) => ({ name, page: 'Sence1', parts: [{ slot: 'crown', name: 'crown', svg }] }));

/** All that grows on a tile: the trees of the landforms, dishes, winter gifts and the trees of titles. */
export const grove: Skeleton = { ...figure, skins: [...figure.skins, ...blooms] };
