import '#engine/machine/mini-game/shims';
import { type Point, stage } from '#engine';
import type { PackageSettings } from '#engine/machine/mini-game/mini-game';
import { start as startGame } from '../../client/package';
import { Handle } from '../page/handle';
import type { Outside, Phase } from './worker/worker';

declare const sandbox: Outside;

/** Starts a package in the sandbox as for players, and adds the handle. The handle's touches go through the host. */
export function start(settings: PackageSettings): void {
  const { around, touch, attach } = sandbox;
  const by = (phase: Phase) => (id: number, point: Point) =>
    touch(phase, id, stage.toScreen({ ...point, width: 0, height: 0 }));
  attach(new Handle(around, { press: by('Start'), move: by('Move'), lift: by('End'), cancel: by('Cancel') }));
  startGame(settings);
}
