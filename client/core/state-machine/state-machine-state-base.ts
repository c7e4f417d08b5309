import { Component } from '#engine';
import type { StateMachine } from './state-machine';

/** One state of a `StateMachine`, on a node of its own that is active while it is the current one. */
export abstract class StateMachineStateBase extends Component {
  abstract readonly stateName: string;
  /** Set when the machine loads. */
  stateMachine!: StateMachine;
  mEntered = false;
  private clearActions: (() => void)[] = [];

  /** Call this first when you override it. */
  onEnter(_previous: StateMachineStateBase | undefined, ..._params: unknown[]): void {
    this.mEntered = true;
  }

  /** Call this too when you override it. */
  onExit(): void {
    const actions = this.clearActions;
    this.clearActions = [];
    this.mEntered = false;
    for (const action of actions) action();
  }

  /** Adds a function that is called when the state is left, for example to remove a listener. */
  addClearAction(action?: (() => void) | null): void {
    if (action) this.clearActions.push(action);
  }

  removeClearAction(action: () => void): void {
    const at = this.clearActions.indexOf(action);
    if (at >= 0) this.clearActions.splice(at, 1);
  }

  changeStateByName(name: string, ...params: unknown[]): boolean {
    return this.stateMachine.changeStateByName(name, ...params);
  }

  changeState(name: string, ...params: unknown[]): boolean {
    return this.changeStateByName(name, ...params);
  }

  protected override onDestroy(): void {
    if (this.mEntered) this.onExit();
  }
}
