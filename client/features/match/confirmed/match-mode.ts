/*
 * Links the hall's calls to the state machine of a confirmed match. A loaded game enters the login
 * state, and giving up enters the empty state. Both pass the hall along for the states to use.
 */
import { use } from '#core/feature';
import type { LoadedGame } from '#net/level-maps';
import { BoardLayer, Hall } from '../../hall/hall.api';
import { BlockLoadManager } from '../board/block-load-manager';
import { GiveUpMatchEvent } from '../match.api';
import { MatchStateName } from './match-state-base';
import type { MatchStateMachine } from './match-state-machine';
import { giveUpMatch } from './room';

/** Where confirmed games are played. It is active from a game's start to its end, restarts included. */
export class MatchMode extends BoardLayer {
  machine!: MatchStateMachine;

  override initLevelLayer({ serverMapInfo: { title, user_item } }: LoadedGame, isAgain = false): void {
    const params = { mainLayer: use(Hall), title, use_item: user_item };
    // A restart skips this: `onDisable` resets the loader, and it hasn't run in between.
    if (!isAgain) BlockLoadManager.instance.loadBlock();
    this.machine.changeStateByName(MatchStateName.MatchLoginState, params);
  }

  protected override onEnable(): void {
    GiveUpMatchEvent.on(this.onGiveUpMatch, this);
  }

  protected override onDisable(): void {
    GiveUpMatchEvent.off(this.onGiveUpMatch, this);
    BlockLoadManager.instance.reset();
  }

  private onGiveUpMatch(): void {
    giveUpMatch(this.machine.getMatchToken());
    // From here the machine ignores other state changes until it is enabled again.
    this.machine.changeStateByName(MatchStateName.MatchEmptyState, { mainLayer: use(Hall) });
  }
}
