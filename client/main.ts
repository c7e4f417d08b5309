import { SceneName } from '#core/scene-name';
import { assets, type EngineOptions, type Machine, scenes, startEngine } from '#engine';
import { initHost } from '#host/sdk';
import { connect } from '#net/connect';
import { fitScreen } from '#ui/screen/fit-screen';
import { colours } from '#ui/theme';
import { keepTrying } from './features/startup/keep-trying';
import { openFeatures } from './open-features';
import { askPlayers } from './ui/confirm/ask-players';

/** Starts the game on a machine. Each kind of host has its own few lines that call this. */
export async function play(on: Machine, options?: EngineOptions): Promise<void> {
  const engine = startEngine(on, { background: colours.sky, ...options });
  openFeatures();
  const first = on.shell ? SceneName.hotupdate : SceneName.main;
  // They come while the engine starts.
  const files = keepTrying(() => assets.open('content/resources.json').then(() => scenes.preload(first)));
  connect();
  askPlayers();
  initHost();
  await engine;
  fitScreen();
  await files;
  await scenes.load(first);
}
