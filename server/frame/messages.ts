/*
 * Answers framed protocol messages that come by POST, finding the handler by path and opcode. The
 * `info` field holds a frame in base64; its body is deciphered if need be, decoded and given to
 * the handler, and the reply goes back through the same cipher. Shared paths are opened in the
 * constructor and filled with `on`, while `at` opens a path of its own. Input that can't be read
 * ends in a refusal.
 */
import { fromBase64 } from '#schema/base64';
import { readPost } from '#schema/frame';
import { bytesOf, type MessageClass } from '#schema/message';
import { messagePaths } from '#schema/paths';
import type { Fields } from './fields';
import type { Keys } from './keys';
import { Refusal, wrong } from './refusal';
import type { PlayerCall, Routes } from './routes';

export type Posted<T> = MessageClass<T> & { readonly N: { readonly OpCode: number } };
type Answer<T> = (message: T, call: PlayerCall) => object;

/** What the server answers to framed messages, by path and opcode. */
export class Messages {
  private readonly answers = new Map<string, (body: Uint8Array, call: PlayerCall) => object>();

  constructor(
    private readonly routes: Routes,
    private readonly keys: Keys,
  ) {
    for (const path of Object.values(messagePaths)) routes.post(path, (call) => this.answer(path, call));
  }

  on<T>(server: keyof typeof messagePaths, kind: Posted<T>, answer: Answer<T>): void {
    this.add(messagePaths[server], kind, answer);
  }

  /** For a message that has a path to itself. */
  at<T>(path: string, kind: Posted<T>, answer: Answer<T>): void {
    // Unlike the shared paths, this one refuses a missing or ended session with `sessionInvalid`.
    // Opening a path twice throws, so a path takes one `at`.
    this.routes.postAgain(path, (call) => this.answer(path, call));
    this.add(path, kind, answer);
  }

  private add<T>(path: string, kind: Posted<T>, answer: Answer<T>): void {
    const key = `${path} ${kind.N.OpCode}`;
    if (this.answers.has(key)) throw new Error(`Two features answer opcode ${kind.N.OpCode} at ${path}.`);
    this.answers.set(key, (body, call) => answer(decode(kind, body), call));
  }

  private answer(path: string, call: PlayerCall): Uint8Array | Refusal {
    const packet = readPost(bytesIn(call.body, 'info'));
    const answer = packet && this.answers.get(`${path} ${packet.opcode}`);
    if (!answer) throw wrong(`info holds no message that is answered here (opcode ${packet?.opcode}).`);
    const version = call.body.integer('encryptKeyVersion');
    // Key versions start at 1, so 0 is free to mean that the bytes go plain, both ways.
    const crypt = (bytes: Uint8Array) => (version ? this.keys.apply(call.uid, version, bytes) : bytes);
    const reply = answer(crypt(packet.body), call);
    // A returned refusal must reach `Routes` as it is, because what the handler wrote is then
    // kept.
    return reply instanceof Refusal ? reply : crypt(bytesOf(reply));
  }
}

export function decode<T>(kind: MessageClass<T>, bytes: Uint8Array): T {
  try {
    return kind.decode(bytes);
  } catch {
    throw wrong('The message is damaged.');
  }
}

/** The bytes that a field holds in base64. */
export function bytesIn(body: Fields, name: string): Uint8Array {
  const bytes = fromBase64(body.text(name));
  if (!bytes) throw wrong(`${name} is no base64.`);
  return bytes;
}
