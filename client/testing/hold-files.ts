import { assets } from '#engine';
import type { HeadlessMachine } from '#engine/machine/headless';

/** From now on every file goes a way before it is read, heard or run. It may be long, have no end, or fail. */
export function holdFiles(machine: HeadlessMachine, way: (address: string) => Promise<unknown>): void {
  const held =
    <File>(fetch: (address: string) => Promise<File>) =>
    async (address: string): Promise<File> => {
      await way(address);
      return fetch(address);
    };
  machine.read = held(machine.read.bind(machine));
  machine.speaker.load = held(machine.speaker.load.bind(machine.speaker));
  assets.importCode = held(assets.importCode.bind(assets));
}

/** Both tries for these files fail, as on a line that is gone for some seconds. They come to who asks again. */
export function loseFiles(machine: HeadlessMachine, files: RegExp): void {
  const asked = new Map<string, number>();
  holdFiles(machine, async (address) => {
    const times = asked.get(address) ?? 0;
    asked.set(address, times + 1);
    if (times < 2 && files.test(address)) throw new Error('lost');
  });
}
