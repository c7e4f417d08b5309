/** `npm run dev`: the game in a page that follows every change of the client and of its content. */
import { spawn } from 'node:child_process';
import { join } from 'node:path';
import { startServer } from '../server/server';
import { serveDevPage } from './dev-page';

const root = join(import.meta.dirname, '..');
spawn('npm', ['run', '--silent', 'content', '--', '--watch'], { cwd: root, stdio: 'inherit' });
const game = await startServer({ data: join(root, 'build/server-data'), calendar: true, log: console.log });
const page = await serveDevPage(game.address);
const content = join(root, 'build/content/resources.json');
page.watcher.add(content).on('all', (_, file) => file === content && page.ws.send({ type: 'full-reload' }));
console.log(`Tufflo plays at ${page.resolvedUrls!.local[0]}`);
console.log('There I opens the inspector, P shows the times of a frame, and ?scene=<name> leads to a test scene.');
