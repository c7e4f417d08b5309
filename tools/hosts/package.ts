/*
 * Gathers a host's package in memory, as a map from paths to contents, and writes such maps to the
 * disk. The code comes ready from `buildCode`; to it are added the content of the first screen, a
 * small entry file that calls `start`, and the host's configs. All other content is left out and
 * only listed with its size. Where two sources use the same path, the later one wins.
 */
import { mkdirSync, readdirSync, readFileSync, rmSync, statSync, writeFileSync } from 'node:fs';
import { basename, dirname, join, relative } from 'node:path';
import { deflateRawSync } from 'node:zlib';
import { getBuildNumber } from '#core/environment/build-only';
import { DOWNLOADS, PACKED } from '#engine/machine/mini-game/content';
import type { PackageSettings } from '#engine/machine/mini-game/mini-game';
import { built } from '../../server/frame/built';
import { firstScreenOf, type Manifest } from '../first-screen';
import { type Files, LATER, START } from './code';
import type { Constants } from './constants';
import type { HostRow } from './table';

export interface Settings {
  /** The game server, without a slash at the end. */
  server: string;
  /**
   * `packageOf` reads only the build number from these, since the others are already written into
   * the code it gets.
   */
  constants?: Constants;
  /** The folder of the program that draws the friend rank. */
  friendRank?: string;
}

const FRIEND_RANK = 'open-data';
const plain = join(built, 'plain');

/** All files of a host's package. */
export function packageOf(row: HostRow, code: Files, { server, constants, friendRank }: Settings): Files {
  const { host, api, entry, isSplit } = row;
  const settings: PackageSettings = { host, api, origin: server };
  const files: Files = new Map([...code, ...content(row)]);
  files.set(entry, `'use strict';\nrequire('./${START}').start(${JSON.stringify(settings)});\n`);
  if (isSplit) files.set(`${LATER}/${entry}`, "'use strict';\n// The game requires what it needs of this folder.\n");
  // Without a friend rank folder `openDataContext` is undefined, and `JSON.stringify` then leaves
  // the key out.
  const configs = row.config({
    subpackages: isSplit ? [{ name: LATER, root: `${LATER}/` }] : [],
    openDataContext: friendRank && FRIEND_RANK,
    buildNumber: constants?.getBuildNumber ?? getBuildNumber(),
  });
  for (const [name, config] of Object.entries(configs)) files.set(name, JSON.stringify(config, null, 2));
  // Only the configs in `game.json` name the folder, so hosts with a `manifest.json` don't get the
  // program.
  if (friendRank && 'game.json' in configs)
    for (const [path, bytes] of readFolder(friendRank)) files.set(`${FRIEND_RANK}/${path}`, bytes);
  return files;
}

/** The files of the first screen in their plain form, and the list of all others, which the game downloads. */
function content({ rootFiles = [], logo = 'logo-planet-zh', runner = 'mibo/Loading' }: HostRow): Files {
  const manifest: Manifest = JSON.parse(readFileSync(join(plain, 'resources.json'), 'utf8'));
  const { atlases, files } = manifest;
  const shipped = firstScreenOf(manifest, ['ui', logo, runner]);
  // Fonts needn't be listed here, because `firstScreenOf` ships every one of them.
  const all = [...Object.values(atlases).flatMap(({ pages }) => pages), ...Object.values(files)];
  // A file that the manifest names but the folder lacks makes `statSync` throw, which stops the
  // package.
  const sizes = all.filter((file) => !shipped.includes(file)).map((file) => [file, statSync(join(plain, file)).size]);
  const inside: [string, string | Uint8Array][] = [
    ['content/resources.json', JSON.stringify(manifest)],
    [DOWNLOADS, JSON.stringify(Object.fromEntries(sizes))],
    ...shipped.map((file): [string, Uint8Array] => [`content/${file}`, readFileSync(join(plain, file))]),
  ];
  // JSON is stored deflated under a longer name, the rest as it is. Root files are looked up by
  // their manifest path but keep their plain name: `hosts/icon.png` lands as `icon.png`.
  return new Map([
    ...inside.map((file) => (file[0].endsWith('.json') ? pack(...file) : file)),
    ...rootFiles.map((path) => [basename(path), readFileSync(join(plain, files[path]!))] as const),
  ]);
}

/**
 * This is raw deflate without a header, so whatever unpacks it must expect that form too.
 */
const pack = (path: string, text: string | Uint8Array) => [path + PACKED, deflateRawSync(text, { level: 9 })] as const;

export function readFolder(folder: string): Files {
  const found = readdirSync(folder, { recursive: true, withFileTypes: true }).filter((each) => each.isFile());
  const paths = found.map(({ parentPath, name }) => join(parentPath, name));
  // Keys have forward slashes on Windows as well, since other code compares them with paths like
  // `content/…`.
  return new Map(paths.map((path) => [relative(folder, path).replaceAll('\\', '/'), readFileSync(path)]));
}

/** Makes a folder hold these files and no others. */
export function writeFolder(folder: string, files: Files): void {
  // Everything in the folder goes, so it must hold nothing but built files. `force` lets the first
  // build pass, when there is no folder yet.
  rmSync(folder, { recursive: true, force: true });
  for (const [path, content] of files) {
    mkdirSync(dirname(join(folder, path)), { recursive: true });
    writeFileSync(join(folder, path), content);
  }
}
