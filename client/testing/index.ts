export { leftBehind } from './left-behind';
export { loseAnswers } from './lost-answers';
export { playing } from './playing';
export { type GameOptions, type RunningGame, startGame } from './running-game';
export { scene } from './scene';
export { holdNextAnswer, holdNextRequest, watchLimits } from './time-limits';
