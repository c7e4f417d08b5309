/*
 * Sends one request and gives its answer as text or bytes, with a way to call it off.
 */
import type { Asking, Question } from './machine';

/** A request by the standard `fetch`, as browsers and Node have it. */
export function requestByFetch({ method, address, headers, body, wantsBytes }: Question): Asking {
  const running = new AbortController();
  const reply = fetch(address, {
    method,
    signal: running.signal,
    headers,
    body: typeof body === 'object' ? formOf(body) : body,
  });
  // A status such as 404 still resolves. `answer` rejects when the network fails or after `abort`,
  // even while the body is being read.
  return {
    answer: reply.then(async (reply) => ({
      status: reply.status,
      body: await (wantsBytes ? reply.arrayBuffer() : reply.text()),
    })),
    abort: () => running.abort(),
  };
}

function formOf(fields: Record<string, unknown>): FormData {
  const form = new FormData();
  // `append` would send an undefined field as the text "undefined".
  for (const [key, value] of Object.entries(fields)) if (value !== undefined) form.append(key, value as Blob | string);
  return form;
}
