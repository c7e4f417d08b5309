/*
 * Builds made-up messages and a running map for tests. `bareMap` loads the tables and atlases,
 * puts a map into the scene, gives it a root that swallows what it sends, and logs the player in.
 * After that nothing arrives by itself: the test hands the map each further message, as `steps`
 * does.
 */
import { getUserData } from '#core/save/save';
import { DateManager } from '#core/time/date-manager';
import { Atlas, assets, Node, scenes, stage } from '#engine';
import { pass } from '#engine/testing';
import {
  AllUserNearByNtfInfo,
  Coord,
  GiftData,
  NodeUserData,
  UserActiveData,
  UserLoginNtfInfo,
  UserMoveAckInfo,
  WorldNodeData,
} from '#messages/world';
import { GiftType, MAP_SIZE } from '#schema/world';
import { MiboWorldDataManager } from '../data/mibo-world-data-manager';
import type { WorldRoot } from '../data/world-root';
import { CalcItemKey, type TileCoord } from './cells';
import { mapScene } from './map-scene';

/** A map without a server. It gets made-up messages, for cases that the server brings only by chance. */

export const HOME: TileCoord = { x: 3, y: 12 };
/**
 * Counts `across` along x and `down` along y: `beside(1, -1)` is { x: 4, y: 11 }.
 */
export const beside = (across: number, down = 0, from = HOME): TileCoord => ({ x: from.x + across, y: from.y + down });

export const player = (uid: string, fields?: Partial<UserActiveData>): UserActiveData =>
  new UserActiveData({ uid, fid: `f-${uid}`, nikeName: uid, skin: 1, ...fields });

/** A costume that lies on a tile for five minutes, or that its owner holds there. */
export const giftOn = (tile: TileCoord, fields?: Partial<GiftData>): GiftData =>
  new GiftData({
    giftUid: `gift-${CalcItemKey(tile)}`,
    giftId: 57,
    giftType: GiftType.Skin,
    giftState: fields?.owner ? GiftData.GiftState.Occupied : GiftData.GiftState.OwnerLess,
    endTime: DateManager.instance.serverSeconds + 300,
    curCoord: new Coord(tile),
    ...fields,
  });

export const standing = (...tiles: [TileCoord, UserActiveData[]][]): AllUserNearByNtfInfo =>
  new AllUserNearByNtfInfo({
    showData: tiles.map(([tile, users]) => new NodeUserData({ nodeCoord: new Coord(tile), users })),
  });

export interface Land {
  at?: TileCoord;
  self?: Partial<UserActiveData>;
  /**
   * With 0 no tree grows, as `growTree` skips tiles that have no province.
   */
  province?: number;
  /** What is special about tiles, by their keys. */
  special?: Record<string, Partial<WorldNodeData>>;
}

export async function bareMap({ at = HOME, self, province = 1, special = {} }: Land = {}) {
  await Promise.all([
    MiboWorldDataManager.instance.loadCfg(),
    ...['world-map', 'world-titles'].map((atlas) => assets.load(atlas, Atlas).then((each) => each.addRef())),
  ]);
  // The scene must have a `main-layer`. It is hidden, stays so afterwards, and the map takes its
  // place among its siblings.
  const hall = scenes.root!.find('main-layer')!;
  const { width, height } = stage.root;
  hall.active = false;
  const map = mapScene(scenes.root!.addChild(new Node({ name: 'bare-map', width, height }), hall.siblingIndex));
  const root: WorldRoot = {
    // Messages that this map sends go nowhere.
    _net: { sendMsg() {} } as unknown as WorldRoot['_net'],
    uiMgr: {
      lockOp: false,
      // Ends the show within the same call, so that a test need not wait for an animation.
      playFateGift(_gift, display, _reward, done) {
        display.destroy();
        done();
      },
    },
  };
  // The nine tiles around the middle, row by row: for HOME from (2, 11) to (4, 13). `special` is
  // spread last and so wins over `province`, but its entries outside the nine tiles have no
  // effect.
  const around = (middle: TileCoord): WorldNodeData[] =>
    [-1, 0, 1]
      .flatMap((down) => [-1, 0, 1].map((across) => beside(across, down, middle)))
      .map((tile) => new WorldNodeData({ nodeCoord: new Coord(tile), province, ...special[CalcItemKey(tile)] }));
  // A given `fields` replaces `self` as a whole. A `curCoord` in it wins over `tile`, while the
  // tiles still lie around `tile`.
  const login = (tile = at, fields = self) =>
    new UserLoginNtfInfo({
      mapMaxX: MAP_SIZE,
      mapMaxY: MAP_SIZE,
      userData: player(getUserData().userID, { curCoord: new Coord(tile), ...fields }),
      mapInfo: around(tile),
    });
  /** What the server answers to an accepted step or flight. */
  const arrival = (tile: TileCoord) => ({ curCoord: new Coord(tile), mapInfo: around(tile) });
  map.init(root);
  map.initMap(login());
  await pass(0.3);
  return {
    map,
    root,
    login,
    arrival,
    steps: (tile: TileCoord) => map.onSceneMove(new UserMoveAckInfo(arrival(tile))),
    // Only for tiles the map holds now: `at` gives undefined for others, and reading on from it
    // throws.
    contentAt: (tile: TileCoord) => map.tiles.at(tile)!.content,
    groundAt: (tile: TileCoord) => map.tiles.at(tile)!.ground,
  };
}
