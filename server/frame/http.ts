import type { IncomingMessage, ServerResponse } from 'node:http';
import { setTimeout as wait } from 'node:timers/promises';
import { compress, encodingFor } from './compression';
import { Fields } from './fields';
import type { Frame } from './frame';
import { Refusal } from './refusal';

/** In bytes. A picture of 1 MiB fits in, in Base64, even if a form has to escape all its characters. */
const largestBody = 5 << 20;

interface Reply {
  status: number;
  kind?: string;
  body?: string | Uint8Array;
  /** The body compressed by Brotli, if the build has done that. */
  packed?: Uint8Array;
  headers?: Record<string, string>;
}

const json = (status: number, body: unknown): Reply => ({
  status,
  kind: 'application/json',
  body: JSON.stringify(body),
});

/** Takes requests from the net to the routes and files, and their answers back. */
export function answerHttp({ routes, failures, visitors, timers, files }: Frame, log: (line: string) => void) {
  return async (request: IncomingMessage, response: ServerResponse): Promise<void> => {
    try {
      await handle(request, response);
    } catch (error) {
      if (request.errored) return; // The client has gone.
      // Neither the query nor the body is logged: they hold tokens and names.
      log(`${request.method} ${pathOf(request)} failed: ${(error as Error).stack}`);
      if (!response.headersSent) send(response, { status: 500 });
    }
  };

  async function handle(request: IncomingMessage, response: ServerResponse): Promise<void> {
    if (!visitors.admits(request)) return send(response, { status: 403 });
    allowOrigin(request, response);
    if (request.method === 'OPTIONS') return send(response, { status: 204 });
    const path = pathOf(request);
    const failure = failures.next(path);
    if (failure?.delay) await wait(failure.delay);
    if (failure?.status !== undefined || failure?.body !== undefined) {
      const { status = 200, body = '' } = failure;
      return send(response, typeof body === 'string' ? { status, body } : json(status, body));
    }
    const reply = await answer(request, path, failure?.code);
    if (failure?.reply === 'cut') response.destroy();
    // Only the head goes out. It tells a test that nothing else is on its way, so that the test's time can pass.
    else if (failure?.reply === 'never') response.flushHeaders();
    else send(response, reply);
  }

  async function answer(request: IncomingMessage, path: string, refuseWith?: number): Promise<Reply> {
    const query = Fields.ofForm(request.url!.slice(path.length));
    try {
      if (refuseWith !== undefined) throw new Refusal(refuseWith, 'This path was asked to fail.');
      const handler = routes.find(request.method!, path);
      if (!handler) return await file(request, path);
      const text = await readBody(request);
      if (text === undefined) return { status: 413 };
      const body = Fields.ofBody(text);
      const given = (name: string) => query.text(name) || String(request.headers[name] ?? '') || body.text(name);
      // First settles what is due, so that no answer tells of a day that is over but not settled.
      timers.ring();
      const data = handler({ query, body, token: given('t'), build: Number(given('b')) || 0 });
      if (data instanceof Refusal) throw data;
      if (data instanceof Uint8Array) return { status: 200, body: data };
      return json(200, { err_code: 0, err_msg: '', data });
    } catch (error) {
      if (!(error instanceof Refusal)) throw error;
      log(`${request.method} ${path} refused with ${error.code}: ${error.message}`);
      // A client that asks for bytes takes every reply with status 200 for them, and looks for a code only above 200.
      return json(query.flag('isByte') ? 202 : 200, { err_code: error.code, err_msg: error.message });
    }
  }

  async function file(request: IncomingMessage, path: string): Promise<Reply> {
    const found = request.method === 'GET' ? await files.read(path) : undefined;
    if (!found) return { status: 404 };
    const { kind, bytes: body, packed, version } = found;
    // These headers don't depend on the request's `Origin`. If they did, Safari would load preloaded files twice.
    const shared = { 'access-control-allow-origin': '*', vary: 'accept-encoding' };
    if (!version) {
      const headers = { ...shared, 'cache-control': 'max-age=31536000, immutable' };
      return { status: 200, kind, body, packed, headers };
    }
    const headers = { ...shared, 'cache-control': 'no-cache', etag: `W/"${version}"` };
    if (request.headers['if-none-match'] === headers.etag) return { status: 304, kind, headers };
    return { status: 200, kind, body, headers };
  }
}

const pathOf = (request: IncomingMessage): string => request.url!.split('?', 1)[0]!;

async function readBody(request: IncomingMessage): Promise<string | undefined> {
  const parts: Buffer[] = [];
  let size = 0;
  // Reads the body to its end in any case, because the connection serves the next request, too.
  for await (const part of request) {
    size += part.length;
    if (size <= largestBody) parts.push(part);
  }
  return size > largestBody ? undefined : Buffer.concat(parts).toString('utf8');
}

/** Lets a page that was admitted read the answer, even if another server served the page. */
function allowOrigin({ headers: { origin } }: IncomingMessage, response: ServerResponse): void {
  if (!origin) return;
  response.setHeader('access-control-allow-origin', origin);
  response.setHeader('access-control-allow-headers', 'content-type');
}

function send(response: ServerResponse, reply: Reply): void {
  const { status, kind = 'application/octet-stream', body = '', packed, headers } = reply;
  const plain = typeof body === 'string' ? Buffer.from(body) : body;
  const encoding = encodingFor(String(response.req.headers['accept-encoding'] ?? ''), kind, plain.length);
  const bytes = encoding ? (encoding === 'br' && packed) || compress(plain, encoding) : plain;
  response.writeHead(status, {
    'content-type': kind,
    'content-length': bytes.length,
    'cache-control': 'no-store',
    vary: 'origin, accept-encoding',
    ...(encoding && { 'content-encoding': encoding }),
    ...headers,
  });
  response.end(bytes);
}
