import { Node, type NodeFields } from '#engine';
import { ScatteredSpineSetter } from './scattered-spine-setter';

/** The place for a mibo, whose feet stand on it; `wear` says which. At scale 1 it is about 290 units tall. */
export function miboFigure(parent: Node, fields?: NodeFields): ScatteredSpineSetter {
  return parent.addChild(new Node({ name: 'mibo', ...fields })).add(ScatteredSpineSetter);
}
