/** Runs before `npm run content`, which may be the first command in a clone or a work tree. */
import { existsSync } from 'node:fs';
import { join } from 'node:path';
import { preparePackages, root } from './setup.mjs';

if (!existsSync(join(root, 'schema/generated'))) preparePackages();
