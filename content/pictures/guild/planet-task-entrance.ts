import { box, colours, outlined, type Pictures } from '../../drawing';
import { at, curve, oval, shape } from '../../mascot/pen';
import { centred, star } from '../../planet/pen';

const { cream, coral, sun, mintEdge, lilacEdge } = colours;

const note =
  box(-26, -30, 52, 62, 6, outlined(cream, 4)) +
  curve('M-17,-10l4,5l7,-9M-17,9l4,5l7,-9', mintEdge, 4) +
  curve('M1,-9H16M1,10H10', lilacEdge, 4) +
  shape(oval(0, -30, 7), coral, 3.5);

/** The tasks on their button in the lobby, and on the strip at the end of a game. */
export const pictures: Pictures = {
  'planet-task-entrance/sign': centred(80, 80, at(-3, 2, note, -7) + shape(star(21, 21, 17), sun, 3.5)),
};
