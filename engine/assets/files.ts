/*
 * Turns a file's bytes into assets that hold them as they are, as text or as parsed JSON. Each
 * `load` waits for `from.read` with its own extension; for text and JSON the bytes then go through
 * `decode`, which also serves callers that already have them.
 */
import { Asset } from './asset';
import type { Assets } from './assets';
import { textOf } from './utf8';

/** The bytes of a file as they are. */
export class Bytes extends Asset {
  constructor(readonly content: Uint8Array) {
    super();
  }

  /** @internal */
  static async load(path: string, from: Assets): Promise<Bytes> {
    return new Bytes(await from.read(path, 'bin'));
  }
}

export class Text extends Asset {
  constructor(readonly content: string) {
    super();
  }

  static async decode(bytes: Uint8Array): Promise<Text> {
    return new Text(textOf(bytes));
  }

  /** @internal */
  static async load(path: string, from: Assets): Promise<Text> {
    return Text.decode(await from.read(path, 'txt'));
  }
}

export class Json extends Asset {
  static readonly isUrgent = true;

  constructor(readonly content: unknown) {
    super();
  }

  static async decode(bytes: Uint8Array): Promise<Json> {
    // Malformed JSON rejects the promise, and no asset is made.
    return new Json(JSON.parse(textOf(bytes)));
  }

  /** @internal */
  static async load(path: string, from: Assets): Promise<Json> {
    return Json.decode(await from.read(path, 'json'));
  }
}
