/*
 * Holds the generated classes against protobufjs, which reads the same .proto files at run time.
 * The loaded packages are paired with the classes of `./generated`, `sample` gives both sides
 * equal values, and bytes and decoded messages must agree. Other tests check the opcodes of the
 * real packages and feed small wrong schemas to `complaints`.
 */
import { isDeepStrictEqual } from 'node:util';
import { type Enum, type Field, MapField, type Namespace, parse, Type } from 'protobufjs';
import { expect, test } from 'vitest';
import { complaints, loadPackages, moduleOf } from './generator';
import type { MessageClass } from './message';

const modules = import.meta.glob<Record<string, MessageClass<object>>>('./generated/*.ts', { eager: true });
const packages = loadPackages();
const messages = packages.flatMap((space) =>
  space.nestedArray
    .filter((nested) => nested instanceof Type)
    .map((type) => ({ type, Class: modules[`./generated/${moduleOf(space)}.ts`]![type.name]! })),
);

const samples: Record<string, unknown[]> = {
  bool: [true, false],
  string: ['', 'plain text of some length', '小蘑菇 🍄', 'ß'.repeat(100)],
  double: [0, -12.25, Number.POSITIVE_INFINITY],
  uint32: [0, 2 ** 32 - 1],
  int64: [0, -1, 1766700000123, Number.MAX_SAFE_INTEGER, Number.MIN_SAFE_INTEGER],
  int32: [0, 1, -1, 300, 2 ** 31 - 1, -(2 ** 31)],
};

/** A message with a value for every field; each round takes other ones. */
function sample(type: Type, round: number): object {
  const value = ({ type, resolvedType, id }: Field) => {
    // The next round gives a nested message other values than the one around it. A message that
    // contained itself would never end here.
    if (resolvedType instanceof Type) return sample(resolvedType, round + 1);
    const values = samples[resolvedType ? 'int32' : type]!;
    // Six rounds reach every value of the longest list, int32: in round 4 the field with id 3
    // takes index (4 + 3) % 6 = 1.
    return values[(round + id) % values.length];
  };
  const held = (field: Field) => {
    if (field instanceof MapField) return { 7: value(field) };
    return field.repeated ? [value(field), value(field)] : value(field);
  };
  return Object.fromEntries(type.fieldsArray.map((field) => [field.name, held(field)]));
}

test('our classes write the bytes that protobufjs writes, and read them back', () => {
  const wrong = messages.filter(({ type, Class }) =>
    [0, 1, 2, 3, 4, 5].some((round) => {
      const message = new Class(sample(type, round));
      const bytes = Class.encode(message);
      const same = type.encode(sample(type, round)).finish();
      // The deep comparison includes prototypes, so nested records must come back as instances of
      // their classes.
      return !Buffer.from(bytes).equals(same) || !isDeepStrictEqual(Class.decode(bytes), message);
    }),
  );
  expect(wrong.map(({ type }) => type.fullName)).toEqual([]);
});

test('every opcode belongs to one message, and no numbered frame looks like a heartbeat', () => {
  const opcodes = messages.flatMap(({ type }) => (type.nested?.N as Enum)?.values.OpCode ?? []);
  // Guards the two checks below, which an empty list would pass.
  expect(opcodes.length).toBeGreaterThan(300);
  expect(opcodes.filter((opcode, index) => opcodes.indexOf(opcode) !== index)).toEqual([]);
  // Refuses 0xea00 to 0xeaff, so 60000 (0xea60) fails, and whatever needs more than two bytes.
  expect(opcodes.filter((opcode) => opcode >> 8 === 0xea || opcode > 0xffff)).toEqual([]);
});

test.each([
  ['message Seal { bool big = 1; }', 'write "package '],
  ['package stamps; message Seal { float size = 1; }', "Seal.size can't be float, only int32"],
  [
    'package stamps; message Seal { enum N { OpCode = 30500; } } message Glue { enum N { OpCode = 30500; } }',
    'Seal shares its opcode 30500 with another message; 30501 is free',
  ],
])('%s is refused with advice', (text, advice) => {
  const { root } = parse(`edition = "2023"; ${text}`);
  expect(complaints(root.nestedArray as Namespace[]).join()).toContain(advice);
});
