/*
 * Draws three boxes of rising splendour, a night sky to set behind them, and a loose star. The
 * boxes are strings drawn around 0, 0; only the record at the end moves them into a picture and
 * lays the cloud under them. Cards are painted before the box that holds them, so its front hides
 * their lower parts.
 */
import { faceDown } from '../../album/frames';
import { glints } from '../../cards/props';
import { colours, type Pictures } from '../../drawing';
import { at, curve, inside, light, oval, patch, scallops, shade, shape } from '../../mascot/pen';
import { block, starPath } from '../../mascot/wear/tailor';

const { cream, white, sun, sunEdge, mint, mintEdge, lilac, lilacEdge, coral, haze, night, nightEdge } = colours;

/**
 * The outline is divided by the size because scaling multiplies it again: at 1.6 it is 2.81 in the
 * path and 4.5 in the picture.
 */
const star = (x: number, y: number, size: number, fill: string = sun, turn = 0) =>
  at(x, y, shape(starPath, fill, 4.5 / size), turn, size);
const cardAt = (x: number, y: number, turn: number) => at(x, y, faceDown, turn, 0.27);

/** A hat box with a bow, a chest, and a winged casket with a crown. Each stands on 0, 0. */
const boxes = [
  cardAt(26, -112, 16) +
    shape(block(-56, -84, 56, 0, 10), mint, 5) +
    patch('M-53,-20H53V-10Q53,-3 46,-3H-46Q-53,-3 -53,-10z', mintEdge) +
    shape('M-11,-84H11V0H-11z', cream, 4) +
    at(
      -4,
      -94,
      shape(block(-66, -14, 66, 14, 9), light(mint, 0.3), 5) +
        shape('M0,-14C-52,-58 -48,-6 0,-14C48,-6 52,-58 0,-14z', cream, 4.5),
      -9,
    ) +
    star(0, -42, 1.6),
  cardAt(-26, -132, -16) +
    cardAt(24, -134, 14) +
    shape('M-74,-70H74L66,-6Q65,0 58,0H-58Q-65,0 -66,-6z', lilacEdge, 5) +
    shape('M-76,-66V-84Q-76,-128 -34,-128H34Q76,-128 76,-84V-66z', lilac, 5) +
    curve('M-24,-114H24', white, 6) +
    shape('M-58,-122L-40,-127V0H-58zM58,-122L40,-127V0H58z', '#EDF1FC', 4) +
    shape(block(-80, -74, 80, -56, 7), '#EDF1FC', 4.5) +
    star(0, -60, 1.9),
  patch(oval(0, -84, 100), '#FFF3C4', 0.16) +
    [1, -1]
      .map(
        (side) =>
          `<g transform="scale(${side} 1)">${shape('M60,-58Q66,-118 98,-128Q104,-108 96,-98Q102,-84 90,-74Q92,-56 70,-48z', white, 4.5)}</g>`,
      )
      .join('') +
    cardAt(-38, -140, -24) +
    cardAt(38, -140, 24) +
    cardAt(0, -158, 0) +
    shape(oval(-50, -8, 14, 9) + oval(50, -8, 14, 9), sunEdge, 4.5) +
    shape(block(-72, -80, 72, -10, 14), sun, 5) +
    shape(block(-56, -62, 56, -24, 9), coral, 4) +
    shape('M-76,-76L-62,-120H62L76,-76z', light(sun, 0.3), 5) +
    shape('M-34,-120L-42,-156L-17,-140L0,-166L17,-140L42,-156L34,-120z', sun, 4.5) +
    shape(oval(-44, -98, 7) + oval(44, -98, 7), mint, 3.5) +
    star(0, -72, 2.3, white) +
    glints([-86, -170, 0.9], [84, -32, 0.7], [80, -176, 0.6]),
];

/**
 * The cloud is centred on 0, 0 like the boxes, so one move places both.
 */
const cloud = shape(scallops(0, 8, 84, 22, 11), haze, 5) + patch(oval(0, 2, 62, 9), shade(haze, 0.18));

const [WIDTH, HEIGHT] = [636, 520];
/**
 * The inset of 3 leaves room for the outer half of the outline of 5.
 */
const window = block(3, 3, WIDTH - 3, HEIGHT - 3, 34);
/**
 * The thread ends in the middle of the star, which is painted over it.
 */
const hanging = (x: number, y: number, size: number, turn: number) =>
  curve(`M${x},0V${y}`, haze, 3) + star(x, y, size, sun, turn);
/**
 * Here `at` is the index and hides the imported function of that name. The specks keep to the
 * upper 400 of the sky. They are joined into one path, so their opacity is applied once.
 */
const dust = Array.from({ length: 34 }, (_, at) =>
  oval((at * 173) % WIDTH, (at * at * 31) % 400, 1.5 + (at % 3) * 0.8),
).join('');
/**
 * The gradient must stay in the same string as the patch that refers to it by its id. The frame is
 * drawn last, over everything that reaches the edge.
 */
const sky =
  `<linearGradient id="night" x2="0" y2="1"><stop stop-color="${shade(nightEdge, 0.1)}"/><stop offset=".55" stop-color="${night}"/><stop offset="1" stop-color="${lilacEdge}"/></linearGradient>` +
  inside(
    window,
    patch(window, 'url(#night)') +
      patch(dust, white, 0.6) +
      hanging(56, 84, 1.3, -12) +
      hanging(134, 46, 0.9, 14) +
      hanging(496, 52, 0.9, -8) +
      curve('M574,0V44', haze, 3) +
      shape('M578,40A38,38 0 1 0 610,94A32,32 0 0 1 578,40z', cream, 4.5) +
      patch(scallops(110, 540, 210, 100, 14) + scallops(520, 540, 220, 96, 15), lilac, 0.55),
  ) +
  curve(window, undefined, 5);

/**
 * The key comes from the place in `boxes`, counted from 1, so a new order there changes which box
 * each key shows. The point 104, 204 is where a box stands: half the width, with 46 left below for
 * the cloud.
 */
export const pictures: Pictures = {
  'card/image/star-box/sky': { width: WIDTH, height: HEIGHT, svg: sky },
  'card/image/star-box/star': { width: 60, height: 60, svg: star(30, 31, 1.6) },
  ...Object.fromEntries(
    boxes.map((box, place) => [
      `card/image/star-box/${place + 1}`,
      { width: 208, height: 250, svg: at(104, 204, cloud + box) },
    ]),
  ),
};
