/**
 * `npm test`: runs every check side by side. Prints a line for each one, and what it said when it failed.
 * `npm test -- mail shop` keeps to the tests and scenes that have these words in their path.
 */
import { spawn } from 'node:child_process';
import { readdirSync, readFileSync, rmSync } from 'node:fs';
import { join } from 'node:path';
import { prepareBrowser, preparePackages, root } from './setup.mjs';

const words = process.argv.slice(2);
const features = words.join(' ');
const env = {
  ...process.env,
  FEATURES: features,
  ...(process.stdout.isTTY ? { FORCE_COLOR: '1' } : { NO_COLOR: '1' }),
};
const count = { passed: 0, failed: 0 };

/**
 * Runs a command to its end. True when it succeeds. It counts as one check, or as the tests in its `report`.
 * @param {string} name
 * @param {string} command
 * @param {{ advice?: string, report?: string }} [more] What to do when it fails, and the file that lists its tests.
 * @returns {Promise<boolean>}
 */
async function check(name, command, { advice = '', report } = {}) {
  const start = Date.now();
  const child = spawn(command, { cwd: root, shell: true, stdio: ['ignore', 'pipe', 'pipe'], env });
  let said = '';
  for (const stream of [child.stdout, child.stderr]) stream.setEncoding('utf8').on('data', (text) => (said += text));
  const status = await new Promise((done) => child.on('close', done));
  const { passed, failed } = (report && countTests(report)) || { passed: status === 0 ? 1 : 0, failed: 0 };
  count.passed += passed;
  // A run can fail without a failed test: a file that doesn't load, say.
  count.failed += status === 0 ? 0 : Math.max(1, failed);
  const seconds = ((Date.now() - start) / 1000).toFixed(1);
  if (status === 0) console.log(`✓ ${name}${report ? `: ${passed} passed` : ''} (${seconds} s)`);
  else console.log(`✗ ${name} (${seconds} s): ${command}\n\n${said.trim()}\n${advice}`);
  return status === 0;
}

/** @param {string} report */
function countTests(report) {
  try {
    const { numPassedTests, numFailedTests } = JSON.parse(readFileSync(join(root, report), 'utf8'));
    return { passed: numPassedTests, failed: numFailedTests };
  } catch {
    return null;
  }
}

/** These tests look at all files, so a single feature can fail them, too. */
const FOR_ALL = 'content/ client/features.test server/answers.test';

/** All unit tests, scenes and journeys at once: runs beside each other would fight for the processor. */
function tests() {
  const report = 'build/tests.json';
  rmSync(join(root, report), { force: true });
  return check(
    'tests, scenes and journeys',
    `vitest run --reporter minimal --reporter json --outputFile.json ${report}${features && ` --passWithNoTests ${features} ${FOR_ALL} tools/scenes`}`,
    { report },
  );
}

/** What needs the content of the game. */
async function buildAndTest() {
  // For single features the pictures that `npm start` pressed in haste are good enough.
  if (!(await check('content', `npm run --silent content${features && ' -- --in-haste'}`))) return;
  // Journeys and packages both need it, and would each build it.
  if (!(await check('plain content', 'tsx content/plain.ts'))) return;
  await Promise.all([
    tests(),
    features || check('packages of the hosts', 'npm run --silent hosts'),
    features || check('page and its size', 'npm run --silent page && tsx tools/size.ts'),
  ]);
}

// A misspelt feature would pass, for it has no test that could fail.
const rooms = words.length > 0 ? ['client', 'server', 'engine', 'rules', 'schema', 'content', 'e2e', 'tools'] : [];
const files = rooms.flatMap((room) =>
  readdirSync(join(root, room), { recursive: true, encoding: 'utf8' }).map((file) => join(room, file)),
);
const unknown = words.find((word) => !files.some((file) => file.includes(join(word))));
if (unknown) {
  console.error(`No file has "${unknown}" in its path.`);
  process.exit(1);
}
preparePackages();
prepareBrowser();
await Promise.all([
  check('types', 'tsc'),
  check('format and lint', 'biome check --error-on-warnings', { advice: 'npm run format mends most of this.\n' }),
  check('house', 'tsx tools/house.ts'),
  buildAndTest(),
]);
console.log(`\n${count.passed} passed, ${count.failed} failed`);
process.exit(count.failed === 0 ? 0 : 1);
