/*
 * Turns a message port into calls with answers, in both directions. A call waits under its number
 * until the other end has reached into its `own` object and posted an answer or error with that
 * number.
 */
import { reach } from '../page/reach';

interface Port {
  postMessage(message: unknown, transfer: Transferable[]): void;
  onmessage: ((event: MessageEvent) => void) | null;
}

type Message = { id: number; path: string; args: unknown[] } | { id: number; answer?: unknown; error?: string };

/** Lets page and worker call each other. The other end may reach the members of `own`. */
export function openLine(port: Port, own: object) {
  const waiting = new Map<number, [done: (answer: unknown) => void, fail: (error: Error) => void]>();
  const post = (message: Message, transfer: Transferable[] = []) => port.postMessage(message, transfer);
  let count = 0;
  port.onmessage = async ({ data }: MessageEvent<Message>) => {
    const { id } = data;
    // Both ends count from 1, so the same `id` can be in use on each side. Only `path` tells a
    // call from an answer.
    if ('path' in data) {
      try {
        post({ id, answer: await reach(own, data.path, data.args) });
      } catch (error) {
        post({ id, error: (error as Error).stack ?? `${error}` });
      }
      return;
    }
    const [done, fail] = waiting.get(id)!;
    waiting.delete(id);
    if (data.error) fail(new Error(data.error));
    else done(data.answer);
  };
  return (path: string, args: unknown[] = [], transfer?: Transferable[]): Promise<unknown> =>
    new Promise((done, fail) => {
      waiting.set(++count, [done, fail]);
      post({ id: count, path, args }, transfer);
    });
}
