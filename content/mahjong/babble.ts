import type { SoundRecipe } from '../recipe';

const KEYS = ['C', 'C#', 'D', 'D#', 'E', 'F', 'F#', 'G', 'G#', 'A', 'A#', 'B'];
/** Semitones above a voice's own pitch: the five tones of the pavilion's music. */
const TONES = [0, 2, 4, 7, 9];
/** Overtones that colour a note as vowels do, in semitones above it. */
const VOWELS = [12, 19, 24, 28];

/** Counted in semitones from C0. */
const note = (pitch: number): string => `${KEYS[pitch % 12]}${Math.floor(pitch / 12)}`;

/** How a mibo says something: each syllable has its own sung note. Questions rise at their end. */
export function babble(words: string, pitch: number): SoundRecipe {
  const signs = [...words.replace(/[！？～]/g, '')];
  const lift = /[！？]$/.test(words) ? 12 : 0;
  const line = (sound: (sung: number, code: number) => string): string =>
    signs
      .map((sign, at) => {
        const code = sign.charCodeAt(0);
        const sung = pitch + (lift && at === signs.length - 1 ? lift : TONES[code % TONES.length]!);
        return sign === '，' ? '.' : sound(sung, code);
      })
      .join(' ');
  return {
    step: 0.13,
    volume: 0.8,
    lines: [
      { play: 'drop', volume: 0.8, notes: line(note) },
      { play: 'pluck', volume: 0.5, notes: line(note) },
      { play: 'drop', volume: 0.3, notes: line((sung, code) => note(sung + VOWELS[code % VOWELS.length]!)) },
      { play: 'shaker', volume: 0.08, notes: line((_, code) => (code % 3 ? '.' : 'C7')) },
    ],
  };
}
