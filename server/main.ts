import { join } from 'node:path';
import { parseArgs } from 'node:util';
import { startServer } from './server';
import { UnknownExtra } from './services/extras';

const usage = `The game server, and with it the game.

  --port 8123              where it listens
  --public https://…       where phones reach it, by a tunnel or a proxy
  --data build/…           the folder in which it remembers
  --with race-car,…        opens activities now, turns on switches and modes, prepares players; alone it lists the names
  --time 2025-03-07T09:00  what the clock shows at the start; --stopped keeps it there
  --failures '{…}'         what fails, by path, as server/frame/failures.ts describes it
  --controls               lets tests in other processes set clock and failures`;

/** An option has a value that can't be used. */
class WrongOption extends Error {}

function timeOf(text: string): number {
  const time = new Date(text).getTime();
  if (Number.isNaN(time)) throw new WrongOption(`"${text}" is no time.`);
  return time;
}

function failuresOf(text: string) {
  try {
    return JSON.parse(text);
  } catch (error) {
    throw new WrongOption(`--failures takes JSON: ${(error as Error).message}`);
  }
}

try {
  const { values } = parseArgs({
    // `--with` alone gets an empty value, and lists the names.
    args: process.argv
      .slice(2)
      .map((each, at, all) => (each === '--with' && !/^[^-]/.test(all[at + 1] ?? '') ? '--with=' : each)),
    options: {
      port: { type: 'string', default: '8123' },
      public: { type: 'string' },
      data: { type: 'string', default: join(import.meta.dirname, '../build/server-data') },
      with: { type: 'string', multiple: true },
      time: { type: 'string' },
      stopped: { type: 'boolean' },
      failures: { type: 'string', default: '{}' },
      controls: { type: 'boolean' },
      help: { type: 'boolean' },
    },
  });
  if (values.help) {
    console.log(usage);
    process.exit(0);
  }
  const names = values.with?.flatMap((each) => each.split(',')).filter(Boolean);
  if (names?.length === 0) {
    // This server takes a free port and keeps no data, so it disturbs none that runs already.
    console.log(`--with takes these names, with commas between them:\n${(await startServer()).extras.list}`);
    process.exit(0);
  }
  const { address } = await startServer({
    port: Number(values.port),
    publicAddress: values.public,
    data: values.data,
    calendar: true,
    with: names,
    clock: { time: values.time ? timeOf(values.time) : undefined, stopped: values.stopped },
    failures: failuresOf(values.failures),
    controls: values.controls,
    log: console.log,
  });
  if (process.send) {
    // `npm run dev` has started this server behind a page of its own. The server ends with it.
    process.send(address);
    process.once('disconnect', () => process.exit());
  } else console.log(`Tufflo plays at ${address}`);
} catch (error) {
  const { code, message, port } = error as NodeJS.ErrnoException & { port?: number };
  if (code === 'EADDRINUSE')
    console.error(`Port ${port} is taken: perhaps Tufflo runs already? --port chooses another.`);
  else if (error instanceof UnknownExtra) console.error(message);
  // Node's own messages about arguments are plain enough.
  else if (code?.startsWith('ERR_') || error instanceof WrongOption) console.error(`${message}\n\n${usage}`);
  else console.error(error);
  process.exit(1);
}
