/*
 * Scans the source text of the client and the schema for what can be sent to the server, and fails
 * with a list of what nothing answers. Spies on the two registering methods record what a test
 * server opens as it starts, so they must be in place before it does. Paths are then held against
 * the recorded routes, asks against the recorded message handlers, and newly built requests
 * against the words in the server's code.
 */
import { readdirSync, readFileSync } from 'node:fs';
import { join } from 'node:path';
import { expect, onTestFinished, test, vi } from 'vitest';
import { Messages } from './frame/messages';
import { Routes } from './frame/routes';
import { testServer } from './testing';

/** The code of a room without its tests, by file. */
function codeOf(room: string): [file: string, code: string][] {
  const folder = join(import.meta.dirname, '..', room);
  return readdirSync(folder, { recursive: true, encoding: 'utf8' })
    .filter((file) => file.endsWith('.ts') && !/\.(test|scenes|sheet)\.ts$|testing/.test(file))
    .map((file) => [`${room}/${file}`, readFileSync(join(folder, file), 'utf8')]);
}

const constants = /const (\w+) = '(\/[^']+)'/g;
const paths = /['"`](?:(GET|POST) )?(\/(?:mibo|cps|wx_shop|platform)\/[^\s'"`]+)['"`]/g;
const newMessages = /new (?:\w+\.)?(\w+)\(/g;
const questions = /\bask\(\s*'(\w+)',\s*new (?:\w+\.)?(\w+)/g;

test('the server answers everything that the client can ask for', async () => {
  const [opened, taken] = [vi.spyOn(Routes.prototype, 'open'), vi.spyOn(Messages.prototype, 'on')];
  onTestFinished(() => void vi.restoreAllMocks());
  await testServer();
  const routes = opened.mock.calls.map(([method, path]) => `${method} ${path}`).join('\n');
  // Without a method, any one matches. A placeholder stands for one or more segments: `/a/${id}`
  // becomes `/a/[\w/]+`. The end of the pattern also accepts a longer route, but only from a slash
  // on.
  const isOpen = (method = '\\w+', path: string) =>
    new RegExp(`^${method} ${path.replace(/\$\{[^}]*\}/g, '[\\w/]+')}(/|$)`, 'm').test(routes);

  const classes: Record<string, { N?: object }> = Object.assign(
    {},
    ...Object.values(import.meta.glob('../schema/generated/*.ts', { eager: true })),
  );
  // Messages named like `LS2C_` or `SS2C_` go to the client, so they need no answer here.
  const isRequest = (name: string) => 'OpCode' in (classes[name]?.N ?? {}) && !/^\w+2C_/.test(name);
  const known = new Set(codeOf('server').flatMap(([, code]) => code.match(/\w+/g) ?? []));

  const unanswered = new Set<string>();
  for (const [file, code] of [...codeOf('client'), ...codeOf('schema')]) {
    const named = new Map([...code.matchAll(constants)].map(([, name, path]) => [name, path!]));
    // Puts constants in where a slash follows. An unknown name stays, and `isOpen` treats it as a
    // placeholder.
    const whole = code.replace(/\$\{(\w+)\}(?=\/)/g, (text, name) => named.get(name) ?? text);
    for (const [, method, path] of whole.matchAll(paths))
      if (!isOpen(method, path!)) unanswered.add(`${file}: ${path}`);
    for (const [, name] of code.matchAll(newMessages))
      if (isRequest(name!) && !known.has(name!)) unanswered.add(`${file}: ${name}`);
    for (const [, way, name] of code.matchAll(questions))
      if (!taken.mock.calls.some(([server, kind]) => server === way && kind.name === name))
        unanswered.add(`${file}: ${name} at the server "${way}"`);
  }
  expect([...unanswered]).toEqual([]);
});
