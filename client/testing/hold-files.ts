import { assets, machine } from '#engine';

/** From now on each file is read, played or run only when `way` has resolved. If that rejects, the file is lost. */
export function holdFiles(way: (address: string) => Promise<unknown>): void {
  const held =
    <File>(fetch: (address: string) => Promise<File>) =>
    async (address: string): Promise<File> => {
      await way(address);
      return fetch(address);
    };
  const device = machine();
  device.read = held(device.read.bind(device));
  device.speaker.load = held(device.speaker.load.bind(device.speaker));
  assets.importCode = held(assets.importCode.bind(assets));
}

/** The first tries for these files fail, as if the line were gone for seconds. Loads try twice, dialogs four times. */
export function loseFiles(files: RegExp, tries = 2): void {
  const asked = new Map<string, number>();
  holdFiles(async (address) => {
    const times = asked.get(address) ?? 0;
    asked.set(address, times + 1);
    if (times < tries && files.test(address)) throw new Error('lost');
  });
}

/** Loads of these files never end. The returned function mends the line for loads that begin after that. */
export function hangFiles(files: RegExp): () => void {
  let isBack = false;
  holdFiles(async (address) => isBack || !files.test(address) || new Promise(() => {}));
  return () => {
    isBack = true;
  };
}
