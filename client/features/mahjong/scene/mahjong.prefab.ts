/*
 * Builds the node tree of the mahjong scene and connects its components. The pavilion, the dragon,
 * the three views and the button layer come first, because MahjongScene needs them. The four
 * states come next, because each of them takes the scene, and the state machine that holds them is
 * given to the scene last. The helpers above each build one branch under a given parent and return
 * what the scene has to control.
 */
import { StateMachine } from '#core/state-machine/state-machine';
import { Align, Node, prefab } from '#engine';
import { MahjongBlockE } from '#rules/mahjong/tiles';
import { HeadAtlasDialogBase } from '#ui/avatar/head-atlas-dialog-base';
import { UiButton } from '#ui/dialog';
import { InPlay } from '#ui/in-play';
import { button, caption, counter, iconButton, picture, pill, ribbon } from '#ui/kit';
import { BELOW_VERSION } from '#ui/layers/font-tips-layer';
import { miboFigure } from '#ui/mascot/figure';
import { swing } from '#ui/motion';
import { texts } from '#ui/theme';
import { pavilion, TABLE_Y } from '../table/pavilion';
import { playingStage } from '../table/playing-stage-view';
import { tileView } from '../table/tile/tile';
import { coinDisplay } from './coin-display';
import { EndState } from './end-state';
import { LoginState } from './login-state';
import { MahjongScene } from './mahjong';
import { MahjongUiLayer } from './mahjong-ui-layer';
import { MatchState } from './match-state';
import { PlayingState } from './playing-state';
import { CARD, emptySeat } from './seat-card';

/** The part of the felt on which the seats stand, and their distance from its edge. */
const SEATING = { width: 740, height: 800, y: 50, margin: 30 };
/**
 * How far a card's centre may lie from the middle so that its edge keeps the margin. A card 140
 * wide would give (740 - 140) / 2 - 30 = 270.
 */
const reachX = (SEATING.width - CARD.width) / 2 - SEATING.margin;
const reachY = (SEATING.height - CARD.height) / 2 - SEATING.margin;
/**
 * Positions are relative to the match view, which is itself moved to SEATING.y. The order matters:
 * the first point gets no placeholder below, and MatchState receives the same list.
 */
const seatPoints = [
  { x: 0, y: -reachY },
  { x: reachX, y: 0 },
  { x: 0, y: reachY },
  { x: -reachX, y: 0 },
];

/** Three equal tiles that hop, one after the other. */
function hoppingTiles(parent: Node, kind: MahjongBlockE, size: number, y: number): Node {
  const node = parent.addChild(new Node({ name: 'hopping-tiles', y }));
  // The side gives position, tilt and timing at once. At size 0.9 the tiles stand at x -109.8, 0
  // and 109.8, are turned by 6, 0 and -6, and pass 0, 0.2 and 0.4 as the last argument of swing.
  for (const side of [-1, 0, 1]) {
    const tile = tileView(node, { size, x: side * 122 * size, angle: -6 * side });
    tile.setColor(kind);
    swing(tile.container, 0.5, { y: 14 * size }, { y: 0 }, 0.2 * (side + 1));
  }
  return node;
}

function prepareView(parent: Node): Node {
  const node = parent.addChild(new Node('prepare'));
  ribbon(node, '咪波咪波三合一', { paint: 'coral', width: 540, y: 340 });
  picture(node, 'mahjong-room/shine', { y: TABLE_Y + 20 });
  // The cushion and the figure share y -60, so they have to be moved together.
  picture(node, 'mahjong/cushion', { y: -60, scale: 2.2 });
  miboFigure(node, { y: -60, scale: 0.95 }).wear('own', 'Jump1');
  hoppingTiles(node, MahjongBlockE.carrot, 0.9, -210);
  return node;
}

function uiLayer(parent: Node): MahjongUiLayer {
  const node = parent.addChild(new Node('ui'));
  const setup = iconButton(node, 'settings', '', { name: 'settings' });
  setup.node.add(Align, { to: 'screen', left: 14, top: BELOW_VERSION });
  const status = pill(node, '', { name: 'status', width: 226, height: 56, style: texts.note });
  status.node.add(Align, { to: 'screen', left: 318, top: BELOW_VERSION });
  // Created without words, because MahjongUiLayer writes them for each layout: this button starts
  // a game for an owner and reports a guest as ready.
  const start = button(node, '', { name: 'start', size: 'large', width: 420, y: -446 });
  const act = picture(node, 'mahjong-room/dragon-head', { name: 'activity', x: 262, y: 170 }).node;
  // The price hangs on the start button and the countdown on the dragon's head, so each disappears
  // with its button. The host's share button and the hopping tiles nearly coincide, at y 40 and
  // 30. That works because changeToMatch shows the first only to owners and the second only to
  // guests.
  return node.add(MahjongUiLayer, {
    coins: coinDisplay(node),
    status: status.label,
    start,
    priceLabel: counter(start.node, 'coin', '', { name: 'price', x: 190, y: 58 }).label,
    hostShare: button(node, '', { name: 'host-share', paint: 'mint', width: 290, y: SEATING.y - 10 }),
    guildShareBtn: button(node, '邀请星球成员', { paint: 'sun', width: 310, y: -602 }).button,
    setupBtn: setup.button,
    rulesBtn: iconButton(node, 'help', '玩法规则介绍', { name: 'rules', paint: 'lilac', x: 270, y: -584 }).button,
    exitBtn: iconButton(node, 'back', '退出', { name: 'exit', x: -270, y: -584 }).button,
    hint: hoppingTiles(node, MahjongBlockE.bell, 0.55, SEATING.y - 20),
    actBtn: act.add(UiButton),
    actTime: caption(act, '', { y: -78 }).label,
  });
}

export default prefab(
  () => {
    const node = new Node('mahjong');
    // The whole scene counts as play, because other players wait even before and after a game.
    node.add(InPlay);
    pavilion(node);
    const actNode = node.addChild(new Node({ name: 'dragon', y: 478, active: false }));
    swing(picture(actNode, 'mahjong-room/dragon', { scale: 0.92 }).node, 1.6, { y: 8, angle: -1 }, { y: -4, angle: 1 });
    const matchView = node.addChild(new Node({ name: 'match', y: SEATING.y, active: false }));
    const placeholders = matchView.addChild(new Node('placeholders'));
    // Skips the first point, so three of the four seats get an empty card.
    for (const point of seatPoints.slice(1)) emptySeat(placeholders, point);
    // The keys are spread into MahjongScene as its fields, so renaming one here means renaming it
    // there.
    const views = { prepareView: prepareView(node), matchView, actNode, playingStage: playingStage(node) };
    const scene = node.add(MahjongScene, { ...views, uiLayer: uiLayer(node) });

    const machine = node.addChild(new Node('states'));
    const state = (name: string) => machine.addChild(new Node(name));
    // Only MatchState seats players, so only it gets these. The placeholders are a child of the
    // seat container, and clearing that container would remove them too.
    const seats = { seatContainer: matchView, seatPoints, placeholders, heads: node.add(HeadAtlasDialogBase) };
    const states = [
      state('login').add(LoginState, { scene }),
      state('match').add(MatchState, { scene, ...seats }),
      state('playing').add(PlayingState, { scene }),
      state('end').add(EndState, { scene }),
    ];
    // Set afterwards because scene and states need each other: the states were built with the
    // scene already in hand.
    scene.stateMachine = machine.add(StateMachine, { states });
    return node;
  },
  'mahjong-table',
  'mahjong-room',
);
