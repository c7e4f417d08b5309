/**
 * `tsx server/main.ts`: the game server, and with it the game.
 *
 *   --port 8123            where it listens
 *   --data build/…         the folder in which it remembers
 *   --time 2025-03-07T09   what the clock shows at the start; --stopped keeps it there
 *   --failures '{…}'       what fails, by path, as `frame/failures.ts` describes it
 *   --controls             lets tests in other processes set clock and failures
 */
import { join } from 'node:path';
import { parseArgs } from 'node:util';
import { startServer } from './server';

try {
  const { values } = parseArgs({
    options: {
      port: { type: 'string', default: '8123' },
      data: { type: 'string', default: join(import.meta.dirname, '../build/server-data') },
      time: { type: 'string' },
      stopped: { type: 'boolean' },
      failures: { type: 'string', default: '{}' },
      controls: { type: 'boolean' },
    },
  });
  const { address } = await startServer({
    port: Number(values.port),
    data: values.data,
    clock: { time: values.time ? new Date(values.time).getTime() : undefined, stopped: values.stopped },
    failures: JSON.parse(values.failures),
    controls: values.controls,
    log: console.log,
  });
  console.log(`Tufflo plays at ${address}`);
} catch (error) {
  const { code, message, port } = error as NodeJS.ErrnoException & { port?: number };
  if (code === 'EADDRINUSE')
    console.error(`Port ${port} is taken: perhaps Tufflo runs already? --port chooses another.`);
  // What Node says of arguments is plain enough.
  else if (code?.startsWith('ERR_')) console.error(`${message}\nserver/main.ts lists the options.`);
  else console.error(error);
  process.exit(1);
}
