// Nothing in the game uses this.

import { Log } from '#core/log';

export enum GameState {
  MainLayer = 0,
  GameLayer = 1,
}

export enum MainState {
  MainUI = 0,
  ActivityUI = 1,
}

let mainState = MainState.MainUI;

/** Whether the player is in the hall, and what of it is in front. */
export const MainStatus = {
  gameState: GameState.MainLayer,

  get mainState(): MainState {
    return mainState;
  },
  set mainState(state: MainState) {
    if (this.gameState === GameState.MainLayer) mainState = state;
    else Log.Warn('当前不在主界面，不能切换主界面状态');
  },

  get canOpMainUI(): boolean {
    return this.gameState === GameState.MainLayer && mainState === MainState.MainUI;
  },
};
