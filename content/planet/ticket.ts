/*
 * Draws a ticket from one closed outline, which first clips the coloured stub and the line of
 * holes and is then traced in ink.
 */
import { colours } from '../drawing';
import { curve, inside, patch } from '../mascot/pen';

/** A ticket around 0, 0, with notches where its stub would be torn off. */
export function ticket(
  width: number,
  height: number,
  stub: number,
  colour: string,
  paper: string = colours.cream,
): string {
  const [x, y, corner, notch] = [width / 2, height / 2, height / 9, height / 13];
  // `stub` counts from the left edge: 60 on a ticket 200 wide puts the tear at -40. It must exceed
  // `corner` plus `notch`, or the outline doubles back on itself.
  const tear = stub - x;
  const edge =
    `M${corner - x},${-y}H${tear - notch}a${notch},${notch} 0 0 0 ${2 * notch},0H${x - corner}q${corner},0 ${corner},${corner}` +
    `V${y - corner}q0,${corner} ${-corner},${corner}H${tear + notch}a${notch},${notch} 0 0 0 ${-2 * notch},0H${corner - x}` +
    `q${-corner},0 ${-corner},${-corner}V${corner - y}q0,${-corner} ${corner},${-corner}z`;
  const holes = `<path d="M${tear},${-y}V${y}" stroke="${colours.ink}" stroke-width="3" stroke-dasharray="6 7"/>`;
  const face = patch(edge, paper) + patch(`M${-x},${-y}H${tear}V${y}H${-x}z`, colour) + holes;
  return inside(edge, face) + curve(edge, colours.ink, 4);
}
