/*
 * Holds the rules of the house to small examples. Sources are handed over as strings together with
 * a path, so nothing on disk is read for them. The first table has what must be refused, the
 * second the exceptions that must pass, and two more tests do the same for features that nobody
 * opens and for pages that name what is gone. The last test works differently: it runs the real
 * linter over a temporary folder with the project's own settings.
 */
import { spawnSync } from 'node:child_process';
import { mkdirSync, mkdtempSync, readFileSync, rmSync, writeFileSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { expect, test } from 'vitest';
import { complaints, unopened, untrue } from './house';

// A row holds a path, a source and a piece of the expected complaint. The path decides which rules
// apply, so the same source may be fine in another room.
test.each([
  // Rooms.
  ['server/race.ts', "import { Node } from '#engine';", 'server/ may not import engine/'],
  ['rules/board.ts', "import type { Item } from '#schema/item';", 'rules/ may not import schema/'],
  ['engine/sound.ts', "export * from '../client/core/log';", 'engine/ may not import client/'],
  ['engine/sound.ts', "import howler from 'howler';", 'engine/ may import no package but pixi.js'],
  ['client/features/shop/shop.ts', "import { Container } from 'pixi.js';", 'ask the engine'],
  // Floors.
  ['client/core/save.ts', "import { post } from '#net/http';", 'core/ stands below net'],
  ['client/ui/toast.ts', "type Mail = import('../features/mail/mail').Mail;", 'ui/ stands below mail'],
  ['client/features/mail/mail.ts', "import { race } from '../../features';", 'mail/ stands below features'],
  // Features.
  ['client/features/mail/dialog-mail.ts', "import { Race } from '../race/race';", 'only race.api.ts of race/'],
  ['client/features/race/race.api.ts', "import type { Lap } from './lap';", 'imports floors only'],
  // The server.
  ['server/frame/http.ts', "import { Wallet } from '../services/wallet';", 'frame/ stands below server/services'],
  ['server/services/town.ts', "import { startServer } from '../server';", 'services/ stands below server/server.ts'],
  ['server/features/race/room.ts', "import { send } from '../mail/send';", 'becomes a service'],
  // What hosts and players never have.
  [
    'client/features/mail/mail.ts',
    "const race = await import('../race/race.api');",
    'import() is only for a .feature.ts',
  ],
  ['client/features/mail/mail.ts', "import { run } from '#engine/testing';", 'engine/testing.ts is for tests'],
  // Hosts.
  ['client/ui/rows.ts', 'const best = rows.toSorted();', 'Hosts have no toSorted()'],
  ['client/ui/rows.ts', 'const isWord = /\\p{L}/u;', 'no look-behind'],
  ['engine/text.ts', 'const after = new RegExp(`(?<=a)b`);', 'no look-behind'],
  ['schema/wire.ts', 'const one = 1n;', 'no BigInt'],
])('%s may not say: %s', (file, source, complaint) => {
  // The list must have exactly one entry, so a source that breaks two rules at once fails here
  // too.
  expect(complaints(file, `\n${source}`)).toEqual([expect.stringContaining(complaint)]);
  expect(complaints(file, `\n${source}`)[0]).toMatch(`${file}:2: `);
});

// Each row is close to something refused above. `main.ts` stands above the features and may import
// `race.ts` itself, while a dialog of another feature gets only `race.api.ts`.
test.each([
  ['client/main.ts', "import { Race } from './features/race/race';"],
  ['client/features/mail/dialog-mail.ts', "import { Race } from '../race/race.api'; import { panel } from '#ui/kit';"],
  ['client/features/mail/mail.feature.ts', "const load = () => import('./dialog-mail.prefab');"],
  [
    'client/features/mail/mail.test.ts',
    "import { run } from '#engine/testing'; import { startServer } from '../../../server/main';",
  ],
  ['client/ui/kit.sheet.ts', "import { dialog } from '../features/mail/dialog-mail.prefab';"],
  ['engine/machine/headless.ts', "import { createCanvas } from '@napi-rs/canvas';"],
])('%s may say: %s', (file, source) => {
  expect(complaints(file, source)).toEqual([]);
});

test('a feature without its line in features.ts is named, in client and server alike', () => {
  const line = "export { mail } from './features/mail/mail.feature';";
  // The line also stands in `client/features/mail/mail.ts`, but only files directly in `client/`
  // or `server/` count, and only for their own room.
  const sources = { 'client/features.ts': line, 'server/features.ts': '', 'client/features/mail/mail.ts': line };
  const files = ['client/features/mail/mail.feature.ts', 'server/features/mail/mail.feature.ts'];
  const found = unopened(new Map([...Object.entries(sources), ...files.map((file) => [file, ''] as const)]));
  expect(found).toEqual([expect.stringMatching(`^${files[1]}: .* server/features.ts`)]);
});

test('a page may not name links, files or commands that are gone', () => {
  // Links are resolved from the page's folder: `../ui/` becomes `client/ui`, which exists because
  // a file lies below it. Web addresses are skipped, and `kit/row.ts` is found by the end of its
  // path.
  const page =
    '[Rows](rows.md), [all](../ui/) and [more](https://a.b/c.md); `kit/row.ts` and `cell.ts`; `npm run look -- ui`, `npm run see`';
  const found = untrue('client/ui/README.md', page, ['client/ui/kit/row.ts'], { look: '' });
  // A complaint ends with the missing name, so its last word is enough. Links come first, then
  // files, then commands.
  expect(found.map((line) => line.split(' ').at(-1))).toEqual(['rows.md', 'cell.ts', 'see']);
});

test("the linter allows the browser's globals only in the engine's machines", () => {
  const folder = mkdtempSync(join(tmpdir(), 'house-'));
  const root = join(import.meta.dirname, '..');
  const config = JSON.parse(readFileSync(join(root, 'biome.json'), 'utf8'));
  // The empty `vcs` comes last and so replaces the project's own entry: the temporary folder is no
  // repository.
  writeFileSync(join(folder, 'biome.json'), JSON.stringify({ ...config, vcs: {} }));
  // One global a line, so that the reported line number tells which global was found.
  const source = ['document', 'window', 'navigator', 'localStorage'].map((name) => `${name}.x();\n`).join('');
  for (const room of ['client/mail', 'engine/machine']) {
    mkdirSync(join(folder, room), { recursive: true });
    writeFileSync(join(folder, room, 'x.ts'), source);
  }
  const biome = join(root, 'node_modules/.bin/biome');
  const { stdout, stderr } = spawnSync(biome, ['lint', '--reporter=github'], { cwd: folder, encoding: 'utf8' });
  // The output is already in memory, so the folder can go before the expectation, which would skip
  // the removal if it failed.
  rmSync(folder, { recursive: true });
  const places = [...(stdout + stderr).matchAll(/noRestrictedGlobals,file=.*?(\w+\/\w+)\/x.ts,line=(\d)/g)];
  // Exactly these four places, in this order: a single finding in `engine/machine` would make the
  // list longer and fail the test.
  expect(places.map(([, room, line]) => `${room}:${line}`)).toEqual([1, 2, 3, 4].map((line) => `client/mail:${line}`));
});
