/*
 * Rebuilds the folder of message modules from the loaded packages, and ends with exit code 1 if
 * anything fails.
 */
import { mkdirSync, readdirSync, rmSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';
import { complaints, generateClasses, loadPackages } from './generator';

// `npm run schema`: makes the message classes from the .proto files.
const folder = join(import.meta.dirname, 'generated');
try {
  const packages = loadPackages();
  const wrong = complaints(packages);
  // Stands before the first write, so that faulty packages leave the present modules untouched.
  if (wrong.length > 0) throw new Error(wrong.join('\n'));
  const modules = generateClasses(packages);
  mkdirSync(folder, { recursive: true });
  for (const [name, text] of modules) writeFileSync(join(folder, `${name}.ts`), text);
  // Removes modules whose package is gone.
  for (const file of readdirSync(folder)) if (!modules.has(file.replace('.ts', ''))) rmSync(join(folder, file));
} catch (error) {
  console.error((error as Error).message);
  process.exit(1);
}
