import { Node, prefab } from '#engine';
import { miboFigure } from '#ui/mascot/figure';
import { gameBoard } from './board/game-board';
import { DayEnd } from './day-end';
import { debugButtons } from './debug-buttons';
import { GameLayer } from './game-layer';
import { GameMusic } from './game-music';
import { Ground } from './ground';
import { gameParty } from './party/game-party-views';
import { GameUiLayer } from './props/game-ui-layer';
import { gameUiParts } from './props/game-ui-views';
import { Provisions } from './provisions';
import { SpecialLayers } from './special-layer';

/** Where board games are played. */
export default prefab(
  () => {
    const node = new Node('game-layer');
    const ground = node.addChild(new Node('ground'));
    gameParty(node);
    const board = gameBoard(node);
    ground.add(Ground, { tray: board.tray });
    const bar = node.addChild(new Node('game-ui'));
    bar.add(GameUiLayer, { ...gameUiParts(bar), board, openSettings: () => node.get(GameLayer)!.showSetUpLayer() });
    const specials = node.addChild(new Node('specials')).add(SpecialLayers, { board });
    if (import.meta.env?.MODE === 'development') debugButtons(node, board);
    node.add(DayEnd);
    node.add(Provisions, { double: miboFigure(node, { active: false }) });
    node.add(GameLayer, { board, specials, music: node.add(GameMusic) });
    return node;
  },
  'block',
  'reward',
);
