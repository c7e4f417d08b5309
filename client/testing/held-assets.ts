import { type Asset, assets, type Kind, Sound } from '#engine';

/** All that anybody has loaded, with its path. */
const loaded = new Map<Asset, string>();
const load = assets.load.bind(assets);
assets.load = <T extends Asset>(path: string, kind: Kind<T>): Promise<T> => {
  const loading = load(path, kind);
  loading.then(
    (asset) => loaded.set(asset, path),
    () => {},
  );
  return loading;
};

/** What somebody keeps in memory, but for sounds: the game has them at hand for the rest of the run. */
export const heldAssets = (): string[] =>
  [...loaded]
    .filter(([asset]) => asset.refCount > 0 && !(asset instanceof Sound))
    .map(([asset, path]) => `${path} is held${asset.isValid ? '' : ', though it is gone'}`)
    .sort();
