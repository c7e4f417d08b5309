import { posed } from '../cards/props';
import { box, colours, type Drawing, emojiAt, outlined, piped } from '../drawing';
import { at, curve, inside, light, mirrored, oval, patch, shade, shape } from '../mascot/pen';
import { aMushroom, glint } from '../shop/wares';
import { crews, rope } from './figures';
import { bubble, ingot } from './treasures';

const { cream, sun, sunEdge, mint, mintEdge, coral, lilac, night, nightEdge, ink } = colours;

export const WOOD = '#E9B879';
export const GRAIN = '#C48B52';
const IRON = '#A9B4DE';
const DARK_IRON = '#7B84B8';
const SOIL = '#B98A6E';

const beam = (x: number, y: number, width: number, height: number, fill = WOOD, radius = 7): string =>
  box(x, y, width, height, radius, outlined(fill, 4.5));
const rivet = (x: number, y: number): string => shape(oval(x, y, 4.5), light(IRON, 0.7), 2.5);
const pair = (svg: string): string => svg + mirrored(svg);
const each = (places: number[], draw: (place: number) => string): string => places.map(draw).join('');

const bracket = shape('M3,12Q3,3 12,3H62V30H30V62H3z', IRON, 4.5) + rivet(17, 17) + rivet(48, 17) + rivet(17, 48);
const brackets = bracket + at(200, 0, mirrored(bracket));

/** A crate seen from the front: four boards with iron corners around a light face. Only its middle stretches. */
export const crate: Drawing = {
  width: 200,
  height: 214,
  borders: [70, 70, 70, 84],
  svg:
    beam(3, 17, 194, 194, GRAIN, 10) +
    beam(3, 3, 194, 194, WOOD, 10) +
    curve('M56,13H144M56,187H144M13,56V144M187,56V144', light(WOOD, 0.45), 4) +
    beam(25, 25, 150, 150, cream, 6) +
    patch('M28,28H172V37H28z', colours.sand) +
    brackets +
    at(200, 200, brackets, 180),
};

/** The tub of a mine cart, with a lip and a light face. Only its middle stretches. */
export const tub: Drawing = {
  width: 200,
  height: 220,
  borders: [80, 90, 80, 90],
  svg:
    shape('M12,30H188V160L164,216H36L12,160z', DARK_IRON, 5) +
    shape('M12,30H188V150L164,204H36L12,150z', IRON, 5) +
    shape('M32,52H168V148L152,184H48L32,148z', cream, 4.5) +
    beam(3, 3, 194, 38, light(IRON, 0.3), 16) +
    curve('M58,14H142', light(IRON, 0.8), 5) +
    each([22, 178], (x) => rivet(x, 22) + rivet(x, 70) + rivet(x, 142)) +
    each([44, 156], (x) => rivet(x, 194)),
};

/** Around 0, 0, and 100 wide. */
export const wheel =
  shape(oval(0, 0, 46), nightEdge, 6) +
  shape(oval(0, 0, 31), DARK_IRON, 4) +
  each([0, 60, 120], (turn) => at(0, 0, curve('M-28,0H28', ink, 5), turn)) +
  shape(oval(0, 0, 12), sun, 4);

/** Rails from the side, whose upper edge lies at y 0. */
export const rails = (width: number): string =>
  Array.from({ length: Math.ceil(width / 62) }, (_, tie) => beam(14 + tie * 62, 10, 36, 18, GRAIN, 4)).join('') +
  beam(3, 0, width - 6, 13, IRON, 6);

const crystal = (colour: string): string =>
  each([-28, 30, 0], (turn) =>
    at(
      turn * 0.4,
      0,
      shape('M-10,4V-38L0,-54L10,-38V4z', colour, 4) + patch('M-7,0V-37L-1,-47V0z', light(colour, 0.6)),
      turn,
      turn ? 0.72 : 1,
    ),
  );

const pickaxe = piped('M0,50V-40', GRAIN, 8) + shape('M-46,-22Q0,-72 46,-22Q0,-42 -46,-22z', IRON, 4.5);

/** It hangs from 0, 0. */
const lantern =
  patch(oval(0, 50, 52), sun, 0.18) +
  patch(oval(0, 50, 35), sun, 0.25) +
  curve('M0,0V24', ink, 4) +
  beam(-15, 32, 30, 36, light(sun, 0.4), 10) +
  patch(oval(0, 52, 6, 10), colours.white) +
  shape('M-19,34L-9,22H9L19,34z', coral, 4) +
  beam(-17, 66, 34, 8, coral, 4);

/** Ingots that peep over an edge at y 0: x, y, turn. */
const heap = (places: [number, number, number][], scale = 0.72): string =>
  places.map(([x, y, turn]) => at(x, y, ingot('', 6), turn, scale)).join('');

/** What sticks out of a crate or a cart on both sides of its sign. */
export const load: Drawing = {
  width: 640,
  height: 120,
  svg: at(
    320,
    104,
    at(-250, -44, pickaxe, -24) +
      shape('M-280,16Q-200,-44 -20,-62Q170,-54 262,16z', sunEdge, 4.5) +
      at(196, -6, crystal('#8FDDF0'), 14, 1.2) +
      heap([
        [-46, -76, -6],
        [20, -76, 7],
        [-142, -56, -12],
        [112, -58, 12],
        [-86, -52, -4],
        [-14, -50, 3],
        [56, -52, -5],
        [-206, -30, -18],
        [160, -32, 16],
        [-262, -8, -12],
        [-190, -2, 8],
        [226, -4, 12],
      ]) +
      glint(-180, -78, 22) +
      glint(140, -86, 18),
  ),
};

/** A small cart that stands on 0, 0 and is 170 wide. */
export const cart = (colour = IRON): string =>
  shape('M-74,-88H74L60,-22H-60z', colour, 5) +
  patch('M-63,-42H63L58,-25H-58z', shade(colour, 0.3)) +
  beam(-82, -98, 164, 20, light(colour, 0.4), 9) +
  pair(rivet(54, -64) + rivet(18, -64) + at(40, -21, wheel, 15, 0.43));

const frame = (width: number, height: number): string =>
  `M22,3H${width - 22}q19,0 19,19V${height - 22}q0,19 -19,19H22q-19,0 -19,-19V22q0,-19 19,-19z`;

/** A picture with round corners and an ink line. */
const framed = (width: number, height: number, fill: string, svg: string): Drawing => ({
  width,
  height,
  svg: patch(frame(width, height), fill) + inside(frame(width, height), svg) + curve(frame(width, height), ink, 5),
});

/** A gallery of the mine with its props and lamps. Its floor begins at `floor`. */
function gallery(width: number, height: number, floor: number, before = ''): Drawing {
  const rock = (x: number, y: number, size: number) => patch(oval(x, y, size, size * 0.55), nightEdge, 0.6);
  const half =
    rock(130, 120, 34) +
    rock(226, floor - 110, 26) +
    rock(40, floor - 50, 22) +
    at(width / 2 - 78, floor, crystal(lilac), -8, 1.1) +
    at(width / 2 - 100, 26, lantern) +
    piped(`M${width / 2 - 24},76L${width / 2 - 72},22`, GRAIN, 14) +
    beam(width / 2 - 34, 0, 40, floor + 6, GRAIN);
  const ground = shape(`M-9,${floor}H${width + 9}V${height + 9}H-9z`, SOIL, 4.5);
  return framed(width, height, night, at(width / 2, 0, pair(half)) + beam(-9, -9, width + 18, 38) + ground + before);
}

export const tunnel = gallery(620, 560, 330, at(-20, 322, rails(680)));

/** Two crews tug at a cart full of ingots. */
export const poster = gallery(
  560,
  380,
  318,
  at(-20, 312, rails(620)) +
    at(
      280,
      312,
      rope('M-170,-38Q-120,-52 -70,-58M70,-58Q120,-52 170,-38', 8) +
        heap([
          [0, -152, 4],
          [-36, -126, -12],
          [38, -126, 14],
          [-44, -102, -8],
          [44, -102, 10],
        ]) +
        cart() +
        at(-52, -222, bubble(32) + at(0, 2, ingot('', 8), -12, 0.44)) +
        at(58, -206, bubble(17)) +
        glint(84, -160, 24) +
        glint(-90, -150, 18) +
        at(-172, 8, posed(crews.defend, 'keen'), -12, 0.62) +
        at(172, 8, posed(crews.attack, 'afraid'), 12, 0.62),
    ),
);

const tuft = (colour: string): string => curve('M-10,-4L-5,6M0,-9V6M10,-4L5,6', colour, 4);

/** One furrow from above: the defenders' end is mint, the raiders' coral. */
export const furrow = framed(
  610,
  510,
  SOIL,
  each([60, 182, 305, 428, 550], (x) => curve(`M${x},0V510`, shade(SOIL, 0.16), 58)) +
    each([121, 243, 367, 489], (x) => curve(`M${x},0V510`, light(SOIL, 0.2), 7)) +
    shape('M-9,-9H619V142Q305,178 -9,142z', light(mint, 0.3), 4.5) +
    shape('M-9,519H619V368Q305,332 -9,368z', light(coral, 0.5), 4.5) +
    each(
      [58, 168, 442, 552],
      (x) => at(x, 30 + (x % 3) * 9, tuft(mintEdge)) + at(610 - x, 482 - (x % 3) * 9, tuft(coral)),
    ) +
    curve('M8,134Q305,167 602,134', mintEdge, 5) +
    curve('M8,376Q305,343 602,376', coral, 5),
);

/** A huge mushroom in a crate, beside one who has eaten of it and one who hasn't yet. */
export const feast = framed(
  540,
  270,
  light(mint, 0.5),
  each([0, 45, 90, 135], (turn) => at(270, 130, patch('M-400,-70L400,70V-70L-400,70z', colours.white, 0.5), turn)) +
    shape('M-9,232Q270,206 549,232V279H-9z', mint, 4.5) +
    aMushroom(270, 110, 200) +
    beam(192, 180, 156, 70) +
    curve('M194,203H346M194,227H346', GRAIN, 3) +
    each([184, 332], (x) => beam(x, 174, 24, 80, light(WOOD, 0.3), 5)) +
    at(96, 250, posed(crews.defend, 'amazed'), 0, 0.38) +
    at(446, 254, posed(crews.defend, 'keen'), 0, 0.66) +
    glint(158, 62, 26, sun) +
    glint(372, 40, 20, sun),
);

/** One of a crew, who stands at the picture's lower edge. */
export const worker = (side: keyof typeof crews, mood: 'glad' | 'afraid'): Drawing => ({
  width: 92,
  height: 104,
  svg: at(46, 99, posed(crews[side], mood), 0, 0.34),
});

/** An arrow that points right. */
export const arrow = (colour: string): Drawing => ({
  width: 48,
  height: 48,
  svg: shape('M5,17H23V6L44,24L23,42V31H5z', colour, 4),
});

export const atWork: Drawing = {
  width: 60,
  height: 60,
  svg: shape(oval(30, 30, 27), sun, 4) + at(30, 32, pickaxe, 35, 0.42),
};

export const stepper = (path: string): Drawing => ({
  width: 88,
  height: 92,
  svg: beam(3, 11, 82, 78, sunEdge, 24) + beam(3, 3, 82, 78, sun, 24) + piped(path, colours.white, 10),
});

export const stalemate: Drawing = {
  width: 40,
  height: 40,
  svg: shape(oval(20, 20, 17), colours.alarm, 3.5) + curve('M15,13V27M25,13V27', colours.white, 5),
};

export const stopwatch: Drawing = { width: 40, height: 40, svg: emojiAt('alarm-clock', 0, 0, 40) };
