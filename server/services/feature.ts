import type { Ground } from './ground';

/** Registers what one feature answers. `features.ts` names them all. */
export type Feature = (ground: Ground) => void;

/** A feature that is written in several files. */
export const allOf =
  (...parts: Feature[]): Feature =>
  (ground) => {
    for (const part of parts) part(ground);
  };
