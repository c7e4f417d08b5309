import type { IncomingMessage, ServerResponse } from 'node:http';
import { setTimeout as wait } from 'node:timers/promises';
import type { Failures } from './failures';
import { Fields } from './fields';
import type { Files } from './files';
import { Refusal } from './refusal';
import type { Routes } from './routes';

const largestBody = 1 << 20;
const ownAddress = /^(127\.0\.0\.1|\[::1\]|localhost)(:\d+)?$/;

interface Reply {
  status: number;
  kind?: string;
  body?: string | Uint8Array;
}

const json = (status: number, body: unknown): Reply => ({
  status,
  kind: 'application/json',
  body: JSON.stringify(body),
});

/** Takes requests from the net to the routes and files, and their answers back. */
export function answerHttp(routes: Routes, files: Files, failures: Failures, log: (line: string) => void) {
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
    allowPagesOfThisMachine(request, response);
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
    // The head alone tells a test that nothing is under way, so that its time can pass.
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
      const data = handler({ query, body, token: given('t'), build: Number(given('b')) || 0 });
      if (data instanceof Refusal) throw data;
      if (data instanceof Uint8Array) return { status: 200, body: data };
      return json(200, { err_code: 0, err_msg: '', data });
    } catch (error) {
      if (!(error instanceof Refusal)) throw error;
      log(`${request.method} ${path} refused with ${error.code}: ${error.message}`);
      // Who asks for bytes takes a 200 for them, and searches anything above for the code.
      return json(query.flag('isByte') ? 202 : 200, { err_code: error.code, err_msg: error.message });
    }
  }

  async function file(request: IncomingMessage, path: string): Promise<Reply> {
    const found = request.method === 'GET' ? await files.read(path) : undefined;
    return found ? { status: 200, kind: found.kind, body: found.bytes } : { status: 404 };
  }
}

const pathOf = (request: IncomingMessage): string => request.url!.split('?', 1)[0]!;

async function readBody(request: IncomingMessage): Promise<string | undefined> {
  const parts: Buffer[] = [];
  let size = 0;
  // Read to its end in any case: the connection serves the next request too.
  for await (const part of request) {
    size += part.length;
    if (size <= largestBody) parts.push(part);
  }
  return size > largestBody ? undefined : Buffer.concat(parts).toString('utf8');
}

/** A page that another local server serves may ask too; pages from elsewhere may not. */
function allowPagesOfThisMachine({ headers }: IncomingMessage, response: ServerResponse): void {
  const { origin } = headers;
  if (!origin?.startsWith('http://') || !ownAddress.test(origin.slice('http://'.length))) return;
  response.setHeader('access-control-allow-origin', origin);
  response.setHeader('access-control-allow-headers', 'content-type');
  response.setHeader('vary', 'origin');
}

function send(response: ServerResponse, { status, kind = 'application/octet-stream', body = '' }: Reply): void {
  response.writeHead(status, { 'content-type': kind, 'content-length': Buffer.byteLength(body) }).end(body);
}
