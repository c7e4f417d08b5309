/*
 * Builds the node tree of a confirmed game and wires its parts together. The board and the bar's
 * UI layer are made first, because the state machine is handed both along with the list of states.
 * The states reach the board through the machine, and `MatchMode` at the root holds the machine to
 * start and end matches.
 */
import { ResConfig } from '#core/res-config';
import { type Component, Node, prefab } from '#engine';
import { miboFigure } from '#ui/mascot/figure';
import { DayEnd } from '../day-end';
import { GameMusic } from '../game-music';
import { Ground } from '../ground';
import { gameParty } from '../party/game-party-views';
import { gameUiParts } from '../props/game-ui-views';
import { Provisions } from '../provisions';
import { matchBoard } from './match-board';
import { MatchMode } from './match-mode';
import { MatchStateMachine } from './match-state-machine';
import { NewGameUi } from './new-game-ui';
import { MatchEmptyState } from './states/match-empty-state';
import { MatchEndState } from './states/match-end-state';
import { MatchFullSyncState } from './states/match-full-sync-state';
import { MatchLevelPlayingState } from './states/match-level-playing-state';
import { MatchLevelTranslateState } from './states/match-level-translate-state';
import { MatchLoginState } from './states/match-login-state';
import { MatchRandomItemState } from './states/match-random-item-state';
import { MatchReliveState } from './states/match-relive-state';

/** Where confirmed games are played. They have the same ground, party and bar as any other game. */
export default prefab(
  () => {
    const node = new Node('match-mode');
    const ground = node.addChild(new Node('ground'));
    gameParty(node);
    const board = matchBoard(node);
    // `Ground` takes the board's tray, so it is added after the board, though its node is the
    // first child.
    ground.add(Ground, { tray: board.tray });
    const bar = node.addChild(new Node('game-ui'));
    const uiLayer = bar.add(NewGameUi, gameUiParts(bar));
    const more = [ResConfig.commonSecondaryPop2];
    node.add(Provisions, { double: miboFigure(node, { active: false }), more });

    const home = node.addChild(new Node('machine'));
    // Gives each state an inactive node of its own, which can carry helpers too, as the playing
    // state's does.
    const state = <State extends Component>(type: new () => State): State =>
      home.addChild(new Node({ name: 'state', active: false })).add(type);
    const [login, playing] = [state(MatchLoginState), state(MatchLevelPlayingState)];
    login.music = node.add(GameMusic);
    // `leave` is an arrow function bound to its instance, so it can be handed over as it is.
    playing.node.add(DayEnd, { closeFun: playing.leave });
    const states = [
      login,
      playing,
      state(MatchLevelTranslateState),
      state(MatchRandomItemState),
      state(MatchReliveState),
      state(MatchFullSyncState),
      state(MatchEndState),
      state(MatchEmptyState),
    ];
    // The inner `add` runs first, so `MatchMode` gets a machine that already exists.
    node.add(MatchMode, { machine: home.add(MatchStateMachine, { board, uiLayer, states }) });
    return node;
  },
  'block',
  'lavender',
  'reward',
);
