/*
 * Builds one round flower by turning copies of a leaf or petal about 0, 0 and stacking the rings
 * from back to front: leaves, long petals, short petals, heart. The leaves and short petals are
 * turned by half a step, 22.5 degrees, so they show in the gaps between the long ones.
 */
import { colours, type Pictures } from '../drawing';
import { at, curve, oval, patch, scallops, shape } from '../mascot/pen';

const { white, cream, sun, sunEdge, mint, mintEdge } = colours;

const PETALS = 8;
const around = (svg: string, turn = 0): string =>
  Array.from({ length: PETALS }, (_, index) => at(0, 0, svg, turn + (360 * index) / PETALS)).join('');

const petal = (length: number, fill: string, vein: string): string => {
  // A petal of 370 is about 122 wide to each side and ends 5 short of the picture's edge, which
  // leaves room for its outline.
  const wide = length * 0.33;
  const tip = `C${wide} ${-length * 0.9} ${wide * 0.5} ${-length} 0 ${-length}C${-wide * 0.5} ${-length} ${-wide} ${-length * 0.9} ${-wide} ${-length * 0.7}`;
  return (
    shape(`M0 0L${wide} ${-length * 0.7}${tip}z`, fill, 5) + curve(`M0 ${-length * 0.4}V${-length * 0.86}`, vein, 6)
  );
};

/** What a party of all costumes needs. */
export const pictures: Pictures = {
  /** The floor on which they dance. */
  'big-circle/flower': {
    width: 750,
    height: 750,
    svg: at(
      375,
      375,
      around(shape('M0 0Q-110 -250 0 -368Q110 -250 0 0z', mint, 5) + curve('M0 -200V-340', mintEdge, 5), 180 / PETALS) +
        around(petal(370, '#FFC3D6', white)) +
        around(petal(236, cream, '#FFC3D6'), 180 / PETALS) +
        shape(scallops(0, 0, 96, 96, 16), sun, 5) +
        patch(oval(0, 0, 70), sunEdge, 0.5),
    ),
  },
};
