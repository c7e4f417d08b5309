import { mkdirSync, readdirSync, rmSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';
import { generateClasses } from './generator';

// `npm run schema`: makes the message classes from the .proto files.
const folder = join(import.meta.dirname, 'generated');
const modules = generateClasses();
mkdirSync(folder, { recursive: true });
for (const [name, text] of modules) writeFileSync(join(folder, `${name}.ts`), text);
for (const file of readdirSync(folder)) if (!modules.has(file.replace('.ts', ''))) rmSync(join(folder, file));
