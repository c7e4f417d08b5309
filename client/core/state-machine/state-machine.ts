import { Log } from '../log';
import { CoroutineComponent } from './coroutine-component';
import type { StateMachineStateBase } from './state-machine-state-base';

/** The states of the world map. Other machines have lists of their own. */
export enum StateName {
  SMLoginState = 'SMLoginState',
  SMBeganMatchState = 'SMBeganMatchState',
  SMChallengingState = 'SMChallengingState',
  SMHelperState = 'SMHelperState',
  SMPlayingState = 'SMPlayingState',
  SMTestingState = 'SMTestingState',
}

/** Is in one of its states at a time, and in none until it is asked. It switches in the frame after a request. */
export class StateMachine extends CoroutineComponent {
  states: StateMachineStateBase[] = [];
  currentStateIndex = -1;
  private pending: { stateIndex: number; params: unknown[] } | null = null;

  get currentState(): StateMachineStateBase | undefined {
    return this.states[this.currentStateIndex];
  }

  /** The last request of a frame counts. One for the current state does nothing. False when there is no such state. */
  changeStateByName(name: string, ...params: unknown[]): boolean {
    const stateIndex = this.states.findIndex(({ stateName }) => stateName === name);
    if (stateIndex < 0) {
      Log.Error(`[StateMachine] 没有找到要切换到的状态(${name})`);
      return false;
    }
    if (stateIndex !== this.currentStateIndex) {
      this.pending = { stateIndex, params };
      this.scheduleOnce(this.switchState);
    }
    return true;
  }

  changeState(name: string, ...params: unknown[]): boolean {
    return this.changeStateByName(name, ...params);
  }

  /** Call this first when you override it. */
  protected override onLoad(): void {
    for (const state of this.states) {
      state.stateMachine = this;
      state.node.active = false;
    }
  }

  protected override onDestroy(): void {
    this.leaveState();
  }

  /** Leaves the current state and enters no other, even if one was asked for. */
  leaveState(): void {
    const state = this.currentState;
    this.unschedule(this.switchState);
    if (state?.mEntered) state.onExit();
    if (state?.isValid) state.node.active = false;
    this.currentStateIndex = -1;
  }

  private readonly switchState = (): void => {
    // The request is forgotten first, because the hooks below may ask for the next switch.
    const { stateIndex, params } = this.pending!;
    this.pending = null;
    if (stateIndex === this.currentStateIndex) return;
    const previous = this.currentState;
    if (previous?.isValid) {
      previous.onExit();
      previous.node.active = false;
    }
    if (!this.isValid) return;
    const next = this.states[stateIndex]!;
    this.currentStateIndex = stateIndex;
    next.node.active = true;
    next.onEnter(previous, ...params);
  };
}
