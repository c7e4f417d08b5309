// biome-ignore-all lint/complexity/noThisInStatic: a message is made by the class that is asked, not by its base
import { Reader, Writer } from './wire';

/** A field that holds more than a plain value. `T` is what a message holds in it. */
export interface Part<T> {
  readonly form: 'one' | 'list' | 'record';
  readonly of?: new (values?: never) => unknown;
  /** Only the compiler needs this. It never has a value. */
  readonly holds?: T;
}

/** Another message, or nothing. */
/* @__NO_SIDE_EFFECTS__ */
export function one<T>(of: MessageClass<T>): Part<T | undefined> {
  return { form: 'one', of };
}

/** Any number of messages or plain values. */
/* @__NO_SIDE_EFFECTS__ */
export function list<T>(of?: MessageClass<T>): Part<T[]> {
  return { form: 'list', of };
}

/** Messages or plain values by key. */
/* @__NO_SIDE_EFFECTS__ */
export function record<T>(of?: MessageClass<T>): Part<Record<string | number, T>> {
  return { form: 'record', of };
}

/** The fields of a class of messages: their defaults, or what they hold. */
type Shape = Record<string, number | string | boolean | Part<unknown>>;
type Fields<S> = {
  -readonly [Name in keyof S]: S[Name] extends Part<infer T> ? T : S[Name] extends boolean ? boolean : S[Name];
};

/** What a constructor takes: any of the fields, also of the messages inside. */
export type Values<T> = T extends string | number | boolean
  ? T
  : T extends (infer Item)[]
    ? Values<Item>[]
    : { [Name in keyof T]?: Values<T[Name]> | null };

export interface MessageClass<T> {
  new (values?: Values<T>): T;
  encode(message: T): Uint8Array;
  /** Passes over what it doesn't know and throws when the bytes make no sense. */
  decode(bytes: Uint8Array): T;
  write(to: Writer, message: T): void;
  read(from: Reader, message: T): void;
}

/**
 * The base of a class of messages. A field that is a message's own property counts as set, and is written even when it
 * equals the default. Fields that aren't set read as the defaults, which all messages inherit.
 */
/* @__NO_SIDE_EFFECTS__ */
export function message<S extends Shape>(shape: S): MessageClass<Fields<S>> {
  const defaults = Object.entries(shape).filter(([, field]) => typeof field !== 'object');
  const holders = Object.entries(shape).filter(([, field]) => typeof field === 'object' && field.form !== 'one');

  class Message {
    [name: string]: unknown;

    constructor(values?: Record<string, unknown>) {
      for (const [name, field] of holders) this[name] = (field as Part<unknown>).form === 'list' ? [] : {};
      if (!values) return;
      for (const [name, value] of Object.entries(values)) {
        if (value !== undefined && value !== null && Object.hasOwn(shape, name)) this[name] = own(shape[name]!, value);
      }
    }

    static encode(message: Message) {
      return writer.finish(this, message);
    }

    static decode(bytes: Uint8Array) {
      const message = new this();
      this.read(new Reader(bytes), message);
      return message;
    }

    static write(_to: Writer, _message: Message) {}

    static read(from: Reader, _message: Message) {
      for (let tag = from.tag(); tag > 0; tag = from.tag()) from.skip(tag);
    }
  }
  Object.assign(Message.prototype, Object.fromEntries(defaults));
  return Message as unknown as MessageClass<Fields<S>>;
}

const writer = new Writer();

/** The field's own copy of a value given to a constructor, with messages of the right classes. */
function own(field: Shape[string], value: unknown): unknown {
  if (typeof field !== 'object') return value;
  const { form, of: Class } = field;
  const adopt = (item: unknown) => (!Class || item instanceof Class ? item : new Class(item as never));
  if (form === 'one') return adopt(value);
  if (form === 'list') return (value as unknown[]).map(adopt);
  return Object.fromEntries(Object.entries(value as object).map(([key, item]) => [key, adopt(item)]));
}

/** Whether a message got a value for the field, even if that is the default. */
export function isSet(message: object, name: string): boolean {
  return Object.hasOwn(message, name) && (message as Record<string, unknown>)[name] != null;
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

/** How a message of the gateway is named when it is packed into a field that takes any. */
export const getTypeUrl = (name: string, prefix = 'type.googleapis.com'): string => `${prefix}/pbmsg.${name}`;
