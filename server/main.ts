import { readFile } from 'node:fs/promises';
import { createServer } from 'node:http';
import { join } from 'node:path';

const root = join(import.meta.dirname, '../build');
createServer(async (q, r) => {
  const path = new URL(q.url!, 'http://x').pathname;
  if (path === '/notice') return r.end('来自本地服务器的问候');
  try {
    const f = join(root, path.startsWith('/content') ? path : '/page' + (path === '/' ? '/index.html' : path));
    const b = await readFile(f);
    r.setHeader(
      'content-type',
      f.endsWith('.js') ? 'text/javascript' : f.endsWith('html') ? 'text/html' : 'application/octet-stream',
    );
    r.end(b);
  } catch {
    r.statusCode = 404;
    r.end();
  }
}).listen(8123, '127.0.0.1');
