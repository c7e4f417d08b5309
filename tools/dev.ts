/** `npm run dev`: the game in a page that follows every change. What comes after `--` is for the server. */
import { fork, spawn } from 'node:child_process';
import { readFileSync } from 'node:fs';
import { join } from 'node:path';
import { parseArgs } from 'node:util';
import { serveDevPage } from './dev-page';
import { DevServer, isOfServer } from './dev-server';
import { prepareGame, root } from './setup.mjs';

prepareGame();
const options = process.argv.slice(2);
const game = new DevServer(options);
// The server has printed the names for `--with`, or what is wrong with its options.
if (!(await game.start())) process.exit(1);
fork(join(root, 'content/build.ts'), ['--watch'], { execArgv: ['--import', 'tsx'] });
const { port } = parseArgs({ args: options, options: { port: { type: 'string' } }, strict: false }).values;
const page = await serveDevPage(game.address, game.hasStarted, port ? Number(port) : undefined);

const content = join(root, 'build/content/resources.json');
const reload = (): void => page.ws.send({ type: 'full-reload' });
let made = readFileSync(content, 'utf8');
page.watcher.add(content).on('all', async (_, file) => {
  if (file === content) {
    // Each build writes this file, but most don't change it.
    const before = made;
    made = readFileSync(content, 'utf8');
    if (before !== made) reload();
  } else if (file.endsWith('.proto')) spawn('npm', ['run', '--silent', 'schema'], { cwd: root, stdio: 'inherit' });
  else if (isOfServer(file) && (await game.start())) reload();
});
console.log(`Tufflo plays at ${page.resolvedUrls!.local[0]}`);
console.log('There I opens the inspector, P shows the times of a frame, and ?scene=mail/letter leads to that scene.');
