import type { Platform } from '#core/environment/platform';
import type { Box } from '#engine';
import type { Calls } from '#host/testing/fake-app';

/** The phone that a package is started on. */
export interface Phone {
  /** The screen has 375 × 812 pixels and a notch. Without this it has 375 × 667. */
  isTall?: boolean;
  /** Its WebGL has no stencil. */
  lacksStencil?: boolean;
  /** How many bytes the game's lasting folder can hold. */
  quota?: number;
  /** Promises are as slow as on old iPhones: each `then` waits for a turn of its own. */
  hasSlowPromises?: boolean;
  /** Functions of the app that throw when the game first calls them. */
  refusals?: string[];
}

/** What a restart keeps. */
export interface Kept {
  storage: Map<string, string>;
  files: Map<string, Uint8Array>;
}

/** What the worker needs to start a package. */
export interface Setup {
  platform: Platform;
  /** The address of the package's folder, the paths in it, and the one that is run. */
  folder: string;
  paths: string[];
  entry: string;
  subpackages: { name: string; root: string }[];
  /** The global names of the language itself, and the methods that it lacks here. */
  language: { globals: string[]; lacks: string[] };
  phone: Phone;
  /** Answers of the host that differ from the fake's usual ones. */
  answers: Calls;
}

/** The script in the package's folder that defines all of its modules. */
export const MODULES = 'modules.js';

export const PIXEL_RATIO = 2;

/** The phone's screen, in CSS pixels from the upper left corner. */
export function screenOf({ isTall }: Phone): { width: number; height: number; top: number; bottom: number; menu: Box } {
  const [height, top, bottom] = isTall ? [812, 44, 34] : [667, 20, 0];
  return { width: 375, height, top, bottom, menu: { x: 281, y: top + 6, width: 87, height: 32 } };
}
