// Nothing in the game uses this.

import { XorShift } from '#rules/xor-shift';
import type { LogicModule } from './logic';

/** The build in script, for hosts that run no WebAssembly. */
export const logic_asm = (): LogicModule => ({
  step(seed) {
    const generator = new XorShift(seed);
    return { value: generator.random(), seed: generator.getSeeds() };
  },
});
