/** What `content/` says of its files. */
export interface Manifest {
  atlases: Record<string, { pages: string[] }>;
  files: Record<string, string>;
  fonts: Record<string, string>;
}

/** Atlases, and files by their paths without an ending. */
const FIRST_PICTURE = ['first'];
const FIRST_SCREEN = ['load', 'data/gd_language/zh'];

/** The files of atlases, and those of paths without an ending. */
export const filesOf = ({ atlases, files }: Manifest, names: readonly string[]): string[] =>
  names.flatMap(
    (name) =>
      atlases[name]?.pages ??
      Object.entries(files).flatMap(([path, file]) => (path.startsWith(`${name}.`) ? file : [])),
  );

/** The files of the content without which the game shows nothing. */
export const firstPictureOf = (content: Manifest): string[] => [
  ...Object.values(content.fonts),
  ...filesOf(content, FIRST_PICTURE),
];

/** The files that the first screen waits for, and those of `more`. */
export const firstScreenOf = (content: Manifest, more: readonly string[] = []): string[] => [
  ...firstPictureOf(content),
  ...filesOf(content, [...FIRST_SCREEN, ...more]),
];
