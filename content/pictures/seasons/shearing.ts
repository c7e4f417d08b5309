/*
 * Draws the pictures of the shearing game: the meadow and fence, the animal in separate parts, an
 * airplane with a banner, presents and a poster. The loose parts are centred or shifted into their
 * own pictures, while the poster puts the same parts together. `spring` paints the landscape for
 * meadow and poster alike, fitted to the size and horizon it is given.
 */
import { times, wash } from '../../backdrops';
import { box, colours, outlined, type Pictures } from '../../drawing';
import { presentBox } from '../../mascot/body';
import { at, curve, INK, inside, oval, patch, scallops, shape } from '../../mascot/pen';
import { bare, head, scissors, shorn, tuft } from '../../toys/woolly';

const { white, cream, coral, sun, mint, lilac } = colours;
const [GRASS, HILL, WOOD] = ['#BDE8A4', '#A4DBA0', '#FFF3DC'];

const cloud = (x: number, y: number, size: number): string =>
  at(x, y, patch(scallops(0, 0, 70, 24, 8), white, 0.85), 0, size);

/**
 * Strews the plants without chance, so that each build gives the same meadow. `spring` asks for
 * about one per 9000 square units below the horizon: 100 on the meadow, 9 on the poster.
 */
const flowers = (width: number, top: number, height: number, count: number): string =>
  times(count, (index) => {
    // The remainder of 1 keeps the fraction, which spreads neighbours far apart. On the meadow,
    // index 2 gives 0.236 * 750 = 177 across and 460 + 0.542 * 1164, about 1091, down.
    const [x, y] = [((index * 0.618) % 1) * width, top + ((index * 0.271) % 1) * height];
    const bloom =
      patch(scallops(0, 0, 8, 8, 5), [white, '#FFC9E0', '#FFF0B0'][index % 3]!) + patch(oval(0, 0, 3.5), sun);
    // Indexes that divide by four become blades of grass instead of a flower.
    return at(x, y, index % 4 ? bloom : curve('M-8,4L-11,-8M0,4V-12M8,4L11,-8', '#8CC98A', 3.5));
  });

/** A spring day, with the horizon at a height. */
const spring = (width: number, height: number, horizon: number): string =>
  wash('spring', width, horizon + 40, ['#A9D8FF', '#D9F0FF', '#FFF3E0']) +
  patch(oval(width * 0.2, horizon + 50, width * 0.45, 90) + oval(width * 0.85, horizon + 60, width * 0.4, 90), HILL) +
  patch(`M0,${horizon + 20}Q${width / 2},${horizon - 10} ${width},${horizon + 20}V${height}H0z`, GRASS) +
  flowers(width, horizon + 40, height - horizon - 40, Math.round((width * (height - horizon)) / 9000));

/**
 * Where the six blocks of wool sit, measured from the middle of the animal.
 */
const wool = [
  [-85, -20],
  [0, 5],
  [87, -18],
  [-97, 62],
  [-6, 76],
  [92, 66],
];
/**
 * `off` is the block to leave out; -1 matches none. The poster leaves out block 5 at the lower
 * right, which is where its scissors are. The head comes last and lies over the wool.
 */
const inFullWool = (colour: string, off = -1): string =>
  at(0, 42, bare) +
  wool.map(([x, y], block) => (block === off ? '' : at(x!, y!, tuft(block % 3, colour)))).join('') +
  at(0, -34, head);

/**
 * Both the clip and the outline of the poster, 3 inside its edges to leave room for the line.
 */
const POSTER = 'M28,3H520q25,0 25,25V222q0,25 -25,25H28q-25,0 -25,-25V28q0,-25 25,-25z';

/**
 * The pilot is painted before the hull, which covers the lower part and makes it sit inside. The
 * propeller comes last, at the nose on the left.
 */
const plane =
  shape('M150,54L176,20H196L190,70z', sun, 4.5) +
  shape(scallops(92, 44, 28, 26, 9), '#FFC9E0', 4) +
  shape(oval(88, 46, 19, 16), '#FFF1DC', 3.5) +
  patch(oval(81, 45, 2.6) + oval(94, 45, 2.6), INK) +
  shape('M26,62Q60,52 130,58L194,60Q190,84 130,102Q60,112 26,98Q12,80 26,62z', coral, 4.5) +
  shape('M70,82H128Q122,118 92,120Q74,114 70,82z', cream, 4.5) +
  shape(oval(14, 80, 6, 36), white, 3.5) +
  shape(oval(18, 80, 9), sun, 3.5);

/**
 * The fence rails run from -10 to 760 on a picture 750 wide, so their outlined ends are cut off.
 * The airplane's cords are painted before banner and plane, which hide both ends.
 */
export const pictures: Pictures = {
  'mibo-shearing/meadow': {
    width: 750,
    height: 1624,
    svg: spring(750, 1624, 420) + cloud(120, 90, 1.1) + cloud(600, 60, 0.8) + cloud(660, 270, 0.7),
  },
  'mibo-shearing/fence': {
    width: 750,
    height: 110,
    svg:
      [34, 68].map((y) => box(-10, y, 770, 16, 0, outlined(WOOD, 4))).join('') +
      times(5, (index) => at(27 + index * 174, 0, shape('M-13,104V20L0,5L13,20V104z', WOOD, 4))),
  },
  ...Object.fromEntries(
    [0, 1, 2].map((kind) => [`mibo-shearing/wool-${kind}`, { width: 130, height: 116, svg: at(65, 58, tuft(kind)) }]),
  ),
  'mibo-shearing/head': { width: 156, height: 140, svg: at(78, 138, head) },
  'mibo-shearing/body': { width: 290, height: 224, svg: at(145, 112, bare) },
  'mibo-shearing/shorn': { width: 300, height: 290, svg: at(150, 145, shorn) },
  'mibo-shearing/airplane': {
    width: 680,
    height: 140,
    svg:
      curve('M200,66L282,22M200,66L282,118', INK, 3) +
      shape('M282,18Q380,6 470,16T670,14L644,70L670,126Q560,134 470,124T282,122z', cream, 4.5) +
      curve('M296,28Q380,17 470,26T648,26M296,112Q380,104 470,114T648,116', '#FFC9E0', 5) +
      at(10, 0, plane),
  },
  'mibo-shearing/secret': {
    width: 84,
    height: 84,
    svg: at(42, 88, presentBox(lilac, sun), 0, 0.4),
  },
  'mibo-shearing/package': {
    width: 200,
    height: 200,
    svg: at(124, 62, scissors(16), 118, 0.8) + at(96, 212, presentBox(mint, coral), 0, 0.74),
  },
  'mibo-shearing/poster': {
    width: 548,
    height: 250,
    svg:
      inside(
        POSTER,
        spring(548, 250, 110) +
          cloud(80, 40, 0.7) +
          at(96, 160, inFullWool('#C9E4FF'), 0, 0.48) +
          at(456, 160, shorn, 0, 0.52) +
          at(276, 140, inFullWool('#FFC9E0', 5), 0, 0.68) +
          at(352, 184, scissors(18), -12, 0.7),
      ) + curve(POSTER, INK, 5),
  },
};
