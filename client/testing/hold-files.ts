import { assets, machine } from '#engine';

/** From now on every file goes a way before it is read, heard or run. It may be long, have no end, or fail. */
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

/** The first tries for these files fail, as on a line that is gone for some seconds: a load has two, a dialog's four. */
export function loseFiles(files: RegExp, tries = 2): void {
  const asked = new Map<string, number>();
  holdFiles(async (address) => {
    const times = asked.get(address) ?? 0;
    asked.set(address, times + 1);
    if (times < tries && files.test(address)) throw new Error('lost');
  });
}

/** Who asks for these files hears nothing, until the line is back: call what this gives. They come to who asks then. */
export function hangFiles(files: RegExp): () => void {
  let isBack = false;
  holdFiles(async (address) => isBack || !files.test(address) || new Promise(() => {}));
  return () => {
    isBack = true;
  };
}
