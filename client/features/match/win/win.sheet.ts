/*
 * Shows the win dialog on a board, for a player who has been given the costumes 2 to 19. They are
 * added before the build, so that they are there when WinPop dresses the mibos.
 */
import { use } from '#core/feature';
import { prefab, timers } from '#engine';
import { board } from '#ui/kit/board.sheet';
import { Costume } from '../../costume/costume.api';
import { WinPop } from './win-pop';
import winPop from './win-pop.prefab';

const costumes = use(Costume)!;
await costumes.loadSkinCfg();
for (let id = 2; id < 20; id++) costumes.addNewSkin(id);

/** A player of many costumes has won. */
export default prefab(
  () => {
    const screen = board();
    const dialog = screen.addChild(winPop.build()).get(WinPop)!;
    // Without prizes, nothing opens above the dialog.
    const grants = { skinID: 0, hwSkinId: 0, coin: 0, isAdvance: false, otherData: null };
    timers.add(screen, () => dialog.show({ ...grants, gameType: 3, time: 365 }), { repeat: 0 });
    return screen;
  },
  'block',
  'reward',
);
