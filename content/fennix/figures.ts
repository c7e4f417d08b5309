/*
 * Builds three figures that play as films: a steamer that loses its lid, a box with prizes, and a
 * tray of buns that explains the rules. Each joins a record of drawn pieces to films whose tracks
 * turn a moment into a stand. A track finds its piece by name alone, so the two names must agree.
 * Pieces are drawn with y growing downwards, while a positive y in a track lifts the piece. The
 * help figure holds the pieces of both lessons, so the film of one also hides those of the other.
 */
import type { Skeleton } from '../build/skeleton';
import { colours } from '../drawing';
import { lettering } from '../lettering';
import { at, curve, oval, patch, scallops, shape } from '../mascot/pen';
import { between, flight, swing, through } from '../mascot/steps';
import { pictures as guide } from '../pictures/guide';
import { glow, many, rays, sparkle, star, tones } from '../planet/pen';
import { film, type Stand } from '../toys/film';
import { blast, bun, lid, litBun, litStamp, market, rect, stamp, steamers, tier } from './pen';

const { ink, white, cream, edge, sun, sunEdge, mint, coral } = colours;
const { lacquer, slat, bamboo } = market;

/** A drawing in the figure's space, and the point around which it turns and grows. */
type Piece = [svg: string, x?: number, y?: number];

/** A figure whose pieces each move by themselves. They are drawn in their order. */
function figure(name: string, pieces: Record<string, Piece>, rest: Pick<Skeleton, 'animations' | 'view'>): Skeleton {
  // `Object.entries` keeps the order in which string keys were added, and that becomes the drawing
  // order. A name that is a plain whole number would jump to the front.
  const all = Object.entries(pieces);
  return {
    path: `fennix/spine/${name}`,
    joints: all.map(([name, [, x = 0, y = 0]]) => ({ name, x, y })),
    slots: Object.fromEntries(all.map(([name]) => [name, { joint: name, shows: name }])),
    skins: [{ name: 'default', page: `${name}-page`, parts: all.map(([name, [svg]]) => ({ slot: name, name, svg })) }],
    ...rest,
  };
}

const unseen = (): Stand => ({ alpha: 0 });

/** The lid flies off a steamer, and the meal begins. */
export const startSignal = figure(
  'start',
  {
    rays: [glow(0, 0, 300, 300, tones.glow, 0.8) + rays(0, 330)],
    steam: [
      [-150, 150, -80, 80, 0].map((x) => shape(scallops(x, Math.abs(x) * 0.3 - 70, 84, 66, 8), white, 5)).join(''),
    ],
    steamer: [at(0, 250, steamers(1, 'buns', 80), 0, 2), 0, 250],
    lid: [at(0, 162, lid(84), 0, 2), 0, 140],
    words: [at(0, -56, lettering('开吃!', { size: 150, fill: sun })), 0, -56],
  },
  {
    view: { left: -390, top: -390, right: 390, bottom: 390 },
    animations: {
      '8Start': film(1, {
        rays: (moment) => ({ scale: through([0.15, 0], [0.35, 1.1])(moment), angle: moment * -40 }),
        steam: (moment) => ({ scale: through([0.14, 0], [0.34, 1.1], [0.5, 1])(moment), y: moment * 20 }),
        steamer: (moment) => ({ tall: through([0, 1], [0.12, 0.84], [0.24, 1.1], [0.36, 1])(moment) }),
        lid: (moment) => {
          // The lid waits until 0.12, when the steamer below is squashed to its key of 0.84. At
          // 0.5, where its alpha has its key of 0, `way` is 0.38: 342 to the right and 570 up.
          const way = Math.max(0, moment - 0.12);
          return { x: way * 900, y: way * 1500, angle: way * -220, alpha: through([0.3, 1], [0.5, 0])(moment) };
        },
        words: (moment) => ({
          scale: through([0.18, 0], [0.36, 1.22], [0.48, 1])(moment),
          angle: 4 + swing(moment, 2) * 2,
        }),
      }),
    },
  },
);

/**
 * Spread into the chest before the box, so the box covers the prizes until they rise from behind
 * it. The sides also end up in the names, `prize-1` and `prize1`, which the tracks must repeat.
 */
const prizes = [-1, 1].map((side): [string, Piece] => {
  const tile = shape(rect(-26, -24, 52, 58, 12), edge, 4) + shape(rect(-26, -30, 52, 56, 12), cream, 4);
  return [`prize${side}`, [at(0, -90, tile + shape(star(0, -1, 18), side < 0 ? mint : coral, 3)), 0, -90]];
});
const shut = { rays: unseen, 'prize-1': unseen, prize1: unseen };
/**
 * Rays, lid and prizes all start from this moment, so the opening stays in step when it changes.
 * It must stay below their next key, 0.5 for the rays.
 */
const OPENS = 0.35;

/** The champion's prize waits in a lacquered steamer: "Chest1" rattles, "Chest2" opens. */
export const chest = figure(
  'chest',
  {
    shadow: [patch(oval(0, -4, 104, 16), market.deep, 0.7)],
    rays: [rays(-100, 210), 0, -100],
    ...Object.fromEntries(prizes),
    box: [
      shape(oval(0, -98, 84, 13), tones.glow, 4.5) +
        many(2, (each) => at(0, each * -44, tier(84, 44, lacquer, sunEdge))) +
        shape(oval(0, -44, 23), sun, 4) +
        patch(star(0, -43, 15), lacquer),
    ],
    lid: [at(0, -88, lid(88, lacquer, sun)), 0, -96],
    glint: [patch(sparkle(-98, -124, 18) + sparkle(104, -66, 12), white), 0, -96],
  },
  {
    view: { left: -250, top: -350, right: 250, bottom: 150 },
    animations: {
      Chest1: film(2, {
        ...shut,
        lid: (moment) => ({ y: flight(moment, 0, 0.4) * 12, angle: flight(moment, 0, 0.4) * swing(moment, 8) * 6 }),
        glint: (moment) => ({ alpha: flight(moment, 0.45, 1) }),
      }),
      Chest2: film(1.6, {
        rays: (moment) => ({ scale: through([OPENS, 0], [0.5, 1.3])(moment), angle: moment * -60 }),
        box: (moment) => ({ tall: through([0, 1], [0.3, 0.86], [0.4, 1.12], [0.5, 1])(moment) }),
        lid: (moment) => {
          const way = through([OPENS, 0], [0.6, 1])(moment);
          // The factor 24 * moment lets the shaking grow, up to 8.4 just before 0.35. From then on
          // the tilt comes from `way` alone.
          const rattle = moment < OPENS ? swing(moment, 14) * 24 * moment : 0;
          return {
            x: way * 170,
            y: flight(way, 0, 1) * 130 - way * 50 - flight(moment, 0, OPENS) * 10,
            angle: rattle - way * 28,
          };
        },
        ...Object.fromEntries(
          [-1, 1].map((side) => [
            `prize${side}`,
            (moment: number): Stand => {
              // Overshoots, then settles: at 1.1 the right prize is 52.8 aside, 92.4 up and 1.43
              // times its size; at 1 it is 48, 84 and 1.3.
              const way = through([OPENS, 0], [0.62, 1.1], [0.75, 1])(moment);
              return { x: side * way * 48, y: way * 84, angle: side * way * -12, scale: way * 1.3 };
            },
          ]),
        ),
      }),
    },
  },
);

const CELL = 70;
/**
 * Cells count from 0 along the upper row, then the lower. Cell 6 is column 2 of row 1, so its
 * centre is 35, 35.
 */
const centreOf = (cell: number) => ({ x: ((cell % 4) - 1.5) * CELL, y: (Math.floor(cell / 4) - 0.5) * CELL });

/** Two rows of four digits each, and the cells that the hand catches: first the upper left one, last the lower right. */
const lessons = {
  Eat1: { digits: [5, 3, 7, 4, 9, 6, 2, 8], caught: [1, 2] },
  Eat2: { digits: [8, 1, 3, 9, 5, 2, 4, 7], caught: [1, 2, 5, 6] },
};
type Lesson = (typeof lessons)['Eat1'];
const [DRAGS, LIFTS, EATEN] = [0.15, 0.55, 0.62];

function piecesOf(name: string, { digits, caught }: Lesson): Record<string, Piece> {
  // The frame is two cells wide and starts at the corner of cell 1, so `caught` must hold cells 1
  // and 2, then 5 and 6 for a second row.
  const rows = caught.length / 2;
  const inCell = (cell: number, svg: string): Piece => {
    const { x, y } = centreOf(cell);
    return [at(x, y, svg), x, y];
  };
  // Its pivot is its upper left corner, so scaling it looks like the hand pulling it open.
  const frame = rect(-CELL, -CELL, 2 * CELL, rows * CELL, 10);
  return Object.fromEntries([
    ...digits.map((digit, cell) => [`${name}-bun${cell}`, inCell(cell, bun() + stamp(digit))]),
    ...caught.map((cell) => [`${name}-lit${cell}`, inCell(cell, litBun + litStamp(digits[cell]!))]),
    [`${name}-frame`, [curve(frame, ink, 8) + curve(frame, sun, 4), -CELL, -CELL]],
  ]);
}

function filmOf(name: string, { caught }: Lesson): object {
  const rows = caught.length / 2;
  const middle = ((rows - 2) * CELL) / 2;
  const dragged = through([DRAGS, 0], [LIFTS - 0.08, 1]);
  const gathered = through([LIFTS, 0], [EATEN, 1]);
  const others = Object.entries(lessons).flatMap(([other, lesson]) =>
    other === name ? [] : Object.keys(piecesOf(other, lesson)),
  );
  const ofCell = (cell: number) => {
    const { x, y } = centreOf(cell);
    // The first cell lights up once the drag has reached 0.1, those further right or down at 0.5.
    const isLit = (moment: number) => between(moment, DRAGS, EATEN) && dragged(moment) >= (x > 0 || y > 0 ? 0.5 : 0.1);
    // Moves the bun to x 0 and the middle height, which is -35 for one row and 0 for two. Cell 5
    // at -35, 35 goes 35 right and 35 up; y keeps its sign because tracks count upwards.
    const lit = (moment: number): Stand => ({
      x: -x * gathered(moment),
      y: (y - middle) * gathered(moment),
      alpha: Number(isLit(moment)),
    });
    // The plain bun goes at 0.51 beneath its lit twin, which stays until `EATEN`. It grows back
    // from 0.9 to 1, so the film ends with the full tray it began with.
    const plain = (moment: number): Stand => ({ scale: moment < LIFTS - 0.04 ? 1 : through([0.9, 0], [1, 1])(moment) });
    return [
      [`${name}-lit${cell}`, lit],
      [`${name}-bun${cell}`, plain],
    ];
  };
  return film(2.4, {
    ...Object.fromEntries([...others.map((other) => [other, unseen]), ...caught.flatMap(ofCell)]),
    [`${name}-frame`]: (moment) => ({ scale: dragged(moment), alpha: Number(moment < LIFTS) }),
    // Opens just before the lit buns vanish at 0.62, which hides the change, and is gone at 0.88,
    // before the new buns grow.
    burst: (moment) => ({ y: -middle, scale: through([EATEN - 0.02, 0], [0.68, 1.15], [0.8, 1], [0.88, 0])(moment) }),
    hand: (moment) => ({
      x: dragged(moment) * 2 * CELL,
      y: -dragged(moment) * rows * CELL,
      scale: through([0.05, 1.15], [DRAGS, 1], [LIFTS - 0.03, 1], [EATEN, 1.15])(moment),
      alpha: through([0, 0], [0.08, 1], [EATEN, 1], [0.72, 0])(moment),
    }),
  });
}

/** The rules as two little films: a pair that makes ten, and four buns that do. */
export const help = figure(
  'help',
  {
    tray: [
      shape(rect(-162, -84, 324, 184, 36), market.bambooEdge, 5) +
        shape(rect(-162, -92, 324, 184, 36), bamboo, 5) +
        shape(rect(-147, -77, 294, 154, 20), slat, 4),
    ],
    ...Object.assign({}, ...Object.entries(lessons).map(([name, lesson]) => piecesOf(name, lesson))),
    burst: [shape(blast(62, 10), sun, 4) + patch(blast(45, 10), tones.glow) + litStamp(10)],
    hand: [at(-CELL, -CELL, at(-38, -4, guide['guide/hand']!.svg), -28, 0.7), -CELL, -CELL],
  },
  {
    view: { left: -190, top: -120, right: 190, bottom: 130 },
    animations: Object.fromEntries(Object.entries(lessons).map(([name, lesson]) => [name, filmOf(name, lesson)])),
  },
);
