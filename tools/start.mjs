/** `npm start`: from a fresh clone to a game that plays, in one command. What follows `--` is for the server. */
import { spawnSync } from 'node:child_process';
import { preparePackages, root } from './setup.mjs';

preparePackages();
const built = spawnSync('npm run --silent build', { cwd: root, shell: true, stdio: 'inherit' });
if (built.status !== 0) process.exit(built.status ?? 1);
const server = ['--import', 'tsx', 'server/main.ts', ...process.argv.slice(2)];
process.exit(spawnSync(process.execPath, server, { cwd: root, stdio: 'inherit' }).status ?? 0);
