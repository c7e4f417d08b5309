/*
 * Carries the player from the map into the level and waits to hear whether it began. On success
 * the world's connection is closed, so nothing of the map runs on behind the board. On failure the
 * connection stays open, and the same one is handed to the state the player goes back to.
 */
import { EMITKEY } from '#core/events/emit-key';
import { tell } from '#core/events/tell';
import { GAMETYPE } from '#core/game/game-type';
import { StateName } from '#core/state-machine/state-machine';
import type { StateMachineStateBase } from '#core/state-machine/state-machine-state-base';
import { events } from '#engine';
import type { Net } from '#net/socket/net';
import { EventMatchBeganResult } from '../../hall/hall.api';
import { MiboWorldDataManager } from '../data/mibo-world-data-manager';
import { stateOfPhase, WorldState } from './world-state';

/** Hands over to the board. The map sleeps without a connection while the level runs. */
export class SmBeganMatchState extends WorldState {
  readonly stateName = StateName.SMBeganMatchState;

  override onEnter(previous: StateMachineStateBase | undefined, net: Net): void {
    super.onEnter(previous);
    const { mgr } = this;
    // Listens before the game is asked to begin, so that even an immediate answer is heard.
    this.hear(EventMatchBeganResult, (hasBegun) => {
      if (hasBegun) {
        mgr.setNet();
        mgr.line.close();
      } else {
        tell('获取关卡数据失败');
        // A player who holds a gift returns to the challenging state, a helper to the helper
        // state. A phase without an entry falls back to the playing state.
        this.changeState(stateOfPhase[mgr.sceneMgr.SelfState] ?? StateName.SMPlayingState, net);
      }
    });
    MiboWorldDataManager.instance.challengeSkinId = mgr.sceneMgr.getChallengeSkinId;
    // No dialog of the map may cover the board.
    events.emit('closeAllPop');
    events.emit(EMITKEY.BEGINGAME, GAMETYPE.GAME_WORLD);
  }
}
