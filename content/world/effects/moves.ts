import { flight, swing } from '../../mascot/steps';
import type { Move } from './stagecraft';

/** Rocks about its foot, or the point that it hangs from. */
export const sways =
  (degrees = 5, times = 1, offset = 0): Move =>
  (moment) => ({ angle: degrees * swing(moment, times, offset) });

export const floats =
  (height = 8, offset = 0): Move =>
  (moment) => ({ y: height * swing(moment, 1, offset), angle: 4 * swing(moment, 1, offset + 0.25) });

export const drifts =
  (way = 16, offset = 0): Move =>
  (moment) => ({ x: way * swing(moment, 1, offset) });

/** A figure of eight. */
export const flutters =
  (offset = 0): Move =>
  (moment) => ({
    x: 20 * swing(moment, 1, offset),
    y: 9 * swing(moment, 2, offset),
    angle: -8 * swing(moment, 1, offset + 0.25),
  });

/** Two hops, then a rest. */
export const hops =
  (from = 0.1): Move =>
  (moment) => ({ y: 18 * flight(moment, from, from + 0.125) + 11 * flight(moment, from + 0.125, from + 0.23) });

export const breathes =
  (by = 0.04, times = 2): Move =>
  (moment) => ({ wide: 1 - (by / 2) * swing(moment, times), tall: 1 + by * swing(moment, times) });

export const twinkles =
  (offset = 0): Move =>
  (moment) => ({ scale: 0.8 + 0.3 * swing(moment, 2, offset) });

/** Whole turns, clockwise. */
export const spins =
  (turns = 1): Move =>
  (moment) => ({ angle: -360 * turns * moment });

export const circles =
  (across: number, deep: number, offset = 0): Move =>
  (moment) => ({ x: across * swing(moment, 1, offset), y: deep * swing(moment, 1, offset + 0.25) });

/** Appears, goes up (or with less than 0 down) in a wavy line, and is gone. */
export const rises =
  (way: number, offset = 0): Move =>
  (moment) => {
    const part = (moment + offset) % 1;
    return {
      x: 9 * swing(part, 1.5),
      y: way * part,
      scale: Math.max(0, Math.min(1, 7 * (part - 0.03), 7 * (0.97 - part))),
    };
  };
