import { readFileSync } from 'node:fs';
import { join } from 'node:path';
import { expect, test } from 'vitest';
import { generateClasses } from './generator';

const modules = [...generateClasses()];

test('the classes are made from the present .proto files; if not, run `npm run schema`', () => {
  for (const [name, text] of modules) {
    expect(readFileSync(join(import.meta.dirname, 'generated', `${name}.ts`), 'utf8'), name).toBe(text);
  }
});

test('every opcode belongs to one message, and no numbered frame looks like a heartbeat', () => {
  const opcodes = modules.flatMap(([, text]) => [...text.matchAll(/OpCode: (\d+)/g)].map((found) => Number(found[1])));
  expect(opcodes.filter((opcode, index) => opcodes.indexOf(opcode) !== index)).toEqual([]);
  expect(opcodes.filter((opcode) => opcode >> 8 === 0xea || opcode > 0xffff)).toEqual([]);
});
