import { readdirSync, readFileSync } from 'node:fs';
import { join, posix } from 'node:path';
import { fileURLToPath } from 'node:url';
import { parseSync, Visitor } from 'oxc-parser';
import { imports as aliases, scripts } from '../package.json';
import { visitWhatHostsLack } from './hosts/language';

/**
 * Checks the arrows of `docs/house.md`: which room may import which. Tests and scenes follow them too, but may also
 * import the local server, every package and modules called `testing`. Look sheets may import anything. The pages for
 * developers may name only links, files and commands that exist.
 */

/** The rooms, and the other rooms and packages that each may import; true for all packages. */
const rooms: Record<string, { rooms: string[]; packages: string[] | true }> = {
  client: { rooms: ['engine', 'rules', 'schema'], packages: [] },
  server: { rooms: ['rules', 'schema'], packages: true },
  engine: { rooms: [], packages: ['pixi.js', 'fflate'] },
  rules: { rooms: [], packages: [] },
  schema: { rooms: [], packages: ['@noble/ciphers', '@noble/hashes'] },
  content: { rooms: ['rules', 'schema'], packages: true },
};

/** The floors of `client/`, lowest first. The features stand on them, each in a folder of `features/`. */
const floors = ['core', 'host', 'net', 'ui', 'live'];
const FEATURES = floors.length;
/** `main.ts` and the other files that know all features. */
const ROOF = FEATURES + 1;
const serverFloors = ['frame', 'services', 'features'];

/** The only files that may load code while the game runs. Hosts have no `import()`, so a package replaces it there. */
const loadsCode = /^engine\/machine\/|^client\/main\.ts$|\.feature\.ts$/;
/** Each machine of the engine needs its own packages. The generators of the messages' classes never reach players. */
const mayImportAnyPackage = /^(engine\/machine\/|schema\/generat(e|or)\.ts$)/;
const runsElsewhere = /^(engine\/machine\/(browser|headless|web-)|schema\/(bench|generat))/;
const isSheet = (file: string) => file.endsWith('.sheet.ts');
const isTest = (file: string) => /\.(test|scenes)\.ts$|\/testing(\.ts$|\/)/.test(file);

/** What is wrong with one file of a room, each with its line and what to do instead. */
export function complaints(file: string, source: string): string[] {
  const { module, program } = parseSync(file, source);
  const found: string[] = [];
  const complain = (offset: number, text: string) =>
    found.push(`${file}:${source.slice(0, offset).split('\n').length}: ${text}`);

  const check = (offset: number, wanted: string) => {
    const complaint = isSheet(file) ? null : complaintAbout(file, wanted);
    if (complaint) complain(offset, `${complaint} ("${wanted}")`);
  };
  for (const { start, moduleRequest } of module.staticImports) check(start, moduleRequest.value);
  for (const { start, entries } of module.staticExports) {
    const wanted = entries.find((entry) => entry.moduleRequest)?.moduleRequest;
    if (wanted) check(start, wanted.value);
  }
  new Visitor({ TSImportType: ({ start, source }) => check(start, source.value) }).visit(program);

  const runsInHosts = /^(client|engine|rules|schema)\//.test(file) && !isTest(file) && !isSheet(file);
  if (runsInHosts && !loadsCode.test(file)) {
    for (const { start } of module.dynamicImports)
      complain(start, 'import() is only for a .feature.ts: import it at the top, or give the prefab a row there');
  }
  if (runsInHosts && !runsElsewhere.test(file)) visitWhatHostsLack(program, complain);
  return found;
}

function complaintAbout(file: string, wanted: string): string | null {
  const from = file.split('/')[0]!;
  const path = resolve(file, wanted);
  if (!path) return isTest(file) ? null : complaintAboutPackage(file, wanted);
  const [to, inside] = path.split('/') as [string, string?];
  // Every room may import package.json and other files of the root.
  if (!inside) return null;
  if (isTest(path) || isSheet(path))
    return isTest(file) ? null : `${path} is for tests: move what the game needs out of it`;
  if (from === to && file.startsWith('client/testing/')) return null;
  if (from === to && from === 'server') return isTest(file) ? null : complaintAboutServer(file, path);
  if (from === to) return from === 'client' ? complaintAboutFloor(file, path) : null;
  if (isTest(file) && to === 'server') return null;
  const allowed = rooms[from]!.rooms;
  if (allowed.includes(to)) return null;
  return `${from}/ may not import ${to}/, only ${allowed.join(', ') || 'itself'}: move what both need to a room that both may import`;
}

function complaintAboutPackage(file: string, wanted: string): string | null {
  const room = file.split('/')[0]!;
  const { packages } = rooms[room]!;
  if (packages === true || mayImportAnyPackage.test(file)) return null;
  if (packages.some((name) => wanted === name || wanted.startsWith(`${name}/`))) return null;
  return `${room}/ may import ${packages.length > 0 ? `no package but ${packages.join(', ')}` : 'no packages'}: ask the engine for it`;
}

function complaintAboutFloor(file: string, path: string): string | null {
  const [from, to] = [rank(file), rank(path)];
  const [here, there] = [home(file), home(path)];
  if (file.endsWith('.api.ts') && to >= FEATURES && !(here === there && path.endsWith('.api.ts')))
    return 'An .api.ts imports floors only: put the record into it, and name what the manager does in an interface';
  if (from < to)
    return `${here}/ stands below ${there}: declare a hook in ${here}/ and let ${there} fill it, or let it hand over what is needed`;
  if (from === FEATURES && here !== there && to === FEATURES && !path.endsWith('.api.ts'))
    return `${here}/ sees only ${there}.api.ts of ${there}/: add what you need to its interface and get it with use()`;
  return null;
}

/** `frame/` ← `services/` ← the features, which don't see one another ← the files at the top. */
function complaintAboutServer(file: string, path: string): string | null {
  const [from, to] = [file, path].map((each) => serverFloors.indexOf(each.split('/')[1]!));
  if (from === -1) return null;
  if (to === -1 || from! < to!) return `${home(file)}/ stands below ${path}: let what is above register with it`;
  if (from === to && home(file) !== home(path))
    return `${home(file)}/ may not import ${home(path)}/: what several features need becomes a service`;
  return null;
}

/** The floor or the feature that a file belongs to. */
function home(path: string): string {
  const [, folder, inside] = path.split('/');
  return folder === 'features' ? inside! : folder!;
}

function rank(path: string): number {
  const [, folder, inside] = path.split('/');
  if (!inside) return ROOF;
  const floor = floors.indexOf(folder!);
  return floor < 0 ? FEATURES : floor;
}

/** The path of an imported file from the root on; null for a package. */
function resolve(file: string, wanted: string): string | null {
  if (wanted.startsWith('.')) return `${posix.join(posix.dirname(file), wanted).replace(/\.ts$/, '')}.ts`;
  for (const [alias, target] of Object.entries(aliases)) {
    if (alias === wanted) return target.slice(2);
    if (alias.endsWith('*') && wanted.startsWith(alias.slice(0, -1)))
      return target.slice(2).replace('*', wanted.slice(alias.length - 1));
  }
  return null;
}

/** The features that no file at the top of their room names. `sources` has all files by their paths. */
export function unopened(sources: ReadonlyMap<string, string>): string[] {
  const tops = [...sources].filter(([file]) => /^(client|server)\/[^/]+$/.test(file));
  return [...sources.keys()].flatMap((file) => {
    const [, room, path] = /^(client|server)\/(features\/.+\.feature)\.ts$/.exec(file) ?? [];
    const isOpened = tops.some(([top, source]) => top.startsWith(`${room}/`) && source.includes(`'./${path}'`));
    return path && !isOpened ? [`${file}: nobody opens it: give it a line in ${room}/features.ts`] : [];
  });
}

/** The links, files and commands that a page names but that don't exist. Stamps are an example: they may be missing. */
export function untrue(page: string, text: string, files: readonly string[], commands: object): string[] {
  const named = (form: RegExp) => [...text.matchAll(form)].map(([, name]) => name!);
  const links = named(/\]\((?!\w+:)([^)#]+)/g).filter((link) => {
    const path = posix.join(posix.dirname(page), link);
    return !files.some((file) => file === path || file.startsWith(`${path.replace(/\/$/, '')}/`));
  });
  const sources = named(/`(\w[\w./-]*\.ts)`/g).filter(
    (name) => !name.includes('stamps') && !files.some((file) => `/${file}`.endsWith(`/${name}`)),
  );
  const scripts = named(/npm run ([\w:]+)/g).filter((name) => !(name in commands));
  return [...links, ...sources, ...scripts].map((name) => `${page}: there is no ${name}`);
}

if (process.argv[1] === fileURLToPath(import.meta.url)) {
  const root = join(import.meta.dirname, '..');
  const read = (file: string) => readFileSync(join(root, file), 'utf8');
  const files = [...Object.keys(rooms), 'docs', 'e2e', 'tools'].flatMap((folder) =>
    readdirSync(join(root, folder), { recursive: true, encoding: 'utf8' }).map((file) =>
      posix.join(folder, file.replaceAll('\\', '/')),
    ),
  );
  const inRooms = files.filter((file) => file.split('/')[0]! in rooms && /(?<!\.d)\.ts$/.test(file));
  const sources = new Map(inRooms.map((file) => [file, read(file)]));
  const pages = ['README.md', ...files.filter((file) => file.endsWith('.md'))];
  const all = [
    ...[...sources].flatMap(([file, source]) => complaints(file, source)),
    ...unopened(sources),
    ...pages.flatMap((page) => untrue(page, read(page), files, scripts)),
  ];
  for (const complaint of all) console.error(complaint);
  if (all.length > 0) {
    console.error('\ndocs/house.md shows how the house is built.');
    process.exit(1);
  }
}
