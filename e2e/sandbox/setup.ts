import type { Platform } from '#core/environment/platform';
import type { Box } from '#engine';
import type { Calls } from '#host/testing/fake-app';

/** The phone that a package is started on. */
export interface Phone {
  /** 375 × 812 with a notch; else 375 × 667. */
  isTall?: boolean;
  /** Its WebGL has no stencil. */
  lacksStencil?: boolean;
  /** Bytes that the folder that lasts can hold. */
  quota?: number;
  /** Reactions of promises are tasks, as on old iPhones. */
  hasSlowPromises?: boolean;
}

/** What outlasts a restart. */
export interface Kept {
  storage: Map<string, string>;
  files: Map<string, Uint8Array>;
}

/** All that the worker is told. */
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
  /** In place of the fake's usual ones. */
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
