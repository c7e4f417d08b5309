import { assets, Node, type NodeFields, Particles, type PrefabSource, SkeletonData } from '#engine';
import { Spine } from '#ui/mascot/spine';

/** The atlas of flags and particles. */
export const TITLES_ATLAS = 'world-titles';

export const pathOfEffect = (name: string): string => `mibo-move/prefab/${name}`;

/**
 * Lists an effect's prefab, and gives its name back. There are dozens of these small prefabs, so each is listed where
 * it is used, and not when the game starts.
 */
export function listed(name: string, source: PrefabSource): string {
  assets.prefabs[pathOfEffect(name)] ??= async () => ({ default: source });
  return name;
}

/** Puts a figure on a node of a prefab. */
type Cast = (node: Node) => Spine;

/** A prefab with a figure. The figure's skeleton is loaded and released together with the prefab. */
export function figurePrefab(skeleton: string, build: (cast: Cast) => Node, ...atlases: string[]): PrefabSource {
  const cast: Cast = (node) => {
    const figure = node.add(Spine);
    figure.spine.data = assets.find(skeleton, SkeletonData);
    return figure;
  };
  return { atlases, needs: [[skeleton, SkeletonData]], build: () => build(cast) };
}

/** A node that sends out one of the small pictures of the atlas. */
export function emitter(picture: string, place: NodeFields, flight: Partial<Particles>): Node {
  const node = new Node({ name: picture, ...place });
  return node.add(Particles, { picture: assets.picture(`world-titles/${picture}`), ...flight }).node;
}
