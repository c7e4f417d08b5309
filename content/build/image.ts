import type { Drawing } from '../drawing';
import type { Step } from '../source';
import { SHARPNESS } from './atlas';
import { inHaste } from './haste';
import { drawSvg } from './page';

/** Draws a picture into a file of its own: a JPEG or a PNG, as its path ends. */
export function imageStep(path: string, drawing: Drawing): Step {
  async function make() {
    const picture = drawSvg(drawing.svg, drawing, SHARPNESS);
    const file = path.endsWith('.jpg') ? picture.jpeg({ quality: 88 }) : picture.png({ palette: !inHaste });
    return { files: { [path]: await file.toBuffer() } };
  }
  return { name: path, input: drawing, make };
}
