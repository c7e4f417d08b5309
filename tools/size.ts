/** The end of a build: what a new player downloads until the first board is on the screen, held below a limit. */
import '../engine/machine/headless-globals';
import { readFileSync } from 'node:fs';
import { join } from 'node:path';
import { gzipSync } from 'node:zlib';
import type { PrefabSource } from '#engine';

/** The prefabs on that way, and the files of `content/` that they load by path. */
const prefabs = [
  'startup/main.prefab.ts',
  'startup/load-layer.prefab.ts',
  'startup/game.prefab.ts',
  'hall/hall.prefab.ts',
  'match/game-layer.prefab.ts',
];
const files = [
  ...['mibo/Loading', 'mibo/Interlude', 'mibo/dynamicAtlasSpine/Mibos'].flatMap((mibo) =>
    ['json', 'atlas', 'webp'].map((ending) => `${mibo}.${ending}`),
  ),
  ...['gd_language', 'gd_item_data', 'gd_drop_data', 'gd_area_data'].map((table) => `data/${table}.json`),
  ...['gd_skin_list', 'gd_game_topic_list', 'gd_block_topic_slot_data'].map((table) => `data/${table}.json`),
  'audio/music/main_music.mp3',
  'audio/music/game_cycle.mp3',
];

const LIMIT = 2_000_000;

const root = join(import.meta.dirname, '..');
const page = join(root, 'build/page');
const content = join(root, 'build/content');
const readJson = (file: string) => JSON.parse(readFileSync(file, 'utf8'));

const chunks: Record<string, { file: string; css?: string[]; imports?: string[] }> = readJson(
  join(page, '.vite/manifest.json'),
);
const bundle: {
  atlases: Record<string, { pages: string[] }>;
  files: Record<string, string>;
  fonts: Record<string, string>;
  resident: string[];
} = readJson(join(content, 'resources.json'));

const wanted = new Set([join(page, 'index.html'), join(content, 'resources.json')]);
const wantContent = (files: string[]) => files.forEach((file) => void wanted.add(join(content, file)));

function wantCode(name: string): void {
  const { file, css = [], imports = [] } = chunks[name]!;
  for (const each of [file, ...css]) wanted.add(join(page, each));
  imports.forEach(wantCode);
}

wantCode('index.html');
wantContent(Object.values(bundle.fonts));
wantContent(files.map((path) => bundle.files[path]!));
const atlases = new Set(bundle.resident);
for (const prefab of prefabs) {
  wantCode(prefab);
  const { default: source }: { default: PrefabSource } = await import(`../client/${prefab}`);
  for (const atlas of source.atlases) atlases.add(atlas);
}
for (const atlas of atlases) wantContent(bundle.atlases[atlas]!.pages);

const sizes = [...wanted].map((file): [string, number] => {
  const bytes = readFileSync(file);
  return [file, Math.min(bytes.length, gzipSync(bytes).length)];
});
const sum = sizes.reduce((sum, [, size]) => sum + size, 0);
const megabytes = (size: number) => `${(size / 1e6).toFixed(2)} MB`;
console.log(`A new player downloads ${megabytes(sum)} until the first board; the limit is ${megabytes(LIMIT)}.`);
if (sum > LIMIT) {
  console.error('The largest files are these. Load later what the first board does without:');
  const largest = sizes.sort(([, a], [, b]) => b - a).slice(0, 8);
  for (const [file, size] of largest) console.error(`  ${megabytes(size)}  ${file.slice(root.length + 1)}`);
  process.exit(1);
}
