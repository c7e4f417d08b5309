import { readdirSync } from 'node:fs';
import { join } from 'node:path';
import protobuf, { type Enum, type Field, MapField, type Namespace, Type } from 'protobufjs';

const SOURCES = join(import.meta.dirname, 'messages');

/** The text of each module of message classes, by its name. */
export function generateClasses(): Map<string, string> {
  const root = new protobuf.Root();
  root.resolvePath = (_, file) => join(SOURCES, file);
  const files = readdirSync(SOURCES).filter((file) => file.endsWith('.proto'));
  root.loadSync(files, { keepCase: true, alternateCommentMode: true }).resolveAll();
  const packages = root.nestedArray as Namespace[];
  return new Map(packages.map((space) => [moduleOf(space), new ModuleText(space).toString()]));
}

function moduleOf(space: Namespace) {
  return space.name.replaceAll('_', '-');
}

/** The classes and enumerations of one package as TypeScript. */
class ModuleText {
  private readonly imports = new Map<string, Set<string>>();
  private readonly parts: string[] = [];
  private readonly written = new Set<Type>();

  constructor(private readonly space: Namespace) {
    for (const nested of space.nestedArray) if (!(nested instanceof Type)) this.addEnum(nested as Enum);
    for (const nested of space.nestedArray) if (nested instanceof Type) this.addMessage(nested);
  }

  toString() {
    const imports = [...this.imports].map(
      ([from, names]) => `import { ${[...names].sort().join(', ')} } from '${from}';`,
    );
    return [`// Made by \`npm run schema\`; change the .proto file.`, ...imports.sort(), '', ...this.parts].join('\n');
  }

  private addEnum({ name, comment, comments, values }: Enum) {
    const members = Object.entries(values).map(
      ([member, value]) => `${doc(comments[member], '  ')}  ${member} = ${value},\n`,
    );
    this.parts.push(`${doc(comment)}export enum ${name} {\n${members.join('')}}\n`);
  }

  /** A class stands behind those that its fields hold. */
  private addMessage(type: Type) {
    if (this.written.has(type)) return;
    this.written.add(type);
    for (const { resolvedType } of type.fieldsArray) {
      if (resolvedType instanceof Type && resolvedType.parent === this.space) this.addMessage(resolvedType);
    }
    const fields = type.fieldsArray.map(
      (field) => `${doc(field.comment, '  ')}  ${field.name}: ${this.field(field)},\n`,
    );
    const shape = fields.length > 0 ? `{\n${fields.join('')}}` : '{}';
    const statics = (type.nestedArray as Enum[]).map(
      (nested) => `  static readonly ${nested.name} = ${this.names(nested)};\n`,
    );
    const body = statics.length > 0 ? `{\n${statics.join('')}}` : '{}';
    this.parts.push(`${doc(type.comment)}export class ${type.name} extends ${this.use('message')}(${shape}) ${body}\n`);
  }

  private field(field: Field) {
    const kind = this.kind(field);
    if (field instanceof MapField) return `${this.use('map')}(${field.id}, ${this.use(field.keyType)}, ${kind})`;
    return `${this.use(field.repeated ? 'list' : 'one')}(${field.id}, ${kind})`;
  }

  private kind({ type, resolvedType }: Field) {
    if (resolvedType === null) return this.use(type);
    if (!(resolvedType instanceof Type)) return this.use('int32');
    const home = resolvedType.parent as Namespace;
    return home === this.space ? resolvedType.name : this.use(resolvedType.name, `./${moduleOf(home)}`);
  }

  private names({ name, values }: Enum) {
    const members = Object.entries(values).map(([member, value]) => `${member}: ${value}`);
    const record = `{ ${members.join(', ')} }`;
    return name === 'N' ? `${record} as const` : `${this.use('names')}(${record})`;
  }

  private use(name: string, from = '../message') {
    const names = this.imports.get(from) ?? new Set();
    this.imports.set(from, names.add(name));
    return name;
  }
}

function doc(comment: string | null | undefined, indent = '') {
  return comment ? `${indent}/** ${comment.replaceAll('\n', ' ')} */\n` : '';
}
