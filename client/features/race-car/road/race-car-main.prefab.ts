/*
 * Builds the node tree of the race screen and hands its parts to RaceCarMain, which runs the race
 * with them. The helpers each add one piece, and what they return is spread into RaceCarMain's
 * fields, so their keys must match the field names there. The order in which nodes are added
 * matters, as later ones lie over earlier ones. Several nodes start inactive or below the screen
 * and wait for RaceCarMain to show them.
 */
import { Align, assets, Layout, Node, Particles, type Point, prefab } from '#engine';
import { GameTypeTimeCalc } from '#live/panel/game-type-time-calc';
import { HeadAtlasDialogBase } from '#ui/avatar/head-atlas-dialog-base';
import { FlyItemsManager } from '#ui/fly/fly-items-manager';
import { button, fill, iconButton, picture, pill, tag, text, textButton } from '#ui/kit';
import { BELOW_VERSION } from '#ui/layers/font-tips-layer';
import { Spine } from '#ui/mascot/spine';
import { FrameRate } from '#ui/screen/frame-rate';
import { colours, texts } from '#ui/theme';
import { GAS_ICON } from '../race-car-res';
import { fuelStrip } from '../strip/fuel-strip';
import { RaceCarMain } from './race-car-main';
import { RaceMood } from './race-sounds';
import { Road } from './road';

/** The road's middle, from the middle of the screen, and how far its verges are from there. */
const ROAD_Y = -118;
const VERGE = 372;
/** Wider and higher than any screen. */
const ALL = 2000;

const image = (name: string): string => `race-car/image/${name}`;

/** Puts two tiles of each picture side by side. They cover the screen wherever the road has moved them. */
function layer(parent: Node, name: string, tile: number, bands: [picture: string, y: number][]): Node {
  const node = parent.addChild(new Node(name));
  // For a tile of 1000 the centres are at -500 and 500, so the seam begins in the middle.
  for (const [band, y] of bands) for (const side of [-1, 1]) picture(node, image(band), { x: (side * tile) / 2, y });
  return node;
}

/**
 * Built from back to front: sky and mountains, then the snowfield and asphalt, then the markings,
 * and the firs in front. The layers that Road gets are separate nodes, so that each can move on
 * its own, while sky, snowfield and asphalt are direct children of the landscape.
 */
function landscape(parent: Node): Road {
  const node = parent.addChild(new Node({ name: 'landscape', y: ROAD_Y }));
  picture(node, image('sky'), { y: VERGE, anchorY: 0, width: ALL, height: 640 });
  picture(node, image('stars'), { y: VERGE + 390 });
  const mountainPicNode = layer(node, 'mountains', 1000, [['mountains', VERGE + 150]]);
  // Hangs down from the lower verge by its upper edge, as the sky stands on the upper verge by its
  // lower edge.
  fill(node, colours.white, { y: -VERGE, anchorY: 1, width: ALL, height: 700, tint: 0xe6e4ff });
  // 764 high, which is 10 more than the verges on either side, so no gap shows along them.
  picture(node, image('asphalt'), { width: ALL, height: 2 * VERGE + 20 });
  const marks = [-240, -80, 80, 240].map((y): [string, number] => ['dashes', y]);
  const bgPicNode = layer(node, 'road', 1000, [...marks, ['far-verge', VERGE + 40], ['near-verge', -VERGE - 22]]);
  // Empty at first. RaceCarMain fills it through readLine, and only when the karts line up on the
  // grid.
  const startLines = node.addChild(new Node('start-lines'));
  const roadDecorNode = layer(node, 'decor', 1600, [['firs', -VERGE - 150]]);
  return node.add(Road, { bgPicNode, mountainPicNode, roadDecorNode, startLines });
}

function snow(parent: Node): void {
  parent.addChild(new Node({ name: 'snow', x: 100, y: 200, width: 1000, height: 1400 })).add(Particles, {
    picture: assets.picture(image('flake')),
    count: 50,
    duration: 4,
    loop: true,
    life: [3, 4],
    direction: [232, 262],
    speed: [60, 130],
    startSize: [3, 6],
    endSize: [12, 20],
    spin: [-60, 60],
  });
}

/**
 * The returned keys are field names of RaceCarMain.
 */
function topBar(parent: Node) {
  const corner = (sign: string, side: 'left' | 'right', paint: 'coral' | 'lilac') => {
    const made = iconButton(parent, sign, '', { name: sign, paint });
    made.node.add(Align, { to: 'screen', [side]: 16, top: BELOW_VERSION });
    return made.button;
  };
  const time = pill(parent, '', { name: 'time', width: 290, style: texts.note });
  time.node.add(Align, { to: 'screen', top: BELOW_VERSION });
  return {
    exitBtn: corner('back', 'left', 'coral'),
    ruleBtn: corner('help', 'right', 'lilac'),
    timeCalcComp: time.node.add(GameTypeTimeCalc, { remainTimeLabel: time.label }),
  };
}

/** The buttons at the bottom. They wait below the screen until they slide in. */
function bottomBar(parent: Node) {
  // Align holds the outer node at the screen's edge, and the slide moves only the inner ones. They
  // rest at y 0 within it, which is where slideIn() in race-car-main.ts takes them.
  const foot = parent.addChild(new Node({ name: 'foot', height: 130 }));
  foot.add(Align, { to: 'screen', bottom: 24 });
  const bottomUINode = foot.addChild(new Node({ name: 'bottom', y: -300 }));
  bottomUINode.add(Layout, { flow: 'row', spacingX: 36 });
  const rank = button(bottomUINode, '排行榜', { name: 'ranking', paint: 'lilac', width: 220 });
  // The skip button hangs from the foot and not from the row, so it slides in by itself and the
  // row's layout leaves no place for it.
  return {
    bottomUINode,
    rankBtn: rank.button,
    rankLabel: tag(rank.node, '', 'sun', { y: 58 }).label,
    startBtn: button(bottomUINode, '开始挑战', { size: 'large', width: 400 }).button,
    jumpBtn: textButton(foot, '跳过', { y: -300, active: false }).button,
  };
}

/**
 * The pool holds as many items as RaceCarMain.refuel() sends at once, which is 20.
 */
function flyingFuel(parent: Node): FlyItemsManager {
  return parent.addChild(new Node({ name: 'fuel', y: -520 })).add(FlyItemsManager, {
    itemPrefab: (above) => picture(above, GAS_ICON).node,
    itemAmountInNodePool: 20,
    spawnRaduis: { inner: 40, width: 130 },
    spawnInterval: { pause: 0.04, items: 1 },
    disappearAniDuration: 0.35,
    flyRoutType: 'line',
    flySpeed: 1100,
    targetScale: 0.5,
  });
}

export default prefab(
  () => {
    const node = new Node('race-car');
    const road = landscape(node);
    // Added before the strip, the karts and the buttons, so that it lies behind them.
    const touchZoonNode = node.addChild(new Node({ name: 'touch-zone', width: ALL, height: ALL }));
    const progressMgr = fuelStrip(node, ROAD_Y, VERGE);
    // A car's position is that of its wheels, so the lanes lie lower than the middle of the road.
    const onRoad = (name: string, y: number) => node.addChild(new Node({ name, y: ROAD_Y - 72 + y }));
    // Smoke lies under the karts and the karts under the bubbles. The three share one origin in x
    // and differ only in height, so a runner's parts can use the same lane position.
    const smokeContainer = onRoad('smoke', -4);
    const carContainer = onRoad('cars', 0);
    const headContainer = onRoad('heads', 40);

    // This tip and the crown have no place of their own here: RaceCarMain moves them into the
    // bubbles of the player and of the leader.
    const selfTipNode = node.addChild(new Node({ name: 'own-tip', active: false }));
    picture(selfTipNode, image('own-ring'));
    text(selfTipNode, '我', texts.title, { name: 'label', y: 66 });
    const firstPlaceTipNode = node.addChild(new Node({ name: 'crown', active: false }));
    picture(firstPlaceTipNode, image('crown'), { y: 30 });

    snow(node);
    const startSpine = node.addChild(new Node({ name: 'start-light', y: -510, active: false })).add(Spine);
    // Not awaited, as the light is first played more than two seconds into the countdown.
    void startSpine.loadSpine('race-car/spine/Start');
    node.add(FrameRate, { rate: 59 });
    // The arguments are evaluated first, so the flying fuel and both bars already exist when
    // RaceCarMain is added.
    return node.add(RaceCarMain, {
      road,
      mood: node.add(RaceMood),
      headAtlasMgr: node.add(HeadAtlasDialogBase, { atlasConfig: { x: 512, y: 96 } }),
      readLine: ({ x, y }: Point) => void picture(road.startLines, image('start-line'), { x: x + 6, y: y - 60 }),
      touchZoonNode,
      progressMgr,
      smokeContainer,
      carContainer,
      headContainer,
      selfTipNode,
      firstPlaceTipNode,
      startSpine,
      flyItemsMgr: flyingFuel(node),
      ...topBar(node),
      ...bottomBar(node),
    }).node;
  },
  'race-car',
  'race-car-road',
  'race-car-entrance',
);
