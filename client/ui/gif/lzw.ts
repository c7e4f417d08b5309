const MOST_BITS = 12;
const MOST_CODES = 1 << MOST_BITS;

/** How the pixels of a GIF are packed. */
export const LZW = {
  /** The colour indices of one image in stored order, `most` at the most. Data that is cut or senseless gives fewer. */
  decode(data: Uint8Array, codeSize: number, most: number): Uint8Array {
    const indices = new Uint8Array(most);
    if (codeSize < 1 || codeSize > 8) return indices.subarray(0, 0);
    const clear = 1 << codeSize;
    // Every code above the two marks stands for a run that has been written before.
    const runs: { from: number; length: number }[] = [];
    let [written, lastLength, width] = [0, 0, codeSize + 1];
    let [read, bits, bitCount] = [0, 0, 0];
    while (written < most) {
      for (; bitCount < width && read < data.length; bitCount += 8) bits |= data[read++]! << bitCount;
      if (bitCount < width) break;
      const code = bits & ((1 << width) - 1);
      bits >>= width;
      bitCount -= width;
      if (code === clear) {
        [runs.length, lastLength, width] = [0, 0, codeSize + 1];
        continue;
      }
      // The last run and the first index of this one, which is about to be written behind it.
      if (lastLength > 0 && clear + 2 + runs.length < MOST_CODES) {
        runs.push({ from: written - lastLength, length: lastLength + 1 });
      }
      if (clear + 2 + runs.length >= 1 << width && width < MOST_BITS) width++;
      if (code < clear) {
        indices[written++] = code;
        lastLength = 1;
        continue;
      }
      // The end mark has no run either.
      const run = runs[code - clear - 2];
      if (!run) break;
      lastLength = Math.min(run.length, most - written);
      for (let each = 0; each < lastLength; each++) indices[written++] = indices[run.from + each]!;
    }
    return indices.subarray(0, written);
  },
};
