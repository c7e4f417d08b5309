/*
 * Draws a lavender landscape in layers that can be stacked: far hills by day or night, clouds, and
 * plants for the foreground. The hills are built from ridges painted from the farthest to the
 * nearest, with trees, mill and houses added between them at the depth where they stand. Day and
 * night share all shapes and differ only in the colours looked up by hour and in how strongly
 * these are lightened or mixed.
 */
import { times } from '../../backdrops';
import { colours, type Drawing, type Pictures } from '../../drawing';
import { at, curve, INK, inside, light, mix, oval, patch, scallops } from '../../mascot/pen';
import { bush, lavender } from '../../outdoors';

const { cream, sun, lilac, lilacEdge, mint } = colours;

/** The colours of the far land: its ridges from the farthest to the nearest, its houses, and its trees. */
interface Distance {
  ridges: [string, string, string];
  wall: string;
  roof: string;
  pane: string;
  tree: string;
}
const hours: Record<string, Distance> = {
  day: {
    ridges: ['#D6D0FA', '#C3D9EE', '#B4DDD6'],
    wall: '#F4ECF6',
    roof: '#E9BFD3',
    pane: '#C9BFE6',
    tree: '#9CCFC6',
  },
  night: {
    ridges: ['#6C60AE', '#6358A4', '#594E98'],
    wall: '#8478BE',
    roof: '#5E5299',
    pane: '#FFE7A6',
    tree: '#4E4489',
  },
};

/** A row of hills that runs from edge to edge and ends in mist, so that the next one stands clear of it. */
function ridge(id: string, path: string, colour: string, mist: string, fields = ''): string {
  // The path must start at x -10 and end at 770. This closes it down to the foot and back, and the
  // overshoot on both sides keeps the ends out of a picture 760 wide.
  const outline = `${path}V300H-10z`;
  // The id must differ between the ridges of one drawing, or they would share a single gradient.
  const fade = `<linearGradient id="${id}" x2="0" y2="1"><stop offset=".1" stop-color="${colour}"/><stop offset=".9" stop-color="${mist}"/></linearGradient>`;
  // The fields are clipped to the hill, so rows that run past its outline don't spill over the
  // land behind.
  return fade + inside(outline, patch(outline, `url(#${id})`) + fields);
}

/** Far hills with a windmill on one side and a hamlet on the other; the middle is the board's. */
function hills(hour: string): Drawing {
  // The hour must be a key of the table above, since a missing one fails right here. The tests
  // further down treat whatever isn't day as night.
  const { ridges, wall, roof, pane, tree } = hours[hour]!;
  const [far, middle, near] = ridges;
  const poplar = (x: number, y: number, size: number) =>
    at(x, y, patch('M-3,2V-12H3V2zM0,-58C14,-40 15,-8 0,-8S-14,-40 0,-58z', tree), 0, size);
  const crown = (x: number, y: number, size: number) =>
    at(x, y, patch('M-3,3V-16H3V3z', tree) + patch(scallops(0, -26, 17, 16, 7), tree), 0, size);
  const house = (x: number, y: number, size: number) =>
    at(
      x,
      y,
      patch('M-17,4V-20H17V4z', wall) + patch('M-23,-18L-13,-36H13L23,-18z', roof) + patch('M-5,-13H5V-2H-5z', pane),
      0,
      size,
    );
  // One sail, pointing up from the hub at 0, 0. The mill sets four of them around its own hub at
  // 20, 110, 200 and 290 degrees.
  const sail = patch('M-2,0V-50H13V-12H2V0z', wall);
  const mill =
    patch('M-15,4L-10,-58H10L15,4z', wall) +
    patch('M-13,-56Q0,-80 13,-56z', roof) +
    patch('M-4,-34H4V-22H-4z', pane) +
    times(4, (index) => at(0, -58, sail, 20 + index * 90)) +
    patch(oval(0, -58, 4.5), roof);
  // Seven rows fan out from one point on the hill: they end from 300 left to 300 right of it, 190
  // further down, and bend on the way.
  const furrows = (x: number, y: number) =>
    times(7, (index) =>
      curve(`M${x},${y}Q${x - 120 + index * 40},${y + 50} ${x - 300 + index * 100},${y + 190}`, lilacRow, 6),
    );
  // The furrows read this colour only when they are called in the return below, so it may stand
  // after them but must stay above that return.
  const lilacRow = mix(near, hour === 'day' ? lilac : lilacEdge, hour === 'day' ? 0.55 : 0.25);
  return {
    width: 760,
    height: 300,
    svg:
      ridge(
        'far',
        'M-10,120Q70,30 150,70T300,96Q400,50 480,78Q590,0 670,50T770,60',
        far,
        light(far, hour === 'day' ? 0.5 : 0.06),
      ) +
      ridge(
        'middle',
        'M-10,110Q90,90 190,142T400,150Q520,150 600,112T770,96',
        middle,
        light(middle, hour === 'day' ? 0.45 : 0.06),
      ) +
      poplar(566, 126, 0.7) +
      poplar(586, 118, 0.9) +
      poplar(606, 112, 0.75) +
      poplar(196, 146, 0.6) +
      poplar(212, 150, 0.5) +
      at(76, 152, mill, 0, 1.15) +
      ridge(
        'near',
        'M-10,160Q60,130 170,168T380,200Q520,196 610,160T770,150',
        near,
        near,
        furrows(96, 148) + furrows(700, 150),
      ) +
      crown(24, 158, 1) +
      crown(140, 160, 0.8) +
      house(664, 156, 1) +
      house(710, 156, 1.2) +
      crown(744, 158, 1.1) +
      crown(628, 162, 0.75),
  };
}

/** A bank of cloud with a flat foot, which fades towards it. Its puffs meet at these points above the foot. */
function cloud(width: number, height: number, ...joints: [x: number, y: number][]): Drawing {
  // The joints must run from left to right. Arcs drawn in that direction with this sweep bulge
  // upwards.
  const puffs = joints.map(([x, y], index) => {
    // The first joint has none before it and falls back to itself; it only moves the outline into
    // place and draws no arc.
    const [fromX, fromY] = joints[index - 1] ?? [x, y];
    // An arc needs a radius of at least half the distance it spans, and 0.54 gives a little less
    // than a half circle. From 44, 24 to 92, 44 the distance is 52 and the radius 28.08.
    const radius = Math.hypot(x - fromX, y - fromY) * 0.54;
    return index ? `A${radius},${radius} 0 0 1 ${x},${height - y}` : `H${x}V${height - y}`;
  });
  // The foot is a bar 24 high with round ends. First and last joints with a height of 24 meet its
  // top without a step.
  const outline = `M12,${height}a12,12 0 0 1 0,-24${puffs.join('')}V${height - 24}H${width - 12}a12,12 0 0 1 0,24z`;
  // Opacity falls from 0.84 to about 0.2, so the foot stays faintly visible.
  const stops = [0.2, 1].map(
    (offset) => `<stop offset="${offset}" stop-color="#fff" stop-opacity="${1 - 0.8 * offset}"/>`,
  );
  const fade = `<linearGradient id="fade" x2="0" y2="1">${stops.join('')}</linearGradient>`;
  return { width, height, svg: fade + patch(outline, 'url(#fade)') };
}

const bloom = (colour: string): string => patch(scallops(0, 0, 5, 5, 5), colour) + patch(oval(0, 0, 2.2), sun);

/**
 * Plants grow upwards from a point 12 above the lower edge, which leaves room for the bed's
 * shadow, 10 deep.
 */
const plant = (width: number, height: number, svg: string): Drawing => ({
  width,
  height,
  svg: at(width / 2, height - 12, svg),
});

/**
 * The hedge's lavender stands only near the two ends, at 12 to 62 and 690 to 740, and is tallest
 * at the outside.
 */
export const pictures: Pictures = {
  'lavender/hills-day': hills('day'),
  'lavender/hills-night': hills('night'),
  'lavender/cloud-1': cloud(300, 100, [44, 24], [92, 44], [172, 52], [226, 36], [262, 24]),
  'lavender/cloud-2': cloud(190, 70, [30, 24], [66, 34], [122, 34], [156, 24]),
  'lavender/bed': plant(
    200,
    112,
    patch(oval(0, 2, 96, 8), INK, 0.14) +
      [-58, -30, -4, 24].map((x, index) => at(x, -16, lavender(26 + (index % 2) * 14, x / 4, '#B09BE6'))).join('') +
      bush(-62, -16, 30, 18, '#8CCFAE') +
      bush(54, -18, 38, 22, mint) +
      bush(-4, -12, 38, 15, '#9AD8BC'),
  ),
  'lavender/tuft': plant(
    70,
    50,
    [-18, 0, 18]
      .map((x, index) =>
        at(x / 2, 0, curve(`M0,0V-18`, '#fff', 4) + patch(oval(0, index === 1 ? -30 : -24, 5.5, 12), '#fff'), x * 1.2),
      )
      .join(''),
  ),
  'lavender/hedge': {
    width: 750,
    height: 110,
    svg:
      [12, 36, 62, 690, 716, 740]
        .map((x, index) => at(x, 70, lavender([30, 14, 6, 8, 18, 28][index]!, (375 - x) / -60, '#B09BE6')))
        .join('') +
      times(7, (index) => bush(index * 125, 108, 76, 46 - 6 * (index % 2), '#AD98E6')) +
      times(12, (index) => at(26 + index * 64, 92 + (index % 3) * 6, bloom(index % 3 ? cream : '#FFC9E0'))),
  },
};
