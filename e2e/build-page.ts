import { execSync } from 'node:child_process';

/** Runs before the journeys, so that they see the game as it is now. */
export default function buildPage(): void {
  // Tests run in an environment of their own, which isn't that of players.
  const { NODE_ENV: _, ...env } = process.env;
  execSync('npx vite build --mode journey --logLevel warn', { env, stdio: ['ignore', 'ignore', 'inherit'] });
}
