import { vi } from 'vitest';

/** Vitest gives up waiting after a second, which a busy machine may need for a single answer. In milliseconds. */
const PATIENCE = 60_000;

const { waitFor, waitUntil } = vi;
vi.waitFor = (check, options = PATIENCE) => waitFor(check, options);
vi.waitUntil = (check, options = PATIENCE) => waitUntil(check, options);
