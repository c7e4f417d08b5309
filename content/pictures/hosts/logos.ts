/*
 * Composes the game's logos from a backdrop (a cloud, a ringed planet or a wooden signboard) and a
 * lettering, Chinese or English. The backdrop string comes first, so the lettering lies on top. A
 * table pairs them by path, and each entry becomes one atlas step. Since the parts are drawn
 * around 0,0, the whole is moved by half of WIDTH and HEIGHT only at the end.
 */
import { faceOnTile } from '../../blocks/faces';
import { atlasStep } from '../../build/atlas';
import { box, colours, disc, emojiAt, outlined, piped, stroke } from '../../drawing';
import { lettering } from '../../lettering';
import { leaf } from '../../mascot/body';
import { at, inside, light, mirrored, oval, patch, shade, shape } from '../../mascot/pen';
import type { Source } from '../../source';

const { cream, edge, white, mint, mintEdge, lilac, lilacEdge, coral, sun } = colours;
const [WIDTH, HEIGHT] = [680, 290];
const PINK = '#FFC4D6';
const WOOD = '#EBC08A';

// Everything is drawn around the logo's middle.

const sprout = (x: number, y: number, turn: number): string =>
  at(x, y, piped('M0 6V-20', '#7FCF7A', 5) + at(0, 122, mirrored(leaf('#8FD99A')) + leaf('#B5E86E'), 0, 0.58), turn);

/** A tile of the game with a sign on it. */
function tile(x: number, y: number, turn: number, sign: string, fill: string): string {
  // Two boxes of equal size, the darker one 13 lower, give the tile its thickness. In the Chinese
  // logo the tiles are 106 wide but stand 99 apart, so the middle one is painted last to lie over
  // both neighbours.
  const stone = box(-53, -42, 106, 106, 24, outlined(edge, 7)) + box(-53, -55, 106, 106, 24, outlined(cream, 7));
  return at(x, y, stone + at(0, -4, lettering(sign, { size: 84, fill })), turn);
}

/** "Three become one" stands on three tiles. */
const chinese =
  sprout(-226, -66, -12) +
  at(-222, 12, lettering('咪', { size: 156, fill: PINK }), -7) +
  at(-84, 6, lettering('波', { size: 156, fill: sun }), 4) +
  tile(48, 22, -8, '三', coral) +
  tile(246, 24, 9, '一', lilac) +
  tile(147, 4, 1, '合', mint);

const english = sprout(-216, -58, -14) + at(0, 8, lettering('Tufflo', { size: 170, fill: sun }), -3);

/**
 * The shift by -48 sits inside the outer at, so the turn and the scale work around the shifted
 * origin and not around the tile's corner.
 */
const star = (x: number, y: number, scale: number, turn = 0): string =>
  at(x, y, at(-48, -48, faceOnTile('star')), turn, scale);

/** Round shapes with one outline around all of them. */
function puffs(fill: string, all: [x: number, y: number, radius: number][]): string {
  // All outlines are painted before any fill. The fills then cover the inked overlaps, and just
  // the outer 6 of each 12 wide stroke stays visible; going disc by disc would leave rims inside
  // the cloud.
  const layer = (paint: string) => all.map(([x, y, radius]) => disc(x, y, radius, paint)).join('');
  return layer(outlined(colours.ink, 12)) + layer(`fill="${fill}"`);
}

const cloud = puffs(white, [
  [-262, 36, 68],
  [-170, 20, 104],
  [-30, 0, 130],
  [116, 12, 112],
  [250, 30, 80],
]);

/**
 * The three discs share a lowest point, 118 + 18 and 110 + 26 both being 136, so the bush sits on
 * a level line.
 */
const bush = (x: number, fill: string): string =>
  puffs(fill, [
    [x - 34, 118, 18],
    [x, 110, 26],
    [x + 34, 118, 18],
  ]);

/** The ring passes behind the planet and before it. */
function planet(): string {
  const ball = oval(0, 0, 130);
  const hollow = (x: number, y: number, size: number) => patch(oval(x, y, size, size * 0.7), lilacEdge, 0.6);
  const ground =
    patch(ball, lilacEdge) + patch(oval(-22, -22, 132), lilac) + hollow(-36, -92, 22) + hollow(52, -84, 13);
  // From left to right, sweep 1 takes the arc over the top, which is the half behind the globe,
  // and sweep 0 takes it along the bottom, in front.
  const ring = (sweep: number) => piped(`M-312 0A312 84 0 0 ${sweep} 312 0`, light(sun, 0.45), 20, 6);
  // The lighter oval is shifted up and left by 22, which leaves a dark crescent at the lower
  // right. The clip cuts off what hangs over the ball's edge.
  const globe = inside(ball, ground) + shape(ball, 'none', 7);
  // The ends of the front half must not cut the band.
  const joint = stroke('M-300 -23A312 84 0 0 0 -312 0M300 -23A312 84 0 0 1 312 0', light(sun, 0.45), 20);
  return at(0, 6, at(0, 8, ring(1), -9) + globe + at(0, 8, ring(0) + joint, -9));
}

/**
 * The planks are 82 apart and 88 tall, so the upper one, painted second, overlaps the lower. The
 * rice and the sunflower come before both and have their feet hidden.
 */
function signboard(): string {
  const plank = (y: number, turn: number) =>
    at(
      0,
      y,
      box(-316, -44, 632, 88, 22, outlined(WOOD, 7)) + stroke('M-280 -18H-150M170 20H280', shade(WOOD, 0.25), 5),
      turn,
    );
  const nail = (x: number, y: number) => disc(x, y, 6, outlined(cream, 3));
  return (
    emojiAt('sheaf-of-rice', 190, -142, 110) +
    emojiAt('sunflower', 40, -142, 100) +
    plank(64, 1) +
    plank(-18, -1) +
    nail(-298, 84) +
    nail(298, -44) +
    bush(-268, mint) +
    bush(200, mintEdge) +
    bush(270, mint) +
    emojiAt('carrot', -40, 72, 70) +
    emojiAt('carrot', 14, 78, 62)
  );
}

const sky = cloud + star(232, -92, 0.62, 12) + star(-300, 116, 0.44, -14);
const space = planet() + star(-140, -116, 0.42, -14) + star(196, 112, 0.5, 12) + star(300, -110, 0.34, 20);

/** The logos by the end of their paths. */
const logos: Record<string, string> = {
  'zh/load/logo': sky + chinese,
  'zh/load/logo-planet': space + chinese,
  'zh/load/logo-farm': signboard() + chinese,
  'zh_hk/load/logo-planet': space + chinese,
  'en/load/logo': sky + english,
  'en/load/logo-planet': space + english,
};

/** The game's name in its editions. A player sees one, so each is an atlas of its own. */
export const steps: Source['steps'] = Object.entries(logos).map(([path, svg]) =>
  atlasStep(path.replace(/(\w+)\/load\/(.*)/, '$2-$1'), {
    [`i18n-res/${path}`]: { width: WIDTH, height: HEIGHT, svg: at(WIDTH / 2, HEIGHT / 2, svg) },
  }),
);
