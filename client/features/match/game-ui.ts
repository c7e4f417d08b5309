import { Component } from '#engine';

/** What stands around the board: the level, the props, the way to the settings. The game's layer tells it what happens. */
export abstract class GameUi extends Component {
  /** A game begins. With `useItem` the player paid an ad card and has all props. */
  abstract initGameUi(useItem: boolean): void;
  /** A level begins: 0 is the first. */
  abstract setLevelStage(level: number): void;
  /** The game is won: the props go. */
  abstract removeGameUiBtn(): void;
}
