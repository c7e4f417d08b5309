import { type ChildProcess, fork } from 'node:child_process';
import { once } from 'node:events';
import { availableParallelism } from 'node:os';
import { join } from 'node:path';
import type { Memory } from './memory';
import type { Built } from './source';

/** What a helper is asked for: a source, and in the end all that it has learnt. */
export type Order = { file: string; tools: string } | 'end';

/**
 * Builds sources in processes of their own, for drawing keeps a processor busy. What fails is left out: whoever builds it
 * once more hears why.
 */
export async function buildByHelpers(files: readonly string[], tools: string, memory: Memory) {
  const built = new Map<string, Built>();
  const waiting = [...files];
  const employ = async (): Promise<void> => {
    const helper = fork(join(import.meta.dirname, 'helper.ts'));
    const dies = (): void => void helper.emit('error', new Error('A process that built content has ended'));
    helper.on('exit', dies);
    await once(helper, 'message');
    for (let file = waiting.shift(); file; file = waiting.shift()) {
      const result = await ask<Built | null>(helper, { file, tools });
      if (result) built.set(file, result);
    }
    Object.assign(memory.learnt, await ask(helper, 'end'));
    helper.off('exit', dies).kill();
  };
  await Promise.all(Array.from({ length: Math.min(availableParallelism(), files.length) }, employ));
  return built;
}

async function ask<Answer>(helper: ChildProcess, order: Order): Promise<Answer> {
  helper.send(order);
  return (await once(helper, 'message'))[0];
}
