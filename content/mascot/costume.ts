import { fluff as ballOfFluff } from './body';
import type { Wear } from './wear';

/** What colour the fluff has, what is on it, and what the mibo wears. */
export interface Look {
  fluff: string;
  pattern?: string;
  wears?: Wear[];
}

export interface Costume extends Look {
  /** The number that the server and players' devices store. A costume without one can't be won. */
  id?: number;
  /** Its name in the skeleton, without its group. */
  skin: string;
  /** What players call it. */
  name: string;
  /** The name of its side in a quarrel. */
  short?: string;
}

/** Two costumes that compete. */
export interface Quarrel {
  topic: number;
  left: Costume;
  right: Costume;
}

/** All that a look shows, by place: its fluff, unless it wears a suit, and its things one over the other. */
export function outfitOf({ fluff, pattern, wears = [] }: Look): Wear & { ball: string } {
  const all: Wear = {};
  for (const [place, svg] of wears.flatMap((wear) => Object.entries(wear) as [keyof Wear, string][])) {
    all[place] = (all[place] ?? '') + svg;
  }
  return { ...all, ball: all.ball ?? ballOfFluff(fluff, pattern) };
}

/** A pattern for the fluff, or something to wear. */
type Piece = string | Wear;

export const costume = (id: number, name: string, fluff: string, ...pieces: Piece[]): Costume => ({
  id,
  skin: `skin_${id}`,
  name,
  fluff,
  pattern: pieces.filter((piece) => typeof piece === 'string').join(''),
  wears: pieces.filter((piece) => typeof piece !== 'string'),
});

export const side = (id: number, short: string, name: string, fluff: string, ...pieces: Piece[]): Costume => ({
  ...costume(id, name, fluff, ...pieces),
  short,
});

export function quarrel(topic: number, left: Costume, right: Costume): Quarrel {
  const skin = `The${String(topic).padStart(2, '0')}`;
  return { topic, left: { ...left, skin: `${skin}A` }, right: { ...right, skin: `${skin}B` } };
}
