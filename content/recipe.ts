/** How a tone sounds: how strong its overtones are, how it begins, and how long it rings. */
export interface Instrument {
  /** Strength by multiple of the pitch. */
  overtones: Record<number, number>;
  /** Seconds until it is loudest. */
  attack: number;
  /** Seconds until it has faded to a third; overtones fade faster. */
  ring: number;
  /** Part of the pitch that it starts above or below. */
  bend?: number;
  /** Breath instead of a tone: the pitch says how bright it is. */
  noise?: boolean;
}

export const instruments = {
  bell: { overtones: { 1: 1, 2: 0.35, 3.01: 0.16, 5.43: 0.08 }, attack: 0.002, ring: 0.42 },
  kalimba: { overtones: { 1: 1, 2: 0.28, 3: 0.08, 5.4: 0.1 }, attack: 0.003, ring: 0.3 },
  flute: { overtones: { 1: 1, 2: 0.16, 3: 0.06 }, attack: 0.05, ring: 0.5 },
  pad: { overtones: { 1: 1, 2: 0.2, 3: 0.08 }, attack: 0.22, ring: 1.2 },
  pluck: { overtones: { 1: 1, 2: 0.4, 3: 0.2, 4: 0.08 }, attack: 0.003, ring: 0.16 },
  /** Phones are too small for its pitch: only the overtones can be heard. */
  bass: { overtones: { 1: 0.7, 2: 0.45, 3: 0.25, 4: 0.12 }, attack: 0.008, ring: 0.34 },
  drop: { overtones: { 1: 1, 2: 0.1 }, attack: 0.002, ring: 0.05, bend: -0.45 },
  drum: { overtones: { 1: 1 }, attack: 0.002, ring: 0.07, bend: 1.2 },
  wood: { overtones: { 1: 1, 2.7: 0.4 }, attack: 0.001, ring: 0.022 },
  shaker: { overtones: { 1: 1 }, attack: 0.012, ring: 0.026, noise: true },
  breeze: { overtones: { 1: 1 }, attack: 0.12, ring: 0.2, noise: true },
} satisfies Record<string, Instrument>;

/**
 * A line of one instrument, in steps of the same length: a note (`C5`), notes at once (`C4+E4`), or `.` for none. Bars
 * are set apart with `|` for the eye.
 */
export interface Line {
  play: keyof typeof instruments;
  notes: string;
  /** 0 to 1 */
  volume: number;
}

export interface SoundRecipe {
  /** Seconds from one step to the next. */
  step: number;
  lines: readonly Line[];
  /** How much echo there is, 0 to 1. */
  room?: number;
  /** How loud it is beside others, 0 to 1. */
  volume?: number;
  /** A piece of music that begins anew without a gap. */
  loop?: boolean;
}

/** Sounds by the path that the game asks for. */
export type Sounds = Record<string, SoundRecipe>;
