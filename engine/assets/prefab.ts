import type { Node } from '../node';
import { Asset, allHeld } from './asset';
import type { Assets, Kind } from './assets';
import { Atlas } from './atlas';

/** How a prefab is written: a function that builds a fresh tree, and the atlases whose pictures it uses. */
export interface PrefabSource {
  atlases: readonly string[];
  /** Other assets that are loaded and freed with the prefab, such as a skeleton. `assets.find` gives them at once. */
  needs?: readonly (readonly [path: string, kind: Kind<Asset>])[];
  /** The prefab doesn't wait for the atlas `ui`. */
  isEarly?: boolean;
  build(): Node;
}

/** Every prefab of the game by its path, with what loads its code. */
export type PrefabTable = Record<string, () => Promise<{ default: PrefabSource }>>;

/** A prefab that is ready to build: its code and its pictures are here until the last holder lets go. */
export class Prefab extends Asset {
  static readonly isUrgent = true;

  constructor(
    private readonly source: PrefabSource,
    /** The caller holds them, and the prefab takes over the holds. */
    private readonly held: readonly Asset[],
  ) {
    super();
  }

  /** @internal */
  static async load(path: string, from: Assets): Promise<Prefab> {
    const source = await from.loadCode(path);
    if (!source.isEarly) await from.complete();
    const atlases = source.atlases.map((name) => from.hold(name, Atlas));
    const others = (source.needs ?? []).map(([other, kind]) => from.hold(other, kind));
    return new Prefab(source, await allHeld<Asset>([...atlases, ...others]));
  }

  instantiate(): Node {
    return this.source.build();
  }

  protected override free(): void {
    for (const asset of this.held) asset.decRef();
  }
}

/** For the module of a prefab: `export default prefab(() => …, 'mail')`. It always has the atlases `first` and `ui`. */
export function prefab(build: () => Node, ...atlases: string[]): PrefabSource {
  return { atlases, build };
}

/** For prefabs that players see before all others. They are ready sooner, but must do without the atlas `ui`. */
export function earlyPrefab(build: () => Node, ...atlases: string[]): PrefabSource {
  return { atlases, build, isEarly: true };
}
