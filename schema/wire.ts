/** What reads and writes the fields of one kind of message. */
interface Format<T> {
  new (): T;
  write(to: Writer, message: T): void;
  read(from: Reader, message: T): void;
}

/** Writes fields one after the other, each behind its tag. */
export class Writer {
  private bytes = new Uint8Array(1024);
  private length = 0;

  /** The bytes of a whole message. */
  finish<T>(format: Format<T>, message: T): Uint8Array {
    this.length = 0;
    format.write(this, message);
    return this.bytes.slice(0, this.length);
  }

  integer(tag: number, value: number): void {
    this.varint(tag);
    this.varint(value);
  }

  bool(tag: number, value: boolean): void {
    this.integer(tag, value ? 1 : 0);
  }

  double(tag: number, value: number): void {
    this.varint(tag);
    this.makeRoom(8);
    new DataView(this.bytes.buffer).setFloat64(this.length, value, true);
    this.length += 8;
  }

  string(tag: number, text: string): void {
    const start = this.open(tag);
    this.makeRoom(text.length * 3);
    const { bytes } = this;
    let at = this.length;
    for (let index = 0; index < text.length; index++) {
      let code = text.charCodeAt(index);
      if (code < 0x80) {
        bytes[at++] = code;
        continue;
      }
      if (code < 0x800) bytes[at++] = 0xc0 | (code >> 6);
      else {
        if (code >= 0xd800 && code < 0xe000) code = wholeCharacter(text, index);
        if (code < 0x10000) bytes[at++] = 0xe0 | (code >> 12);
        else {
          index++;
          bytes[at++] = 0xf0 | (code >> 18);
          bytes[at++] = 0x80 | ((code >> 12) & 0x3f);
        }
        bytes[at++] = 0x80 | ((code >> 6) & 0x3f);
      }
      bytes[at++] = 0x80 | (code & 0x3f);
    }
    this.length = at;
    this.close(start);
  }

  message<T>(tag: number, format: Format<T>, message: T): void {
    const start = this.open(tag);
    format.write(this, message);
    this.close(start);
  }

  /** A list of numbers in one block. */
  integers(tag: number, values: number[]): void {
    if (values.length === 0) return;
    const start = this.open(tag);
    for (const value of values) this.varint(value);
    this.close(start);
  }

  /** Any whole number; a negative one takes ten bytes. */
  private varint(value: number): void {
    this.makeRoom(10);
    const { bytes } = this;
    let at = this.length;
    let low = value >>> 0;
    let high = low === value ? 0 : Math.floor(value / 2 ** 32) >>> 0;
    while (low > 0x7f || high > 0) {
      bytes[at++] = (low & 0x7f) | 0x80;
      low = ((low >>> 7) | (high << 25)) >>> 0;
      high >>>= 7;
    }
    bytes[at++] = low;
    this.length = at;
  }

  /** Begins a block, with one byte for its size. */
  private open(tag: number): number {
    this.varint(tag);
    this.makeRoom(1);
    return ++this.length;
  }

  private close(start: number): void {
    const size = this.length - start;
    if (size < 0x80) {
      this.bytes[start - 1] = size;
      return;
    }
    // The size needs more than the one byte kept for it, so the block moves back.
    const sizeBytes = Math.ceil((32 - Math.clz32(size)) / 7);
    this.makeRoom(sizeBytes - 1);
    this.bytes.copyWithin(start - 1 + sizeBytes, start, this.length);
    this.length = start - 1;
    this.varint(size);
    this.length += size;
  }

  private makeRoom(count: number): void {
    const needed = this.length + count;
    if (needed <= this.bytes.length) return;
    const grown = new Uint8Array(needed * 2);
    grown.set(this.bytes);
    this.bytes = grown;
  }
}

/** The character that begins here. Half a character, which a cut text may have, becomes the replacement character. */
function wholeCharacter(text: string, index: number): number {
  const code = text.codePointAt(index)!;
  return code < 0x10000 ? 0xfffd : code;
}

/** Reads fields in the order in which they stand. Throws as soon as the bytes make no sense. */
export class Reader {
  private at = 0;
  private end: number;

  constructor(private readonly bytes: Uint8Array) {
    this.end = bytes.length;
  }

  /** The next field's tag, or 0 behind the last one. */
  tag(): number {
    if (this.at === this.end) return 0;
    const tag = this.uint32();
    if (tag < 8) throw new RangeError('A field has no number');
    return tag;
  }

  uint32(): number {
    const start = this.at;
    let value = 0;
    for (let shift = 0; shift < 28 && this.at < this.end; shift += 7) {
      const byte = this.bytes[this.at++]!;
      value |= (byte & 0x7f) << shift;
      if (byte < 0x80) return value;
    }
    this.at = start;
    return this.int64() >>> 0;
  }

  int32(): number {
    return this.uint32() | 0;
  }

  /** For times and counts that outgrow 32 bits; all of them fit a number exactly. */
  int64(): number {
    let low = 0;
    let high = 0;
    for (let shift = 0; shift < 70; shift += 7) {
      if (this.at >= this.end) throw new RangeError('The bytes end inside a field');
      const byte = this.bytes[this.at++]!;
      if (shift < 32) low |= (byte & 0x7f) << shift;
      if (shift > 27) high |= shift < 32 ? (byte & 0x7f) >> (32 - shift) : (byte & 0x7f) << (shift - 32);
      if (byte < 0x80) return high * 2 ** 32 + (low >>> 0);
    }
    throw new RangeError('A number has no end');
  }

  bool(): boolean {
    return this.int64() !== 0;
  }

  double(): number {
    const at = this.advance(8);
    return new DataView(this.bytes.buffer, this.bytes.byteOffset).getFloat64(at, true);
  }

  string(): string {
    const { bytes } = this;
    const size = this.uint32();
    let at = this.advance(size);
    const end = at + size;
    let text = '';
    // Most texts are plain, and four letters at once are quicker than one by one.
    for (; at + 4 <= end; at += 4) {
      const [a, b, c, d] = [bytes[at]!, bytes[at + 1]!, bytes[at + 2]!, bytes[at + 3]!];
      if ((a | b | c | d) > 0x7f) break;
      text += String.fromCharCode(a, b, c, d);
    }
    while (at < end) {
      const first = bytes[at++]!;
      if (first < 0x80) {
        text += String.fromCharCode(first);
        continue;
      }
      if (first < 0xc2) throw new RangeError('A text is damaged');
      const more = first < 0xe0 ? 1 : first < 0xf0 ? 2 : 3;
      let code = first & (0x3f >> more);
      for (const last = at + more; at < last; at++) {
        if (at === end || bytes[at]! >> 6 !== 2) throw new RangeError('A text is damaged');
        code = (code << 6) | (bytes[at]! & 0x3f);
      }
      text += String.fromCodePoint(code);
    }
    return text;
  }

  message<T>(format: Format<T>): T {
    const message = new format();
    const outerEnd = this.enterBlock();
    format.read(this, message);
    this.end = outerEnd;
    return message;
  }

  /** Adds to a list of whole numbers: a block of them, or a single one. */
  integers(tag: number, values: number[]): void {
    if ((tag & 7) === 0) values.push(this.int64());
    else {
      const outerEnd = this.enterBlock();
      while (this.at < this.end) values.push(this.int64());
      this.end = outerEnd;
    }
  }

  /** Reads a block's size, and lets nothing be read behind the block. Returns the end from before. */
  private enterBlock(): number {
    const size = this.uint32();
    const outerEnd = this.end;
    if (size > outerEnd - this.at) throw new RangeError('The bytes end inside a field');
    this.end = this.at + size;
    return outerEnd;
  }

  /** Passes over a field that this side doesn't know. */
  skip(tag: number): void {
    const wireType = tag & 7;
    if (wireType === 0) this.int64();
    else if (wireType === 1) this.advance(8);
    else if (wireType === 2) this.advance(this.uint32());
    else if (wireType === 5) this.advance(4);
    else throw new RangeError('A field is of no known type');
  }

  private advance(count: number): number {
    const at = this.at;
    if (count > this.end - at) throw new RangeError('The bytes end inside a field');
    this.at = at + count;
    return at;
  }
}
