import { readFileSync } from 'node:fs';
import { join } from 'node:path';
import type { Plugin, Rollup } from 'vite';
import { atlases } from '../client/features/hall/atlases.ts';
import { filesOf, firstPictureOf, firstScreenOf } from './first-screen.ts';

/** The code that comes with the first screen, and with the hall. */
const SCREEN = /\/client\/(open-features|.*\/load-layer\.prefab)\.ts$/;
const HALL = /\/client\/.*\/(game|hall)\.prefab\.ts$/;
const HALL_CONTENT = ['letters/hall', ...atlases];

/**
 * Lets the page fetch files ahead that the game would otherwise ask for one after the other. They come in rounds: on a
 * slow line, all at once would delay the first picture. The game's script comes first, alone. A phone takes a second to
 * start it. Meanwhile the files of the first picture come, then those of the login screen, then the hall's.
 */
export const firstNeeds = (): Plugin => ({
  name: 'first-needs',
  apply: 'build',
  transformIndexHtml(page, { bundle = {} }) {
    const list = JSON.parse(readFileSync(join(import.meta.dirname, '../build/content/resources.json'), 'utf8'));
    const picture = firstPictureOf(list);
    const start = [...page.matchAll(/<script type="module".*?src="(.*?)".*?<\/script>\s*/g)].map(([, file]) => file!);
    const rounds = [
      start,
      ['early.json', ...picture].map(inContent),
      [...codeOf(bundle, SCREEN), ...firstScreenOf(list, ['logo-zh']).map(inContent)],
      [...codeOf(bundle, HALL), ...filesOf(list, HALL_CONTENT).map(inContent)],
    ];
    const known = new Set<string>();
    const next = rounds.map((files) => files.filter((file) => !known.has(file) && known.add(file)));
    const script = `<script type="module">(${begin})(${JSON.stringify(next)})</script>`;
    return page.replace(/<script type="module".*<\/script>/s, script);
  },
});

/** Runs in the page, which gets this function as text: it can use nothing from outside. */
async function begin([start, ...rounds]: string[][]): Promise<void> {
  const fetchAhead = (href: string, fetchPriority?: string) =>
    new Promise<Event>((done) => {
      const link = document.createElement('link');
      const kind = href.endsWith('.js') ? { rel: 'modulepreload' } : { rel: 'preload', as: 'fetch', fetchPriority };
      document.head.append(Object.assign(link, kind, { crossOrigin: '', href, onload: done, onerror: done }));
    });
  // Without the game's script nothing on the page could try again. Some browsers ask for it again only after a reload.
  const fetchStart = async (file: string) => {
    if ((await fetchAhead(file)).type === 'load') return;
    const isReachable = async () => (await fetch(file).catch(() => null))?.ok;
    do await new Promise((next) => setTimeout(next, 500));
    while (!(await isReachable()));
    location.reload();
    await new Promise(() => {});
  };
  // Browsers that don't know such links never tell that the file has come.
  if (document.createElement('link').relList.supports('modulepreload')) await Promise.all(start!.map(fetchStart));
  for (const script of start!) import(script);
  // The next round begins while the last file of this one is on its way, so the line is never idle.
  for (const files of rounds) {
    let left = files.length;
    await new Promise<void>((next) => {
      const priority = files === rounds[0] ? 'high' : 'low';
      for (const file of files) void fetchAhead(file, priority).then(() => --left < 2 && next());
    });
  }
}

const inContent = (file: string): string => `./content/${file}`;

/** The addresses of some modules, and of all that they import. */
function codeOf(bundle: Rollup.OutputBundle, files: RegExp): string[] {
  const chunks = Object.values(bundle).filter((file) => file.type === 'chunk');
  const wanted = new Set(chunks.filter(({ facadeModuleId }) => files.test(facadeModuleId ?? '')));
  for (const { imports } of wanted) for (const chunk of chunks) if (imports.includes(chunk.fileName)) wanted.add(chunk);
  return [...wanted].map(({ fileName }) => `./${fileName}`);
}
