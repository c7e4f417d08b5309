import { defineConfig } from 'vitest/config';

/** `vite build` makes the page that players get; `--mode journey` the one that browser tests drive. */
export default defineConfig(({ mode }) => ({
  root: mode === 'journey' ? 'e2e/page' : 'client',
  // Hosts and content servers put the page below any path.
  base: './',
  build: {
    outDir: `../${mode === 'journey' ? '../build/journey' : 'build/page'}`,
    emptyOutDir: true,
    target: 'es2022',
    minify: mode !== 'journey',
    manifest: true,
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
