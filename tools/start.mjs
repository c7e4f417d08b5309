/** `npm start`: from a fresh clone to a game that plays, in one command. What follows `--` is for the server. */
import { spawn, spawnSync } from 'node:child_process';
import { existsSync } from 'node:fs';
import { setPriority } from 'node:os';
import { join } from 'node:path';
import { hasContent, preparePackages, root, waitForTurn } from './setup.mjs';

const done = waitForTurn();
preparePackages();
const isFirst = !hasContent();
for (const { script, makes, task } of [
  {
    script: `content -- --in-haste${isFirst ? ' --images-later' : ''}`,
    makes: 'content/resources.json',
    task: 'Making pictures, sounds and levels',
  },
  // Packing scripts as small as can be is for players far away: the next start does it.
  { script: `page${isFirst ? ' -- haste' : ''}`, makes: 'page/index.html', task: 'Putting the page together' },
]) {
  // Later on little has changed, and it is done in a moment.
  if (!existsSync(join(root, 'build', makes))) console.log(`${task}, once…`);
  const { status } = spawnSync(`npm run --silent ${script}`, { cwd: root, shell: true, stdio: 'inherit' });
  if (status !== 0) process.exit(status ?? 1);
}
done();
const run = ['--import', 'tsx'];
if (isFirst) {
  // The server waits for what is still drawn, and who plays already comes first.
  const rest = spawn(process.execPath, [...run, 'content/build.ts', '--in-haste'], { cwd: root, stdio: 'inherit' });
  if (rest.pid) setPriority(rest.pid, 10);
}
const server = [...run, 'server/main.ts', ...process.argv.slice(2)];
process.exit(spawnSync(process.execPath, server, { cwd: root, stdio: 'inherit' }).status ?? 0);
