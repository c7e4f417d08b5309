import { join } from 'node:path';
import { defineConfig } from 'vitest/config';
import { firstNeeds } from './tools/first-needs.ts';
import { onlyForPlayers } from './tools/hosts/for-players.ts';
import { prepareGame } from './tools/setup.mjs';

/** The pages that tests and measurements drive, by `--mode`; without one it is the page for players. */
const pages: Record<string, { root: string; out: string; input?: string[] }> = {
  journey: { root: 'e2e/page', out: 'journey' },
  size: { root: 'e2e/page', out: 'size' },
  bench: {
    root: 'tools/bench',
    out: 'bench',
    input: ['index', 'game', 'empty', 'bare'].map((page) => `tools/bench/${page}.html`),
  },
};

export default defineConfig(({ mode }) => {
  prepareGame();
  const { root, out, input } = pages[mode] ?? { root: 'client', out: 'page' };
  return {
    root,
    // Work trees may share their packages.
    cacheDir: join(import.meta.dirname, 'build/cache/vite'),
    // Hosts and content servers put the page below any path.
    base: './',
    plugins: root === 'client' ? [firstNeeds(), onlyForPlayers()] : [],
    build: {
      outDir: join(import.meta.dirname, 'build', out),
      emptyOutDir: true,
      target: 'es2022',
      minify: mode !== 'journey',
      // `tools/size.ts` watches over the size of all that a new player downloads.
      chunkSizeWarningLimit: 2000,
      rolldownOptions: {
        input,
        // All that the first picture needs is one file. The pages of the bench have nothing in common.
        output: input ? {} : { codeSplitting: { groups: [{ name: 'start', tags: ['$initial' as const] }] } },
      },
    },
    test: {
      root: '.',
      // A worker keeps much of each file that it ran. At this size a fresh one takes its place.
      vmMemoryLimit: '400MB',
      // A busy machine takes its time.
      testTimeout: 90_000,
      hookTimeout: 90_000,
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
            // A file is compiled once for all runs, until it changes.
            experimental: { fsModuleCache: true, fsModuleCachePath: join(import.meta.dirname, 'build/cache/tests') },
            setupFiles: ['engine/machine/headless-globals.ts'],
            include: ['{engine,rules,schema,content,server,client}/**/*.test.ts'],
          },
        },
        // Their parser loads only in a process of its own.
        { extends: true, test: { name: 'tools', include: ['tools/**/*.test.ts'] } },
        {
          extends: true,
          test: {
            name: 'browser',
            include: ['e2e/**/*.test.ts'],
            globalSetup: 'e2e/build-page.ts',
            testTimeout: 180_000,
          },
        },
      ],
    },
  };
});
