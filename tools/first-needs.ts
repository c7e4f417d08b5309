import { readFileSync } from 'node:fs';
import { join } from 'node:path';
import type { HtmlTagDescriptor, Plugin, Rollup } from 'vite';
import { firstScreenOf } from './first-screen.ts';

/** The code on the way to the hall. */
const PREFABS = /\/(load-layer|game|hall)\.prefab\.ts$/;

/** Lets the page name what the game will ask for one after the other, so that a browser fetches it all at once. */
export const firstNeeds = (): Plugin => ({
  name: 'first-needs',
  apply: 'build',
  transformIndexHtml: (_, { bundle = {} }) => [
    ...content().map((file) => link({ rel: 'preload', as: 'fetch', href: `./content/${file}` })),
    ...code(bundle).map((file) => link({ rel: 'modulepreload', href: `./${file}` })),
  ],
});

const link = (attrs: Record<string, string>): HtmlTagDescriptor => ({
  tag: 'link',
  attrs: { ...attrs, crossorigin: true },
  injectTo: 'head',
});

function content(): string[] {
  const list = readFileSync(join(import.meta.dirname, '../build/content/resources.json'), 'utf8');
  return ['resources.json', ...firstScreenOf(JSON.parse(list), ['logo-zh'])];
}

function code(bundle: Rollup.OutputBundle): string[] {
  const chunks = Object.values(bundle).filter((file) => file.type === 'chunk');
  const wanted = new Set(chunks.filter(({ facadeModuleId }) => PREFABS.test(facadeModuleId ?? '')));
  for (const { imports } of wanted) for (const chunk of chunks) if (imports.includes(chunk.fileName)) wanted.add(chunk);
  return [...wanted].filter(({ name, isEntry }) => !isEntry && name !== 'start').map(({ fileName }) => fileName);
}
