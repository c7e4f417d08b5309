import { use } from '#core/feature';
import { I18n } from '#core/text/i18n';
import { assets, clock, Node, Prefab, page, type Size, scenes, stage, startEngine } from '#engine';
import { BrowserMachine } from '#engine/machine/browser';
import { UiDialog } from '#ui/dialog';
import { ItemDataManager } from '#ui/item/item-data-manager';
import { backdrop } from '#ui/kit';
import { fitScreen } from '#ui/screen/fit-screen';
import { colours } from '#ui/theme';
import { Block } from '../../client/features/block/block.api';
import { Costume } from '../../client/features/costume/costume.api';
import { openFeatures } from '../../client/open-features';
import { step } from '../../e2e/page/frames';
import { samples } from './samples';

interface Look extends Size {
  /** A path of the registry, or the file of a module that exports a prefab. */
  path: string;
  /** For the component that opens with it. */
  data?: object | null;
  frames: number;
}

declare global {
  interface Window {
    look(look: Look): Promise<string>;
    lookAtAll(): Promise<void>;
  }
}

/** A browser whose screen has the size that is asked for. */
class Easel extends BrowserMachine {
  screen: Size = { width: 750, height: 1334 };

  override get size() {
    return this.screen;
  }
}

// There is no game server here: whoever asks it waits.
const { fetch } = window;
window.fetch = (address, options) =>
  `${address}`.includes('/mibo/') ? new Promise(() => {}) : fetch(address, options);

const sheets = import.meta.glob('/{client,content,engine}/**/*.sheet.ts') as typeof assets.prefabs;
clock.paused = true;
const easel = new Easel(document.querySelector('canvas')!);
await startEngine(easel, { background: colours.sky });
openFeatures();
Object.assign(assets.prefabs, sheets);
await assets.open('/content/resources.json');
await I18n.instance.init();
const { instance: items } = ItemDataManager;
await Promise.all([items.loadCfg(), items.loadDropCfg(), use(Costume)?.loadSkinCfg(), use(Block)?.loadBlockCfg()]);

/** Draws one prefab or scene; the picture comes back as the address of its data. */
async function look({ path, data, frames, width, height }: Look): Promise<string> {
  easel.screen = { width, height };
  stage.resize(easel.screen);
  fitScreen();
  page.emit('resize');
  stage.root.destroyChildren();
  if (path.endsWith('.ts')) assets.prefabs[path] ??= () => import(/* @vite-ignore */ `/${path}`);
  const root = path.startsWith('scene/') ? await openScene(path.slice(6)) : await open(path);
  root.get(UiDialog)?.show(data ?? samples[path] ?? {});
  await step(frames);
  return easel.canvas.toDataURL();
}

async function openScene(name: string): Promise<Node> {
  await scenes.load(name);
  return scenes.root!;
}

async function open(path: string): Promise<Node> {
  const middle = new Node({ x: stage.visible.width / 2, y: stage.visible.height / 2 });
  const root = (await assets.load(path, Prefab)).instantiate();
  // Dialogs lie over something.
  if (root.get(UiDialog)) backdrop(middle, 'mint', 237);
  stage.root.addChild(middle);
  return middle.addChild(root);
}

/** Fills the page with all there is to see, on a common and on a tall phone: a section a sheet. */
async function lookAtAll(): Promise<void> {
  for (const [place, path] of Object.keys(assets.prefabs).entries()) {
    if (place % 12 === 0) document.body.append(document.createElement('section'));
    for (const height of [1334, 1624]) {
      const figure = document.createElement('figure');
      const caption = figure.appendChild(document.createElement('figcaption'));
      caption.textContent = `${path.replace(/^\//, '')} ${height}`;
      document.body.lastElementChild!.append(figure);
      try {
        const picture = figure.appendChild(new Image());
        picture.src = await look({ path, frames: 110, width: 750, height });
        await picture.decode();
      } catch (error) {
        console.error(`${path}:`, error);
        figure.append('does not open');
      }
    }
  }
}

Object.assign(window, { look, lookAtAll });
