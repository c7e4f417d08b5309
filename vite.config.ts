import { defineConfig } from 'vitest/config';

export default defineConfig({
  root: 'client',
  base: './',
  build: { outDir: '../build/page', emptyOutDir: true, target: 'es2022' },
  test: {
    root: '.',
    setupFiles: ['engine/machine/headless-globals.ts'],
    include: ['{engine,rules,schema,content,server,client}/**/*.test.ts'],
  },
});
