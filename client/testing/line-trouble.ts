import { vi } from 'vitest';
import { machine } from '#engine';
import { answers } from '#engine/testing';
import { toBase64 } from '#schema/base64';
import { POST_HEAD, packPost } from '#schema/frame';

/** What can happen to questions and answers on their way. */

/** A way that is closed until somebody opens it. */
function gate(): { way: Promise<void>; open: () => void } {
  let open = (): void => {};
  const way = new Promise<void>((resolve) => {
    open = resolve;
  });
  return { way, open };
}

/** Holds the next request back on its way to the server, until the call that it gives. */
export function holdNextRequest(): () => void {
  const device = machine();
  const send = device.request;
  const { way, open } = gate();
  vi.spyOn(device, 'request').mockImplementationOnce((question) => ({
    answer: way.then(() => send.call(device, question).answer),
    abort() {},
  }));
  return open;
}

/** Holds the next answer of a path back on its way from the server, until the call that it gives. */
export function holdNextAnswer(path: string): () => Promise<void> {
  const device = machine();
  const send = device.request;
  const { way, open } = gate();
  const held = vi.spyOn(device, 'request').mockImplementation((question) => {
    const { answer, abort } = send.call(device, question);
    if (!question.address.includes(path)) return { answer, abort };
    held.mockRestore();
    // It has been dealt with before anything that follows.
    return { answer: answer.then((reply) => way.then(() => reply)), abort };
  });
  return async () => {
    open();
    await answers();
  };
}

/**
 * The next answers to a message are lost, though the server has done what it was asked. A path that takes no other
 * fails by `server.failures`.
 */
export function loseAnswers(Message: new () => object, times = 1): void {
  const device = machine();
  const send = device.request;
  const sign = encodeURIComponent(toBase64(packPost(new Message()).subarray(0, POST_HEAD)));
  const lossy = vi.spyOn(device, 'request').mockImplementation((question) => {
    const running = send.call(device, question);
    if (!`${question.body}`.includes(`info=${sign}`)) return running;
    if (--times === 0) lossy.mockRestore();
    return { ...running, answer: running.answer.then(() => Promise.reject(new Error('lost'))) };
  });
}
