/*
 * Describes the particles and figures of titles as prefabs that are built in code. Most particle
 * effects are put together by object spread: `steady` gives the looping rate, `rising` or
 * `falling` the flight, and whatever is written after them replaces their values, so the order
 * matters. Effects of several nodes are joined by `group`, which keeps the order of its children
 * for code that finds them by position.
 */
import { Node, type NodeFields, type Particles, prefab, stage } from '#engine';
import { picture } from '#ui/kit';
import { colours } from '#ui/theme';
import { emitter, figurePrefab, TITLES_ATLAS } from '../effect-prefab';
import { TITLES_SKELETON, TitleFigure } from './title-figure';

const { white, sun, coral, mint, lilac, sky } = colours;
const PINK = 0xffb3c7;

/** Sends out this many particles every two seconds. */
export const steady = (count: number): Partial<Particles> => ({ count, duration: 2, loop: true, endOpacity: 190 });

const sending = (name: string, place: NodeFields, flight: Partial<Particles>) =>
  prefab(() => emitter(name, place, flight), TITLES_ATLAS);

/** The strip above the face, for things that rise from there. */
const ABOVE = { y: 100, width: 130, height: 30 };
/**
 * Directions are degrees, so 55 to 125 centres on 90, straight up, and the 255 to 285 of `falling`
 * on 270, straight down.
 */
const rising = { life: [1.3, 1.8], direction: [55, 125], speed: [50, 80], spin: [-25, 25] } as const;
const falling = { life: [1.8, 2.4], direction: [255, 285], speed: [60, 95], spin: [-90, 90] } as const;

export function group(name: string, ...children: Node[]): Node {
  const node = new Node(name);
  for (const child of children) node.addChild(child);
  return node;
}

export const stars = sending(
  'sparkle',
  { y: 85, width: 170, height: 160 },
  { ...steady(11), life: [0.7, 1.1], speed: 12, startSize: [28, 44], endSize: 6, tints: [sun, white, PINK] },
);

/**
 * The only particles here that leave out `steady`, so no loop is asked for.
 */
export const changingPuff = sending(
  'steam',
  { y: 56, width: 50, height: 60 },
  { count: 12, life: [0.35, 0.6], speed: [120, 230], startSize: [50, 70], endSize: 24, tints: [white, PINK] },
);

export const petals = sending(
  'petal',
  { y: 180, width: 190, height: 30 },
  { ...steady(10), ...falling, startSize: [22, 30], endSize: 18, tints: [PINK, white, coral] },
);

/**
 * `speed` and `spin` stand after the spreads, so 150 to 210 replaces the 50 to 80 of `rising`,
 * while its life and direction stay.
 */
export const streamers = sending('streamer', ABOVE, {
  ...steady(14),
  ...rising,
  speed: [150, 210],
  gravity: 190,
  spin: [-200, 200],
  startSize: [22, 30],
  endSize: 20,
  tints: [coral, sun, mint, lilac],
});

export const dumplings = sending('dumpling', ABOVE, { ...steady(5), ...rising, startSize: 32, endSize: 48 });

export const notes = sending('note', ABOVE, {
  ...steady(7),
  ...rising,
  startSize: 26,
  endSize: 42,
  tints: [coral, sun, mint, lilac, sky],
});

export const bird = prefab(() => new Node({ name: 'bird', x: -58, y: 126 }).add(TitleFigure).node);

/** Flakes that fall from a strip, and finer snow among them. */
function snow(name: string, strip: NodeFields, count: number, fall: Partial<Particles>): Node {
  const flight = { ...falling, ...fall };
  return group(
    name,
    emitter('flake', strip, { ...steady(count), ...flight, startSize: [24, 36], endSize: 20 }),
    emitter('dot', strip, { ...steady(count * 2), ...flight, startSize: [9, 14], endSize: 8 }),
  );
}

export const ownSnow = prefab(() => {
  const node = snow('snow', { y: 160, width: 150 }, 4, {});
  picture(node, 'world-titles/snow-cloud', { y: 174 });
  return node;
}, TITLES_ATLAS);

/** Flakes begin everywhere, so that the screen is full of snow at once. */
export const screenSnow = prefab(() => {
  const { width, height } = stage.root;
  // Every two seconds 22 flakes and 44 dots set out. They live 3.25 seconds on average, so about
  // 36 flakes and 72 dots are in the air at a time.
  return snow('snowfall', { y: 150, width, height }, 22, { life: [2.5, 4], speed: [90, 150] });
}, TITLES_ATLAS);

export const steam = sending(
  'steam',
  { y: 110, width: 170, height: 20 },
  { ...steady(5), ...rising, direction: [75, 105], startSize: 22, endSize: 50, startOpacity: 220, endOpacity: 0 },
);

export const bathWater = figurePrefab(TITLES_SKELETON, (cast) => {
  const tub = cast(new Node({ name: 'water', zIndex: -1 }));
  tub.play('Bath', 0);
  return tub.node;
});

export const loveLight = figurePrefab(
  TITLES_SKELETON,
  (cast) => {
    const flight = { ...steady(6), ...rising, startSize: 20, endSize: 36, tints: [coral, PINK] };
    // The order counts: `WorldEffectCircus` takes the first child as its prop and the particles
    // from the second. The hearts start inactive, because `begin` switches them on a frame after
    // they arrive.
    return group('confession', cast(new Node('light')).node, emitter('heart', { ...ABOVE, active: false }, flight));
  },
  TITLES_ATLAS,
);
