import { SourceMap, type SourceMapPayload, type SourceMapping } from 'node:module';
import { dirname, join, relative } from 'node:path';
import { pathToFileURL } from 'node:url';
import { Script } from 'node:vm';
import { build, type Plugin, type Rolldown } from 'vite';
import { root } from '../setup.mjs';
import type { Job, Result } from './stage';

const NAME = 'scenes-bundle';
const ENTRY = '\0entry';
/** All of PixiJS in one file, which loads several times faster than its modules. */
const PIXI = pathToFileURL(join(root, 'node_modules/pixi.js/dist/pixi.mjs')).href;

type Packages = Record<string, object>;

/**
 * Game, server and some files of scenes as one function. Every call is a world of its own, with managers that know
 * nothing of the last one; only the packages are loaded once.
 */
export class Bundle {
  private constructor(
    private readonly world: (packages: Packages, job: Job) => Promise<Result>,
    private readonly packages: Packages,
    private readonly map: Rolldown.SourceMap,
  ) {}

  static async of(files: readonly string[]): Promise<Bundle> {
    const { output } = (await build({
      root,
      configFile: false,
      logLevel: 'silent',
      plugins: [entry(files), ownPlaces],
      build: {
        ssr: true,
        write: false,
        sourcemap: 'hidden',
        target: 'esnext',
        rolldownOptions: { input: ENTRY, external: /^(node:|@?\w[\w.-]*(\/|$))/, output: { codeSplitting: false } },
      },
    })) as Rolldown.RolldownOutput;
    const [{ code, imports, map }] = output;
    const packages: Packages = {};
    for (const name of imports) {
      if (name !== 'vitest') packages[name] = await import(name.startsWith('pixi.js') ? PIXI : name);
    }
    const source = `(async (__packages, __job) => { 'use strict'; let __result; ${takePackages(code)}\nreturn __result })`;
    return new Bundle(new Script(source, { filename: NAME }).runInThisContext(), packages, map!);
  }

  /** `vitest` is what stands for that package in there. */
  run(job: Job, vitest: object): Promise<Result> {
    return this.world({ ...this.packages, vitest }, job);
  }

  /** A stack with the places in our own files. */
  locate(stack: string): string {
    const map = new SourceMap(JSON.parse(this.map.toString()) as SourceMapPayload);
    return stack.replace(new RegExp(`${NAME}:(\\d+):(\\d+)`, 'g'), (place, line, column) => {
      const { originalSource, originalLine } = map.findEntry(line - 1, column - 1) as SourceMapping;
      return originalSource ? `${relative(root, join(root, 'dist', originalSource))}:${originalLine + 1}` : place;
    });
  }
}

const entry = (files: readonly string[]): Plugin => ({
  name: 'entry',
  resolveId: { filter: { id: /^\0entry$/ }, handler: () => ENTRY },
  load: {
    filter: { id: /^\0entry$/ },
    handler: () => `
      import { perform } from ${JSON.stringify(join(import.meta.dirname, 'stage.ts'))};
      const files = { ${files.map((file) => `'${file}': () => import(${JSON.stringify(join(root, file))})`)} };
      __result = await perform(__job, files[__job.file]);`,
  },
});

/** A module that reads files beside itself still knows where it lay. */
const ownPlaces: Plugin = {
  name: 'own places',
  transform: {
    filter: { code: /import\.meta\.(dirname|url)/ },
    handler: (code, file) => ({
      code: code
        .replaceAll('import.meta.dirname', JSON.stringify(dirname(file)))
        .replaceAll('import.meta.url', JSON.stringify(pathToFileURL(file).href)),
      map: null,
    }),
  },
};

/** A function can't import. Every line keeps its number. */
const takePackages = (code: string): string =>
  code.replace(/^export \{\s*\};$/m, '').replace(/^import (?:(.+) from )?(".+");$/gm, (_, names = '', name) => {
    const [, main, whole, some] = /^([\w$]+)?(?:, )?(?:\* as (.+)|(\{.*\}))?$/.exec(names)!;
    const patterns = [main && `{ default: ${main} }`, whole, some?.replaceAll(' as ', ': ')].filter(Boolean);
    return patterns.map((pattern) => `const ${pattern} = __packages[${name}];`).join(' ');
  });
