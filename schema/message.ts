// biome-ignore-all lint/complexity/noThisInStatic: a message is made by the class that is asked, not by its base
import protobuf from 'protobufjs/minimal.js';

const { Reader, Writer } = protobuf;
type Reader = protobuf.Reader;
type Writer = protobuf.Writer;

const VARINT = 0;
const FIXED64 = 1;
const DELIMITED = 2;

/** How a single value is written and read, without its tag. */
export interface Kind<T, Unset = T> {
  readonly wireType: number;
  /** What a field reads as that never got a value. */
  readonly unset: Unset;
  /** Brings a value given to a constructor into the message's own form. */
  adopt?(value: T): T;
  write(writer: Writer, value: T): void;
  read(reader: Reader): T;
}

export const int32: Kind<number> = {
  wireType: VARINT,
  unset: 0,
  write: (writer, value) => writer.int32(value),
  read: (reader) => reader.int32(),
};

export const uint32: Kind<number> = {
  wireType: VARINT,
  unset: 0,
  write: (writer, value) => writer.uint32(value),
  read: (reader) => reader.uint32(),
};

/** For times and counts that outgrow 32 bits; all of them fit a number exactly. */
export const int64: Kind<number> = {
  wireType: VARINT,
  unset: 0,
  write: (writer, value) => writer.int64(value),
  read: (reader) => {
    const value: number | protobuf.Long = reader.int64();
    return typeof value === 'number' ? value : value.high * 2 ** 32 + (value.low >>> 0);
  },
};

export const double: Kind<number> = {
  wireType: FIXED64,
  unset: 0,
  write: (writer, value) => writer.double(value),
  read: (reader) => reader.double(),
};

export const bool: Kind<boolean> = {
  wireType: VARINT,
  unset: false,
  write: (writer, value) => writer.bool(value),
  read: (reader) => reader.bool(),
};

export const string: Kind<string> = {
  wireType: DELIMITED,
  unset: '',
  write: (writer, value) => writer.string(value),
  read: (reader) => reader.string(),
};

/** One field of a message class; `T` is what a message holds in it. */
export interface Field<T> {
  readonly number: number;
  readonly form: 'one' | 'list' | 'map';
  readonly kind: Kind<unknown, unknown>;
  readonly unset: T;
}

/** A single value. */
/* @__NO_SIDE_EFFECTS__ */
export function one<T, Unset>(number: number, kind: Kind<T, Unset>): Field<T | Unset> {
  return { number, form: 'one', kind, unset: kind.unset };
}

/** Any number of values. */
/* @__NO_SIDE_EFFECTS__ */
export function list<T, Unset>(number: number, kind: Kind<T, Unset>): Field<T[]> {
  return { number, form: 'list', kind, unset: [] };
}

/** Values by key; on the wire a list of pairs. */
/* @__NO_SIDE_EFFECTS__ */
export function map<T, Unset>(
  number: number,
  key: Kind<string> | Kind<number>,
  kind: Kind<T, Unset>,
): Field<Record<string | number, T>> {
  const Pair = message({ key: one(1, key as Kind<string | number>), value: one(2, kind) });
  return { number, form: 'map', kind: Pair, unset: {} };
}

type Shape = Record<string, Field<unknown>>;
type Fields<S> = { -readonly [Name in keyof S]: S[Name] extends Field<infer T> ? T : never };

/** What a constructor takes: any of the fields, also of the messages inside. */
export type Values<T> = T extends string | number | boolean
  ? T
  : T extends (infer Item)[]
    ? Values<Item>[]
    : { [Name in keyof T]?: Values<T[Name]> | null };

/**
 * A class of messages. A field set to its default is written, an unset one is not;
 * what a message holds itself counts as set, what it inherits are the defaults.
 */
export interface MessageClass<T> extends Kind<T, undefined> {
  new (values?: Values<T>): T;
  encode(message: T): Uint8Array;
  /** Skips what it doesn't know and throws when the bytes end inside a field. */
  decode(bytes: Uint8Array): T;
}

/** A field as it stands on the wire under one of its tags. */
interface Entry extends Omit<Field<unknown>, 'number'> {
  name: string;
  tag: number;
  /** Lists of numbers stand in one block, without a tag for each. */
  packed: boolean;
}

type Held = Record<string, unknown>;
type Pair = { key: string; value: unknown };

/** Makes the class of the messages with these fields, listed by rising number. */
/* @__NO_SIDE_EFFECTS__ */
export function message<S extends Shape>(shape: S): MessageClass<Fields<S>> {
  const entries: Entry[] = [];
  const byTag: Entry[] = [];
  for (const [name, { number, form, kind, unset }] of Object.entries(shape)) {
    const register = (wireType: number, packed: boolean) => {
      const tag = (number << 3) | wireType;
      byTag[tag] = { name, tag, form, kind, unset, packed };
      return byTag[tag];
    };
    const plain = register(kind.wireType, false);
    const packs = form === 'list' && kind.wireType !== DELIMITED;
    entries.push(packs ? register(DELIMITED, true) : plain);
  }
  const holders = entries.filter(({ form }) => form !== 'one');

  class Message {
    [name: string]: unknown;

    constructor(values?: Held) {
      for (const { name, form } of holders) this[name] = form === 'list' ? [] : {};
      if (!values) return;
      for (const entry of entries) {
        const value = Object.hasOwn(values, entry.name) ? values[entry.name] : undefined;
        if (value !== undefined && value !== null) this[entry.name] = adopt(entry, value);
      }
    }

    static readonly wireType = DELIMITED;
    static readonly unset = undefined;

    static adopt(value: Message) {
      return value instanceof this ? value : new this(value);
    }

    static write(writer: Writer, message: Message) {
      writer.fork();
      writeFields(writer, message);
      writer.ldelim();
    }

    static read(reader: Reader) {
      const outerEnd = enterBlock(reader);
      const message = new this();
      readFields(reader, message);
      reader.len = outerEnd;
      return message;
    }

    static encode(message: Message) {
      const writer = Writer.create();
      writeFields(writer, message);
      return writer.finish();
    }

    static decode(bytes: Uint8Array) {
      const message = new this();
      readFields(new Reader(bytes), message);
      return message;
    }
  }
  for (const { name, form, unset } of entries) if (form === 'one') Message.prototype[name] = unset;

  function writeFields(writer: Writer, message: Held) {
    for (const entry of entries) {
      const value = message[entry.name];
      if (value === undefined || value === null) continue;
      if (entry.form !== 'one') writeMany(writer, entry, value);
      else if (value !== entry.unset || Object.hasOwn(message, entry.name)) {
        writer.uint32(entry.tag);
        entry.kind.write(writer, value);
      }
    }
  }

  function readFields(reader: Reader, message: Held) {
    while (reader.pos < reader.len) {
      const tag = reader.uint32();
      const entry = byTag[tag];
      if (entry === undefined) reader.skipType(tag & 7, 0, tag >>> 3);
      else if (entry.form === 'one') message[entry.name] = entry.kind.read(reader);
      else readMany(reader, entry, message[entry.name]);
    }
  }

  return Message as unknown as MessageClass<Fields<S>>;
}

function adopt({ form, kind }: Entry, value: unknown) {
  const own = (item: unknown) => (kind.adopt ? kind.adopt(item) : item);
  if (form === 'one') return own(value);
  if (form === 'list') return (value as unknown[]).map(own);
  return Object.fromEntries(pairs(value).map((pair) => Object.values(own(pair) as Pair)));
}

function pairs(value: unknown): Pair[] {
  return Object.entries(value as Held).map(([key, value]) => ({ key, value }));
}

function writeMany(writer: Writer, { form, kind, tag, packed }: Entry, value: unknown) {
  const items = form === 'map' ? pairs(value) : (value as unknown[]);
  if (packed && items.length > 0) writer.uint32(tag).fork();
  for (const item of items) {
    if (!packed) writer.uint32(tag);
    kind.write(writer, item);
  }
  if (packed && items.length > 0) writer.ldelim();
}

function readMany(reader: Reader, { form, kind, packed }: Entry, held: unknown) {
  if (form === 'map') {
    const { key, value } = kind.read(reader) as Pair;
    (held as Held)[key] = value;
  } else if (packed) {
    const outerEnd = enterBlock(reader);
    while (reader.pos < reader.len) (held as unknown[]).push(kind.read(reader));
    reader.len = outerEnd;
  } else (held as unknown[]).push(kind.read(reader));
}

/** Reads a block's length and puts everything behind the block out of reach; gives the end to return to. */
function enterBlock(reader: Reader) {
  const end = reader.uint32() + reader.pos;
  const outerEnd = reader.len;
  if (end > outerEnd) throw new RangeError('A field ends beyond its message');
  reader.len = end;
  return outerEnd;
}

/** An enumeration that belongs to one message: values by name, and names by value. */
/* @__NO_SIDE_EFFECTS__ */
export function names<const T extends Record<string, number>>(members: T): T & Record<number, string> {
  const byValue = Object.entries(members).map(([name, value]) => [value, name]);
  return { ...members, ...Object.fromEntries(byValue) };
}

/** The bytes of any message, made by its own class. */
export function bytesOf(message: object): Uint8Array {
  return (message.constructor as MessageClass<unknown>).encode(message);
}

/** The number under which a message travels. */
export function opcodeOf(message: object): number {
  const { N } = message.constructor as { N?: { OpCode: number } };
  if (!N) throw new TypeError('This message only travels inside others');
  return N.OpCode;
}
