import type { Machine } from '#engine';
import { SilentVoice } from '#engine/machine/silent-voice';

/** Seconds, for what only its owner ends. */
const FOR_GOOD = 1e6;

/** Nobody hears a journey, and to decode the hall's music is a fifth of the page's start. */
export function playSilently(machine: Pick<Machine, 'speaker' | 'read'>): void {
  Object.assign(machine.speaker, {
    load: async (address) => {
      await machine.read(address);
      return { address };
    },
    play: (_, options) => new SilentVoice(options.loop ? FOR_GOOD : 1, options),
  } satisfies Partial<Machine['speaker']>);
}
