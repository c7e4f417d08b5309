import { clock } from '../engine';
import type { Box } from '../geometry';
import { Picture } from './picture';
import { Sheet } from './sheet';

const SHEET = 1024;
/** Pixels from one cell to the next, and the clear ones on each side of a cell. */
const PITCH = 128;
const GAP = 2;

/** The free cells of each sheet. A sheet is freed with its last picture. */
const freeCells = new Map<Sheet, Box[]>();
/** The cut-outs that somebody holds, by picture and mask. */
const known = new WeakMap<Picture, Map<Picture, CutOut>>();

/** A small picture in the shape of another one, in a cell of a sheet that all of them share. */
export class CutOut extends Picture {
  private constructor(
    private readonly sheet: Sheet,
    private readonly cell: Box,
    private readonly forget: () => void,
  ) {
    super(sheet, cell);
  }

  /** Gives a cut-out and holds it for the caller. It is cut only if nobody holds the same one already. */
  static hold(picture: Picture, mask: Picture): CutOut {
    const byMask = known.get(picture) ?? new Map<Picture, CutOut>();
    known.set(picture, byMask);
    if (!byMask.has(mask)) {
      const [sheet, cells] = [...freeCells].find(([, cells]) => cells.length > 0) ?? newSheet();
      const cutOut = new CutOut(sheet, cells.pop()!, () => byMask.delete(mask));
      byMask.set(mask, cutOut);
      if (picture.page instanceof Sheet) cutOut.paintSoon(picture, mask);
      else cutOut.paint(picture, mask);
    }
    return byMask.get(mask)!.addRef();
  }

  private paint(picture: Picture, mask: Picture): void {
    const { sheet, cell } = this;
    sheet.draw(picture, cell.x, cell.y, cell.width, cell.height);
    sheet.keepInside(mask, cell);
  }

  /**
   * Reading a picture from a sheet that has changed copies the whole sheet. So all cut-outs of a frame are painted
   * together, before the frame is drawn.
   */
  private paintSoon(picture: Picture, mask: Picture): void {
    this.sheet.clear(this.cell);
    clock.once('arrange', () => {
      if (this.isValid && picture.isValid && mask.isValid) this.paint(picture, mask);
    });
  }

  protected override free(): void {
    super.free();
    this.forget();
    if (this.sheet.isValid) freeCells.get(this.sheet)!.push(this.cell);
    else freeCells.delete(this.sheet);
  }
}

function newSheet(): [Sheet, Box[]] {
  const across = SHEET / PITCH;
  const side = PITCH - 2 * GAP;
  const cells = Array.from({ length: across * across }, (_, cell) => ({
    x: (cell % across) * PITCH + GAP,
    y: Math.floor(cell / across) * PITCH + GAP,
    width: side,
    height: side,
  }));
  const sheet = new Sheet(SHEET, SHEET);
  freeCells.set(sheet, cells);
  return [sheet, cells];
}
