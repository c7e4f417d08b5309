import { Asset } from './asset';
import type { Node } from './node';

/** How a prefab is written: a function that builds a fresh tree, and the atlases whose pictures it uses. */
export interface PrefabSource {
  atlases: readonly string[];
  build(): Node;
}

/** A prefab that is ready to build: its code and its pictures are here until the last holder lets go. */
export class Prefab extends Asset {
  constructor(
    private readonly source: PrefabSource,
    private readonly release: () => void,
  ) {
    super();
  }

  instantiate(): Node {
    return this.source.build();
  }

  protected free(): void {
    this.release();
  }
}

/** For the module of a prefab: `export default prefab(() => …, 'mail')`. The atlas `ui` is always there. */
export function prefab(build: () => Node, ...atlases: string[]): PrefabSource {
  return { atlases, build };
}
