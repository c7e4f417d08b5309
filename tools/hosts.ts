/*
 * Turns the command line into one settings object, then builds the named targets one after the
 * other, hosts and app alike. Each target writes its folder first and judges it afterwards, so a
 * package with faults still lies there to be looked at. Faults only set the exit code and let the
 * next target run, while a thrown error ends the whole run.
 */
import { execSync } from 'node:child_process';
import { join } from 'node:path';
import { parseArgs } from 'node:util';
import { built } from '../server/frame/built';
import { buildApp, faultsOfUpdates } from './hosts/app';
import { faultsOf, sizesOf } from './hosts/checks';
import { buildCode } from './hosts/code';
import { packageOf, type Settings, writeFolder } from './hosts/package';
import { type HostRow, hosts } from './hosts/table';

const usage = `Builds a package for each host in build/hosts/ and our own app in build/app/.

  wechat app                only these; without a name all
  --server https://…        the game server; the local one unless it is given
  --set getLogLevel=2       another value for a constant of build-only.ts, as JSON or as a text
  --friend-rank <folder>    the program that draws the friend rank`;

/** Builds one thing, and gives a line about it and its faults. */
type Target = (settings: Settings) => Promise<{ line: string; faults: string[] }>;

const hostPackage =
  (name: string, row: HostRow): Target =>
  async (settings) => {
    // The row's constants are spread last, so they win: `--set isAliFarm=false` doesn't change
    // `alipay-farm`.
    const files = packageOf(row, await buildCode({ ...settings.constants, ...row.constants }), settings);
    writeFolder(join(built, 'hosts', name), files);
    const sizes = sizesOf(row, files).map(({ part, size, limit }) => `${part} ${size.toFixed(2)} of ${limit} MB`);
    return { line: sizes.map((size) => size.padEnd(20)).join(''), faults: faultsOf(row, files) };
  };

const app: Target = async (settings) => {
  const files = await buildApp(settings);
  writeFolder(join(built, 'app'), files);
  const size = [...files.values()].reduce((sum, content) => sum + Buffer.byteLength(content), 0) / 2 ** 20;
  return { line: `${size.toFixed(2)} MB in ${files.size} files`, faults: faultsOfUpdates(settings.server) };
};

const targets: Record<string, Target> = {
  ...Object.fromEntries(Object.entries(hosts).map(([name, row]) => [name, hostPackage(name, row)])),
  app,
};

function constantOf(assignment: string): [string, unknown] {
  // The group keeps the text behind the first `=` whole: `a=b=c` gives `a` and `b=c`. Without a
  // `=` there is no second part, so `--set isAliFarm` means true.
  const [name = '', text = 'true'] = assignment.split(/=(.*)/);
  try {
    return [name, JSON.parse(text)];
  } catch {
    // Text that isn't JSON stays as it is: `2` becomes a number, `abc` a string.
    return [name, text];
  }
}

try {
  const { values, positionals } = parseArgs({
    allowPositionals: true,
    options: {
      server: { type: 'string', default: 'http://127.0.0.1:8123' },
      set: { type: 'string', multiple: true, default: [] },
      'friend-rank': { type: 'string' },
      help: { type: 'boolean' },
    },
  });
  if (values.help) {
    console.log(usage);
    process.exit(0);
  }
  const names = positionals.length > 0 ? positionals : Object.keys(targets);
  // `hasOwn` also turns down names that every object inherits, such as `toString`.
  const unknown = names.find((name) => !Object.hasOwn(targets, name));
  if (unknown) throw new Error(`There is no "${unknown}", but ${Object.keys(targets).join(', ')}.`);
  if (!/^https?:\/\/./.test(values.server)) throw new Error('--server takes an address with https:// in front.');
  // This has to come before the targets, since `packageOf` reads the plain content from the disk.
  // A command that fails throws, so nothing is built after it.
  execSync('npm run --silent content:plain', { stdio: 'inherit' });
  const settings = {
    server: values.server.replace(/\/$/, ''),
    constants: Object.fromEntries(values.set.map(constantOf)),
    friendRank: values['friend-rank'],
  };
  for (const name of names) {
    const { line, faults } = await targets[name]!(settings);
    console.log(`${faults.length > 0 ? '✗' : '✓'} ${name.padEnd(13)}${line.trimEnd()}`);
    for (const fault of faults) console.error(`    ${fault}`);
    // Setting the code instead of exiting lets the remaining targets be built.
    if (faults.length > 0) process.exitCode = 1;
  }
} catch (error) {
  const { code, message } = error as NodeJS.ErrnoException;
  console.error(code?.startsWith('ERR_PARSE_ARGS') ? `${message}\n\n${usage}` : message);
  process.exitCode = 1;
}
