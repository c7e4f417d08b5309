/** `npm start`: from a fresh clone to a running game, in one command. The server gets the options after `--`. */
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
  // Only players far away need packed scripts: the next start packs them.
  { script: `page${isFirst ? ' -- haste' : ''}`, makes: 'page/index.html', task: 'Putting the page together' },
]) {
  // Later builds take only a moment: they print nothing.
  if (!existsSync(join(root, 'build', makes))) console.log(`${task}, once…`);
  const { status } = spawnSync(`npm run --silent ${script}`, { cwd: root, shell: true, stdio: 'inherit' });
  if (status !== 0) process.exit(status ?? 1);
}
done();
const run = ['--import', 'tsx'];
if (isFirst) {
  // The other pictures are drawn while somebody may play already, so the game has priority. The server waits for them.
  const rest = spawn(process.execPath, [...run, 'content/build.ts', '--in-haste'], { cwd: root, stdio: 'inherit' });
  if (rest.pid) setPriority(rest.pid, 10);
}
const server = [...run, 'server/main.ts', ...process.argv.slice(2)];
process.exit(spawnSync(process.execPath, server, { cwd: root, stdio: 'inherit' }).status ?? 0);
