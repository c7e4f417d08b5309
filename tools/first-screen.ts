/** What `content/` says of its files. */
export interface Manifest {
  atlases: Record<string, { pages: string[] }>;
  files: Record<string, string>;
  fonts: Record<string, string>;
}

/** Atlases, and files by their paths without an ending. */
const EVERYWHERE = ['ui', 'load', 'data/gd_language/zh'];

/** The files of the content that the first screen waits for, and those of `more`. */
export function firstScreenOf({ atlases, files, fonts }: Manifest, more: string[] = []): string[] {
  const filesOf = (name: string): string[] =>
    atlases[name]?.pages ?? Object.entries(files).flatMap(([path, file]) => (path.startsWith(`${name}.`) ? file : []));
  return [...Object.values(fonts), ...[...EVERYWHERE, ...more].flatMap(filesOf)];
}
