/*
 * Plays a party on a bare backdrop, with two timers that send the events of a won game.
 */
import { EMITKEY } from '#core/events/emit-key';
import { use } from '#core/feature';
import { events, Node, prefab, timers } from '#engine';
import { backdrop } from '#ui/kit';
import { Costume } from '../../costume/costume.api';
import { gameParty } from './game-party-views';

const costumes = use(Costume)!;
await costumes.loadSkinCfg();
for (let id = 2; id < 21; id++) costumes.addNewSkin(id);

/** Twenty guests: they come three seconds before the end. */
export default prefab(() => {
  const screen = new Node('screen');
  backdrop(screen, 'lilac', -173);
  gameParty(screen);
  timers.add(screen, () => events.emit(EMITKEY.GAMEPARTYSHOW), { repeat: 0 });
  // No GAMEOVERSUCCESS comes before this, so there is no prize: the guests gather and cheer, but
  // no UFO appears.
  timers.add(screen, () => events.emit(EMITKEY.GAMEOVEREMOVEALL), { repeat: 0, delay: 3 });
  return screen;
}, 'reward');
