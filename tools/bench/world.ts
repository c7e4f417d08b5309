import { Atlas, assets, clock, Node, Page, stage } from '#engine';
import {
  AllGiftNearByNtfInfo,
  AllUserNearByNtfInfo,
  Coord,
  GiftData,
  NodeUserData,
  UserActiveData,
  UserLoginNtfInfo,
  UserMoveAckInfo,
  WorldNodeData,
} from '#messages/world';
import { SECOND } from '#schema/times';
import { GiftType, MAP_SIZE } from '#schema/world';
import { registerHeadImgLoader } from '#ui/atlas/register-head-image';
import { Costume } from '../../client/features/costume/costume.api';
import { costume } from '../../client/features/costume/costume.feature';
import { MiboWorldDataManager } from '../../client/features/world/data/mibo-world-data-manager';
import type { TileCoord } from '../../client/features/world/map/cells';
import { mapScene } from '../../client/features/world/map/map-scene';
import type { MiboMoveSceneMgr } from '../../client/features/world/map/mibo-move-scene-mgr';
import { faceOf } from './lists';
import { median } from './median';
import type { Count } from './work';

const STEPS = 200;
const TITLES = 63;

const around = ({ x, y }: TileCoord): Coord[] =>
  [-1, 0, 1].flatMap((down) => [-1, 0, 1].map((across) => new Coord({ x: x + across, y: y + down })));

/** What stands on a tile follows from this number, so the same view can be opened twice. */
const numberOf = ({ x, y }: TileCoord): number => (x % 1000) * 5 + (y % 1000) * 13;

const mapInfo = (middle: TileCoord) =>
  around(middle).map(
    (nodeCoord) => new WorldNodeData({ nodeCoord, province: 1 + (Math.floor(nodeCoord.x / 20) % 34) }),
  );

/** On every other tile stands somebody with a title, and every fifth has a gift. */
function populate(map: MiboMoveSceneMgr, middle: TileCoord): void {
  const resident = (number: number) =>
    new UserActiveData({
      uid: `resident-${number}`,
      icon: faceOf(number),
      skin: 1 + (number % 400),
      title: 1 + ((number / 2) % TITLES),
      curState: UserActiveData.State.Complete,
    });
  const showData = around(middle).map(
    (nodeCoord) =>
      new NodeUserData({ nodeCoord, users: numberOf(nodeCoord) % 2 ? [] : [resident(numberOf(nodeCoord))] }),
  );
  const gifts = around(middle)
    .filter((tile) => (tile.x + 2 * tile.y) % 5 === 0)
    .map((curCoord) => {
      const { OwnerLess: giftState } = GiftData.GiftState;
      return new GiftData({ curCoord, giftState, giftType: GiftType.Skin, giftId: 1 + (numberOf(curCoord) % 400) });
    });
  map.onAllUserNearByNtfInfo(new AllUserNearByNtfInfo({ showData }));
  map.onAllGiftNearByNtfInfo(new AllGiftNearByNtfInfo({ gifts }));
}

/** Lets frames pass. In the pauses between them, files that they load can arrive. */
async function frames(count: number, pause = 0.004 * SECOND): Promise<void> {
  for (let frame = 0; frame < count; frame++) {
    clock.step();
    if (frame % 10 === 0) await new Promise((done) => setTimeout(done, pause));
  }
}

async function enter(tile: TileCoord): Promise<MiboMoveSceneMgr> {
  await assets.open('content/resources.json');
  await Promise.all(['world-map', 'world-titles'].map((name) => assets.hold(name, Atlas)));
  registerHeadImgLoader();
  costume.start?.();
  await Promise.all([Costume.manager!.loadSkinCfg(), MiboWorldDataManager.instance.loadCfg()]);
  const map = mapScene(stage.root.addChild(new Node({ x: 375, y: 667 })));
  const userData = new UserActiveData({ uid: 'walker', curCoord: new Coord(tile) });
  map.initMap(new UserLoginNtfInfo({ userData, mapMaxX: MAP_SIZE, mapMaxY: MAP_SIZE, mapInfo: mapInfo(tile) }));
  populate(map, tile);
  await frames(200, 0.1 * SECOND);
  return map;
}

function step(map: MiboMoveSceneMgr, to: TileCoord): void {
  map.onSceneMove(new UserMoveAckInfo({ curCoord: new Coord(to), mapInfo: mapInfo(to) }));
  populate(map, to);
}

/** The tile that a walk has reached after `steps`: each goes east, and every third one south as well. */
const onTheWay = (from: TileCoord, steps: number): TileCoord => ({
  x: from.x + steps,
  y: from.y + Math.floor(steps / 3),
});

async function measureLongWalk() {
  const pages = new Set<Page>();
  const { addRef } = Page.prototype;
  Page.prototype.addRef = function (this: Page) {
    pages.add(this);
    return addRef.call(this);
  };
  const weigh = ({ node }: MiboMoveSceneMgr) => {
    let nodes = 0;
    node.walk(() => nodes++);
    const held = [...pages].filter(({ isValid }) => isValid);
    return { nodes, pixels: held.reduce((sum, { width, height, scale }) => sum + width * height * scale ** 2, 0) };
  };
  const start = { x: 5000, y: 5000 };
  // The fresh view is measured first, else what the walk leaves behind would count for it, too.
  const fresh = weigh(await enter(onTheWay(start, STEPS)));
  stage.root.destroyChildren();
  const map = await enter(start);
  const pooled = () => map.tiles._bgPool.size + map.tiles._itemPool.size;
  let halfWay = 0;
  for (let steps = 1; steps <= STEPS; steps++) {
    step(map, onTheWay(start, steps));
    while (map._moving) await frames(10);
    await frames(10);
    if (steps === STEPS / 2) halfWay = pooled();
  }
  await frames(200, 0.1 * SECOND);
  const walked = weigh(map);
  Page.prototype.addRef = addRef;
  return { nodes: walked.nodes / fresh.nodes, pixels: walked.pixels / fresh.pixels, tiles: pooled() - halfWay };
}

let longWalk: ReturnType<typeof measureLongWalk> | undefined;

/** One walk gives all three figures. */
export const afterLongWalk =
  (figure: 'nodes' | 'pixels' | 'tiles'): Count =>
  async () => {
    longWalk ??= measureLongWalk();
    return (await longWalk)[figure];
  };

/** How much longer frames take in the far corner of the map than at its origin, with the same residents around. */
export const walkInFarCorner = (): Count => async () => {
  const starts = [
    { x: 15010, y: 15010 },
    { x: 10, y: 10 },
  ];
  const maps = [await enter(starts[0]!), await enter(starts[1]!)];
  const ratios: number[] = [];
  for (let steps = 1; steps <= 30; steps++) {
    const taken = [0, 0];
    // The map that goes first loads the textures for both, so they take turns.
    for (const index of steps % 2 ? [0, 1] : [1, 0]) {
      const map = maps[index]!;
      for (const each of maps) each.node.active = each === map;
      step(map, onTheWay(starts[index]!, steps));
      const times = Array.from({ length: 10 }, () => {
        const began = performance.now();
        for (let frame = 0; frame < 10; frame++) clock.step();
        return performance.now() - began;
      });
      taken[index] = median(times);
    }
    ratios.push(taken[0]! / taken[1]!);
    await frames(1, 0.05 * SECOND);
  }
  return median(ratios);
};
