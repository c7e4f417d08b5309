import type { Pictures } from './drawing';
import type { Sounds } from './recipe';

/**
 * What a module in a folder of `content/` may export. All of it ends in one bundle, `resources`, where the game finds
 * it by its path without an ending. No two things may have the same path.
 */
export interface Source {
  /** Drawn onto the pages of one atlas, which is named after the module. */
  pictures?: Pictures;
  /** Pictures that the static host serves under their paths, with ending: `images/board/2.png`. */
  images?: Pictures;
  sounds?: Sounds;
  /** Files by path with ending: tables and other records for `.json`, texts, or bytes. */
  files?: Record<string, unknown>;
  /**
   * Whether signs that only these files use get a font of their own, `letters/<module>`. Code that loads the files has
   * to load that font too.
   */
  ownLetters?: boolean;
  /** Files that take time to make. */
  steps?: readonly Step[];
}

/** Something that is made once and kept until what it is made from changes. */
export interface Step {
  name: string;
  /** All that the result depends on, apart from the code in `content/build/`. */
  input: unknown;
  make(piece: Piece): Promise<Made>;
}

/** Makes a piece of a large step, unless it was made of the same input before. Its files join those of the step. */
export type Piece = <Facts>(
  name: string,
  input: unknown,
  make: () => Promise<{ files: Made['files']; facts: Facts }>,
) => Promise<Facts>;

export interface Made {
  files: Record<string, Uint8Array | string>;
  /** Seconds of one round of a loop, by path. The loop's file is longer. */
  rounds?: Record<string, number>;
  atlas?: Atlas;
}

/** Where the pictures of an atlas are. */
export interface Atlas {
  /** Pixels for one design unit. */
  scale: number;
  /** Paths of the page files. */
  pages: string[];
  /** Page, x, y, width, height, and the borders of a sliced one, all in pixels of the page. */
  pictures: Record<string, number[]>;
}
