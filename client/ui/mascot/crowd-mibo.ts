import { isPlatform, Platform } from '#core/environment/platform-utils';
import type { Node } from '#engine';
import { DynamicAtlasSpine } from './dynamic-atlas-spine';
import type { Mibo } from './mibo';
import { ScatteredSpineSetter } from './scattered-spine-setter';

/** Puts a mibo on a node of which there are many alike. Our own apps have all costumes at hand, and need no sheet. */
export function crowdMibo(node: Node): Mibo {
  const isApp = isPlatform(Platform.android) || isPlatform(Platform.ios);
  const kind: new () => Mibo = isApp ? ScatteredSpineSetter : DynamicAtlasSpine;
  return node.add(kind);
}
