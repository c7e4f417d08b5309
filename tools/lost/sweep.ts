import { join } from 'node:path';
import type { Plugin } from 'vite';
import type { Job, Result } from '../../client/testing/lost-answers/play';
import { EVERYTHING, type Loss, type MomentName, type Way, ways } from '../../client/testing/lost-answers/ways';
import { Bundle } from '../scenes/bundle';
import { root } from '../setup.mjs';

const folder = join(root, 'client/testing/lost-answers');

/** A request that is lost in one moment of the game, and how. */
export interface Case extends Loss {
  moment: MomentName;
}

export const titleOf = ({ moment, question, way }: Case): string => `${moment}: ${question}, ${ways[way]}`;

/** Plays each moment in a fresh game, and tells what a lost answer changes for good. */
export class Sweep {
  /** What each moment leads to when nothing gets lost. */
  private readonly fine = new Map<string, Promise<Result>>();

  private constructor(private readonly bundle: Bundle<Job, Result>) {}

  static async begin(): Promise<Sweep> {
    const code = `
      import { perform } from ${JSON.stringify(join(folder, 'play.ts'))};
      __result = await perform(__job);`;
    return new Sweep(await Bundle.of(code, [introduceManagers]));
  }

  /** Everything that can get lost in a moment. */
  async casesOf(moment: MomentName): Promise<Case[]> {
    const { asked } = await this.playFine(moment);
    const one = asked.flatMap((question) => (Object.keys(ways) as Way[]).map((way) => ({ moment, question, way })));
    return [...one, { moment, question: EVERYTHING, way: 'over' }];
  }

  /** What is missing after a loss. Plays twice and gives only what is missing both times: the rest is chance. */
  async differencesAfter(each: Case): Promise<string[]> {
    const found = await this.compare(each);
    if (found.length === 0) return found;
    this.fine.delete(each.moment);
    const again = await this.compare(each);
    return found.filter((difference) => again.includes(difference));
  }

  private async compare({ moment, ...loss }: Case): Promise<string[]> {
    const fine = await this.playFine(moment);
    const { result, faults: whole } = await this.bundle.play({ moment, loss });
    // The first line names the fault. The others may describe the whole screen.
    const faults = whole.map((fault) => fault.split('\n', 1)[0]!);
    if (!result) return faults;
    // A manager that knows more than without the loss is fine.
    return [...faults, ...fine.seen.differencesTo(result.seen), ...fine.known.missingIn(result.known)];
  }

  private playFine(moment: MomentName): Promise<Result> {
    const known = this.fine.get(moment) ?? this.play(moment);
    this.fine.set(moment, known);
    return known;
  }

  private async play(moment: MomentName): Promise<Result> {
    const { result, faults } = await this.bundle.play({ moment });
    if (!result || faults.length > 0) throw new Error(`${moment}: ${faults.join('\n')}`);
    return result;
  }
}

/** Lists every manager for the sweep, so that those of new features are compared too. */
const introduceManagers: Plugin = {
  name: 'introduce managers',
  transform: {
    filter: { id: /\/client\//, code: /static instance = new|= new Feature\(/ },
    handler: (code) => ({
      code: `import { known as __known } from ${JSON.stringify(join(folder, 'managers.ts'))}; ${code.replace(
        /(static instance = |= (?=new Feature\())(new .*\));$/gm,
        '$1__known($2);',
      )}`,
      map: null,
    }),
  },
};
