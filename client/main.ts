import { getBuildNumber } from '#core/environment/build-only';
import { SceneName } from '#core/scene-name';
import { assets, type EngineOptions, type Machine, scenes, startEngine } from '#engine';
import { initHost } from '#host/sdk';
import { plugIn } from '#live/feature-file';
import { connect } from '#net/connect';
import { askAhead } from '#net/server';
import { fitScreen } from '#ui/screen/fit-screen';
import { colours } from '#ui/theme';
import { ui } from '#ui/ui.feature';
import { keepTrying } from './features/startup/keep-trying';
import { startup } from './features/startup/startup.feature';
import { askPlayers } from './ui/confirm/ask-players';

/** Starts the game on a machine. Each kind of host has its own few lines that call this. */
export async function play(on: Machine, options?: EngineOptions): Promise<void> {
  const engine = startEngine(on, { background: colours.sky, ...options });
  for (const feature of [ui, startup]) plugIn(feature);
  bringOthers();
  const first = on.shell ? SceneName.hotupdate : SceneName.main;
  // On the web the line may be slow, so only the files that the hall needs are listed at first: a thirtieth of all.
  const list = on.host === 'browser' && !on.shell ? 'early' : 'resources';
  // These files load while the engine starts.
  const files = assets.open(`content/${list}.json`).then(() => keepTrying(() => scenes.preload(first)));
  connect();
  askPlayers();
  initHost();
  // Not in the app: its update may take minutes, and these answers would be out of date then.
  if (!on.shell) void askAhead(getBuildNumber());
  await engine;
  fitScreen();
  await files;
  await scenes.load(first);
}

/** Loads all other features together with the first screen. So the first picture needn't wait for them. */
function bringOthers(): void {
  const { prefabs } = assets;
  const screen = 'load-prefab/loadLayer';
  const load = prefabs[screen]!;
  prefabs[screen] = async () => {
    const [code, { openFeatures }] = await Promise.all([load(), import('./open-features')]);
    if (prefabs[screen] !== load) openFeatures();
    prefabs[screen] = load;
    return code;
  };
}
