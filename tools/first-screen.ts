/** The list of all built files, `resources.json`. */
export interface Manifest {
  atlases: Record<string, { pages: string[] }>;
  files: Record<string, string>;
  fonts: Record<string, string>;
}

/** Names of atlases, and paths of files without their ending. */
const FIRST_PICTURE = ['first'];
const FIRST_SCREEN = ['load', 'data/gd_language/zh'];

/** The built files behind such names. */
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
