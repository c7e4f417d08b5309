import { EMITKEY } from '#core/events/emit-key';
import { GameManager } from '#core/game/game-manager';
import { GAMETYPE } from '#core/game/game-type';
import { events } from '#engine';
import { MatchStateBase, MatchStateName } from '../match-state-base';

/** Leads back to where the game was begun. The hall hides the match, which clears it. */
export class MatchEmptyState extends MatchStateBase<MatchStateName.MatchEmptyState> {
  readonly stateName = MatchStateName.MatchEmptyState;

  protected override begin(): void {
    const { mainLayer, owner, stay } = this;
    if (!mainLayer) return;
    owner.dropTaps();
    events.emit(EMITKEY.SHOWTRANSITLAYER, () => {
      if (!stay.isValid) return;
      events.emit('closeAllPop');
      // After a start that failed the hall is still shown. It is hidden first, so that it wakes as after any game.
      mainLayer.hideMainLayer();
      mainLayer.showMainLayer(GameManager.instance.gameType !== GAMETYPE.GAME_WORLD);
    });
  }
}
