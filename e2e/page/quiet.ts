import type { Machine } from '#engine';
import { SilentVoice } from '#engine/machine/silent-voice';

/** The seconds of a sound that goes on until the game ends it. */
const FOR_GOOD = 1e6;

/** Plays all sounds silently. Decoding the hall's music would be a fifth of the page's start. */
export function playSilently(machine: Pick<Machine, 'speaker' | 'read'>): void {
  Object.assign(machine.speaker, {
    load: async (address) => {
      await machine.read(address);
      return { address };
    },
    play: (_, options) => new SilentVoice(options.loop ? FOR_GOOD : 1, options),
  } satisfies Partial<Machine['speaker']>);
}
