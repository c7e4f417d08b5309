import type { Node } from '../node';
import { Asset, allHeld } from './asset';
import type { Assets } from './assets';
import { Atlas } from './atlas';

/** How a prefab is written: a function that builds a fresh tree, and the atlases whose pictures it uses. */
export interface PrefabSource {
  atlases: readonly string[];
  build(): Node;
}

/** Every prefab of the game by its path, with what loads its code. */
export type PrefabTable = Record<string, () => Promise<{ default: PrefabSource }>>;

/** A prefab that is ready to build: its code and its pictures are here until the last holder lets go. */
export class Prefab extends Asset {
  constructor(
    private readonly source: PrefabSource,
    /** Held already. */
    private readonly atlases: readonly Atlas[],
  ) {
    super();
  }

  /** @internal */
  static async load(path: string, from: Assets): Promise<Prefab> {
    const source = await from.loadCode(path);
    return new Prefab(source, await allHeld(source.atlases.map((name) => from.hold(name, Atlas))));
  }

  instantiate(): Node {
    return this.source.build();
  }

  protected override free(): void {
    for (const atlas of this.atlases) atlas.decRef();
  }
}

/** For the module of a prefab: `export default prefab(() => …, 'mail')`. The atlas `ui` is always there. */
export function prefab(build: () => Node, ...atlases: string[]): PrefabSource {
  return { atlases, build };
}
