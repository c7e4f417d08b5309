/**
 * What a fresh machine lacks: the packages of the lock file, and a browser. Runs on Node alone, before any package is
 * there, so it is plain JavaScript without imports from outside.
 */
import { spawnSync } from 'node:child_process';
import {
  cpSync,
  existsSync,
  lstatSync,
  mkdirSync,
  readFileSync,
  realpathSync,
  renameSync,
  rmSync,
  statSync,
  writeFileSync,
} from 'node:fs';
import { availableParallelism } from 'node:os';
import { delimiter, join } from 'node:path';
import { fileURLToPath } from 'node:url';
import { Worker } from 'node:worker_threads';

// Also an old Node must come as far as the advice to install another.
export const root = join(fileURLToPath(import.meta.url), '../..');
const packages = join(root, 'node_modules');

// What the packages bring to call, found by name here as it is in npm's scripts.
process.env.PATH = join(root, 'node_modules/.bin') + delimiter + process.env.PATH;

// Pictures are drawn on four cores otherwise.
process.env.UV_THREADPOOL_SIZE ??= String(availableParallelism());

/**
 * Prints what to do and ends the program.
 * @param {string} advice
 * @returns {never}
 */
function stop(advice) {
  console.error(`\n${advice}\n`);
  process.exit(1);
}

/**
 * Runs a command and shows what it said only when it failed.
 * @param {string} command
 * @param {string} advice
 */
function run(command, advice) {
  const { status, stdout, stderr } = spawnSync(command, { cwd: root, shell: true, encoding: 'utf8' });
  if (status !== 0) stop(`${stdout}${stderr}\n${advice}`);
}

/** Installs the packages of the lock file unless they are all here, and makes the classes of the messages. */
export function preparePackages() {
  const [major, minor] = process.versions.node.split('.').map(Number);
  if (major < 20 || (major === 20 && minor < 19))
    stop(`Node.js ${process.version} is too old: install 20.19 or newer from https://nodejs.org`);
  const done = waitForTurn();
  const messages = join(root, 'schema/generated');
  const hadMessages = existsSync(messages);
  if (!packagesAreHere()) {
    console.log('Installing packages, once…');
    // Linked packages are another work tree's, and stay as they are.
    if (isLinked()) rmSync(packages);
    run('npm ci --no-audit --no-fund', 'The packages could not be installed: is the npm registry within reach?');
  }
  borrowContent();
  // Where npm may run scripts, new packages have just made them.
  if (hadMessages || !existsSync(messages))
    run('npm run --silent schema', 'The classes of the messages could not be made: mend the files in schema/messages.');
  done();
}

/**
 * Two installations or page builds at a time would take away each other's files. Gives what lets the next one begin; one
 * that was stopped leaves its number behind.
 */
export function waitForTurn() {
  // The commands that we call take part in ours.
  if (process.env.HAS_TURN) return () => {};
  const file = join(root, 'build/turn');
  mkdirSync(join(root, 'build'), { recursive: true });
  writeFileSync(file, '', { flag: 'a' });
  const owner = () => Number(readFileSync(file, 'utf8'));
  if (isRunning(owner())) console.log('Waiting for the one that began before…');
  while (owner() !== process.pid) {
    // By now the number may be that of any other program, which doesn't touch the file.
    const isOver = Date.now() - statSync(file).mtimeMs > 10_000;
    if (isOver || !isRunning(owner())) writeFileSync(file, `${process.pid}`);
    // Whoever else has just written there wins.
    Atomics.wait(new Int32Array(new SharedArrayBuffer(4)), 0, 0, 50);
  }
  // This thread stands still while it waits for its commands.
  const touch = `setInterval(() => require('fs').utimesSync(${JSON.stringify(file)}, new Date(), new Date()), 1000)`;
  const pulse = new Worker(touch, { eval: true, execArgv: [] });
  process.env.HAS_TURN = 'yes';
  return () => {
    delete process.env.HAS_TURN;
    void pulse.terminate();
    writeFileSync(file, '');
  };
}

/** @param {number} id */
function isRunning(id) {
  try {
    return id > 0 && process.kill(id, 0);
  } catch {
    return false;
  }
}

const isLinked = () => lstatSync(packages, { throwIfNoEntry: false })?.isSymbolicLink();

/** A fresh work tree with linked packages begins with the content that their owner has built. */
function borrowContent() {
  const build = join(root, 'build');
  if (!isLinked() || existsSync(join(build, 'content'))) return;
  // The owner may be building now: drafts end in a number. Our own build writes early.json when all is here.
  const filter = (/** @type {string} */ file) => !/(\.\d+|early\.json)$/.test(file);
  const draft = join(build, 'borrowed');
  for (const made of ['plain-memory.json', 'plain', 'content-memory.json', 'content']) {
    const theirs = join(realpathSync(packages), '../build', made);
    if (!existsSync(theirs)) continue;
    // What is left of a copy that was stopped goes first.
    for (const left of [draft, join(build, made)]) rmSync(left, { recursive: true, force: true });
    cpSync(theirs, draft, { recursive: true, filter });
    renameSync(draft, join(build, made));
  }
}

/** Whether the content is all here. The first `npm start` begins with a part of it, and may have been stopped then. */
export function hasContent() {
  const [early, all] = ['early.json', 'resources.json'].map((list) => join(root, 'build/content', list));
  return existsSync(early) && existsSync(all) && !readFileSync(all, 'utf8').includes('"grows":true');
}

/** What tests and pictures stand on, for commands that may be the first in a work tree. */
export function prepareGame() {
  if (existsSync(join(root, 'schema/generated')) && hasContent()) return;
  preparePackages();
  console.log('Making pictures, sounds and levels, once…');
  run('npm run --silent content -- --in-haste', 'The content could not be built.');
}

function packagesAreHere() {
  const installed = join(root, 'node_modules/.package-lock.json');
  if (!existsSync(installed)) return false;
  const [wanted, present] = [join(root, 'package-lock.json'), installed].map(
    (file) => JSON.parse(readFileSync(file, 'utf8')).packages,
  );
  // Optional packages are those of other systems.
  return Object.keys(wanted).every(
    (name) =>
      name === '' || (present[name] ? present[name].version === wanted[name].version : wanted[name].optional === true),
  );
}

/** The browser that CHROMIUM names, or the first one that is found. */
export function findBrowser() {
  const names = ['chromium', 'chromium-browser', 'google-chrome', 'google-chrome-stable', 'microsoft-edge'];
  const folders = (process.env.PATH ?? '').split(delimiter);
  return [
    process.env.CHROMIUM ?? '',
    ...names.flatMap((name) => folders.map((folder) => join(folder, name))),
    '/Applications/Google Chrome.app/Contents/MacOS/Google Chrome',
    'C:\\Program Files\\Google\\Chrome\\Application\\chrome.exe',
  ].find((place) => existsSync(place));
}

/** Installs Debian's Chromium where there is no browser and we may. */
export function prepareBrowser() {
  if (findBrowser()) return;
  const mayInstall = process.getuid?.() === 0 && existsSync('/usr/bin/apt-get');
  if (!mayInstall) {
    stop(
      'The browser tests need Chromium or Chrome, and none was found. On Debian: sudo apt-get install chromium\n' +
        'If you have one elsewhere, set CHROMIUM to its path.',
    );
  }
  console.log('Installing Chromium, once…');
  run(
    'apt-get update && DEBIAN_FRONTEND=noninteractive apt-get install -y --no-install-recommends chromium fonts-liberation',
    'Chromium could not be installed: install it by hand, or set CHROMIUM to the path of a browser.',
  );
}
