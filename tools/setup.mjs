/**
 * Installs what a fresh machine lacks: the packages of the lock file, and a browser. Runs before any package is there,
 * so it is plain JavaScript and imports only what Node brings.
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

// An old Node has no `import.meta.dirname`, but must get as far as the advice to install a newer one.
export const root = join(fileURLToPath(import.meta.url), '../..');
const packages = join(root, 'node_modules');

// Lets us call the packages' commands by name, as npm's scripts do.
process.env.PATH = join(root, 'node_modules/.bin') + delimiter + process.env.PATH;

// Without this, pictures are drawn on four cores only.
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
    // Linked packages belong to another work tree: only the link is removed.
    if (isLinked()) rmSync(packages);
    run('npm ci --no-audit --no-fund', 'The packages could not be installed: is the npm registry within reach?');
  }
  borrowContent();
  // When the classes are new, `npm ci` has just made them.
  if (hadMessages || !existsSync(messages))
    run('npm run --silent schema', 'The classes of the messages could not be made: mend the files in schema/messages.');
  done();
}

/**
 * Waits until no other installation or page build runs in this work tree: two at once would delete each other's files.
 * Call the result at the end, so that the next one can begin.
 */
export function waitForTurn() {
  // Commands that we start belong to our own turn.
  if (process.env.HAS_TURN) return () => {};
  const file = join(root, 'build/turn');
  mkdirSync(join(root, 'build'), { recursive: true });
  writeFileSync(file, '', { flag: 'a' });
  const owner = () => Number(readFileSync(file, 'utf8'));
  if (isRunning(owner())) console.log('Waiting for the one that began before…');
  while (owner() !== process.pid) {
    // The owner touches the file each second. If it was stopped, another program may have its process id by now.
    const isOver = Date.now() - statSync(file).mtimeMs > 10_000;
    if (isOver || !isRunning(owner())) writeFileSync(file, `${process.pid}`);
    // Another process may have written its id at the same time. The last one to write goes first.
    Atomics.wait(new Int32Array(new SharedArrayBuffer(4)), 0, 0, 50);
  }
  // Another thread touches the file, for this one stands still while its commands run.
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

/** A fresh work tree with linked packages copies the content of the work tree that they belong to. */
function borrowContent() {
  const build = join(root, 'build');
  if (!isLinked() || existsSync(join(build, 'content'))) return;
  // A build may be running there. The files that it is still writing end in a number, and aren't copied. Neither is
  // early.json: our own build writes it when all content is here.
  const filter = (/** @type {string} */ file) => !/(\.\d+|early\.json)$/.test(file);
  const draft = join(build, 'borrowed');
  for (const made of ['plain-memory.json', 'plain', 'content-memory.json', 'content']) {
    const theirs = join(realpathSync(packages), '../build', made);
    if (!existsSync(theirs)) continue;
    // An earlier copy may have been stopped half-way.
    for (const left of [draft, join(build, made)]) rmSync(left, { recursive: true, force: true });
    cpSync(theirs, draft, { recursive: true, filter });
    renameSync(draft, join(build, made));
  }
}

/** Whether all content is here. The first `npm start` builds a part first, and may have been stopped after that. */
export function hasContent() {
  const [early, all] = ['early.json', 'resources.json'].map((list) => join(root, 'build/content', list));
  return existsSync(early) && existsSync(all) && !readFileSync(all, 'utf8').includes('"grows":true');
}

/** Builds what tests, scenes and pages need. Their commands may be the first that runs in a work tree. */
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
  // Optional packages may be missing: they are for other systems.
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

/** Installs Debian's Chromium when no browser is found, if this program may. */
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
