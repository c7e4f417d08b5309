import type { TEvent } from '#core/events/t-event';
import { StateName } from '#core/state-machine/state-machine';
import { StateMachineStateBase } from '#core/state-machine/state-machine-state-base';
import { UserActiveData } from '#messages/world';
import { MiboMoveMgr } from '../module/mibo-move-mgr';

const { Free, BindGift, Complete } = UserActiveData.State;

/** The state that plays each phase of a player's day. */
export const stateOfPhase: Partial<Record<number, StateName>> = {
  [Free]: StateName.SMPlayingState,
  [BindGift]: StateName.SMChallengingState,
  [Complete]: StateName.SMHelperState,
};

/** What all states of the map have. */
export abstract class WorldState extends StateMachineStateBase {
  protected get mgr(): MiboMoveMgr {
    return this.stateMachine.node.get(MiboMoveMgr)!;
  }

  /** Listens to an event until the state is left. */
  protected hear<Args extends unknown[]>(event: TEvent<Args>, call: NoInfer<(...args: Args) => void>): void {
    this.addClearAction(event.on(call, this));
  }
}
