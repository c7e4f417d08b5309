/*
 * Puts the map together: the layers, the manager that runs them and the helpers that act on it.
 * The layers are made from the ground up to the airplane and the camera. `MiboMoveSceneMgr` gets
 * its layers at once and its helpers in a second step, because most helpers need the finished
 * manager. The whole tree joins the parent last, when all fields are set.
 */
import { Node } from '#engine';
import { HeadAtlasDialogBase } from '#ui/avatar/head-atlas-dialog-base';
import { caption, picture } from '#ui/kit';
import { pulse } from '#ui/motion';
import { snowfall } from '../effects/title-parts';
import { FIGURES, mapFigure } from './figures';
import { quilt } from './ground/quilt';
import { tileGround } from './ground/tile-ground';
import { mapMibo } from './mibo/map-mibo';
import { MiboMoveLineCtrl } from './mibo-move-line';
import { MiboMoveSceneMgr } from './mibo-move-scene-mgr';
import { ChallengeEnd } from './scene/challenge-end';
import { CheckBubble } from './scene/check-bubble';
import { Flight } from './scene/flight';
import { MapTaps } from './scene/map-taps';
import { Walkers } from './scene/walkers';
import { tileContent } from './tile/tile-content';

function checkBubble(parent: Node): CheckBubble {
  const node = parent.addChild(new Node({ name: 'checkBubble', width: 120, height: 170, active: false }));
  const pin = picture(node, 'mibo-move/check-pin', { y: 14, width: 102, height: 119 }).node;
  caption(node, '打卡', { y: -58 });
  picture(node, 'mibo-move/arrow', { name: 'arrow', active: false });
  pulse(pin);
  return node.add(CheckBubble);
}

/** The map, with the player on the parent's anchor. Needs the atlases `world-map` and `world-titles`. */
export function mapScene(parent: Node): MiboMoveSceneMgr {
  const node = new Node('map');
  const heads = node.add(HeadAtlasDialogBase, { atlasConfig: { x: 1024, y: 100 } });
  const content = node.addChild(new Node('miboContent'));
  const layer = (name: string) => content.addChild(new Node(name));

  const ground = quilt(content);
  const bgLayer = layer('bgLayer');
  // The clearings and ponds have `zIndex` 1, so the lines run over them, and the walking sign with
  // 3 lies over the lines.
  const lineCtrl = bgLayer.addChild(new Node({ name: 'lines', zIndex: 2 })).add(MiboMoveLineCtrl);
  const walkingNode = picture(bgLayer, 'mibo-move/walking', { name: 'walkingNode', zIndex: 3, active: false }).node;
  const itemLayer = layer('itemLayer');
  const plates = layer('plates');
  // Effects move the parts that belong in front of the mibos into this layer.
  layer('topLayer');
  const bubble = checkBubble(content);
  const airplaneSp = mapFigure(layer('airplane'), FIGURES.airplane, { name: 'airplaneSp' });
  const camera = layer('camera');

  const map = node.add(MiboMoveSceneMgr, { camera, content, quilt: ground, bgLayer, itemLayer, lineCtrl });
  // `Object.assign` alone would accept any field. The `satisfies` at the end makes the compiler
  // check names and types against the manager.
  Object.assign(map, {
    checkBubble: Object.assign(bubble, { map }),
    effectSnow: snowfall(camera.addChild(new Node('effectCon'))),
    taps: node.add(MapTaps, { map, walkingNode }),
    challengeEnd: node.add(ChallengeEnd, { map }),
    flight: node.add(Flight, { map, airplaneSp }),
    walkers: new Walkers(itemLayer),
    bgPf: tileGround,
    // A function, as the manager makes a new one for each tile it lacks. All of them share the one
    // head atlas and the one layer of plates.
    itemPf: () => tileContent(heads, plates),
    miboPf: mapMibo,
  } satisfies Partial<MiboMoveSceneMgr>);
  parent.addChild(node);
  return map;
}
