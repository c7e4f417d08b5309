/*
 * Builds the node tree of the stack-card screen and wires its parts together. The board and the
 * guide go into the game layer, the settings button into the controls, and the lobby onto the
 * root. StackCardUiMgr takes the layers and the lobby's parts; StackCardMgr is added after it,
 * because it takes that manager along with the board and the guide. The game layer and the
 * controls start inactive, so the lobby is what a player meets first.
 */
import { Align, Node, prefab, TouchBlocker } from '#engine';
import { InPlay } from '#ui/in-play';
import { fill, iconButton } from '#ui/kit';
import { BELOW_VERSION } from '#ui/layers/font-tips-layer';
import { FrameRate } from '#ui/screen/frame-rate';
import { boardView } from './board/board-view';
import { gmPanel } from './flow/stack-card-gm';
import { guideView } from './flow/stack-card-guide';
import { StackCardMgr } from './flow/stack-card-mgr';
import { lobbyView } from './lobby/lobby-view';
import { PoolMusic } from './lobby/pool-music';
import { loadMask } from './lobby/stack-card-load-mask';
import { StackCardUiMgr } from './lobby/stack-card-ui-mgr';
import { StackCard } from './stack-card';

const DECK = { colour: 0xffe9c4, joint: 0xf3d3a2, size: 2000, tile: 125 };

/** Warm tiles that fill the largest screen. */
function deck(parent: Node): void {
  const { colour, joint, size, tile } = DECK;
  const node = fill(parent, colour, { name: 'deck', width: size, height: size });
  node.add(TouchBlocker);
  // The joints run from -937.5 in steps of 125 to 937.5, which makes 16 in each direction,
  // symmetric about the centre.
  for (let at = (tile - size) / 2; at < size / 2; at += tile) {
    fill(node, joint, { x: at, width: 4, height: size });
    fill(node, joint, { y: at, width: size, height: 4 });
  }
}

export default prefab(() => {
  const node = new Node('stack-card');
  const stackCard = node.add(StackCard);
  deck(node);
  const copies = node.addChild(new Node('copies'));
  const gameLayerAnimBox = node.addChild(new Node({ name: 'game', active: false }));
  const mapMgr = boardView(gameLayerAnimBox, copies);
  // The guide needs the node of the deal prop, so the board has to be built before it.
  const guideMgr = guideView(gameLayerAnimBox, mapMgr.stackCardProp.deal.node);
  const gameControls = node.addChild(new Node({ name: 'controls', active: false }));
  const settings = iconButton(gameControls, 'settings', '', { name: 'settings', scale: 0.8 });
  settings.node.add(Align, { to: 'screen', left: 10, top: BELOW_VERSION });
  const uiMgr = node.add(StackCardUiMgr, {
    ...lobbyView(node),
    gameLayerAnimBox,
    gameControls,
    setUpBtn: settings.button,
  });
  // The panel gets the same StackCardMgr that runs the screen, so what it triggers happens in the
  // game on show.
  gmPanel(gameControls, node.add(StackCardMgr, { stackCard, uiMgr, mapMgr, guideMgr }));
  node.add(PoolMusic);
  node.add(FrameRate);
  // Players who have lost may pay for the next game at once, so the lobby counts as play, too.
  node.add(InPlay);
  loadMask(node);
  return node;
}, 'stack-card');
