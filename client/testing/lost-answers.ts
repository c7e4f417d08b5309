import { vi } from 'vitest';
import { machine } from '#engine';
import { toBase64 } from '#schema/base64';
import { POST_HEAD, packPost } from '#schema/frame';

/**
 * The next answers to a message are lost, though the server has done what it was asked. A path that takes no other
 * fails by `server.failures`.
 */
export function loseAnswers(Message: new () => object, times = 1): void {
  const device = machine();
  const send = device.request;
  const sign = encodeURIComponent(toBase64(packPost(new Message()).subarray(0, POST_HEAD)));
  vi.spyOn(device, 'request').mockImplementation((question) => {
    const running = send.call(device, question);
    if (times === 0 || !`${question.body}`.includes(`info=${sign}`)) return running;
    times--;
    return { ...running, answer: running.answer.then(() => Promise.reject(new Error('lost'))) };
  });
}
