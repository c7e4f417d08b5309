/*
 * Draws a gate of lights in three pictures: the gate itself and two sets of bulbs. They share one
 * size and one origin, so the bulbs land on the arch when laid over it.
 */
import { colours, type Drawing, type Pictures, piped } from '../../drawing';
import { star } from '../../items/drawings';
import { at, oval, patch, shape } from '../../mascot/pen';
import { bulb } from '../../returning/machine';

const { white, coral, mint, mintEdge, dawn, sun } = colours;

const SIZE = { width: 540, height: 380 };
/**
 * A half circle of radius 214 around 0,54, with straight legs down to 140. `lamps` repeats the 214
 * and the 54, so change them together.
 */
const ARCH = 'M-214 140V54a214 214 0 0 1 428 0V140';
const middled = (svg: string): Drawing => ({ ...SIZE, svg: at(SIZE.width / 2, SIZE.height / 2, svg) });

function lamps(turn: number): Drawing {
  // Fifteen angles from -102.2 to 102.2 degrees, with 0 at the top. Those beyond 90 bring the
  // outer lamps a little way down the legs.
  const places = Array.from({ length: 15 }, (_, index) => ((index - 7) * 14.6 * Math.PI) / 180);
  return middled(
    places.map((angle, index) => bulb(214 * Math.sin(angle), 54 - 214 * Math.cos(angle), index % 2 === turn)).join(''),
  );
}

/** A gate of lights for somebody who comes home. */
export const pictures: Pictures = {
  'reflux/gate': middled(
    patch(`${ARCH}z`, dawn) +
      [-60, -30, 0, 30, 60].map((turn) => at(0, 54, patch('M0 0L-26 -210H26z', white, 0.7), turn)).join('') +
      star(0, -96, 24, `fill="${sun}"`) +
      shape(oval(0, 148, 262, 36), mint, 5) +
      patch(oval(0, 148, 190, 20), mintEdge, 0.5) +
      piped(ARCH, coral, 40, 5),
  ),
  'reflux/bulbs-1': lamps(0),
  'reflux/bulbs-2': lamps(1),
};
