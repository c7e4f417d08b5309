import { join } from 'node:path';
import { MINUTE } from '#schema/times';
import { root } from '../setup.mjs';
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

/** A scene that takes longer waits for something that won't come. */
const PATIENCE = 2 * MINUTE;

/** Plays scenes, one after the other, each in a fresh game. */
export class Theatre {
  private constructor(private readonly bundle: Bundle<Job, Result>) {}

  static async for(files: readonly string[]): Promise<Theatre> {
    return new Theatre(
      await Bundle.of(`
        import { perform } from ${JSON.stringify(join(import.meta.dirname, 'stage.ts'))};
        const files = { ${files.map((file) => `'${file}': () => import(${JSON.stringify(join(root, file))})`)} };
        __result = await perform(__job, files[__job.file]);`),
    );
  }

  async scenesOf(file: string): Promise<Billing[]> {
    const { names = [], faults } = await this.play({ file });
    if (faults.length > 0) throw new Error(`${file}: ${faults.join('\n')}`);
    return names.map((name) => ({ file, name, title: [groupOf(file), name].filter(Boolean).join('/') }));
  }

  /** The scenes that a word names. The theatre must have been made for their files. */
  async find({ word, files, name }: Wish): Promise<Billing[]> {
    const all: Billing[] = [];
    for (const file of files) all.push(...(await this.scenesOf(file)));
    const wanted = all.filter((scene) => name === undefined || scene.name === name);
    if (wanted.length > 0) return wanted;
    throw new Error(`There is no scene "${word}", but ${all.map(({ title }) => title).join(', ')}`);
  }

  /** Gives the pictures, if there are any, and all faults. `told` hears of each fault at once. */
  async play(job: Job, told?: (fault: string) => void): Promise<Result & { faults: string[] }> {
    const { result, faults } = await this.bundle.play(job, { told, limit: job.goesOn ? undefined : PATIENCE });
    return { shots: [], seconds: 0, ...result, faults };
  }
}
