import '../../engine/machine/headless-globals';
import '../many-worlds';
import { SourceMap, type SourceMapPayload, type SourceMapping } from 'node:module';
import { dirname, join, relative } from 'node:path';
import { pathToFileURL } from 'node:url';
import { setFlagsFromString } from 'node:v8';
import { runInNewContext, Script } from 'node:vm';
import { build, type Plugin, type Rolldown } from 'vite';
import { XorShift } from '#rules/xor-shift';
import { root } from '../setup.mjs';

/** What code that plays in a bundle may call. */
export interface Backstage {
  /** Hears of all that goes wrong. */
  complain(fault: unknown): void;
  /** Takes a call that has to be made when the play is over. */
  atEnd(call: () => unknown): void;
}

interface PlayOptions {
  told?(fault: string): void;
  /** Milliseconds after which the play is given up: it waits for something that won't come. */
  limit?: number;
}

const NAME = 'scenes-bundle';
const ENTRY = '\0entry';
/** All of PixiJS in one file, which loads several times faster than its modules. */
const PIXI = pathToFileURL(join(root, 'node_modules/pixi.js/dist/pixi.mjs')).href;

setFlagsFromString('--expose-gc');
/** A game's pictures lie outside the heap. Node doesn't count them, and would collect its garbage too late. */
const collectGarbage: () => void = runInNewContext('gc');

type Packages = Record<string, object>;

/**
 * The game, its server and the code that plays with them, as one function. Each call begins with fresh managers. Only
 * packages are loaded once.
 */
export class Bundle<Job, Result> {
  private played = 0;

  private constructor(
    private readonly world: (packages: Packages, job: Job & Backstage) => Promise<Result>,
    private readonly packages: Packages,
    private readonly map: Rolldown.SourceMap,
  ) {}

  /** @param code Finds its job in `__job`, and puts its result into `__result`. */
  static async of<Job, Result>(code: string, plugins: Plugin[] = []): Promise<Bundle<Job, Result>> {
    const { output } = (await build({
      root,
      configFile: false,
      logLevel: 'silent',
      plugins: [entry(code), ownPlaces, ...plugins],
      build: {
        ssr: true,
        write: false,
        sourcemap: 'hidden',
        target: 'esnext',
        rolldownOptions: { input: ENTRY, external: /^(node:|@?\w[\w.-]*(\/|$))/, output: { codeSplitting: false } },
      },
    })) as Rolldown.RolldownOutput;
    const [{ code: built, imports, map }] = output;
    const packages: Packages = {};
    for (const name of imports) {
      if (name !== 'vitest') packages[name] = await import(name.startsWith('pixi.js') ? PIXI : name);
    }
    const source = `(async (__packages, __job) => { 'use strict'; let __result; ${takePackages(built)}\nreturn __result })`;
    return new Bundle(new Script(source, { filename: NAME }).runInThisContext(), packages, map!);
  }

  /** Gives the result, if there is one, and all faults. `told` hears of each fault at once. One job plays at a time. */
  async play(job: Job, { told, limit }: PlayOptions = {}): Promise<{ result?: Result; faults: string[] }> {
    if (++this.played % 4 === 0) collectGarbage();
    const faults = new Set<string>();
    const complain = (reason: unknown): void => {
      const fault = (reason as Error)?.stack ?? String(reason);
      if (!faults.has(fault)) told?.(this.locate(fault));
      faults.add(fault);
    };
    const endings: (() => unknown)[] = [keep(globalThis), keep(console), keep(Math)];
    const atEnd = (call: () => unknown): void => void endings.unshift(call);
    // The client's random numbers are the same each time.
    const chance = new XorShift();
    Math.random = () => chance.random();
    console.warn = () => {};
    process.on('unhandledRejection', complain);
    const late = new Promise<never>((_, reject) => {
      if (limit === undefined) return;
      const timer = setTimeout(reject, limit, 'It waits for something that never comes: does time have to pass?');
      atEnd(() => clearTimeout(timer));
    });
    const vitest = { afterAll: atEnd, onTestFinished: atEnd };
    const played = this.world({ ...this.packages, vitest }, { ...job, complain, atEnd });
    const result = await Promise.race([played, late]).catch((error) => void complain(error));
    const found = [...faults].map((fault) => this.locate(fault));
    for (const call of endings) await call();
    process.off('unhandledRejection', complain);
    return { result: result ?? undefined, faults: found };
  }

  /** Names the source files in a stack, in place of the bundle. */
  private locate(stack: string): string {
    const map = new SourceMap(JSON.parse(this.map.toString()) as SourceMapPayload);
    return stack.replace(new RegExp(`${NAME}:(\\d+):(\\d+)`, 'g'), (place, line, column) => {
      const { originalSource, originalLine } = map.findEntry(line - 1, column - 1) as SourceMapping;
      return originalSource ? `${relative(root, join(root, 'dist', originalSource))}:${originalLine + 1}` : place;
    });
  }
}

const entry = (code: string): Plugin => ({
  name: 'entry',
  resolveId: { filter: { id: /^\0entry$/ }, handler: () => ENTRY },
  load: {
    filter: { id: /^\0entry$/ },
    handler: () => code,
  },
});

/** Modules that read files beside themselves find them from the bundle, too. */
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

/** Replaces the imports, which a function can't have. Every line keeps its number. */
const takePackages = (code: string): string =>
  code.replace(/^export \{\s*\};$/m, '').replace(/^import (?:(.+) from )?(".+");$/gm, (_, names = '', name) => {
    const [, main, whole, some] = /^([\w$]+)?(?:, )?(?:\* as (.+)|(\{.*\}))?$/.exec(names)!;
    const patterns = [main && `{ default: ${main} }`, whole, some?.replaceAll(' as ', ': ')].filter(Boolean);
    return patterns.map((pattern) => `const ${pattern} = __packages[${name}];`).join(' ');
  });

/** Remembers the plain fields of a shared object. The result puts them back. */
function keep(shared: object): () => void {
  const before = Object.getOwnPropertyDescriptors(shared);
  return () => {
    for (const [name, field] of Object.entries(before)) if (field.writable) Reflect.set(shared, name, field.value);
  };
}
