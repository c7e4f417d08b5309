import { type MessagePort, parentPort } from 'node:worker_threads';
import { createMp3Encoder } from 'wasm-media-encoders';
import { type Instrument, instruments, type SoundRecipe } from '../recipe';
import type { Made } from '../source';

/** A thread that plays recipes and presses what is to be heard. */

const RATE = 24_000;
const KILOBITS = 40;
/** How loud music is all the time, and an effect at its loudest: music stays in the background. */
const LOUDNESS = { loop: 0.06, effect: 0.14 };
/** Several sounds at once mustn't add up to more than the speaker can do. */
const PEAK = 0.5;
/** What a loop's file has of the neighbouring rounds, in seconds: encoders add silence at both ends. */
const MARGIN = { before: 0.1, after: 0.25 };
/** Nobody hears what is this quiet. */
const SILENCE = 0.008;

interface Job {
  path: string;
  recipe: SoundRecipe;
  answer: MessagePort;
}

parentPort!.on('message', async ({ path, recipe, answer }: Job) => {
  answer.postMessage(await makeSound(path, recipe).catch((error) => error));
});

async function makeSound(path: string, recipe: SoundRecipe): Promise<Made> {
  const sound = perform(recipe);
  if (!recipe.loop) return { files: { [path]: await encode(sound) } };
  const around = (from: number, to: number) =>
    Float32Array.from({ length: Math.round((to - from) * RATE) }, (_, index) => {
      const place = (Math.round(from * RATE) + index) % sound.length;
      return sound[place < 0 ? place + sound.length : place]!;
    });
  const round = sound.length / RATE;
  const file = await encode(around(-MARGIN.before, round + MARGIN.after));
  return { files: { [path]: file }, rounds: { [path]: round } };
}

interface Note {
  instrument: Instrument;
  volume: number;
  /** In seconds. */
  start: number;
  pitch: number;
}

/** How strong the quavers of a bar are. */
const ACCENTS = [1, 0.7, 0.85, 0.7, 0.95, 0.7, 0.85, 0.7];
/** Seconds between the notes of a chord, as fingers play it. */
const STRUM = 0.012;

const KEYS = ['C', 'C#', 'D', 'D#', 'E', 'F', 'F#', 'G', 'G#', 'A', 'A#', 'B'];

/** Hertz of a note such as A4. */
function pitchOf(note: string): number {
  const key = KEYS.indexOf(note.slice(0, -1));
  if (key < 0) throw new Error(`"${note}" is no note: write it like C5 or F#4`);
  return 440 * 2 ** ((key - 9) / 12 + Number(note.at(-1)) - 4);
}

/** Plays a recipe. What still rings at the end of a loop goes on at its beginning. */
function perform({ step, lines, room = 0, loop = false, volume = 1 }: SoundRecipe): Float32Array {
  let steps = 0;
  const notes = lines.flatMap(({ play, notes, volume }) => {
    const words = notes.split(/[\s|]+/).filter(Boolean);
    steps = Math.max(steps, words.length);
    return words.flatMap((word, index): Note[] => {
      const accent = loop ? ACCENTS[index % ACCENTS.length]! : 1;
      const chord = word === '.' ? [] : word.split('+');
      return chord.map((note, finger) => ({
        instrument: instruments[play],
        volume: volume * accent,
        start: index * step + finger * STRUM,
        pitch: pitchOf(note),
      }));
    });
  });
  const tail = loop ? 0 : Math.max(...notes.map(({ instrument }) => instrument.ring)) * 6 + room;
  const sound = new Float32Array(Math.round((steps * step + tail) * RATE));
  for (const note of notes) add(sound, note, Math.round(note.start * RATE));
  if (room > 0) reverberate(sound, room, loop);
  const even = level(sound, loop, volume);
  return loop ? even : trim(even);
}

function add(sound: Float32Array, { instrument, volume, pitch }: Note, start: number): void {
  const { overtones, attack, ring, bend = 0, noise = false } = instrument;
  const rise = Math.round(attack * RATE);
  for (const [multiple, strength] of Object.entries(overtones)) {
    const hertz = pitch * Number(multiple);
    const wave = noise ? breath(hertz, start) : bend === 0 ? steady(hertz) : sliding(hertz, bend);
    const fade = Math.exp(-Math.sqrt(Number(multiple)) / ring / RATE);
    let loudness = strength * volume;
    for (let i = 0; i < rise; i++) sound[(start + i) % sound.length]! += (wave() * loudness * i) / rise;
    for (let i = rise; loudness > SILENCE * volume; i++) {
      sound[(start + i) % sound.length]! += wave() * loudness;
      loudness *= fade;
    }
  }
}

/** Gives one value after the other. */
type Wave = () => number;

/** A tone that keeps its pitch: each value follows from the two before it. */
function steady(hertz: number): Wave {
  const turn = (2 * Math.PI * hertz) / RATE;
  const factor = 2 * Math.cos(turn);
  let last = 0;
  let before = -Math.sin(turn);
  return () => {
    const next = factor * last - before;
    before = last;
    last = next;
    return next;
  };
}

/** A tone that starts off its pitch and soon comes to it. */
function sliding(hertz: number, bend: number): Wave {
  const settle = Math.exp(-1 / 0.03 / RATE);
  let off = bend;
  let turn = 0;
  return () => {
    turn += (2 * Math.PI * hertz * (1 + off)) / RATE;
    off *= settle;
    return Math.sin(turn);
  };
}

/** How far a follower goes towards each new value if it shall keep only what is lower than a pitch. */
const shareBelow = (hertz: number): number => Math.min(1, (2 * Math.PI * hertz) / RATE);

/** Noise without what is lower than a pitch. The same each time, or each build would make another file. */
function breath(hertz: number, seed: number): Wave {
  const share = shareBelow(hertz);
  let state = seed | 1;
  let low = 0;
  return () => {
    state ^= state << 13;
    state ^= state >>> 17;
    state ^= state << 5;
    const grain = state / 2 ** 31;
    low += (grain - low) * share;
    return grain - low;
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

/** Makes all sounds of a kind equally loud, so that `volume` alone says how they are beside each other. */
function level(sound: Float32Array, loop: boolean, volume: number): Float32Array {
  const heard = toEar(sound);
  const wanted = loop ? LOUDNESS.loop / strength(heard) : LOUDNESS.effect / loudest(heard);
  const peak = sound.reduce((most, value) => Math.max(most, Math.abs(value)), 0);
  const factor = Math.min(wanted * volume, PEAK / peak);
  return sound.map((value) => value * factor);
}

/** What an ear at a phone hears of a sound: little of the depths, more of the heights. */
function toEar(sound: Float32Array): Float32Array {
  let low = 0;
  let middle = 0;
  return sound.map((value) => {
    low += (value - low) * shareBelow(300);
    middle += (value - middle) * shareBelow(2000);
    return value - low + (value - middle) / 2;
  });
}

const strength = (sound: Float32Array): number =>
  Math.sqrt(sound.reduce((sum, value) => sum + value ** 2, 0) / sound.length);

/** The strength of the loudest fifth of a second. */
function loudest(sound: Float32Array): number {
  const length = RATE / 5;
  const moments = Array.from({ length: Math.ceil(sound.length / (length / 4)) }, (_, index) =>
    strength(sound.subarray((index * length) / 4, (index * length) / 4 + length)),
  );
  return Math.max(...moments);
}

function trim(sound: Float32Array): Float32Array {
  const end = sound.findLastIndex((value) => Math.abs(value) > SILENCE) + 1;
  const fade = Math.min(end, 0.05 * RATE);
  return sound.slice(0, end).map((value, index) => value * Math.min(1, (end - index) / fade));
}

/** All sounds share one encoder, for each encoder takes megabytes. */
let onlyEncoder: ReturnType<typeof createMp3Encoder> | undefined;

async function encode(sound: Float32Array): Promise<Buffer> {
  onlyEncoder ??= createMp3Encoder();
  const encoder = await onlyEncoder;
  encoder.configure({ sampleRate: RATE, channels: 1, bitrate: KILOBITS });
  // The encoder overwrites each answer with the next one.
  return Buffer.concat([Buffer.from(encoder.encode([sound])), Buffer.from(encoder.finalize())]);
}
