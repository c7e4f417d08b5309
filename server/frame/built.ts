import { join } from 'node:path';

/** Where the builds of page and content put their files. */
export const built = join(import.meta.dirname, '../../build');
