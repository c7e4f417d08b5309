import { extname } from 'node:path';
import { parseSync } from 'oxc-parser';
import { type Files, LATER } from './code';
import { ENDINGS, type HostRow } from './table';

const MB = 2 ** 20;

/** A package's sizes in MB, each with its limit. */
export function sizesOf({ isSplit, limits }: HostRow, files: Files) {
  const sum = (counts: (path: string) => boolean): number =>
    [...files].reduce((sum, [path, content]) => sum + (counts(path) ? Buffer.byteLength(content) : 0), 0) / MB;
  return [
    { part: 'main', size: sum((path) => !isSplit || !path.startsWith(`${LATER}/`)), limit: limits[0] },
    { part: 'all', size: sum(() => true), limit: limits[1] },
  ];
}

/** Why a host wouldn't take or run a package. */
export function faultsOf(row: HostRow, files: Files): string[] {
  const faults = sizesOf(row, files)
    .filter(({ size, limit }) => size > limit)
    .map(({ part, limit }) => `"${part}" is over its ${limit} MB`);
  for (const [path, content] of files) {
    const ending = extname(path).slice(1);
    if (!ENDINGS.includes(ending)) faults.push(`${path}: hosts take only ${ENDINGS.join(', ')}`);
    if (ending === 'js' && hasImport(path, `${content}`)) faults.push(`${path}: hosts have no import()`);
  }
  return faults;
}

/** Whether code calls `import()`. The words may also stand in a text, so such code is parsed. */
const hasImport = (path: string, code: string): boolean =>
  /\bimport\s*\(/.test(code) && parseSync(path, code).module.dynamicImports.length > 0;
