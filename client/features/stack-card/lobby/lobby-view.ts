/*
 * Builds the lobby: a small pool with bathing animals, beach things around it, the sign, and the
 * buttons. `poolside` reuses the bowl of the real game as scenery, without any rules behind it.
 * `lobbyView` makes two separate roots, one for the scene with its start button and one for the
 * bar at the screen's edge, and returns them with the controls. It attaches no click handlers
 * itself.
 */
import { Align, Node } from '#engine';
import { coinPurse } from '#ui/item/coin-purse';
import { iconButton, picture, pill, ribbon, tag } from '#ui/kit';
import { BELOW_VERSION } from '#ui/layers/font-tips-layer';
import { swing } from '#ui/motion';
import { startOnMat } from '#ui/start-price';
import { texts } from '#ui/theme';
import { poolBowl } from '../board/stack-card-map-bowl';
import { animalSkin, scenery } from '../ring/figures';

/** The animals in the lobby's pool: x, y, animal, ring, and whether it waves. */
const BATHERS = [
  [-122, 128, 2, 3, true],
  [118, 140, 6, 4, false],
  [0, 0, 5, 1, true],
  [-128, -132, 3, 2, false],
  [124, -122, 1, 5, true],
] as const;

function poolside(parent: Node): void {
  picture(parent, 'stack-card/towel', { x: -338, y: -110, angle: -12 });
  const scene = parent.addChild(new Node({ name: 'scene', y: 268, scale: 1.15 }));
  const bowl = poolBowl(scene);
  // Size 1 is the tutorial's pool. `init` also moves the bowl to y -200, which the scene's scale
  // of 1.15 turns into -230, so its centre ends up at 268 - 230 = 38 in the lobby.
  bowl.init(1);
  for (const [index, [x, y, animal, colour, waves]] of BATHERS.entries()) {
    // Bathers are children of the bowl, so their x and y count from the pool's centre.
    const bather = bowl.node.addChild(new Node({ name: 'bather', x, y, scale: 0.96 }));
    scenery(bather, 'ring', 'Ring/Idle', `Ring${colour}`);
    scenery(bather, 'animal', waves ? 'Ani/Idle2' : 'Ani/Idle', animalSkin(animal));
    // The durations grow from 1.5 to 2.3, so the animals don't sway in step. The first one moves
    // between x -114 and -130.
    swing(bather, 1.5 + index * 0.2, { x: x + 8, angle: 7 }, { x: x - 8, angle: -7 });
  }
  picture(parent, 'stack-card/palm', { x: -318, y: 388, scale: 0.9 });
  picture(parent, 'stack-card/parasol', { x: 322, y: -236, scale: 0.9 });
  picture(parent, 'stack-card/beach-ball', { x: -286, y: -590 });
  picture(parent, 'stack-card/palm', { x: 330, y: -680, angle: 20 });
  // These are only visible on tall phones.
  picture(parent, 'stack-card/towel', { x: -140, y: -736, angle: 78 });
  picture(parent, 'stack-card/spoon', { x: 96, y: -640, angle: 118, scale: 0.8 });
  picture(parent, 'stack-card/towel', { x: 226, y: 668, angle: 104 });
  picture(parent, 'stack-card/parasol', { x: 330, y: 610, scale: 0.8, angle: 20 });
}

/** Builds the lobby, and returns its parts for `StackCardUiMgr`. */
export function lobbyView(parent: Node) {
  const moveUINode = parent.addChild(new Node('lobby'));
  poolside(moveUINode);
  ribbon(moveUINode, '多捞点', { style: texts.sign, y: 424, width: 420, height: 140 });
  tag(moveUINode, '泳池救援', 'sun', { y: 352 });
  const startBtn = startOnMat(moveUINode, '开始挑战', -410);
  // The pill starts hidden and without text; whoever uses the returned parts has to fill it and
  // switch it on.
  const { node: timeNode, label: timeTxt } = pill(moveUINode, '', { name: 'time', y: -536, width: 400, active: false });
  const rankBtn = iconButton(moveUINode, 'rank', '好友排行', { name: 'rank', x: -280, y: -270 }).button;
  // The bar hangs on `parent`, not on `moveUINode`, so moving the scene leaves it in place.
  const lobbyControls = parent.addChild(new Node({ name: 'bar', width: 380, height: 100 }));
  lobbyControls.add(Align, { to: 'screen', left: 14, top: BELOW_VERSION });
  const exitBtn = iconButton(lobbyControls, 'back', '', { name: 'exit', x: -140, paint: 'coral' }).button;
  return {
    moveUINode,
    lobbyControls,
    startBtn,
    timeNode,
    timeTxt,
    rankBtn,
    exitBtn,
    addPlanetCoinBtn: coinPurse(lobbyControls, { x: 50 }).addBtn,
  };
}
