import { sha256 } from '@noble/hashes/sha2.js';

/** The file of `build/app/` that lists all others. */
export const MANIFEST = 'manifest.json';

/** The addresses of the game in the app's web view. The server gets them as the `Origin` of requests. */
export const APP_ORIGINS = { android: 'http://tufflo.localhost', ios: 'tufflo://app' };

export interface AppFile {
  path: string;
  /** In bytes. */
  size: number;
  sha256: string;
}

/** One version of the game in our own apps. */
export interface AppManifest {
  version: string;
  files: AppFile[];
}

/** Plain names with slashes between them. None begins with a dot, so none leads upwards. */
const safePath = /^[\w-][\w.-]*(\/[\w-][\w.-]*)*$/;

const digestOf = (bytes: Uint8Array): string =>
  Array.from(sha256(bytes), (byte) => byte.toString(16).padStart(2, '0')).join('');

export const describeFile = (path: string, bytes: Uint8Array): AppFile => ({
  path,
  size: bytes.length,
  sha256: digestOf(bytes),
});

export const isIntact = (file: AppFile, bytes: Uint8Array): boolean =>
  bytes.length === file.size && digestOf(bytes) === file.sha256;

/** Throws when a record is no manifest, or names a file that would lie outside its folder or replace another one. */
export function checkManifest(record: unknown): AppManifest {
  const { version, files } = record as AppManifest;
  if (typeof version !== 'string' || !/^\d+(\.\d+)*$/.test(version) || !Array.isArray(files))
    throw new Error('A manifest has a version and files');
  // On some phones, names that differ only in capitals are the same.
  const taken = new Set([MANIFEST]);
  for (const { path, size, sha256 } of files) {
    if (typeof path !== 'string' || !safePath.test(path) || taken.has(path.toLowerCase()))
      throw new Error(`No file may have the path ${JSON.stringify(path)}`);
    if (!Number.isInteger(size) || size < 0 || !/^[0-9a-f]{64}$/.test(sha256))
      throw new Error(`${path} has no size or no digest`);
    taken.add(path.toLowerCase());
  }
  return { version, files };
}
