import type { Line, Sounds } from '../../recipe';

/** A degree of the major scale as a note; one with a minus is an octave lower. */
const pitchOf = (degree: number): string => `${'CDEFGAB'[Math.abs(degree) - 1]}${degree < 0 ? 4 : 5}`;

const scale = (folder: string, degrees: number[], lines: (note: string) => Line[]): Sounds =>
  Object.fromEntries(
    degrees.map((degree) => [
      `audio/sound/${folder}/${degree}`,
      { step: 0.05, room: 0.2, volume: 0.6, lines: lines(pitchOf(degree)) },
    ]),
  );

/** The notes of the walking melodies: a toy piano for the party, sleigh bells for the winter. */
export const notes: Sounds = {
  ...scale('party', [-5, -6, -7, 1, 2, 3, 4, 5], (notes) => [
    { play: 'kalimba', notes, volume: 0.7 },
    { play: 'pluck', notes, volume: 0.3 },
  ]),
  ...scale('winter', [-1, -2, -3, -4, -5, -6, -7, 1, 2, 3, 4], (notes) => [
    { play: 'bell', notes, volume: 0.7 },
    { play: 'shaker', notes: 'C7 . C7', volume: 0.15 },
  ]),
};
