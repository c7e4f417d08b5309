/** What the header of a frame of MPEG-2 sound, which ours is, names by numbers. */
const KILOBITS = [0, 8, 16, 24, 32, 40, 48, 56, 64, 80, 96, 112, 128, 144, 160];
const RATES = [22_050, 24_000, 16_000];
const SAMPLES = 576;

/**
 * The beginning of an MP3 that lasts one round of its loop. A loop's file has some of the neighbouring rounds too, and
 * a host's player can only repeat all of a file: uncut, it would stumble once a round. No frame needs a later one.
 */
export function firstRound(mp3: Uint8Array, seconds: number): Uint8Array {
  let end = 0;
  for (let left = seconds; ; ) {
    if (mp3[end] !== 0xff || mp3[end + 1]! >> 1 !== 0x79) throw new Error(`No frame of MPEG-2 sound begins at ${end}`);
    const form = mp3[end + 2]!;
    const length = SAMPLES / RATES[(form >> 2) & 3]!;
    if (left < length / 2) return mp3.subarray(0, end);
    left -= length;
    end += Math.floor(length * KILOBITS[form >> 4]! * 125 + 1e-6) + ((form >> 1) & 1);
  }
}
