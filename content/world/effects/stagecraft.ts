import { createHash } from 'node:crypto';
import type { Part, Skeleton } from '../../build/skeleton';
import { keys } from '../../mascot/motion';
import type { Stand } from '../../toys/film';

/** Where a piece is at each moment of a round, from 0 to 1, seen from its place. */
export type Move = (moment: number) => Pick<Stand, 'x' | 'y' | 'angle' | 'scale' | 'wide' | 'tall'>;

/** One drawing on a stage. It is drawn around the point that it stands on or turns about. */
export interface Piece {
  /** The drawing, or one for each skin. */
  svg: string | Readonly<Record<string, string>>;
  /** Its place, y down. */
  x?: number;
  y?: number;
  size?: number;
  move?: Move;
}

/** Pieces, from the back to the front, and the names of the animations in which they come, stay and go. */
export interface Showing {
  pieces: readonly Piece[];
  opening?: string;
  idle?: string;
  closing?: string;
  /** Of one idle round. */
  seconds?: number;
  /** What the opening tells at its end and the idle round in its middle. */
  events?: readonly string[];
}

const [OPENING, POP, CLOSING, FOLD] = [0.8, 0.35, 0.4, 0.25];
const FRAMES = 48;
/** Curves of the format: beyond the end and back, and a run-up before it goes. */
const overshoots = { curve: 0.3, c2: 1.5, c3: 0.65, c4: 1 };
const hesitates = { curve: 0.4, c2: -0.3, c3: 0.7, c4: 0.2 };

const round = (value: number): number => Math.round(value * 100) / 100;
const nameOf = (svg: Piece['svg']): string => createHash('sha1').update(JSON.stringify(svg)).digest('hex').slice(0, 5);

function poseAt({ x = 0, y = 0, size = 1, move }: Piece, moment: number) {
  const { x: right = 0, y: up = 0, angle = 0, scale = 1, wide = scale, tall = scale } = move?.(moment) ?? {};
  return { x: x + right * size, y: up * size - y, angle, wide: wide * size, tall: tall * size };
}

/** A piece stands as at the start of its round, while its size goes through these keys. */
function standing(piece: Piece, scale: (full: { x: number; y: number }) => object[]): object {
  const { x, y, angle, wide, tall } = poseAt(piece, 0);
  return {
    translate: [{ x: round(x), y: round(y) }],
    ...(angle && { rotate: [{ angle: round(angle) }] }),
    scale: scale({ x: round(wide), y: round(tall) }),
  };
}

function idling(piece: Piece, seconds: number): object {
  if (!piece.move) return standing(piece, (full) => [full]);
  const poses = Array.from({ length: FRAMES + 1 }, (_, frame) => poseAt(piece, frame / FRAMES));
  const column = (name: keyof (typeof poses)[0]) => poses.map((pose) => pose[name]);
  const time = (frame: number) => round((frame / FRAMES) * seconds);
  const angles = column('angle');
  // Between two keys an angle goes the shorter way, so what turns right round needs a key for each third.
  const spins = Math.abs(angles[FRAMES]! - angles[0]!) > 180;
  const thirds = (Math.abs(angles[FRAMES]! - angles[0]!) / 120) | 0;
  const rotate = spins
    ? Array.from({ length: thirds + 1 }, (_, key) => ({
        time: round((key / thirds) * seconds),
        angle: round(poseAt(piece, key / thirds).angle),
      }))
    : keys([angles], 0, 0.6, time, ([angle]) => ({ angle }));
  return {
    rotate: rotate ?? undefined,
    translate: keys([column('x'), column('y')], 0, 0.8, time, ([x, y]) => ({ x, y })) ?? undefined,
    scale: keys([column('wide'), column('tall')], 1, 0.015, time, ([x, y]) => ({ x, y })) ?? undefined,
  };
}

/** The three animations of a showing: its pieces pop up one after the other, move, and fold away backwards. */
function animationsOf({ pieces, opening, idle, closing, seconds = 4, events = [] }: Showing): [string, object][] {
  const gone = { x: 0, y: 0 };
  const turn = (index: number) => index / Math.max(1, pieces.length - 1);
  const animation = (length: number, bone: (piece: Piece, index: number) => object, eventsAt?: number) => ({
    bones: {
      root: { rotate: [{ time: length }] },
      ...Object.fromEntries(pieces.map((piece, index) => [`p${index}`, bone(piece, index)])),
    },
    slots: Object.fromEntries(pieces.map(({ svg }, index) => [`p${index}`, { attachment: [{ name: nameOf(svg) }] }])),
    ...(eventsAt && events.length > 0 && { events: events.map((name) => ({ time: eventsAt, name })) }),
  });
  const comes = (piece: Piece, index: number) =>
    standing(piece, (full) => {
      const from = round(turn(index) * (OPENING - POP));
      return [...(from ? [gone] : []), { time: from, ...gone, ...overshoots }, { time: round(from + POP), ...full }];
    });
  const goes = (piece: Piece, index: number) =>
    standing(piece, (full) => {
      const from = round((1 - turn(index)) * (CLOSING - FOLD));
      return [...(from ? [full] : []), { time: from, ...full, ...hesitates }, { time: round(from + FOLD), ...gone }];
    });
  const all: [string | undefined, object][] = [
    [opening, animation(OPENING, comes, OPENING - 0.1)],
    [idle, animation(seconds, (piece) => idling(piece, seconds), seconds / 2)],
    [closing, animation(CLOSING, goes)],
  ];
  return all.flatMap(([name, made]) => (name ? [[name, made] as [string, object]] : []));
}

/** A skeleton that shows nothing but what its showings put on it. A drawing that is used again is kept once. */
export function stageSkeleton(
  path: string,
  showings: readonly Showing[],
  { skins = [], sharpness = 1 }: { skins?: readonly string[]; sharpness?: number } = {},
): Skeleton {
  const slots = Array.from({ length: Math.max(...showings.map(({ pieces }) => pieces.length)) }, (_, at) => `p${at}`);
  const partsOf = (skin: string): Part[] =>
    showings.flatMap(({ pieces }) =>
      pieces.flatMap(({ svg }, index) => {
        const drawing = typeof svg === 'string' ? skin === 'default' && svg : svg[skin];
        return drawing ? [{ slot: slots[index]!, name: nameOf(svg), svg: drawing, region: nameOf(drawing) }] : [];
      }),
    );
  const page = path.slice(path.lastIndexOf('/') + 1);
  return {
    path,
    joints: [{ name: 'root', x: 0, y: 0 }, ...slots.map((name) => ({ name, parent: 'root', x: 0, y: 0 }))],
    slots: Object.fromEntries(slots.map((name) => [name, { joint: name, shows: null }])),
    skins: ['default', ...skins].map((name) => ({ name, page, parts: partsOf(name) })),
    animations: Object.fromEntries(showings.flatMap(animationsOf)),
    events: showings.flatMap(({ events = [] }) => events),
    view: { left: -240, top: -250, right: 240, bottom: 240 },
    sharpness,
  };
}
