// Nothing in the game uses this.

/** What both builds of the logic module can do. */
export interface LogicModule {
  /** One step of `XorShift`: its number from 0 up to 1, and the seed to go on with. */
  step(seed: readonly number[]): { value: number; seed: number[] };
}

export interface LogicConfig {
  /** Each host has its own way from the file to an instance. */
  instantiateWasm(imports: WebAssembly.Imports, ready: (instance: WebAssembly.Instance) => void): void;
}

/** The WebAssembly build, whose text is in `content/wasm/`. Nothing when the instance is of another module. */
export async function logic({ instantiateWasm }: LogicConfig): Promise<LogicModule | undefined> {
  const memory = new WebAssembly.Memory({ initial: 1 });
  const { exports } = await new Promise<WebAssembly.Instance>((ready) => instantiateWasm({ env: { memory } }, ready));
  const { step } = exports;
  if (typeof step !== 'function') return undefined;
  const state = new Uint32Array(memory.buffer, 0, 4);
  return {
    step(seed) {
      state.set(seed);
      return { value: step(), seed: [...state] };
    },
  };
}
