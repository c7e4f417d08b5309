/** `npm run dev`: the game in a page that follows every change of the client and of its content. */
import { spawn } from 'node:child_process';
import { join } from 'node:path';
import { createServer } from 'vite';
import { startServer } from '../server/server';

const root = join(import.meta.dirname, '..');
spawn('npm', ['run', '--silent', 'content', '--', '--watch'], { cwd: root, stdio: 'inherit' });
const game = await startServer({ data: join(root, 'build/server-data'), calendar: true, log: console.log });
/** All but the page's own modules. */
const forTheGame = '^/(?![@?]|$|node_modules/|[^?]*\\.(ts|html)(\\?|$))';
const page = await createServer({
  server: { host: '127.0.0.1', proxy: { [forTheGame]: { target: game.address, ws: true } } },
});
await page.listen();
const content = join(root, 'build/content/resources.json');
page.watcher.add(content).on('all', (_, file) => file === content && page.ws.send({ type: 'full-reload' }));
console.log(`Tufflo plays at ${page.resolvedUrls!.local[0]}`);
