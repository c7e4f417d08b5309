import { isNativeApp } from '#core/environment/platform-utils';
import type { Node } from '#engine';
import { DynamicAtlasSpine } from './dynamic-atlas-spine';
import type { Mibo } from './mibo';
import { ScatteredSpineSetter } from './scattered-spine-setter';

/** Our own apps have all costumes at hand, and need no sheet. */
export const hasSheet = (): boolean => !isNativeApp();

/**
 * Puts a mibo on a node, for views with many mibos. They share a sheet, which has room for some 30 costumes as they
 * were drawn, and for 160 with a `sharpness` of 0.4. A sharpness of a third more than the mibo's scale is enough.
 */
export function crowdMibo(node: Node, sharpness = 1): Mibo {
  const kind: new () => Mibo = hasSheet() ? DynamicAtlasSpine : ScatteredSpineSetter;
  return node.add(kind, { sharpness });
}
