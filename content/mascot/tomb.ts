/*
 * Describes a gravestone skeleton and its eleven poses as plain data, built once when the module
 * loads. Slots tie each part to a joint and name the drawing it starts with, `drawings` holds the
 * SVG under those names, and `levels` lists what changes from one pose to the next. `animation`
 * merges the rows up to a level and adds the same three-second motion to each pose. A drawing's
 * name has to be spelled alike in slots, drawings and levels.
 */
import type { Joint, Part, Skeleton, Slot } from '../build/skeleton';
import { marks } from './looks';
import { at, curve, INK, inside, LINE, light, oval, patch, scallops, shade, shape } from './pen';

/**
 * Positions share the space of the drawings and are not offsets from the parent: the sprout joint
 * at -178 has a parent at -16, yet sits at the top of the stone outline. The guest's art is placed
 * at 84, -176 as well, so a joint and its art must move together.
 */
const joints: Joint[] = [
  { name: 'root', x: 0, y: 0 },
  { name: 'stone', parent: 'root', x: 0, y: -16 },
  { name: 'sprout', parent: 'stone', x: 0, y: -178 },
  { name: 'leftGrass', parent: 'root', x: -62, y: -8 },
  { name: 'rightGrass', parent: 'root', x: 62, y: -8 },
  { name: 'guest', parent: 'root', x: 84, y: -176 },
];

/**
 * `satisfies` checks the entries but keeps their literal keys, which SlotName needs; an annotation
 * would widen it to string. A slot that shows null stays empty until a level names a part for it.
 */
const slots = {
  shadow: { joint: 'root', shows: 'shadow' },
  sprout: { joint: 'sprout', shows: 'small' },
  stone: { joint: 'stone', shows: 'grey' },
  moss: { joint: 'stone', shows: null },
  face: { joint: 'stone', shows: 'asleep' },
  wreath: { joint: 'stone', shows: null },
  ground: { joint: 'root', shows: 'ground' },
  mushrooms: { joint: 'root', shows: null },
  leftGrass: { joint: 'leftGrass', shows: 'short' },
  rightGrass: { joint: 'rightGrass', shows: 'short' },
  guest: { joint: 'guest', shows: null },
} satisfies Record<string, Slot>;

type SlotName = keyof typeof slots;

const stonePath = 'M-62,-10V-112C-62,-154 -38,-182 0,-182C38,-182 62,-154 62,-112V-10z';

function stone(colour: string): string {
  // The base is the darker shade. This lit copy, moved 8 left and 7 up and clipped to the outline,
  // leaves a dark rim along the right and bottom edges.
  const lit = `<g transform="translate(-8 -7)">${patch(stonePath, colour)}</g>`;
  return (
    patch(stonePath, shade(colour, 0.26)) +
    inside(stonePath, lit + curve('M-44,-128C-40,-148 -28,-162 -14,-167', light(colour, 0.7), 7)) +
    curve(stonePath)
  );
}

/**
 * The middle blade gets the full height and the outer two 0.72 of it. With x -66 and height 40 the
 * tips land at (-90, -28.8), (-66, -40) and (-43.5, -28.8).
 */
const blades = (x: number, height: number, colour: string) =>
  [-16, 0, 15]
    .map((lean, index) =>
      shape(
        `M${x - 9 + index * 9 - 6},-4Q${x + lean * 0.4},${-height * (index === 1 ? 0.7 : 0.5)} ${x + lean * 1.5},${-height * (index === 1 ? 1 : 0.72)}Q${x + lean * 0.4 + 12},${-height * 0.3} ${x - 9 + index * 9 + 8},-4z`,
        colour,
        5,
      ),
    )
    .join('');

const toadstool = (x: number, size: number, colour: string) =>
  at(
    x,
    -6,
    shape('M-6,0L-5,-20H5L6,0z', '#FFF8E8', 5) +
      shape('M-20,-18C-20,-40 20,-40 20,-18C8,-13 -8,-13 -20,-18z', colour, 5) +
      patch(oval(-7, -26, 3.5), '#FFFFFF') +
      patch(oval(7, -24, 3), '#FFFFFF'),
    0,
    size,
  );

const leafPair = (size: number) =>
  at(
    0,
    -180,
    curve('M0,4Q3,-12 0,-26', INK, 11) +
      curve('M0,4Q3,-12 0,-26', '#7FCF7A', 3.5) +
      shape('M0,-25C4,-46 22,-56 46,-52C42,-32 24,-20 0,-25z', '#B5E86E', 5.5) +
      shape('M0,-25C-4,-46 -22,-56 -46,-52C-42,-32 -24,-20 0,-25z', '#8FD99A', 5.5),
    0,
    size,
  );

const blossoms = ['#FF9FC0', '#FFD95E', '#B79CF5', '#FFFFFF', '#FF9FC0'];
const butterfly = at(
  84,
  -176,
  shape('M0,2C-10,-24 -32,-22 -30,-6C-29,6 -14,10 0,2C14,10 29,6 30,-6C32,-22 10,-24 0,2z', '#8FC7FF', 5) +
    shape('M0,2C-12,4 -20,14 -14,20C-8,24 -2,14 0,2C2,14 8,24 14,20C20,14 12,4 0,2z', '#C9B8F5', 5),
);

const drawings: Record<SlotName, Record<string, string>> = {
  shadow: { shadow: patch(oval(0, -2, 92, 13), INK, 0.17) },
  sprout: { small: leafPair(0.7), large: leafPair(1.1) },
  stone: { grey: stone('#D6D0E4'), blue: stone('#B9D3EE'), gold: stone('#FFDF8A') },
  moss: {
    moss: inside(
      stonePath,
      patch(`${scallops(-44, -168, 46, 30, 8)}${scallops(62, -30, 30, 34, 7)}`, '#9ADBA0') +
        curve(scallops(-44, -168, 46, 30, 8), '#5FAE78', 4) +
        curve(scallops(62, -30, 30, 34, 7), '#5FAE78', 4),
    ),
  },
  face: {
    asleep:
      curve('M-34,-108Q-23,-98 -12,-108M12,-108Q23,-98 34,-108M-6,-88Q0,-82 6,-88', INK, 5.5) +
      patch(oval(-38, -92, 9, 5.5), '#FF9E9A', 0.6) +
      patch(oval(38, -92, 9, 5.5), '#FF9E9A', 0.6),
  },
  wreath: {
    wreath:
      curve('M-40,-66C-34,-36 34,-36 40,-66', INK, 13) +
      curve('M-40,-66C-34,-36 34,-36 40,-66', '#7CCB7F', 5) +
      blossoms
        .map((colour, index) => {
          const x = (index - 2) * 19;
          // Follows the sag of the garland curve: x 0 gives -43, 19 gives -48.2 and 38 gives
          // -63.8, so a changed curve needs new factors here.
          const y = -43 - (x / 9.5) ** 2 * 1.3;
          return shape(scallops(x, y, 9, 9, 5), colour, 4.5) + patch(oval(x, y, 3.5), '#FFF3C4');
        })
        .join(''),
  },
  ground: {
    ground: shape(
      'M-88,-4C-84,-26 -52,-30 -30,-24C-14,-34 20,-34 34,-25C56,-30 84,-24 88,-4Q0,6 -88,-4z',
      '#8FCB8F',
      LINE,
    ),
  },
  mushrooms: {
    one: toadstool(-40, 1, '#FF8F7A'),
    three: toadstool(-46, 1.15, '#FF8F7A') + toadstool(-20, 0.7, '#FFD166') + toadstool(44, 0.95, '#B79CF5'),
  },
  leftGrass: { short: blades(-66, 40, '#7CCB7F'), tall: blades(-66, 84, '#7CCB7F') },
  rightGrass: { short: blades(66, 34, '#8FD99A'), tall: blades(66, 74, '#8FD99A') },
  guest: { butterfly, star: at(84, -176, marks.star) },
};

/** The parts of the stone after more and more lost games. Parts that a row doesn't name stay as in the row above. */
const levels: Partial<Record<SlotName, string>>[] = [
  {},
  { leftGrass: 'tall' },
  { mushrooms: 'one' },
  { rightGrass: 'tall' },
  { wreath: 'wreath' },
  { sprout: 'large' },
  { moss: 'moss' },
  { mushrooms: 'three' },
  { guest: 'butterfly' },
  { stone: 'blue' },
  { stone: 'gold', guest: 'star' },
];

/** Swings to both sides and back, softly. */
const sway = (angle: number, seconds: number, from = -1) =>
  [from, 0 - from, from].map((side, index) => ({
    time: (index * seconds) / 2,
    angle: side * angle,
    curve: 0.4,
    c2: 0,
    c3: 0.6,
    c4: 1,
  }));

/**
 * Every motion starts and ends on the same key at 0 and 3 seconds, so it can repeat without a
 * jump. The stone's width is 2 - y, so it narrows to 0.98 as it stretches to 1.02.
 */
function animation(level: number): object {
  // Later rows win, so each pose is complete without the one before it: level 3 has tall left
  // grass and one mushroom, and level 8 replaces `one` with `three`.
  const shown: Partial<Record<SlotName, string>> = Object.assign({}, ...levels.slice(0, level));
  return {
    bones: {
      stone: {
        rotate: sway(1.2, 3),
        scale: [1, 1.02, 1].map((y, index) => ({ time: index * 1.5, x: 2 - y, y, curve: 0.4, c2: 0, c3: 0.6, c4: 1 })),
      },
      sprout: { rotate: sway(9, 3, 1) },
      leftGrass: { rotate: sway(5, 3) },
      rightGrass: { rotate: sway(5, 3, 1) },
      guest: {
        rotate: sway(12, 3),
        translate: [0, 12, 0].map((y, index) => ({ time: index * 1.5, y, curve: 0.4, c2: 0, c3: 0.6, c4: 1 })),
      },
    },
    slots: Object.fromEntries(Object.entries(shown).map(([slot, name]) => [slot, { attachment: [{ name }] }])),
  };
}

/** The stone that stands for a player who has lost today. It sleeps, and more grows on it with every lost game. */
export const tomb: Skeleton = {
  path: 'mibo/Dead1',
  joints,
  slots,
  skins: [
    {
      name: 'default',
      page: 'Dead1',
      parts: Object.entries(drawings).flatMap(([slot, shown]) =>
        Object.entries(shown).map(([name, svg]): Part => ({ slot, name, svg })),
      ),
    },
  ],
  animations: Object.fromEntries(levels.map((_, index) => [`Dead${index + 1}`, animation(index + 1)])),
  view: { left: -150, top: -290, right: 150, bottom: 30 },
};
