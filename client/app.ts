import { release } from '#core/environment/release';
import { Log } from '#core/log';
import type { EngineOptions, Machine } from '#engine';
import type { Shell } from '#engine/machine/shell';
import { joinApp } from '#host/native/join-app';
import { plugIn } from '#live/feature-file';
import { hotUpdate } from './features/hot-update/hot-update.feature';
import { UpdateFolder } from './features/hot-update/update-folder';
import { play } from './main';

/** What the app has put into its page before any script ran. */
export const findShell = (): Shell => Reflect.get(globalThis, release.app.globals.shell);

/** Starts the game in our own app. */
export async function playApp(on: Machine & { shell: Shell }, options?: EngineOptions): Promise<void> {
  joinApp();
  plugIn(hotUpdate);
  const folder = new UpdateFolder(on.shell);
  // The code that runs now may be among the dropped files.
  if (await folder.dropOutdated().catch((error) => Log.Error('旧资源删除失败', error))) on.restart();
  else await play(on, options);
}
