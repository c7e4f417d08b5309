import { Node, type NodeFields } from '#engine';
import { ScatteredSpineSetter } from './scattered-spine-setter';

/** A mibo whose feet stand at the node's place. `wear` gives it a costume. At scale 1 it is about 290 units tall. */
export function miboFigure(parent: Node, fields?: NodeFields): ScatteredSpineSetter {
  return parent.addChild(new Node({ name: 'mibo', ...fields })).add(ScatteredSpineSetter);
}
