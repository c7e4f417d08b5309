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
 * Lets the page name what the game will ask for one after the other, so that a browser fetches it all at once. But not
 * with the first picture: on a slow line that would take as long as all together. So the script has the line to itself.
 * While it starts the game, which takes a phone a second, the screen that logs in comes behind what the first picture
 * needs, and then the hall.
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

/** Runs in the page. */
async function begin([start, ...rounds]: string[][]): Promise<void> {
  const fetchAhead = (href: string, fetchPriority?: string) =>
    new Promise<Event>((done) => {
      const link = document.createElement('link');
      const kind = href.endsWith('.js') ? { rel: 'modulepreload' } : { rel: 'preload', as: 'fetch', fetchPriority };
      document.head.append(Object.assign(link, kind, { crossOrigin: '', href, onload: done, onerror: done }));
    });
  // Nothing else on the page could ask for these again, and some browsers don't until the page is loaded anew.
  const fetchStart = async (file: string) => {
    if ((await fetchAhead(file)).type === 'load') return;
    const isReachable = async () => (await fetch(file).catch(() => null))?.ok;
    do await new Promise((next) => setTimeout(next, 500));
    while (!(await isReachable()));
    location.reload();
    await new Promise(() => {});
  };
  // Who doesn't know such links never hears that one is here.
  if (document.createElement('link').relList.supports('modulepreload')) await Promise.all(start!.map(fetchStart));
  for (const script of start!) import(script);
  // With the last file of a round on its way the next one asks, so that the line is never idle.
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
