/*
 * Draws the scenery around the race as SVG text: spectators, far layers, strips of water, floating
 * things, flags and lane borders. Small helpers return bare shapes around a point of their own,
 * mostly the one on which they stand, and the exported drawings place, turn and scale them in a
 * frame. Joining order is painting order, which is often used to hide a foot or a seam behind the
 * next shape. Layers and water are made to be laid side by side, so what meets their left and
 * right edges has to match.
 */
import { box, colours, type Drawing, disc, outlined } from '../drawing';
import { fluff, hand, leaf, stem } from '../mascot/body';
import { at, curve, INK, light, mirrored, oval, patch, shade, shape } from '../mascot/pen';
import { lantern } from './train';

const { coral, sun, cream, white, alarm } = colours;
const LEAF = '#62BE8C';
const PETAL = '#FFB3C7';

/** A mibo seen from behind, with its arms up. It stands on 0, 0. */
export const fan = (colour: string): string => {
  const arm = `<g transform="translate(-18 -92) rotate(-14)">${hand(colour)}</g>`;
  // The arms and the leaves come before the body, which covers the ends where they join it.
  return arm + mirrored(arm) + stem + mirrored(leaf('#8FD99A')) + leaf('#B5E86E') + fluff(colour);
};

/**
 * The pole turns around its foot and takes its top along. In the crowd the foot stands at y 172,
 * behind the rail that is painted later from 160 on.
 */
const stick = (x: number, y: number, turn: number, top: string): string =>
  at(x, y, curve('M0,0V-100', INK, 8) + curve('M0,0V-100', cream, 3) + at(0, -100, top), turn);
const streamer = (colour: string): string => shape('M0,-4L44,12L0,30z', colour, 3.5);
/**
 * The knot is at 0, 0 and the balloon rises from there, so it sits on the tip of a stick without a
 * further shift.
 */
const balloon = (colour: string): string =>
  shape('M0,0C-30,-14 -30,-58 0,-58S30,-14 0,0z', colour, 3.5) + curve('M-12,-38q2,-9 9,-11', white, 4);

/** The friends who watch from the near side, and the rail before which they stand. Both ends are alike. */
export const crowd: Drawing = {
  width: 750,
  height: 210,
  svg:
    stick(122, 172, -4, streamer(coral)) +
    stick(370, 172, 3, balloon(coral)) +
    stick(624, 172, 3, streamer(sun)) +
    [
      [62, 0.5, '#FFC3D6'],
      [186, 0.56, '#A9D8FF'],
      [306, 0.48, '#FFE08A'],
      [434, 0.55, '#C9B8F5'],
      [560, 0.5, '#FFB995'],
      [688, 0.54, '#BFE8A8'],
    ]
      .map(([x, size, colour]) => at(x as number, 206, fan(colour as string), 0, size as number))
      .join('') +
    box(-10, 168, 770, 60, 0, outlined('#E9B98A', 4)) +
    box(-10, 160, 770, 16, 0, outlined('#F6D3A8', 4)) +
    Array.from({ length: 10 }, (_, place) =>
      at(place * 75 + 37, 178, shape('M-16,0H16L0,28z', [coral, cream, sun][place % 3]!, 3)),
    ).join(''),
};

/** A narrow strip of colours that run into each other, to be stretched. */
export const gradient = (...stops: string[]): Drawing => ({
  width: 16,
  height: 256,
  svg:
    `<linearGradient id="g" x2="0" y2="1">${stops.map((colour, place) => `<stop offset="${place / (stops.length - 1)}" stop-color="${colour}"/>`).join('')}</linearGradient>` +
    box(0, 0, 16, 256, 0, 'fill="url(#g)"'),
});

/**
 * Scaling would thicken the outline too, so a leaf larger than 1 gets a finer one: at 1.95 it is
 * 3.5 / 1.95 ≈ 1.8 units, which shows as 3.5 again. Smaller leaves are not corrected, and their
 * lines shrink with them.
 */
export const lotusLeaf = (size: number): string =>
  at(
    0,
    0,
    patch(oval(2, 6, 44, 15), '#4FAE96', 0.5) +
      shape('M0,0L30,11A42,15 0 1 1 40,4z', LEAF, 3.5 / Math.max(1, size)) +
      curve('M0,0L-28,-6M0,0L-18,9M0,0L8,-11', light(LEAF, 0.45), 2.5 / Math.max(1, size * 0.7)),
    0,
    size,
  );

export function lotus(size: number): string {
  const petal = (turn: number, colour: string) => at(0, 0, shape('M0,0Q-15,-16 0,-36Q15,-16 0,0z', colour, 3), turn);
  // The outer pair comes first and the inner pair lies over it. Petals turned by more than 40
  // degrees, here those at 68, are shaded, so the flower grows lighter towards the upright petal
  // that is laid on top.
  const petals = [-68, 68, -36, 36].map((turn) => petal(turn, Math.abs(turn) > 40 ? shade(PETAL, 0.12) : PETAL));
  return at(0, 0, petals.join('') + petal(0, light(PETAL)), 0, size);
}

/** A far layer, whose right edge goes on in its left one. */
const layer = (height: number, svg: string): Drawing => ({
  width: 1000,
  height,
  svg: [-1000, 0, 1000].map((x) => at(x, height, svg)).join(''),
});

/** Hills by x, half their width and their height. */
const hills = (colour: string, line: string, ...each: [number, number, number][]): string =>
  each
    .map(([x, half, high]) => {
      // The foot lies at y 4, below the lower edge of the layer, so the ends of the outline do not
      // show. S mirrors the control point before the top, which keeps the summit smooth. The path
      // is closed for the fill alone, so no line runs along the ground. For 130, 210, 150 the hill
      // reaches from x -80 to 340, with its top at -150.
      const path = `M${x - half},4C${x - half * 0.55},4 ${x - half * 0.55},${-high} ${x},${-high}S${x + half * 0.55},4 ${x + half},4`;
      return (
        patch(`${path}z`, colour) +
        curve(path, line, 3.5) +
        curve(`M${x - half * 0.24},${16 - high * 0.9}q${half * 0.08},-9 ${half * 0.22},-9`, light(colour, 0.4), 5)
      );
    })
    .join('');

const pagoda = [0, 1, 2]
  .map((floor) => {
    // Each floor is 4 narrower on both sides and 24 higher: the half widths are 20, 16 and 12. A
    // wall is painted after the roof below and covers its tip, so only the topmost tip remains in
    // sight.
    const [half, y] = [20 - floor * 4, -floor * 24];
    return (
      box(-half, y - 18, 2 * half, 18, 0, outlined(cream, 3)) +
      box(-3, y - 12, 6, 9, 2, `fill="${sun}"`) +
      shape(
        `M${-half - 13},${y - 19}Q0,${y - 22} 0,${y - 34}Q0,${y - 22} ${half + 13},${y - 19}Q0,${y - 10} ${-half - 13},${y - 19}z`,
        coral,
        3,
      )
    );
  })
  .join('');

/**
 * The lanterns hang on the string's curve: at x 34 it is at about -49, at x 78 about -43, and the
 * other half mirrors this. If the string sags differently, these heights have to be worked out
 * again.
 */
const garland =
  curve('M0,0V-62M200,0V-62M0,-58Q100,-26 200,-58', INK, 3) +
  [
    [34, -49],
    [78, -43],
    [122, -43],
    [166, -49],
  ]
    .map(([x, y], place) => at(x!, y!, lantern(place % 2 ? sun : alarm), 0, 0.85))
    .join('');

/**
 * Their lower halves vanish behind the path that is painted after them. They keep clear of x 0 and
 * 1000, and their heights go round through 18, 24 and 30.
 */
const bushes = [30, 70, 330, 372, 560, 600, 636, 930]
  .map((x, place) => shape(oval(x, -10, 26, 18 + (place % 3) * 6), place % 2 ? LEAF : '#86CF9F', 3))
  .join('');

/**
 * Each layer paints its content three times, 1000 apart, so a hill may cross an edge: the one at
 * 60 with half width 150 starts at -90, and its copy fills the right end from 910 on. The pagoda
 * stands at -72 and is painted before the hill whose top is at -78, which hides its foot.
 */
export const farLayers: Drawing[] = [
  layer(170, hills('#D9BDEB', '#C4A5E0', [130, 210, 150], [400, 190, 96], [700, 170, 70], [900, 150, 120])),
  layer(
    170,
    at(330, -72, pagoda) + hills('#B49CE6', '#7B5E8C', [60, 150, 70], [330, 170, 78], [560, 120, 46], [820, 160, 62]),
  ),
  layer(
    76,
    at(100, -6, garland) +
      at(690, -6, garland) +
      bushes +
      patch('M-2,-10H1002V2H-2z', '#F6E6C8') +
      curve('M-2,-10H1002', INK, 3),
  ),
];

/** A piece of water that is laid again and again. */
const water = (svg: string): Drawing => ({ width: 750, height: 82, svg });
/**
 * One wave is 125 long, and six of them make the 750 of the picture. The line ends at the height
 * and slope with which it begins, so neighbouring pieces join without a kink.
 */
const crest = `M0,22${'q31.25,-16 62.5,0t62.5,0'.repeat(6)}`;
const glints = curve('M60,56h46M124,56h14M300,68h60M470,50h30M610,64h52M676,64h10', white, 4);

/**
 * Pieces repeat every 750 units, so gaps have to work out across the edge too. The road marks are
 * 130 long and 250 apart: 120 lies between two of them, and also between the last one and the
 * first of the next piece. Leaves and bushes stay inside the picture, so that no edge cuts them.
 */
export const waters = {
  wave: water(
    `<linearGradient id="w" x2="0" y2="1"><stop stop-color="#C4F2DE" stop-opacity=".9"/><stop offset="1" stop-color="#C4F2DE" stop-opacity="0"/></linearGradient>` +
      patch(`${crest}V82H0z`, 'url(#w)') +
      `<g opacity=".7">${curve(crest, white, 4)}${glints}</g>`,
  ),
  leaves: water(
    `<g opacity=".5">${glints}</g>` +
      at(190, 46, lotusLeaf(1)) +
      at(250, 62, lotusLeaf(0.6)) +
      at(186, 44, lotus(0.85)) +
      at(540, 34, lotusLeaf(0.7)) +
      at(700, 38, lotusLeaf(0.5)) +
      at(700, 37, lotus(0.45)),
  ),
  /** The road marks of the cars. */
  lane: water([20, 270, 520].map((x) => box(x, 40, 130, 12, 6, `fill="${cream}"`)).join('')),
  verge: water(
    [90, 330, 600]
      .map((x, place) =>
        at(
          x,
          60,
          shape(oval(0, -8, 34, 22), LEAF, 3.5) +
            shape(oval(34, 0, 24, 15), '#86CF9F', 3.5) +
            disc(-8, -14, 6, outlined(place % 2 ? sun : alarm, 2.5)),
        ),
      )
      .join(''),
  ),
};

/**
 * The head is painted after the beak and covers its root.
 */
const duck =
  shape('M-34,-24Q-20,-14 -6,-22H22Q34,4 0,4Q-36,4 -34,-24z', sun, 3.5) +
  shape('M28,-42Q46,-42 42,-34Q36,-30 28,-32z', coral, 3) +
  shape(oval(15, -38, 17), sun, 3.5) +
  patch(oval(21, -41, 2.6, 3.2), INK) +
  curve('M-14,-12q10,9 20,0', INK, 3) +
  at(12, -56, lotusLeaf(0.4), -12);

/**
 * The lotus comes last and hides the lower end of the lamp, which thus seems to stand in the
 * flower.
 */
const floatingLight =
  lotusLeaf(1.1) +
  patch(oval(0, -32, 40), '#FFF3C4', 0.4) +
  box(-13, -52, 26, 40, 6, outlined(light(sun, 0.3), 3)) +
  at(0, 2, lotus(0.8));

/**
 * The eyes and cheeks come from one list of sides, but both pupils are moved 1 to the right, so
 * the frog looks that way instead of straight ahead.
 */
const frog =
  lotusLeaf(1.2) +
  shape(oval(0, -18, 25, 19), '#A8D97F', 3.5) +
  [-12, 12]
    .map(
      (x) =>
        shape(oval(x, -37, 8), white, 3) +
        patch(oval(x + 1, -37, 3.4), INK) +
        patch(oval(x * 1.4, -20, 4, 2.6), coral, 0.6),
    )
    .join('') +
  curve('M-9,-22q9,8 18,0', INK, 3);

/**
 * The point 75, 94 is the water line of each float. The ripple is painted first and, at 1.2 times
 * its size, reaches about 69 to either side, close to the 75 that there are.
 */
export const floats: Drawing[] = [duck, floatingLight, frog].map((svg) => ({
  width: 150,
  height: 128,
  svg: at(75, 94, curve(oval(0, 4, 56, 15), white, 3) + svg, 0, 1.2),
}));

/** A flag on a pole that stands in a buoy. */
export function flag(cloth: string): Drawing {
  // The cloth has to start at 0, 0 and reach to the right. It is fixed 3 beside the middle of the
  // pole, at x 78 of 150, so a cloth wider than about 70 would be cut off.
  return {
    width: 150,
    height: 150,
    svg: at(
      75,
      136,
      shape(oval(0, 0, 20, 10), coral, 3.5) +
        curve('M0,-2V-124', INK, 9) +
        curve('M0,-2V-124', cream, 3) +
        at(3, -122, cloth) +
        disc(0, -127, 6, outlined(sun, 3)),
    ),
  };
}

export const pennant = shape('M0,0Q36,2 68,26Q36,34 0,56z', alarm, 3.5) + disc(22, 27, 9, `fill="${sun}"`);
/**
 * Only the dark fields are laid on the white cloth, in 3 rows of 4. Adding the row number shifts
 * every other row: field 4 gives 5 and stays white, field 5 gives 6 and is dark. Without it there
 * would be upright stripes. Inside the callback, at is the number of the field and hides the
 * imported function.
 */
export const chequers =
  patch('M0,0H66V51H0z', white) +
  Array.from({ length: 12 }, (_, at) =>
    (at + Math.floor(at / 4)) % 2 ? '' : box((at % 4) * 16.5, Math.floor(at / 4) * 17, 16.5, 17, 0, `fill="${INK}"`),
  ).join('') +
  curve('M0,0H66V51H0z', INK, 3.5);

/**
 * Thirty floats, 40 apart, begin 20 from the top and end 20 from the bottom. As their number is
 * even, the two colours also alternate where one strip follows another.
 */
export const buoys: Drawing = {
  width: 30,
  height: 1200,
  svg:
    curve('M15,4V1196', cream, 4) +
    Array.from({ length: 30 }, (_, at) => shape(oval(15, 20 + at * 40, 11, 9), at % 2 ? white : coral, 3)).join(''),
};

/**
 * Each red stripe is 18 high and slants down by 10. The last one starts at 1166 and ends at 1194,
 * still inside the white band.
 */
export const tape: Drawing = {
  width: 30,
  height: 1200,
  svg:
    box(3, 2, 24, 1196, 4, outlined(white, 3.5)) +
    Array.from({ length: 30 }, (_, at) => patch(`M5,${6 + at * 40}l20,10v18l-20,-10z`, alarm)).join(''),
};
