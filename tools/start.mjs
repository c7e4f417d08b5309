/** `npm start`: from a fresh clone to a game that plays, in one command. */
import { spawnSync } from 'node:child_process';
import { preparePackages, root } from './setup.mjs';

preparePackages();
for (const command of ['npm run --silent build', 'tsx server/main.ts']) {
  const { status } = spawnSync(command, { cwd: root, shell: true, stdio: 'inherit' });
  if (status) process.exit(status);
}
