import { createMp3Encoder } from 'wasm-media-encoders';
import { type Instrument, instruments, type SoundRecipe, type Sounds } from '../recipe';
import type { Made, Step } from '../source';

const RATE = 32_000;
const KILOBITS = { loop: 48, effect: 64 } as const;
/** What a loop's file has of the neighbouring rounds, in seconds: encoders add silence at both ends. */
const MARGIN = { before: 0.1, after: 0.25 };
/** A sound has ended when it is this quiet. */
const SILENCE = 0.001;

export function soundSteps(sounds: Sounds): Step[] {
  return Object.entries(sounds).map(([path, recipe]) => ({
    name: path,
    input: [recipe, instruments],
    make: () => makeSound(`${path}.mp3`, recipe),
  }));
}

async function makeSound(path: string, recipe: SoundRecipe): Promise<Made> {
  const sound = perform(recipe);
  if (!recipe.loop) return { files: { [path]: await encode(sound, KILOBITS.effect) } };
  const around = (from: number, to: number) =>
    Float32Array.from({ length: Math.round((to - from) * RATE) }, (_, index) => {
      const place = (Math.round(from * RATE) + index) % sound.length;
      return sound[place < 0 ? place + sound.length : place]!;
    });
  const round = sound.length / RATE;
  const file = await encode(around(-MARGIN.before, round + MARGIN.after), KILOBITS.loop);
  return { files: { [path]: file }, rounds: { [path]: round } };
}

interface Note {
  instrument: Instrument;
  volume: number;
  /** Index of the step it begins with. */
  step: number;
  pitch: number;
}

const KEYS = ['C', 'C#', 'D', 'D#', 'E', 'F', 'F#', 'G', 'G#', 'A', 'A#', 'B'];

/** Hertz of a note such as A4. */
function pitchOf(note: string): number {
  const key = KEYS.indexOf(note.slice(0, -1));
  if (key < 0) throw new Error(`"${note}" is no note: write it like C5 or F#4`);
  return 440 * 2 ** ((key - 9) / 12 + Number(note.at(-1)) - 4);
}

/** Plays a recipe. What still rings at the end of a loop goes on at its beginning. */
function perform({ step, lines, room = 0, loop = false }: SoundRecipe): Float32Array {
  let steps = 0;
  const notes = lines.flatMap(({ play, notes, volume }) => {
    const words = notes.split(/[\s|]+/).filter(Boolean);
    steps = Math.max(steps, words.length);
    return words.flatMap((word, index): Note[] =>
      word === '.'
        ? []
        : word.split('+').map((note) => ({ instrument: instruments[play], volume, step: index, pitch: pitchOf(note) })),
    );
  });
  const tail = loop ? 0 : Math.max(...notes.map(({ instrument }) => instrument.ring)) * 6 + room;
  const sound = new Float32Array(Math.round((steps * step + tail) * RATE));
  for (const note of notes) add(sound, note, Math.round(note.step * step * RATE));
  if (room > 0) reverberate(sound, room, loop);
  return loop ? level(sound) : trim(level(sound));
}

function add(sound: Float32Array, { instrument, volume, pitch }: Note, start: number): void {
  const { overtones, attack, ring, bend = 0, noise = 0 } = instrument;
  const length = Math.round((attack + ring * Math.log(1 / SILENCE)) * RATE);
  const random = noiseFrom(start + pitch);
  for (const [multiple, strength] of Object.entries(overtones)) {
    const fade = ring / Math.sqrt(Number(multiple));
    let turn = 0;
    let breath = 0;
    for (let i = 0; i < length; i++) {
      const time = i / RATE;
      const hertz = pitch * Number(multiple) * (1 + bend * Math.exp(-time / 0.03));
      turn += hertz / RATE;
      // Noise that leans towards the pitch: the difference of two neighbouring smoothings.
      const grain = random();
      breath += (grain - breath) * Math.min(1, (2 * Math.PI * hertz) / RATE);
      const wave = (1 - noise) * Math.sin(2 * Math.PI * turn) + noise * (grain - breath);
      const loudness = time < attack ? time / attack : Math.exp((attack - time) / fade);
      sound[(start + i) % sound.length]! += wave * loudness * strength * volume;
    }
  }
}

/** The same noise each time, or each build would make another file. */
function noiseFrom(seed: number): () => number {
  let state = Math.round(seed * 1000) | 1;
  return () => {
    state ^= state << 13;
    state ^= state >>> 17;
    state ^= state << 5;
    return state / 2 ** 31;
  };
}

/** Echoes from four walls at different distances, each duller than the one before. */
function reverberate(sound: Float32Array, room: number, loop: boolean): void {
  const dry = sound.slice();
  for (const distance of [0.0297, 0.0371, 0.0411, 0.0437]) {
    const delay = Math.round(distance * RATE);
    const echo = new Float32Array(sound.length);
    let dull = 0;
    // A loop hears the end of its last round, so the first time round is for that only.
    for (let i = 0; i < sound.length * (loop ? 2 : 1); i++) {
      const place = i % sound.length;
      const before = i < delay ? 0 : echo[(i - delay) % sound.length]!;
      dull += (before - dull) * 0.55;
      echo[place] = dry[place]! + dull * 0.8;
    }
    for (let i = 0; i < sound.length; i++) sound[i]! += (echo[i]! - dry[i]!) * room * 0.3;
  }
}

/** Makes the loudest moment equally loud in all sounds. */
function level(sound: Float32Array): Float32Array {
  const peak = sound.reduce((most, value) => Math.max(most, Math.abs(value)), 0);
  return sound.map((value) => (value / peak) * 0.7);
}

function trim(sound: Float32Array): Float32Array {
  const end = sound.findLastIndex((value) => Math.abs(value) > SILENCE) + 1;
  const fade = Math.min(end, 0.01 * RATE);
  return sound.slice(0, end).map((value, index) => value * Math.min(1, (end - index) / fade));
}

async function encode(sound: Float32Array, bitrate: 48 | 64): Promise<Buffer> {
  const encoder = await createMp3Encoder();
  encoder.configure({ sampleRate: RATE, channels: 1, bitrate });
  // The encoder's answers are only good until the next one.
  return Buffer.concat([Buffer.from(encoder.encode([sound])), Buffer.from(encoder.finalize())]);
}
