/** What `content/` says of its files. */
export interface Manifest {
  atlases: Record<string, { pages: string[] }>;
  files: Record<string, string>;
  fonts: Record<string, string>;
}

const ATLASES = ['ui', 'load'];
const FILES = /^data\/gd_language\./;

/** The files of the content that the first screen waits for, with these `logos`, and those whose paths fit `more`. */
export function firstScreenOf({ atlases, files, fonts }: Manifest, logos: string[], more?: RegExp): string[] {
  return [
    ...Object.values(fonts),
    ...[...ATLASES, ...logos.map((logo) => `${logo}-zh`)].flatMap((name) => atlases[name]!.pages),
    ...Object.entries(files).flatMap(([path, file]) => (FILES.test(path) || more?.test(path) ? file : [])),
  ];
}
