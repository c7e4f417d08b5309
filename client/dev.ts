import { use } from '#core/feature';
import { KeyMap } from '#core/key-map';
import { Log } from '#core/log';
import { SceneName } from '#core/scene-name';
import { getQueryString } from '#core/web';
import { assets, type Machine, type PrefabSource, scenes, stage } from '#engine';
import { WasmUtils } from '#host/wasm/wasm-utils';
import { DevTools, type Overlay } from './features/dev-tools/dev-tools.api';
import { play as playGame } from './main';

/** The prefabs in all folders `test-scenes/`, by their paths. */
const testScenes = import.meta.glob<{ default: PrefabSource }>('./**/test-scenes/*.prefab.ts');

/** What the console knows as `dev`. */
const dev = {
  scenes,
  stage,
  KeyMap,
  WasmUtils,
  inspect: (node = scenes.root!) => use(DevTools)!.inspect(node),
  overlay: null as Overlay | null,
};

/** Starts the game in the page of `npm run dev`, which calls this in place of the players' `play`. */
export async function play(on: Machine): Promise<void> {
  const playing = playGame(on);
  const wanted = getQueryString('scene');
  if (wanted) leadTo(wanted);
  KeyMap.onKeyDown('i', () => void dev.inspect());
  KeyMap.onKeyDown('p', () => void toggleOverlay());
  Object.assign(globalThis, { dev });
  await playing;
}

/** Opens a test scene in place of the hall. By then the player has logged in, and all tables are here. */
function leadTo(name: string): void {
  const path = Object.keys(testScenes).find((each) => each.endsWith(`/${name}.prefab.ts`));
  if (path) assets.prefabs[`scene/${SceneName.game}`] = testScenes[path]!;
  else Log.Error(`There is no test scene "${name}", only`, ...Object.keys(testScenes));
}

let overlay: Promise<Overlay> | null = null;

async function toggleOverlay(): Promise<void> {
  overlay ??= use(DevTools)!.showOverlay(stage.root);
  const shown = await overlay;
  if (dev.overlay) shown.node.active = !shown.node.active;
  dev.overlay = shown;
}
