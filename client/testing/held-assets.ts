import { type Asset, assets, type Kind, Sound } from '#engine';

/** Every asset that was loaded, with its path. */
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

/** The assets that are still in use. Sounds are left out, because the game keeps them for the rest of the run. */
export const heldAssets = (): string[] =>
  [...loaded]
    .filter(([asset]) => asset.refCount > 0 && !(asset instanceof Sound))
    .map(([asset, path]) => `${path} is held${asset.isValid ? '' : ', though it is gone'}`)
    .sort();
