import { vi } from 'vitest';
import { MINUTE } from '#schema/times';

/** By itself Vitest gives up waiting after a second. A busy machine may need that for a single answer. */
const PATIENCE = MINUTE;

const { waitFor, waitUntil } = vi;
vi.waitFor = (check, options = PATIENCE) => waitFor(check, options);
vi.waitUntil = (check, options = PATIENCE) => waitUntil(check, options);
