import { mkdirSync } from 'node:fs';
import { basename, join } from 'node:path';
import { createServer } from 'vite';
import { openBrowser } from './browser';

const [path, ...rest] = process.argv.slice(2);
if (!path) {
  console.log('npm run look -- <dialog path, or a module with a prefab> [data as JSON] [width x height] [frames]');
  process.exit(1);
}
const size = rest.find((word) => /^\d+x\d+$/.test(word)) ?? '750x1334';
const frames = rest.find((word) => /^\d+$/.test(word)) ?? '60';
const data = rest.find((word) => word.startsWith('{')) ?? '';
const [width, height] = size.split('x').map(Number);

const root = join(import.meta.dirname, '..');
const server = await createServer({
  root,
  publicDir: 'build',
  logLevel: 'error',
  server: { port: 0, host: '127.0.0.1' },
});
await server.listen();
const browser = await openBrowser();
const page = await browser.newPage({ viewport: { width: width!, height: height! } });
page.on('console', (message) => message.type() === 'error' && console.error(message.text()));
page.on('pageerror', (error) => console.error(error));
const address = server.resolvedUrls!.local[0];
await page.goto(`${address}tools/look/page.html?${new URLSearchParams({ path, data, frames })}`);
await page.waitForFunction('window.ready', null, { timeout: 30_000 });
mkdirSync(join(root, 'build/look'), { recursive: true });
const file = join(root, 'build/look', `${basename(path).replace(/\..*/, '')}.png`);
await page.screenshot({ path: file });
console.log(file);
await browser.close();
await server.close();
process.exit(0);
