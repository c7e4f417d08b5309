import { randomBytes } from 'node:crypto';
import type { Solver } from '#rules/solver';
import { XorShift } from '#rules/xor-shift';

/** The numbers that deal and shuffle the boards. */
export class Seeds {
  private readonly sequence: XorShift | undefined;

  /** @param first With it the seeds are the same in every run, for tests. Without it nobody can foresee them. */
  constructor(first?: number) {
    this.sequence = first === undefined ? undefined : new XorShift([first, ...new XorShift().getSeeds().slice(1)]);
  }

  /** A seed: four random numbers. */
  any(): number[] {
    return [0, 1, 2, 3].map(() => this.sequence?.randomint()[0] ?? randomBytes(4).readUInt32LE());
  }

  /** A seed with which each of these solvers wins its level. */
  winnable(solvers: readonly Solver[]): number[] {
    for (let tries = 0; tries < 100; tries++) {
      const seed = this.any();
      if (solvers.every((solver) => solver.solve(seed))) return seed;
    }
    throw new Error('Nobody can win these levels.');
  }
}
