import { ResConfig } from '#core/res-config';
import { assets, Prefab, prefab, timers } from '#engine';
import { PopManagerNew } from '#ui/dialog';
import { board } from '#ui/kit/board.sheet';

for (const { path } of [ResConfig.failPop, ResConfig.getPropPop]) await assets.load(path, Prefab);

/** The slots are full, and the player is asked whether to go on. */
export default prefab(() => {
  const screen = board();
  const open = (): void => {
    PopManagerNew.instance.setParent(screen);
    PopManagerNew.instance.open(ResConfig.failPop, { showPopData: { gameType: 3, failType: 1 } });
  };
  timers.add(screen, open, { repeat: 0 });
  return screen;
}, 'block');
