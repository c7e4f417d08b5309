/*
 * Draws the surroundings of a capsule machine: prizes, planets, the moon it stands on and the two
 * layers of its bubble. Most prizes reuse item drawings, shrunk to a common size. Everything is
 * gathered under short names in `parts`, and the export adds the prefix.
 */
import { ItemId } from '#schema/items';
import type { GachaPrize } from '#schema/star-fleet';
import { box, colours, type Drawing, type Pictures } from '../../drawing';
import { items } from '../../items/items';
import { at, curve, oval, patch, shade, shape } from '../../mascot/pen';
import { capsule } from '../../star-fleet/machine';
import { centred, DEEP, PINK, planet, ringed, starField } from '../../star-fleet/space';

const { ink, white, lilac, lilacEdge, mint, sun, sky, dawn } = colours;

/**
 * Item drawings fill a box of 100, which 0.68 brings to 68. The lookup runs while the module
 * loads, so an id that `items` lacks stops the loading with an error.
 */
const item = (wanted: number): Drawing => ({
  width: 68,
  height: 68,
  svg: at(0, 0, items.find(({ id }) => id === wanted)!.svg, 0, 0.68),
});

/**
 * The `Record` type makes the compiler ask for a drawing as soon as `GachaPrize` gains a member.
 * The keys end up in the picture names, as in `prize/coins`.
 */
const prizes: Record<GachaPrize, Drawing> = {
  costume: item(ItemId.LimitSkinCard),
  limited: centred(68, 68, at(0, 0, capsule(27, PINK, 3), 16)),
  bestPack: item(ItemId.RareCardBox),
  betterPack: item(ItemId.AdvancedCardBox),
  plainPack: item(ItemId.NormalCardBox),
  block: item(ItemId.LimitBlockCard),
  coins: item(ItemId.PlanetCoin),
};

/**
 * Returns just the definition; a shape must refer to it by `id` to show it. The opacity applies to
 * the outer stop: 0 lets the halo fade out, 1 keeps the dawn solid to its corners.
 */
const glow = (id: string, middle: string, edge: string, opacity: number): string =>
  `<radialGradient id="${id}"><stop stop-color="${middle}"/><stop offset="1" stop-color="${edge}" stop-opacity="${opacity}"/></radialGradient>`;

/** The little moon on which the machine stands. */
const moon =
  shape('M-330,0v22a330,58 0 0 0 660,0v-22z', lilacEdge, 6) +
  shape(oval(0, 0, 330, 58), lilac, 6) +
  [oval(-190, 30, 30, 8), oval(150, 36, 22, 6), oval(0, 4, 270, 24)].map((each) => patch(each, shade(lilac))).join('') +
  at(-292, -22, capsule(32, mint), -24) +
  at(296, -20, capsule(28, sun), 30) +
  at(262, 6, capsule(22, sky, 4), -50);

/**
 * Both bubble layers measure 210 by 210 around the same middle, so they line up when stacked. The
 * yellow filling meets the rim because 86 and 52 lie about 100 from the centre.
 */
const parts: Pictures = {
  coin: item(ItemId.GachaCoin),
  night: { width: 12, height: 12, svg: box(0, 0, 12, 12, 0, `fill="${DEEP}"`), borders: [4, 4, 4, 4] },
  'far-planet': centred(190, 130, ringed(planet(48, sky, 'bands'), 82, PINK, 18)),
  'near-planet': centred(100, 100, planet(44, mint, 'craters')),
  moon: centred(672, 170, moon),
  halo: {
    width: 400,
    height: 400,
    svg:
      glow('halo', lilac, lilacEdge, 0) +
      patch(oval(200, 200, 200), 'url(#halo)') +
      at(20, 20, starField(720, 720, 40), 0, 0.5),
  },
  dawn: { width: 96, height: 96, svg: glow('dawn', dawn, lilacEdge, 1) + box(0, 0, 96, 96, 0, 'fill="url(#dawn)"') },
  'bubble-back': centred(210, 210, patch(oval(0, 0, 100), white) + patch('M-86,52A100,100 0 0 0 86,52z', sun)),
  'bubble-front': centred(210, 210, curve('M-78,-34Q-66,-68 -34,-80', '#DDF1FF', 8) + curve(oval(0, 0, 100), ink, 5)),
  ...Object.fromEntries(Object.entries(prizes).map(([prize, drawing]) => [`prize/${prize}`, drawing])),
};

/** What stands around the capsule machine. */
export const pictures: Pictures = Object.fromEntries(
  Object.entries(parts).map(([name, drawing]) => [`star-fleet/gacha/${name}`, drawing]),
);
