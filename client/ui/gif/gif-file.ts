/** How an image is shown. */
interface GifControl {
  /** The disposal method. */
  disp: number;
  /** In hundredths of a second. */
  delay: number;
  /** The colour index that is clear; −1 for none. */
  tranIndex: number;
}

export interface GifImage {
  x: number;
  y: number;
  w: number;
  h: number;
  isInterlaced: boolean;
  /** Red, green and blue of each index: its own table, or else the file's. */
  colorTab: Uint8Array;
  codeSize: number;
  srcBuf: Uint8Array;
}

/** What a file says, with its pixels still packed. */
export interface GifFile {
  header: string;
  appVersion: string;
  comment: string;
  frames: { ctrl: GifControl; img: GifImage }[];
}

const [EXTENSION, IMAGE] = [0x21, 0x2c];
const [PLAIN_TEXT, CONTROL, COMMENT, APPLICATION] = [0x01, 0xf9, 0xfe, 0xff];
const NO_CONTROL: GifControl = { disp: 0, delay: 0, tranIndex: -1 };

/** Reads the blocks of a GIF89a file. One that ends early gives the frames so far. */
export function readGifFile(bytes: Uint8Array): GifFile {
  const reader = new Reader(bytes);
  const file: GifFile = { header: textOf(reader.bytes(6)), appVersion: '', comment: '', frames: [] };
  // Of the logical screen only its colours count.
  const globalColours = reader.colours(reader.bytes(7)[4] ?? 0) ?? new Uint8Array();
  let ctrl = NO_CONTROL;
  for (let block = reader.byte(); block === EXTENSION || block === IMAGE; block = reader.byte()) {
    if (block === IMAGE) {
      const img = readImage(reader, globalColours);
      if (img) file.frames.push({ ctrl, img });
      ctrl = NO_CONTROL;
      continue;
    }
    const label = reader.byte();
    if (label === CONTROL) {
      ctrl = readControl(reader);
      continue;
    }
    if (label === APPLICATION) file.appVersion = textOf(reader.expect(11).bytes(11));
    const content = reader.subBlocks();
    if (label === COMMENT) file.comment += textOf(content);
    // Texts aren't drawn, but the control before a text belongs to it.
    if (label === PLAIN_TEXT) ctrl = NO_CONTROL;
  }
  return file;
}

function readControl(reader: Reader): GifControl {
  const [flags, delay, clear] = [reader.expect(4).byte(), reader.word(), reader.byte()];
  reader.expect(0);
  return { disp: (flags >> 2) & 7, delay, tranIndex: flags & 1 ? clear : -1 };
}

function readImage(reader: Reader, globalColours: Uint8Array): GifImage | null {
  const [x, y, w, h, flags] = [reader.word(), reader.word(), reader.word(), reader.word(), reader.byte()];
  const colorTab = reader.colours(flags) ?? globalColours;
  const codeSize = reader.byte();
  if (reader.isAtEnd) return null;
  return { x, y, w, h, isInterlaced: (flags & 0x40) !== 0, colorTab, codeSize, srcBuf: reader.subBlocks() };
}

const textOf = (bytes: Uint8Array): string => Array.from(bytes, (byte) => String.fromCharCode(byte)).join('');

/** Goes through a file. Beyond its end there are zeros, which end every block and the file. */
class Reader {
  private at = 0;

  constructor(private readonly file: Uint8Array) {}

  get isAtEnd(): boolean {
    return this.at >= this.file.length;
  }

  byte(): number {
    return this.file[this.at++] ?? 0;
  }

  word(): number {
    return this.byte() | (this.byte() << 8);
  }

  bytes(count: number): Uint8Array {
    this.at += count;
    return this.file.subarray(this.at - count, this.at);
  }

  /** Skips a byte that must have this value. */
  expect(value: number): this {
    if (!this.isAtEnd && this.byte() !== value) throw new Error('解析出错');
    return this;
  }

  /** The table of colours that the flags of a screen or an image announce. */
  colours(flags: number): Uint8Array | null {
    return flags & 0x80 ? this.bytes(3 * 2 ** ((flags & 7) + 1)) : null;
  }

  /** Pieces with their lengths before them, up to an empty one, joined. */
  subBlocks(): Uint8Array {
    const pieces: Uint8Array[] = [];
    for (let length = this.byte(); length > 0; length = this.byte()) pieces.push(this.bytes(length));
    const joined = new Uint8Array(pieces.reduce((sum, piece) => sum + piece.length, 0));
    let filled = 0;
    for (const piece of pieces) {
      joined.set(piece, filled);
      filled += piece.length;
    }
    return joined;
  }
}
