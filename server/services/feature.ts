import type { Services } from './services';

/** Registers what one feature answers. `features.ts` names them all. */
export type Feature = (services: Services) => void;

/** A feature that is written in several files. */
export const allOf =
  (...parts: Feature[]): Feature =>
  (services) => {
    for (const part of parts) part(services);
  };
