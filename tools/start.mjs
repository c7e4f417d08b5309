/** `npm start`: from a fresh clone to a game that plays, in one command. What follows `--` is for the server. */
import { spawnSync } from 'node:child_process';
import { existsSync } from 'node:fs';
import { join } from 'node:path';
import { preparePackages, root } from './setup.mjs';

preparePackages();
for (const { script, makes, task } of [
  { script: 'content', makes: 'content/resources.json', task: 'Making pictures, sounds and levels' },
  { script: 'page', makes: 'page/index.html', task: 'Putting the page together' },
]) {
  // Later on little has changed, and it is done in a moment.
  if (!existsSync(join(root, 'build', makes))) console.log(`${task}, once…`);
  const { status } = spawnSync(`npm run --silent ${script}`, { cwd: root, shell: true, stdio: 'inherit' });
  if (status !== 0) process.exit(status ?? 1);
}
const server = ['--import', 'tsx', 'server/main.ts', ...process.argv.slice(2)];
process.exit(spawnSync(process.execPath, server, { cwd: root, stdio: 'inherit' }).status ?? 0);
