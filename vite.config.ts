import { availableParallelism } from 'node:os';
import { join } from 'node:path';
import { defineConfig, type Plugin } from 'vitest/config';
import type { TestSequencer, TestSpecification } from 'vitest/node';
import { MINUTE } from '#schema/times';
import { firstNeeds } from './tools/first-needs.ts';
import { onlyForPlayers } from './tools/hosts/for-players.ts';
import { packed } from './tools/packed.ts';
import { prepareGame } from './tools/setup.mjs';

/** The pages for tests and measurements, by `--mode`. Without a mode Vite builds the page for players. */
const pages: Record<string, { root: string; out: string; input?: string[] }> = {
  journey: { root: 'e2e/page', out: 'journey' },
  size: { root: 'e2e/page', out: 'size' },
  bench: {
    root: 'tools/bench',
    out: 'bench',
    input: ['index', 'game', 'hall', 'empty', 'bare'].map((page) => `tools/bench/${page}.html`),
  },
};

/** The files of the game's code, in the order in which they are needed. Each costs a round trip, so there are few. */
const chunks = [
  { name: 'start', tags: ['$initial' as const] },
  { name: 'features', test: /client[\\/]open-features\.ts$/ },
  { name: 'first-screen', test: /load-layer\.prefab\.ts$/ },
  { name: 'hall', test: /[\\/](game|hall)\.prefab\.ts$/ },
  { name: 'entrances', test: /(btn|entry)\.prefab\.ts$/ },
];

/** A single worker would run all test files in one world, where each game would find the managers of the last one. */
const worldPerFile: Plugin = {
  name: 'a world for each file',
  configureVitest({ vitest, project: { config } }) {
    if ((config.maxWorkers ?? vitest.config.maxWorkers) <= 1) config.isolate = true;
  },
};

/** The paths of slow tests, the slowest last. */
const LONG = ['e2e/', 'tools/lost.test', 'tools/scenes.test', 'client/testing/'];

/** Runs slow files first. The many short files of unit tests keep all workers busy until the end. */
class LongestFirst implements TestSequencer {
  shard = (files: TestSpecification[]) => files;

  sort(files: TestSpecification[]) {
    const length = ({ moduleId }: TestSpecification) => LONG.findIndex((path) => moduleId.includes(path));
    return files.sort((one, other) => length(other) - length(one));
  }
}

// Tests begin at 10:00 local time, but what the server's residents do follows from the absolute time. In another zone
// they would walk elsewhere than the tests expect. A worker can't change its own zone, so it is set before they start.
if (process.env.VITEST) process.env.TZ = 'UTC';

/** How many processes share the scenes. More would cost time: each takes some seconds to start. */
const theatres = process.env.FEATURES ? 1 : Math.min(4, Math.ceil(availableParallelism() / 2));

export default defineConfig(({ mode }) => {
  // The first `npm start` builds its page before all pictures are drawn.
  if (mode !== 'haste') prepareGame();
  const { root, out, input } = pages[mode] ?? { root: 'client', out: 'page' };
  return {
    root,
    // Not in `node_modules`, which work trees may share.
    cacheDir: join(import.meta.dirname, 'build/cache/vite'),
    // Hosts and content servers put the page below any path.
    base: './',
    plugins: [
      worldPerFile,
      root === 'client' && [firstNeeds(), onlyForPlayers()],
      root === 'client' && mode !== 'haste' && packed(chunks.map(({ name }) => name)),
    ],
    build: {
      outDir: join(import.meta.dirname, 'build', out),
      emptyOutDir: true,
      target: 'es2022',
      minify: mode !== 'journey',
      // `tools/size.ts` watches over the size of all that a new player downloads.
      chunkSizeWarningLimit: 2000,
      rolldownOptions: {
        input,
        // The pages of the bench have none of these chunks.
        output: input ? {} : { codeSplitting: { groups: chunks } },
      },
    },
    test: {
      root: '.',
      sequence: { sequencer: LongestFirst },
      reporters: ['./tools/reporter.ts'],
      // By itself Vitest leaves a core free. But workers wait for browsers and servers a quarter of their time.
      maxWorkers: availableParallelism(),
      // A worker grows with each file that it runs. At this size a fresh one takes its place.
      vmMemoryLimit: '400MB',
      // On a busy machine a test may take twenty times as long.
      testTimeout: 8 * MINUTE,
      hookTimeout: 8 * MINUTE,
      expect: { poll: { timeout: MINUTE } },
      projects: [
        {
          extends: true,
          // All of PixiJS in one file: its hundreds of modules would cost each test file half a second.
          resolve: {
            alias: [
              { find: /^pixi\.js.*/, replacement: join(import.meta.dirname, 'node_modules/pixi.js/dist/pixi.mjs') },
            ],
          },
          test: {
            name: 'unit',
            // Each worker runs many files, each in a world of its own. A process for each file would be twice the work.
            pool: 'vmThreads',
            environment: './tools/test-world.ts',
            // A file is compiled once for all runs, until it changes.
            experimental: { fsModuleCache: true, fsModuleCachePath: join(import.meta.dirname, 'build/cache/tests') },
            setupFiles: ['engine/machine/headless-globals.ts', 'tools/patience.ts'],
            include: ['{engine,rules,schema,content,server,client}/**/*.test.ts'],
          },
        },
        // These tests use a parser that loads only in a process of its own.
        { extends: true, test: { name: 'tools', include: ['tools/**/*.test.ts'], exclude: ['tools/scenes.test.ts'] } },
        ...Array.from({ length: theatres }, (_, theatre) => ({
          extends: true as const,
          test: {
            name: `scenes-${theatre + 1}`,
            include: ['tools/scenes.test.ts'],
            env: { SHARE: `${theatre} of ${theatres}` },
          },
        })),
        {
          extends: true,
          test: {
            name: 'browser',
            // Journeys import only the server. Its modules keep nothing of a game, so all files of a process share them.
            isolate: false,
            experimental: { fsModuleCache: true, fsModuleCachePath: join(import.meta.dirname, 'build/cache/journeys') },
            include: ['e2e/**/*.test.ts'],
            globalSetup: 'e2e/build-page.ts',
          },
        },
      ],
    },
  };
});
