import { mkdirSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';
import { generateClasses } from './generator';

// `npm run schema`: makes the message classes anew after a change in a .proto file.
const folder = join(import.meta.dirname, 'generated');
mkdirSync(folder, { recursive: true });
for (const [name, text] of generateClasses()) writeFileSync(join(folder, `${name}.ts`), text);
