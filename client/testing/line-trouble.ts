import { machine } from '#engine';
import type { Asking, Machine, Question } from '#engine/machine/machine';
import { answers } from '#engine/testing';
import { toBase64 } from '#schema/base64';
import { POST_HEAD, packPost } from '#schema/frame';

/** What can happen to questions and answers on their way. */

/** `way` resolves when `open` is called. */
function gate(): { way: Promise<void>; open: () => void } {
  let open = (): void => {};
  const way = new Promise<void>((resolve) => {
    open = resolve;
  });
  return { way, open };
}

/** Handles each question in place of the device, until it calls `done`. `send` passes a question on. */
type Trouble = (question: Question, send: Machine['request'], done: () => void) => Asking;

/** A trouble that is done isn't removed, because another one may have begun meanwhile. It lets all questions pass. */
function makeTrouble(trouble: Trouble): void {
  const device = machine();
  const send = device.request.bind(device);
  let isOver = false;
  const done = () => {
    isOver = true;
  };
  const request: Machine['request'] = (question) => (isOver ? send(question) : trouble(question, send, done));
  Object.assign(device, { request });
}

/** Holds the next request back on its way to the server, until the returned function is called. */
export function holdNextRequest(): () => void {
  const { way, open } = gate();
  makeTrouble((question, send, done) => {
    done();
    return { answer: way.then(() => send(question).answer), abort() {} };
  });
  return open;
}

/** Holds the next answer of a path back on its way from the server, until the returned function is called. */
export function holdNextAnswer(path: string): () => Promise<void> {
  const { way, open } = gate();
  makeTrouble((question, send, done) => {
    const { answer, abort } = send(question);
    if (!question.address.includes(path)) return { answer, abort };
    done();
    // The server handles this question before those that follow. Only the game hears of it later.
    return { answer: answer.then((reply) => way.then(() => reply)), abort };
  });
  return async () => {
    open();
    await answers();
  };
}

/**
 * The next answers to a message are lost, though the server has done what it was asked. For a path that takes a single
 * message, `server.failures` can do that.
 */
export function loseAnswers(Message: new () => object, times = 1): void {
  const sign = encodeURIComponent(toBase64(packPost(new Message()).subarray(0, POST_HEAD)));
  makeTrouble((question, send, done) => {
    const { answer, abort } = send(question);
    if (!`${question.body}`.includes(`info=${sign}`)) return { answer, abort };
    if (--times === 0) done();
    return { answer: answer.then(() => Promise.reject(new Error('lost'))), abort };
  });
}
