/** What runs inside a bundle: one scene, from the start of its server to its last picture. */

import { sleep } from '#core/calls';
import { use } from '#core/feature';
import { KeyMap } from '#core/key-map';
import { I18n } from '#core/text/i18n';
import { assets, clock, Node, Prefab, type PrefabSource, type Size, scenes, stage } from '#engine';
import { answers, pass } from '#engine/testing';
import { SECOND } from '#schema/times';
import { Unwanted } from '#ui/loaded-picture';
import { DevTools } from '../../client/features/dev-tools/dev-tools.api';
import { holdFiles } from '../../client/testing/hold-files';
import { isOfHall, type RunningGame, startGame } from '../../client/testing/running-game';
import { type Scene, scene } from '../../client/testing/scene';
import type { Backstage } from './bundle';
import { Camera, type Shot } from './camera';

export interface Job {
  file: string;
  /** The scene to play. Without it the result only lists the names of the file's scenes. */
  name?: string;
  screen?: Size;
  /** Seconds into the scene at which pictures are made. Without this, one picture is made at its end. */
  moments?: number[];
  /** Seconds that each file takes to load. */
  lateness?: number;
  /** The language that players read, in place of Chinese. */
  language?: string;
  /** For a scene that somebody watches: plays on when it is prepared. */
  goesOn?(scene: LiveScene): Promise<void>;
}

export interface Result {
  names?: string[];
  shots: Shot[];
  /** From the preparation to the end. */
  seconds: number;
}

export interface LiveScene {
  machine: RunningGame['machine'];
  pass: typeof pass;
  shoot(): Shot['picture'];
}

type Load = () => Promise<{ default: unknown }>;

export async function perform(job: Job & Backstage, load: Load): Promise<Result> {
  const all = job.file.endsWith('.sheet.ts')
    ? { '': sheet(job.file, load) }
    : ((await load()).default as Record<string, Scene>);
  if (job.name === undefined) return { names: Object.keys(all), shots: [], seconds: 0 };
  const { options, prepare } = all[job.name]!;
  const { after, ...setting } = options;
  const complain = setting.failures ? () => {} : job.complain;
  watch(complain);
  if (job.language) Object.defineProperty(I18n.instance, 'langCode', { value: job.language });
  const log = (line: string) => / failed: /.test(line) && job.complain(`The server says: ${line}`);
  const isWatched = job.moments?.length !== 0;
  const emptyMeadow = !isWatched && !isOfHall(job.file);
  const game = await startGame({ log, furnished: true, emptyMeadow, screen: job.screen, ...setting });
  job.atEnd(() => game.server.close());
  const camera = await Camera.before(game.machine);
  job.atEnd(() => camera.putAway());
  if (!isWatched) camera.rests();
  // After a second the hall has come to rest.
  if (!setting.stranger) await pass(1);

  const start = clock.time;
  const seconds = (): number => clock.time - start;
  const moments = [...(job.moments ?? [])];
  const shots: Shot[] = [];
  clock.on('afterDraw', () => {
    if (!(seconds() >= moments[0]! - 1e-6)) return;
    moments.shift();
    shots.push(camera.shoot(seconds()));
  });
  if (job.lateness) await prepareLate(game, prepare, job.lateness);
  else await prepare(game);
  await (after === undefined ? game.rests() : pass(Math.max(after, 1 / 60)));
  if (job.goesOn) {
    KeyMap.onKeyDown('i', () => void use(DevTools)!.inspect(scenes.root!));
    await job.goesOn({ machine: game.machine, pass, shoot: () => camera.shoot(0).picture });
  }
  while (moments.length > 0) await pass(1 / 60);
  if (!job.moments) shots.push(camera.shoot(seconds()));
  if (!isWatched) camera.draw();
  return { shots, seconds: seconds() };
}

/** Lets time pass while the scene is prepared: it may wait for a file, and nothing else moves the clock then. */
async function prepareLate(game: RunningGame, prepare: Scene['prepare'], lateness: number): Promise<void> {
  holdFiles(() => sleep(lateness * SECOND));
  let isReady = false;
  const end = (): void => {
    isReady = true;
  };
  const preparation = (async () => prepare(game))();
  preparation.then(end, end);
  while (!isReady) {
    const { time } = clock;
    for (let turn = 0; turn < 2; turn++) await answers();
    if (clock.time === time && !isReady) await pass(0.1);
  }
  await preparation;
}

/** A sheet is a prefab that stands alone on the screen. */
const sheet = (path: string, load: Load): Scene =>
  scene({ after: 1.8 }, async () => {
    stage.root.destroyChildren();
    const source = (await load()) as { default: PrefabSource };
    assets.prefabs[path] = async () => source;
    const prefab = await assets.hold(path, Prefab);
    const { width, height } = stage.visible;
    stage.root.addChild(new Node({ x: width / 2, y: height / 2 })).addChild(prefab.instantiate());
  });

/** The game goes on when a picture can't be loaded or a request is refused. In a scene that is a fault. */
function watch(complain: Backstage['complain']): void {
  console.error = (...words) => complain(words.find((word) => word instanceof Error) ?? words.join(' '));
  const load = assets.load.bind(assets);
  assets.load = (path, kind) => {
    const loading = load(path, kind);
    // The game stops loading faces that have left the screen. That is no fault.
    loading.catch((error) => error instanceof Unwanted || complain(error));
    return loading;
  };
  const ask = globalThis.fetch;
  globalThis.fetch = async (...question) => {
    const reply = await ask(...question);
    if (reply.status >= 400) complain(`${new URL(reply.url).pathname} answers ${reply.status}`);
    return reply;
  };
}
