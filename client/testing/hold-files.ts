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
