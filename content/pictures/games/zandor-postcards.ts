import { drawSvg } from '../../build/page';
import type { Drawing } from '../../drawing';
import type { Step } from '../../source';
import { firstPostcard, postcard } from '../../zandor/postcard';

const WALLPAPERS = 107;

/** Each postcard is a file of its own. One pixel a unit is enough: they are large, and mostly covered by tiles. */
const card = (path: string, drawing: Drawing): Step => ({
  name: path,
  input: drawing,
  make: async () => ({ files: { [path]: await drawSvg(drawing.svg, drawing).jpeg({ quality: 80 }).toBuffer() } }),
});

/** What the block-moving game's tiles cover. */
export const steps = [
  card('zandor/image/skin.jpg', firstPostcard()),
  ...Array.from({ length: WALLPAPERS }, (_, at) => card(`zandor/wallpaper/${at + 1}.jpg`, postcard(at + 1))),
];
