/*
 * Draws the ticket on which a code is typed and the surprise that goes with it. Both are plain SVG
 * sums, painted from back to front.
 */
import { colours, type Drawing, emojiAt, outlined, type Pictures, stroke } from '../../drawing';
import { star } from '../../items/drawings';
import { presentBox } from '../../mascot/body';
import { at, oval, patch, shape } from '../../mascot/pen';
import { portrait } from '../../mascot/portrait';

const { ink, white, coral, lilac, mint, sun, sunEdge } = colours;

/** With a stub on the left. The text field lies on the rest. */
function ticket(): Drawing {
  // Just the first point depends on `drop`; the later heights are relative, so the whole outline
  // moves with it. The copy that is 8 lower and darker is painted first and shows as the ticket's
  // thick edge.
  const paper = (drop: number, fill: string) =>
    `<path d="M22 ${3 + drop}H518q19 0 19 19v28a17 17 0 0 0 0 34v28q0 19 -19 19H22q-19 0 -19 -19v-28a17 17 0 0 0 0 -34v-28q0 -19 19 -19z" ${outlined(fill)}/>`;
  // Five dashes down the line where the stub would tear off.
  const holes = stroke('M104 16v10M104 40v10M104 62v10M104 85v10M104 108v10', sunEdge, 5);
  return {
    width: 540,
    height: 142,
    svg: paper(8, sunEdge) + paper(0, sun) + holes + star(60, 68, 26, outlined(white, 4)),
  };
}

const surprise: Drawing = {
  width: 480,
  height: 250,
  svg:
    shape('M14,218Q14,190 240,190T466,218Q466,246 240,246T14,218z', mint, 5) +
    patch(oval(150, 220, 60, 10), ink, 0.15) +
    at(54, 4, portrait('#FFC4D6', { looks: 'shining', says: 'round', mark: 'question' }, 220).svg) +
    at(326, 240, presentBox(lilac, sun), 0, 0.72) +
    at(416, 234, presentBox(coral, white), 6, 0.38) +
    emojiAt('sparkles', 384, 40, 64),
};

/** Where codes are redeemed. */
export const pictures: Pictures = { 'exchange/ticket': ticket(), 'exchange/surprise': surprise };
