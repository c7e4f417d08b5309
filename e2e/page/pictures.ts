import type { Machine } from '#engine';
import { watched } from './surroundings';

/** Browsers decode such a picture when it is first drawn. Journeys draw few frames, so most pictures never are. */
const show = watched(async (address: string): Promise<HTMLImageElement> => {
  const picture = new Image();
  // Asks for the picture in the same way as `fetch`.
  picture.crossOrigin = 'anonymous';
  await new Promise((done, fail) => {
    picture.onload = done;
    picture.onerror = () => fail(new Error(`${address} is no picture`));
    picture.src = address;
  });
  return picture;
});

/** Lets a page load its pictures without decoding them. */
export function decodeLate(machine: Pick<Machine, 'loadPicture' | 'decodePicture'>): void {
  machine.loadPicture = show;
  machine.decodePicture = (bytes) => {
    const address = URL.createObjectURL(new Blob([bytes as BlobPart]));
    return show(address).finally(() => URL.revokeObjectURL(address));
  };
}
