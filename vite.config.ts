import { join } from 'node:path';
import { defineConfig } from 'vitest/config';

/** What `vite build` makes: the page for players, and by `--mode` those that tests and measurements drive. */
const pages: Record<string, { root: string; out: string }> = {
  production: { root: 'client', out: 'page' },
  journey: { root: 'e2e/page', out: 'journey' },
  bench: { root: 'tools/bench', out: 'bench' },
};

export default defineConfig(({ mode }) => ({
  root: pages[mode]?.root,
  // Hosts and content servers put the page below any path.
  base: './',
  build: {
    outDir: join(import.meta.dirname, 'build', pages[mode]?.out ?? ''),
    emptyOutDir: true,
    target: 'es2022',
    minify: mode !== 'journey',
    manifest: true,
    rolldownOptions:
      mode === 'bench' ? { input: ['index', 'game', 'empty'].map((page) => `tools/bench/${page}.html`) } : {},
  },
  test: {
    root: '.',
    projects: [
      {
        extends: true,
        test: {
          name: 'unit',
          setupFiles: ['engine/machine/headless-globals.ts'],
          include: ['{engine,rules,schema,content,server,client,tools}/**/*.test.ts'],
        },
      },
      { extends: true, test: { name: 'browser', include: ['e2e/**/*.test.ts'], testTimeout: 30_000 } },
    ],
  },
}));
