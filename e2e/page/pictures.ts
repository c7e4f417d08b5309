import type { Machine } from '#engine';
import { watched } from './surroundings';

/** A browser decodes an element's picture when it is first drawn. Few frames of a journey are, so most never cost that. */
const show = watched(async (address: string): Promise<HTMLImageElement> => {
  const picture = new Image();
  // Like any other question of the page.
  picture.crossOrigin = 'anonymous';
  await new Promise((done, fail) => {
    picture.onload = done;
    picture.onerror = () => fail(new Error(`${address} is no picture`));
    picture.src = address;
  });
  return picture;
});

/** Lets a page take its pictures as they are, undecoded. */
export function decodeLate(machine: Pick<Machine, 'loadPicture' | 'decodePicture'>): void {
  machine.loadPicture = show;
  machine.decodePicture = (bytes) => {
    const address = URL.createObjectURL(new Blob([bytes as BlobPart]));
    return show(address).finally(() => URL.revokeObjectURL(address));
  };
}
