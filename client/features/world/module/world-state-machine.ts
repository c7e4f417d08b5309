import { StateMachine } from '#core/state-machine/state-machine';

/** The states of the map. They end with each showing: the next one begins with a login of its own. */
export class WorldStateMachine extends StateMachine {
  rest(): void {
    this.leaveState();
  }
}
