import { availableParallelism } from 'node:os';
import { join } from 'node:path';
import { defineConfig, type Plugin } from 'vitest/config';
import type { TestSequencer, TestSpecification } from 'vitest/node';
import { firstNeeds } from './tools/first-needs.ts';
import { onlyForPlayers } from './tools/hosts/for-players.ts';
import { packed } from './tools/packed.ts';
import { prepareGame } from './tools/setup.mjs';

/** The pages that tests and measurements drive, by `--mode`; without one it is the page for players. */
const pages: Record<string, { root: string; out: string; input?: string[] }> = {
  journey: { root: 'e2e/page', out: 'journey' },
  size: { root: 'e2e/page', out: 'size' },
  bench: {
    root: 'tools/bench',
    out: 'bench',
    input: ['index', 'game', 'hall', 'empty', 'bare'].map((page) => `tools/bench/${page}.html`),
  },
};

/** On the way into the hall each file would cost a round trip: a few hold all that is asked for together, in this order. */
const journey = [
  { name: 'start', tags: ['$initial' as const] },
  { name: 'features', test: /client[\\/]open-features\.ts$/ },
  { name: 'first-screen', test: /load-layer\.prefab\.ts$/ },
  { name: 'hall', test: /[\\/](game|hall)\.prefab\.ts$/ },
  { name: 'entrances', test: /(btn|entry)\.prefab\.ts$/ },
];

/** Vitest would run all files of a single worker in one world, where each game finds the managers of the last one. */
const worldPerFile: Plugin = {
  name: 'a world for each file',
  configureVitest({ vitest, project: { config } }) {
    if ((config.maxWorkers ?? vitest.config.maxWorkers) <= 1) config.isolate = true;
  },
};

/** Where the tests lie that take long, and longer. */
const LONG = ['e2e/', 'tools/lost.test', 'tools/scenes.test', 'client/testing/'];

/** All projects share the workers, as many as the machine can feed. The many short files of unit tests fill the end. */
class LongestFirst implements TestSequencer {
  shard = (files: TestSpecification[]) => files;

  sort(files: TestSpecification[]) {
    const length = ({ moduleId }: TestSpecification) => LONG.findIndex((path) => moduleId.includes(path));
    return files.sort((one, other) => length(other) - length(one));
  }
}

/** A process plays one scene after the other, so several share them. Each takes some seconds to warm up. */
const theatres = process.env.FEATURES ? 1 : Math.min(4, Math.ceil(availableParallelism() / 2));

export default defineConfig(({ mode }) => {
  // The first `npm start` wants its page before all pictures are drawn.
  if (mode !== 'haste') prepareGame();
  const { root, out, input } = pages[mode] ?? { root: 'client', out: 'page' };
  return {
    root,
    // Work trees may share their packages.
    cacheDir: join(import.meta.dirname, 'build/cache/vite'),
    // Hosts and content servers put the page below any path.
    base: './',
    plugins: [
      worldPerFile,
      root === 'client' && [firstNeeds(), onlyForPlayers()],
      root === 'client' && mode !== 'haste' && packed(journey.map(({ name }) => name)),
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
        // The pages of the bench have nothing in common.
        output: input ? {} : { codeSplitting: { groups: journey } },
      },
    },
    test: {
      root: '.',
      sequence: { sequencer: LongestFirst },
      reporters: ['./tools/reporter.ts'],
      // Vitest would spare a core for itself, though workers wait a quarter of their time for browsers and servers.
      maxWorkers: availableParallelism(),
      // A worker keeps much of each file that it ran. At this size a fresh one takes its place.
      vmMemoryLimit: '400MB',
      // A busy machine takes its time, up to twenty times as long.
      testTimeout: 480_000,
      hookTimeout: 480_000,
      expect: { poll: { timeout: 60_000 } },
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
            // Workers serve many files, each in a world of its own: less than half the work of a process a file.
            pool: 'vmThreads',
            environment: './tools/test-world.ts',
            // A file is compiled once for all runs, until it changes.
            experimental: { fsModuleCache: true, fsModuleCachePath: join(import.meta.dirname, 'build/cache/tests') },
            setupFiles: ['engine/machine/headless-globals.ts', 'tools/patience.ts'],
            include: ['{engine,rules,schema,content,server,client}/**/*.test.ts'],
          },
        },
        // Their parser loads only in a process of its own.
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
            // What a journey imports is the server, whose files know no world: a process reads them once.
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
