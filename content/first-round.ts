/** A frame's header names these values by their places here. Our MP3 files are MPEG-2. */
const KILOBITS = [0, 8, 16, 24, 32, 40, 48, 56, 64, 80, 96, 112, 128, 144, 160];
const RATES = [22_050, 24_000, 16_000];
const SAMPLES = 576;

/**
 * Cuts music that loops after one round. Its file goes on into the next round, but hosts can only repeat whole files:
 * uncut, the music would stumble once a round. An MP3 can be cut after any frame.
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
