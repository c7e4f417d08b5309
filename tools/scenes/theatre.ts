import '../../engine/machine/headless-globals';
import '../many-worlds';
import { setFlagsFromString } from 'node:v8';
import { runInNewContext } from 'node:vm';
import { XorShift } from '#rules/xor-shift';
import { Bundle } from './bundle';
import { groupOf, type Wish } from './find';
import type { Job, Result } from './stage';

/** A scene as it is known outside its file. A sheet has no name of its own. */
export interface Billing {
  file: string;
  name: string;
  /** `mail/letter` */
  title: string;
}

/** Milliseconds after which a scene waits for something that won't come. */
const PATIENCE = 120_000;

setFlagsFromString('--expose-gc');
/** A game's pictures lie outside the heap, where Node doesn't feel how many have gathered. */
const collectGarbage: () => void = runInNewContext('gc');

/** Plays scenes, one after the other, each in a fresh game. */
export class Theatre {
  private played = 0;

  private constructor(private readonly bundle: Bundle) {}

  static async for(files: readonly string[]): Promise<Theatre> {
    return new Theatre(await Bundle.of(files));
  }

  async scenesOf(file: string): Promise<Billing[]> {
    const { names = [], faults } = await this.play({ file });
    if (faults.length > 0) throw new Error(`${file}: ${faults.join('\n')}`);
    return names.map((name) => ({ file, name, title: [groupOf(file), name].filter(Boolean).join('/') }));
  }

  /** The scenes that a word names, in files that the theatre was made for. */
  async find({ word, files, name }: Wish): Promise<Billing[]> {
    const all: Billing[] = [];
    for (const file of files) all.push(...(await this.scenesOf(file)));
    const wanted = all.filter((scene) => name === undefined || scene.name === name);
    if (wanted.length > 0) return wanted;
    throw new Error(`There is no scene "${word}", but ${all.map(({ title }) => title).join(', ')}`);
  }

  /** Gives the pictures, if it came that far, and all that went wrong, which `told` hears at once. */
  async play(
    job: Omit<Job, 'complain' | 'atEnd'>,
    told?: (fault: string) => void,
  ): Promise<Result & { faults: string[] }> {
    if (job.name !== undefined && ++this.played % 4 === 0) collectGarbage();
    const faults = new Set<string>();
    const complain = (reason: unknown): void => {
      const fault = (reason as Error)?.stack ?? String(reason);
      if (!faults.has(fault)) told?.(this.bundle.locate(fault));
      faults.add(fault);
    };
    const endings: (() => unknown)[] = [keep(globalThis), keep(console), keep(Math)];
    const atEnd = (call: () => unknown): void => void endings.unshift(call);
    // What the client leaves to chance is the same each time.
    const chance = new XorShift();
    Math.random = () => chance.random();
    console.warn = () => {};
    process.on('unhandledRejection', complain);
    const late = new Promise<never>((_, reject) => {
      if (job.goesOn) return;
      const timer = setTimeout(reject, PATIENCE, 'It waits for something that never comes: does time have to pass?');
      atEnd(() => clearTimeout(timer));
    });
    const played = this.bundle.run({ ...job, complain, atEnd }, { afterAll: atEnd, onTestFinished: atEnd });
    const result = await Promise.race([played, late]).catch((error): Result => {
      complain(error);
      return { shots: [], seconds: 0 };
    });
    const found = [...faults].map((fault) => this.bundle.locate(fault));
    for (const call of endings) await call();
    process.off('unhandledRejection', complain);
    return { ...result, faults: found };
  }
}

/** Gives what puts the plain fields of a shared object back as they are now. */
function keep(shared: object): () => void {
  const before = Object.getOwnPropertyDescriptors(shared);
  return () => {
    for (const [name, field] of Object.entries(before)) if (field.writable) Reflect.set(shared, name, field.value);
  };
}
