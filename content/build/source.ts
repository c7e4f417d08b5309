import { basename, join } from 'node:path';
import { pathToFileURL } from 'node:url';
import type { Made, Piece, Source } from '../source';
import { atlasStep } from './atlas';
import { imageStep } from './image';
import type { Memory } from './memory';
import { soundSteps } from './sound-steps';

/** What a step made. Files are listed by the path that the game asks for. */
export type Result = Omit<Made, 'files'> & { name: string; files: Record<string, string> };

export interface Built {
  results: Result[];
  /** All signs that the module's texts are written with. */
  signs: string;
  /** Whether signs that no other text has get a font of their own. */
  ownLetters: boolean;
}

/** Makes all that a module describes. `tools` is a hash of the code that makes it. */
export async function buildSource(file: string, memory: Memory, tools: string): Promise<Built> {
  const source = (await import(pathToFileURL(join(import.meta.dirname, '..', file)).href)) as Source;
  const contents = Object.entries(source.files ?? {}).map(([path, value]) => [path, contentOf(path, value)] as const);
  const steps = [...(source.steps ?? []), ...soundSteps(source.sounds ?? {})];
  if (source.pictures) steps.push(atlasStep(basename(file, '.ts'), source.pictures));
  steps.push(...Object.entries(source.images ?? {}).map(([path, drawing]) => imageStep(path, drawing)));
  const made = steps.map(({ name, input, make }) =>
    memory.recall(name, tools + JSON.stringify(input), async () => {
      const ofPieces: Result['files'] = {};
      const piece: Piece = async (part, input, make) => {
        const { files, facts } = await memory.recall(`${name} ${part}`, tools + JSON.stringify(input), async () => {
          const { files, facts } = await make();
          return { files: await memory.write(files), facts };
        });
        Object.assign(ofPieces, files);
        return facts;
      };
      const { files, ...rest } = await make(piece);
      return { name, files: { ...ofPieces, ...(await memory.write(files)) }, ...rest };
    }),
  );
  const results = [
    { name: file, files: await memory.write(Object.fromEntries(contents)) },
    ...(await Promise.all(made)),
  ];
  const texts = contents.map(([, content]) => (typeof content === 'string' ? content : '')).join('');
  return { results, signs: [...new Set(texts)].join(''), ownLetters: source.ownLetters ?? false };
}

const contentOf = (path: string, value: unknown): string | Uint8Array => {
  if (value instanceof Uint8Array || (typeof value === 'string' && !path.endsWith('.json'))) return value;
  return JSON.stringify(value);
};
