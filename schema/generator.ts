/*
 * Turns .proto files into the text of TypeScript modules, one for each package. `loadPackages`
 * parses the files and links their types, `complaints` lists what can't be generated, and
 * `generateClasses` runs a `ModuleText` over each package. That class collects finished pieces of
 * text and, as a side effect of naming things, the imports they need, so the text is joined last.
 * Generating takes for granted that `complaints` found nothing, and it adds types to the packages
 * it is given.
 */
import { readdirSync } from 'node:fs';
import { basename, join } from 'node:path';
import protobuf, { type Enum, Field, MapField, type Namespace, type ReflectionObject, Type } from 'protobufjs';

const SOURCES = join(import.meta.dirname, 'messages');
const VARINT = 0;
const DELIMITED = 2;

/** For each kind of plain value: the methods of `wire.ts`, and what an unset field reads as. */
const kinds: Record<string, { write: string; read: string; type: string; unset: string; wireType: number }> = {
  int32: { write: 'integer', read: 'int32', type: 'number', unset: '0', wireType: VARINT },
  uint32: { write: 'integer', read: 'uint32', type: 'number', unset: '0', wireType: VARINT },
  int64: { write: 'integer', read: 'int64', type: 'number', unset: '0', wireType: VARINT },
  bool: { write: 'bool', read: 'bool', type: 'boolean', unset: 'false', wireType: VARINT },
  double: { write: 'double', read: 'double', type: 'number', unset: '0', wireType: 1 },
  string: { write: 'string', read: 'string', type: 'string', unset: "''", wireType: DELIMITED },
};

/** What the .proto files say: a package for each of them. */
export function loadPackages(): Namespace[] {
  const root = new protobuf.Root();
  // Imports between .proto files are looked up in the same folder, whichever file names them.
  root.resolvePath = (_, file) => join(SOURCES, file);
  const files = readdirSync(SOURCES).filter((file) => file.endsWith('.proto'));
  try {
    // `keepCase` leaves field names as written, and the other option also takes `//` comments,
    // which `doc` copies into the classes.
    root.loadSync(files, { keepCase: true, alternateCommentMode: true });
  } catch (error) {
    const { message } = error as Error;
    // An error with a line number is in the file that was read last.
    throw new Error(message.includes('(line ') ? `${basename(root.files.at(-1)!)}: ${message}` : message);
  }
  // Sets `resolvedType` on the fields, by which `complaints` and `ModuleText` tell messages and
  // enums from plain values.
  root.resolveAll();
  return root.nestedArray as Namespace[];
}

/** The mistakes that keep packages from becoming modules, each with the way to mend it. */
export function complaints(packages: Namespace[]): string[] {
  // Gathered over all packages, because messages of different files may not share an opcode
  // either.
  const opcodes = packages.flatMap((space) => space.nestedArray.flatMap((nested) => opcodeOf(nested) ?? []));
  const all = packages.flatMap((space) => {
    const file = basename(space.filename ?? space.nestedArray[0]?.filename ?? '', '.proto');
    const found: string[] = [];
    if (file !== moduleOf(space)) found.push(`write "package ${file.replaceAll('-', '_')};" above the messages`);
    for (const type of space.nestedArray) {
      const opcode = opcodeOf(type);
      if (opcode && opcodes.filter((other) => other === opcode).length > 1)
        found.push(
          `${type.name} shares its opcode ${opcode} with another message; ${nextFree(opcode, opcodes)} is free`,
        );
      for (const field of type instanceof Type ? type.fieldsArray : [])
        if (!field.resolvedType && !kinds[field.type])
          found.push(`${type.name}.${field.name} can't be ${field.type}, only ${Object.keys(kinds).join(', ')}`);
    }
    return found.map((complaint) => `${file}.proto: ${complaint}`);
  });
  // In a file without a package, each message counts as a package and brings the same complaint.
  return [...new Set(all)];
}

const opcodeOf = (nested: ReflectionObject): number | undefined =>
  nested instanceof Type ? (nested.nested?.N as Enum | undefined)?.values.OpCode : undefined;

/** The next free opcode of a range. Ranges begin in different thousands. */
function nextFree(opcode: number, taken: number[]): number {
  const thousand = (code: number) => Math.floor(code / 1000);
  // With 30500 and 30502 taken the answer is 30503: gaps aren't filled. `taken` contains `opcode`
  // itself, so the maximum is never that of an empty list.
  return Math.max(...taken.filter((other) => thousand(other) === thousand(opcode))) + 1;
}

/** The text of each module of message classes, by its name. */
export function generateClasses(packages: Namespace[]): Map<string, string> {
  return new Map(packages.map((space) => [moduleOf(space), new ModuleText(space).toString()]));
}

/**
 * The package `level_map` becomes the module `level-map`, since a package name can't hold a
 * hyphen.
 */
export function moduleOf(space: Namespace): string {
  return space.name.replaceAll('_', '-');
}

/** What one field adds to its class. */
interface FieldText {
  shape: string;
  write: string;
  /**
   * Starts with the tag, as `codec` puts `case` before it and `break` after it.
   */
  read: string;
}

/** The classes and enumerations of one package as TypeScript. */
class ModuleText {
  private readonly imports = new Map<string, Set<string>>();
  private readonly parts: string[] = [];
  /**
   * Keeps a class from being written twice when both a field and the constructor's loop ask for
   * it.
   */
  private readonly written = new Set<Type>();

  constructor(private readonly space: Namespace) {
    for (const nested of space.nestedArray) if (!(nested instanceof Type)) this.addEnum(nested as Enum);
    for (const nested of space.nestedArray) if (nested instanceof Type) this.addMessage(nested);
  }

  toString() {
    // Writer and Reader only serve as types, so nothing is imported from `../wire` at run time.
    // Sorting keeps the import lines independent of the order of use.
    const imports = [...this.imports].map(
      ([from, names]) =>
        `import ${from === '../wire' ? 'type ' : ''}{ ${[...names].sort().join(', ')} } from '${from}';`,
    );
    return ['// Made by `npm run schema`; change the .proto file.', ...imports.sort(), '', ...this.parts].join('\n');
  }

  private addEnum({ name, comment, comments, values }: Enum) {
    const members = Object.entries(values).map(
      ([member, value]) => `${doc(comments[member], '  ')}  ${member} = ${value},\n`,
    );
    this.parts.push(`${doc(comment)}export enum ${name} {\n${members.join('')}}\n`);
  }

  /** Adds the class of a message, after the classes of its fields. */
  private addMessage(type: Type) {
    if (this.written.has(type)) return;
    this.written.add(type);
    // Each call may push the class of its field to `parts` first. The order matters: the argument
    // of `extends` is evaluated when the module loads, and a class it names must exist by then.
    const fields = type.fieldsArray.map((field) => this.field(field));
    const enums = (type.nestedArray as Enum[]).map(
      (nested) => `static readonly ${nested.name} = ${this.names(nested)};`,
    );
    // A message without fields gets no `write` and `read` and keeps the inherited ones.
    const body = [...enums, ...(fields.length > 0 ? this.codec(type, fields) : [])];
    this.parts.push(
      `${doc(type.comment)}export class ${type.name} extends ${this.use('message')}({`,
      ...type.fieldsArray.map(({ name, comment }, index) => `${doc(comment, '  ')}  ${name}: ${fields[index]!.shape},`),
      '}) {',
      ...body.map((line) => `  ${line}`),
      '}\n',
    );
  }

  /**
   * A case compares the whole tag, number and wire type, so a known number with another wire type
   * goes to `skip` like an unknown field.
   */
  private codec({ name }: Type, fields: FieldText[]): string[] {
    return [
      `static override write(to: ${this.use('Writer', '../wire')}, it: ${name}) {`,
      ...fields.map(({ write }) => `  ${write}`),
      '}',
      `static override read(from: ${this.use('Reader', '../wire')}, it: ${name}) {`,
      '  for (let tag = from.tag(); tag > 0; tag = from.tag())',
      '    switch (tag) {',
      ...fields.map(({ read }) => `      case ${read} break;`),
      '      default: from.skip(tag);',
      '    }',
      '}',
    ];
  }

  private field(field: Field): FieldText {
    const { name, id, repeated, resolvedType } = field;
    // A tag is the field number shifted by three bits plus the wire type: as a block, field 2 has
    // 2 << 3 | 2 = 18.
    const block = (id << 3) | DELIMITED;
    if (field instanceof MapField) return this.mapField(field, block);
    if (resolvedType instanceof Type) {
      const Class = this.className(resolvedType);
      if (repeated) {
        return {
          shape: `${this.use('list')}(${Class})`,
          write: `for (const item of it.${name}) to.message(${block}, ${Class}, item);`,
          read: `${block}: it.${name}.push(from.message(${Class}));`,
        };
      }
      return {
        shape: `${this.use('one')}(${Class})`,
        write: `if (it.${name}) to.message(${block}, ${Class}, it.${name});`,
        read: `${block}: it.${name} = from.message(${Class});`,
      };
    }
    const kind = kinds[resolvedType ? 'int32' : field.type]!;
    const tag = (id << 3) | kind.wireType;
    // Numbers are written as one block but read in both forms: field 2 gets `case 16: case 18:`,
    // and the tag tells `integers` which one came.
    if (repeated && kind.wireType === VARINT) {
      return {
        shape: `${this.use('list')}<number>()`,
        write: `to.integers(${block}, it.${name});`,
        read: `${tag}: case ${block}: from.integers(tag, it.${name});`,
      };
    }
    if (repeated) {
      return {
        shape: `${this.use('list')}<${kind.type}>()`,
        write: `for (const item of it.${name}) to.${kind.write}(${tag}, item);`,
        read: `${tag}: it.${name}.push(from.${kind.read}());`,
      };
    }
    // `isSet` lets a 0, false or empty string that was set on purpose be written, while an unset
    // field takes no bytes.
    return {
      shape: kind.unset,
      write: `if (it.${name} || ${this.use('isSet')}(it, '${name}')) to.${kind.write}(${tag}, it.${name});`,
      read: `${tag}: it.${name} = from.${kind.read}();`,
    };
  }

  /** On the wire a record is a list of pairs. */
  private mapField({ name, parent, keyType, type, resolvedType }: MapField, tag: number): FieldText {
    // The pair joins the package before it is resolved, because its value type is looked up from
    // there, and is resolved before `addMessage`, which needs `resolvedType`. Its class thus
    // stands above the one that holds the map.
    const pair = new Type(`${parent!.name}_${name}`);
    pair.add(new Field('key', 1, keyType)).add(new Field('value', 2, type));
    this.space.add(pair);
    pair.resolveAll();
    this.addMessage(pair);
    // `Object.entries` gives keys as strings; number keys are turned back before writing.
    const key = keyType === 'string' ? 'key' : 'key: Number(key)';
    const Class = resolvedType instanceof Type ? this.className(resolvedType) : undefined;
    // A pair may arrive without a value; for messages an empty one then takes its place.
    return {
      shape: Class ? `${this.use('record')}(${Class})` : `${this.use('record')}<${kinds[type]!.type}>()`,
      write: `for (const [key, value] of Object.entries(it.${name})) to.message(${tag}, ${pair.name}, { ${key}, value });`,
      read: `${tag}: { const { key, value } = from.message(${pair.name}); it.${name}[key] = value${Class ? ` ?? new ${Class}()` : ''}; }`,
    };
  }

  private className(type: Type) {
    const home = type.parent as Namespace;
    if (home !== this.space) return this.use(type.name, `./${moduleOf(home)}`);
    this.addMessage(type);
    return type.name;
  }

  private names({ name, values }: Enum) {
    const members = Object.entries(values).map(([member, value]) => `${member}: ${value}`);
    const record = `{ ${members.join(', ')} }`;
    // `N` keeps its literal numbers as types; other enums pass through `names`.
    return name === 'N' ? `${record} as const` : `${this.use('names')}(${record})`;
  }

  /**
   * Notes the import and returns the name, so a call can stand inside a template.
   */
  private use(name: string, from = '../message') {
    const names = this.imports.get(from) ?? new Set();
    this.imports.set(from, names.add(name));
    return name;
  }
}

function doc(comment: string | null | undefined, indent = '') {
  return comment ? `${indent}/** ${comment.replaceAll('\n', ' ')} */\n` : '';
}
