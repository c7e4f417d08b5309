/*
 * Plays the map as a whole: each test makes a bare map, sends it notices or taps, lets time pass
 * with `pass` and looks at nodes, events and toasts. The groups go from trees and tiles over
 * gifts, taps and walks to the end of a challenge. Waiting times are chosen against the lengths of
 * animations and delays, so a changed duration can break a test whose behaviour is still right.
 * `afterEach` removes the map and the eaten food, since the managers are shared by all tests.
 */
import { afterEach, describe, expect, test, vi } from 'vitest';
import { MiboMoveKey } from '#core/events/emit-key';
import { use } from '#core/feature';
import { ResConfig } from '#core/res-config';
import { setItem } from '#core/save/items';
import { STORAGEKEY } from '#core/save/storage-key';
import { DateManager } from '#core/time/date-manager';
import { events, Node, SkeletonData, scenes } from '#engine';
import { pass, tap, until } from '#engine/testing';
import { ActivityDataMgr } from '#live/activity-data-mgr';
import {
  AllGiftNearByNtfInfo,
  Coord,
  type GiftData,
  UserActionData,
  UserActiveData,
  UserMoveAckInfo,
  UserStateNtfInfo,
  UserTeleportAckInfo,
} from '#messages/world';
import { ItemId, ItemType } from '#schema/items';
import { AchieveTitleType, GiftType, MaxFlagId, WorldDynamicRedType } from '#schema/world';
import { playing } from '#testing';
import { PopManagerNew } from '#ui/dialog';
import { ItemDataManager } from '#ui/item/item-data-manager';
import { CardCollection } from '../../card/card.api';
import {
  type ChallengeEndData,
  ChallengeEndType,
  EventCheckAchievementSkin,
  EventPlayGetFateGift,
  EventReqRed,
  EventWorldInGift,
  EventWorldPosUpdated,
  EventWorldReqCheckin,
  EventWorldReqMove,
  EventWorldTouchMainBegin,
} from '../data/events';
import { MiboWorldDataManager } from '../data/mibo-world-data-manager';
import { CalcItemKey, cellPosition, cellSizeOn, ringOffset, type TileCoord } from './cells';
import { MiboMoveMibo } from './mibo/mibo-move-mibo';
import { regionBubble } from './mibo-move-bubble';
import type { MiboMoveSceneMgr } from './mibo-move-scene-mgr';
import { bareMap, beside, giftOn, HOME, type Land, player, standing } from './testing';

const { toasts, uid, texts, taps, isSeen, sleeps } = await playing();
const world = MiboWorldDataManager.instance;
const { BindGift, Complete } = UserActiveData.State;
const { Move, Online, Outline } = UserActionData.Action;
const [EAST, SOUTH] = [beside(1), beside(0, 1)];

/**
 * The node that `bareMap` makes. It throws when there is none, so a map has to exist before
 * `heard` is used.
 */
const stage = (): Node => scenes.root!.find('bare-map')!;

// The test of the cells makes no map, hence the `?.` here and not in `stage`.
afterEach(() => {
  vi.restoreAllMocks();
  scenes.root!.find('bare-map')?.destroy();
  // Everything that was eaten grows again.
  setItem(STORAGEKEY.WorldEat, { date: 0, list: [] });
});

/** Collects the arguments of an event while the map is there. */
function heard<Args extends unknown[]>(event: { on(call: (...args: Args) => void, owner: object): unknown }): Args[] {
  // The list is handed out while it is still empty and goes on filling. Tests take it before they
  // act and read it afterwards.
  const calls: Args[] = [];
  event.on((...args) => void calls.push(args), stage());
  return calls;
}

const mibosOf = (map: MiboMoveSceneMgr): MiboMoveMibo[] => map.node.getAllBelow(MiboMoveMibo);

/**
 * Tells the map what another player did. Without `from` the old and the new place are the same, as
 * for somebody who comes online or leaves.
 */
const acts = (map: MiboMoveSceneMgr, user: UserActiveData, actionType: number, to: TileCoord, from = to) =>
  map.onUserStateNtfInfo(
    new UserStateNtfInfo({
      showData: new UserActionData({ user, actionType, curCoord: new Coord(to), oldCoord: new Coord(from) }),
    }),
  );

test('cells have the same places for everybody', () => {
  // The height of a cell follows the screen's, while its width stays at 500 for a width of 750:
  // column 2 lies at x 1000. Rows go down, so row 3 has a negative y.
  expect(cellSizeOn({ width: 750, height: 1334 }).height).toBeCloseTo(498.13);
  expect(cellPosition({ x: 2, y: 3 }, cellSizeOn({ width: 750, height: 1624 }))).toEqual({ x: 1000, y: -1820 });
  // The offset looks random but follows from the coordinate alone. A fixed result shows that it is
  // the same on every device.
  expect(ringOffset({ x: 3, y: 12 }, { width: 400, height: 400 })).toEqual({ x: 0, y: -72 });
});

describe('trees', () => {
  test.each([
    [0, /^Standby\d_5$/],
    [MaxFlagId.Food, /^Standby200_1$/],
    [MaxFlagId.Winter, /^Standby400_2$/],
  ])('with title %i the cell grows %s, which goes on moving when somebody comes', async (title, animation) => {
    // The player stands to the east, because no tree of this kind grows on a tile where they have
    // been today.
    const { contentAt } = await bareMap({ at: EAST, self: { title } });
    const { tree } = contentAt(HOME).tree;
    contentAt(HOME).addUser(player('a'));
    await pass(1);
    // Compares a bone at two moments. The name of the animation alone would not show that it is
    // still running.
    const { a } = tree.spine.bone('plant')!.matrix;
    await pass(0.3);
    expect(tree.playingName).toMatch(animation);
    expect(tree.spine.bone('plant')!.matrix.a).not.toBe(a);
  });

  test('none grows on ponds, spots, cities, under gifts, or where the player has been today', async () => {
    const [pond, spot, city, gift] = [beside(0, -1), beside(1, -1), beside(1, 1), SOUTH];
    const special = {
      [CalcItemKey(pond)]: { province: 0 },
      [CalcItemKey(spot)]: { discovery: 5 },
      [CalcItemKey(city)]: { cityId: 40 },
    };
    const { map, steps, contentAt } = await bareMap({ special, self: { title: MaxFlagId.Food } });
    // Three steps to the east and two back. The walk ends on `EAST`, so all tiles that are checked
    // below are among the nine around the player.
    for (const tile of [EAST, beside(2), beside(3), beside(2), EAST]) {
      steps(tile);
      await pass(1.5);
    }
    // The gift comes last, on a tile that is already in view. Its tree has to go at that moment.
    map.updateGiftData(giftOn(gift));
    const hasTree = (tile: TileCoord) => contentAt(tile).tree.tree.node.active;
    // Six tiles without a tree, each for one of the reasons, and one ordinary tile that proves
    // that trees do grow here.
    expect([pond, spot, city, gift, HOME, beside(2), beside(2, 1)].map(hasTree)).toEqual([
      ...Array(6).fill(false),
      true,
    ]);
    // Only the three tiles that were new gave food. The two steps back add nothing.
    expect(world.getFoodList()).toHaveLength(3);
  });

  test("a title's tree keeps its flowers among guests, and leaves a sapling behind", async () => {
    const { steps, contentAt } = await bareMap({ self: { title: MaxFlagId.Flower } });
    const { tree, flower } = contentAt(HOME).tree;
    await pass(1);
    // The skin is one of eight, so the test remembers which one it got and expects the same among
    // guests and on the sapling.
    const { skin } = tree.spine;
    for (const guest of 'abcdef') contentAt(HOME).addUser(player(guest));
    await pass(0.2);
    expect(skin).toMatch(/^Flower[1-8]$/);
    expect([tree.playingName, tree.spine.skin, flower.node.active]).toEqual(['Tree1', skin, true]);
    // The sapling is the same tree in another animation and without its flower, while the full
    // tree now stands on the new tile.
    steps(EAST);
    await pass(2.5);
    expect([tree.playingName, tree.spine.skin, flower.node.active]).toEqual(['Standby100_1', skin, false]);
    expect(contentAt(EAST).tree.tree.playingName).toBe('Tree1');
  });
});

describe('a tile', () => {
  test('shows six other players, and a seventh once a slot is free', async () => {
    const { map, contentAt, groundAt } = await bareMap();
    const users = [...'abcdefg'].map((name) => player(name));
    // The notice also names the player, who must not get a second mibo: seven in all are the
    // player and six of the seven others.
    map.onAllUserNearByNtfInfo(standing([HOME, [player(uid), ...users]]));
    expect(mibosOf(map)).toHaveLength(7);
    // `BgW` is 200. With more than one mibo the factor is 2, and the clearing is 1.2 times as wide
    // as its circle: 1.2 × 2 × 200 = 480.
    expect(groundAt(HOME).itemBg.width).toBe(480);
    expect(contentAt(HOME).findMibo('a')!.node.x).toBe(144);
    const leaving = contentAt(HOME).findMibo('c')!;
    map.onAllUserNearByNtfInfo(standing([HOME, users.filter((user) => user.uid !== 'c')]));
    expect(leaving.isValid).toBe(false);
    // `a`, `b` and `c` had the slots 0, 1 and 2. The seventh player takes the slot that `c` left,
    // and nobody else has to move.
    expect(contentAt(HOME).findMibo('g')!.getPosIdx()).toBe(2);
    // The head lies apart from its mibo in a common node. If that of `c` had stayed, there would
    // be seven.
    expect(contentAt(HOME).heads.node.children).toHaveLength(6);
  });

  test('shows the ring of its highest title, and all its mibos take that title’s pose', async () => {
    const { contentAt, groundAt } = await bareMap({ self: { title: MaxFlagId.Travel } });
    const [content, { titleRing, paintMask }] = [contentAt(HOME), groundAt(HOME)];
    const own = content.findMibo(uid)!.mibo;
    // Travel has no ring, so the type is still -1, but it does have a pose.
    expect([titleRing.type, own.playingName]).toEqual([-1, 'Jewelry/1Car2']);
    content.addUser(player('bather', { title: MaxFlagId.Northeast }));
    content.addUser(player('painter', { title: MaxFlagId.Salon }));
    // The painter came later, but the ring of the bather ranks higher and stays. The player's own
    // mibo takes the pose of that ring, too.
    expect([titleRing.type, own.playingName, own.node.y]).toEqual([AchieveTitleType.Northeast, 'Jewelry/2Bath', 35]);
    // `removeUser` only takes the mibo off the tile and returns it. Destroying the node is left to
    // the caller.
    content.removeUser('bather')!.node.destroy();
    // With the bather gone the painter's title is next. Two different tints show that the splashes
    // are not all of one colour.
    const splashes = paintMask.children.filter(({ name, active }) => name === 'splash' && active);
    expect(new Set(splashes.map(({ tint }) => tint)).size).toBe(2);
    // A new ring must not vanish with the last one, which is still shrinking.
    content.removeUser('painter')!.node.destroy();
    content.addUser(player('host', { title: MaxFlagId.Party }));
    content.removeUser('host')!.node.destroy();
    // Removing a ring takes half a second and ends by hiding the node. After 0.2 seconds that is
    // still to come, so `show` has to stop it before the hot pot appears.
    await pass(0.2);
    content.addUser(player('cook', { title: MaxFlagId.Food }));
    await pass(2);
    expect(paintMask.active).toBe(false);
    // The player and the cook make two mibos, hence the factor 2. After two seconds the opening
    // `7Hotpot1` is over and the loop runs.
    expect(titleRing.ringSp.node).toMatchObject({ active: true, scale: 2 });
    expect(titleRing.ringSp.playingName).toBe('7Hotpot2');
  });

  test("opens the magpies' bridge only while it is large", async () => {
    const { contentAt, groundAt } = await bareMap({ self: { title: MaxFlagId.Qixi } });
    // Two seconds are enough for the delay of one second before the birds gather, and for the
    // animation in which they leave.
    const opens = async (change: () => unknown) => {
      change();
      await pass(2);
      return groundAt(HOME).bridge.qixiSp.node.active;
    };
    const [comes, goes] = [
      () => contentAt(HOME).addUser(player('a')),
      () => contentAt(HOME).removeUser('a')!.node.destroy(),
    ];
    // First a guest comes and goes at once: the clearing is small again before the second is over,
    // so the birds must not gather. Then the guest stays, and at last leaves. The steps build on
    // each other, so their order matters.
    expect([await opens(() => [comes(), goes()]), await opens(comes), await opens(goes)]).toEqual([false, true, false]);
  });

  // A title needs the state `Complete` to show its flag. `CollectFortune` is an exception and
  // shows it in state 0 as well.
  test.each([
    [3, 0, false],
    [3, Complete, true],
    [MaxFlagId.CollectFortune, 0, true],
  ])('shows title %i of a player in state %i: %s', async (title, curState, isShown) => {
    const { contentAt } = await bareMap();
    expect(contentAt(EAST).addUser(player('a', { title, curState }))!.worldFlag.node.active).toBe(isShown);
  });

  test("shows the school's tree of another player beside them, and the player's own on the tile", async () => {
    const { contentAt } = await bareMap({ self: { title: MaxFlagId.School } });
    const mibos = [contentAt(EAST).addUser(player('a', { title: MaxFlagId.School })), contentAt(HOME).findMibo(uid)];
    await pass(1.5);
    // Both wear the same title, but the player's own tree already stands on the tile. A second one
    // beside their mibo would be too much.
    expect(mibos.map((mibo) => mibo!.worldFlag.schoolNode!.active)).toEqual([true, false]);
    expect(contentAt(HOME).tree.tree.playingName).toBe('Tree1');
  });

  test("lifts a face above its mibo's words, which no gift covers", async () => {
    const content = (await bareMap()).contentAt(HOME);
    const mibo = content.addUser(player('a'))!;
    const { node, tipNode } = mibo;
    // A head lies in another node than its mibo, so its height is first taken relative to the
    // mibo. It covers the words when it is lower than their upper edge.
    const coversWords = () => content.heads.node.children[0]!.y - node.y < tipNode.y + tipNode.height;
    const isForward = () => node.zIndex > content.gift.node.zIndex;
    content.showTalk('a', '谢谢~');
    await pass(1);
    // While the words show, the face is lifted and the mibo lies before the gift. Two seconds
    // later both are back.
    expect([coversWords(), isForward()]).toEqual([false, true]);
    await pass(2);
    expect([coversWords(), isForward()]).toEqual([true, false]);
    mibo.showNoHelpBubble();
    // Another guest makes the tile arrange its mibos anew. The bubble that is still open must keep
    // its mibo in front through that.
    content.addUser(player('b'));
    expect(isForward()).toBe(true);
    await pass(6.5);
    expect(isForward()).toBe(false);
  });

  test('lies in snow for a player who has won today and wears the title of snow', async () => {
    const { map } = await bareMap({ province: 1, self: { title: MaxFlagId.Snow, curState: Complete } });
    // The set holds each landform once, so a single value means that all nine tiles agree.
    const weather = () => [
      [...new Set(map.tiles.all.map(({ ground }) => ground.landform))],
      !!map.effectSnow.getParNode(),
    ];
    // Landform 2 is snow. It takes the place of the area's own landform, which returns together
    // with clear weather when the title is taken off.
    expect(weather()).toEqual([[2], true]);
    events.emit(MiboMoveKey.changeTitle, 0);
    expect(weather()).toEqual([[world.getMapAreaMap(1)!.landforms], false]);
  });
});

describe('gifts', () => {
  test('a gift that nobody takes counts down, and leaves a tree', async () => {
    const { map, contentAt, groundAt } = await bareMap();
    // An event for each change of the gift: the first notice, its replacement and its end make
    // three.
    const changes = heard(EventWorldInGift);
    map.updateGiftData(giftOn(SOUTH));
    expect(contentAt(SOUTH).gift.timeTxt.text).toBe('<color=#ffff00>04:59</c>后消失');
    // The time also runs while the phone sleeps.
    await sleeps(1 / 60);
    await pass(1);
    expect(contentAt(SOUTH).gift.timeTxt.text).toBe('<color=#ffff00>03:58</c>后消失');
    // A gift without a crowd gives the factor 1.5: 1.2 × 1.5 × 200 = 360.
    expect(groundAt(SOUTH).itemBg.width).toBe(360);
    map.updateGiftData(giftOn(SOUTH, { giftId: 58, endTime: DateManager.instance.serverSeconds + 2 }));
    await pass(2.5);
    // The time is up, but the gift stays for a moment at 00:00. There is no third event before it
    // really goes.
    expect([contentAt(SOUTH).gift.timeTxt.text, changes.length]).toEqual(['<color=#ffff00>00:00</c>后消失', 2]);
    await pass(1);
    expect([contentAt(SOUTH).getGiftUid(), contentAt(SOUTH).tree.treeId > 0, changes.length]).toEqual([
      undefined,
      true,
      3,
    ]);
  });

  test('the plate with the name of a gift’s holder is readable on a packed tile, too', async () => {
    const { map, contentAt } = await bareMap();
    map.updateGiftData(giftOn(HOME, { owner: player('a') }));
    map.onAllUserNearByNtfInfo(standing([HOME, [...'abcdef'].map((uid) => player(uid))]));
    await pass(0.3);
    // The smallest y, that is the lowest mibo, as y grows upwards.
    const feet = Math.min(...mibosOf(map).map(({ node }) => node.y));
    // Further down the plate would seem to belong to the next tile.
    const { gift, node } = contentAt(HOME);
    // The plate lies in a layer shared by all tiles, so the place of the tile is subtracted before
    // it is compared with the feet.
    expect(feet - (gift.owner.y - node.y)).toBeLessThan(20);
  });

  test('a map that is made anew leaves no plate of the last one', async () => {
    const { map, login } = await bareMap();
    const plates = map.content.find('plates')!;
    const before = plates.children.length;
    // Five columns further on, none of the nine old tiles is still in view. Each must take its
    // plate along when it goes, so that the number stays the same.
    map.initMap(login(beside(5)));
    expect(plates.children).toHaveLength(before);
  });

  test('the holder of a gift stands beside it, and markup in their name has no effect', async () => {
    const { map, contentAt } = await bareMap();
    // The end lies long in the past, but that matters only for a gift that nobody holds.
    map.updateGiftData(giftOn(HOME, { owner: player('a', { nikeName: '<b>一二三四五' }), endTime: 1 }));
    // This notice says that nobody stands on the tile. The holder has to stay all the same.
    map.onAllUserNearByNtfInfo(standing([HOME, []]));
    await pass(0.1);
    expect(contentAt(HOME).findMibo('a')).toBeDefined();
    // The name is cut to six characters, `<b>一二三`, and only then escaped. The other way round, the
    // cut would count the letters of `&lt;` and leave just the tag.
    expect(texts()).toContain('<color=#ffff00>&lt;b>一二三</c>在挑战中');
  });

  test("the states learn what lies on the player's tile", async () => {
    const { map } = await bareMap();
    const now = DateManager.instance.serverSeconds;
    // The expected values are: a gift is there, the player can help somebody, and the costume at
    // stake. A gift still counts in the very second in which it ends, but not one second later. An
    // id of 0 means no gift, and an own gift offers nobody to help.
    const cases: [Partial<GiftData>, unknown[]][] = [
      [{ endTime: now - 1 }, [false, false, 0]],
      [{ endTime: now, giftType: GiftType.Skin2 }, [true, false, 57]],
      [{ giftId: 0 }, [false, false, 0]],
      [{ endTime: 1, owner: player('a') }, [true, true, 0]],
      [{ owner: player(uid) }, [true, false, 0]],
    ];
    for (const [gift, expected] of cases) {
      map.updateGiftData(giftOn(HOME, gift));
      expect([!!map.inGift, map.canHelpOther, map.getChallengeSkinId]).toEqual(expected);
    }
  });

  test('when several notices of gifts come before there is a map, the last one counts', async () => {
    const { map, root, login, contentAt } = await bareMap();
    // After `init` and before `initMap` there are no tiles. Notices have to wait, and a later one
    // replaces the earlier one as a whole instead of adding to it.
    map.init(root);
    for (const tile of [EAST, SOUTH]) map.onAllGiftNearByNtfInfo(new AllGiftNearByNtfInfo({ gifts: [giftOn(tile)] }));
    map.initMap(login());
    expect([EAST, SOUTH].map((tile) => !!contentAt(tile).getGiftUid())).toEqual([false, true]);
  });
});

describe('taps', () => {
  const ring = (tile: TileCoord) => `ring_${CalcItemKey(tile)}`;

  test('while a step has no answer a sign shows, and after three seconds the player can try again', async () => {
    const { map } = await bareMap();
    const wishes = heard(EventWorldReqMove);
    await taps(ring(SOUTH));
    // Still within the three seconds, so the second tap sends no wish and only the sign shows.
    await pass(2.2);
    await taps(ring(SOUTH));
    expect([wishes, isSeen('walkingNode')]).toEqual([[[3, 13]], true]);
    // Now 3.2 seconds have passed without an answer, and the next tap is sent again.
    await pass(1);
    await taps(ring(SOUTH));
    map.onSceneMove(new UserMoveAckInfo({ code: UserMoveAckInfo.AckCode.PosNotAdjoining }));
    // Straight after the refusal. This tap makes no third wish, and the refusal shows as a single
    // toast.
    map.taps.sceneClick(map.tiles.at(SOUTH)!.ground.data);
    await pass(1.5);
    expect([wishes.length, isSeen('walkingNode'), toasts]).toEqual([2, false, ['超过移动距离，无法移动到该位置']]);
  });

  test('a clearing that lies under a large one can be stepped on', async () => {
    const { contentAt, groundAt } = await bareMap();
    const wishes = heard(EventWorldReqMove);
    // With two guests the clearing is 480 wide and reaches 240 to each side.
    for (const guest of 'ab') contentAt(SOUTH).addUser(player(guest));
    const [under, over] = [groundAt(beside(-1, 1)), groundAt(SOUTH)];
    // The middle of the small clearing now lies 200 to the left of the large one's, and so within
    // its square.
    under.itemBg.setPosition(over.itemBg.x - 200, over.itemBg.y + 20);
    // Above every other clearing, but still below the guide lines at 2. The touch therefore lands
    // on the large one, and `meantAt` has to find the tile that was meant.
    over.itemBg.zIndex = 1.99;
    tap(under.itemBg);
    expect(wishes).toEqual([[2, 13]]);
  });

  test('a tap beside the clearing counts for its tile', async () => {
    const { groundAt } = await bareMap();
    const wishes = heard(EventWorldReqMove);
    const { itemBg, node } = groundAt(SOUTH);
    // Takes the clearing far away from its field, so that the tap can only hit the field.
    itemBg.x += 1000;
    tap(node);
    expect(wishes).toEqual([[3, 13]]);
  });

  test('a player who holds a gift can check in and play, but not walk', async () => {
    const spots = [beside(0, -1), beside(1, 1)];
    const special = Object.fromEntries(spots.map((tile, index) => [CalcItemKey(tile), { discovery: 5 + index }]));
    // The state says that the player holds a gift, and the gift itself follows below. The tile and
    // the player have to agree for the taps to make sense.
    const { map, contentAt } = await bareMap({ special, self: { curState: BindGift } });
    const [wishes, checkIns, plays] = [
      heard(EventWorldReqMove),
      heard(EventWorldReqCheckin),
      heard(EventWorldTouchMainBegin),
    ];
    map.updateGiftData(giftOn(HOME, { owner: map.getSelfData }));
    for (const wanted of ['通关后获得', ring(SOUTH), 'checkBubble']) {
      // Leaves some time between the taps, as taps in quick succession would not all count.
      await pass(0.6);
      await taps(wanted);
    }
    await pass(0.6);
    map.taps.onItemGiftClick(contentAt(spots[1]!));
    // The tap on the gift starts the game, the one on the ring brings only a toast, and no wish to
    // move is sent.
    expect([wishes, plays, toasts]).toEqual([[], [[true]], ['挑战成功后方可再次移动']]);
    expect(checkIns.map(([{ discovery }]) => discovery)).toEqual([5, 6, 6]);
    // Both spots in sight are done now, so the bubble has nothing left to offer.
    world.addCheckIn(5, 6);
    expect(isSeen('checkBubble')).toBe(false);
  });
});

describe('walks', () => {
  // The second place has large coordinates. The same limits hold there, so no precision may be
  // lost on the way from the map to the screen.
  test.each([HOME, { x: 15590, y: 15590 }])('at %o mibos move evenly, and the view ends on the player', async (at) => {
    const { map, steps, contentAt } = await bareMap({ at });
    const [places, to] = [heard(EventWorldPosUpdated), beside(1, 1, at)];
    contentAt(at).addUser(player('a'));
    const where = () => mibosOf(map).map(({ node }) => node.worldPosition);
    let before = where();
    steps(to);
    // Somebody else walks at the same time, from the same tile to another one. Their steps and the
    // moving view must not disturb each other.
    acts(map, player('a'), Move, beside(0, 1, at), at);
    for (let frame = 0; frame < 100; frame++) {
      await pass(1 / 60);
      const now = where();
      // A mibo changes its parent on the way. In no frame may it be missing or be there twice.
      expect(now).toHaveLength(2);
      // A mibo that is left alone moves inwards as its clearing shrinks, by 72 at most.
      const most = frame === 0 ? 90 : 32;
      // Mibos can change their order when they change their parent, so each is compared with the
      // nearest old place and not with the one of the same index.
      for (const { x, y } of now)
        expect(Math.min(...before.map((old) => Math.hypot(old.x - x, old.y - y)))).toBeLessThan(most);
      before = now;
    }
    // x 375 is the middle of a screen 750 wide: the view has followed the player to the end.
    expect(contentAt(to).findMibo(uid)!.node.worldPosition).toEqual({ x: expect.closeTo(375), y: expect.closeTo(627) });
    expect(places).toMatchObject([[{ curX: to.x, curY: to.y, areaId: 1 }]]);
    // After a diagonal step four of the nine tiles are still in view. The other five grounds went
    // back to the pool and five were needed again, so the pool holds as many as before.
    expect([map.tiles.all.length, map.tiles._bgPool.size, map._moving]).toEqual([9, 5, false]);
  });

  test('others come from beyond the tiles, and those who have gone leave no mibo behind', async () => {
    const { map, contentAt } = await bareMap();
    // The tile where this walk begins is not shown. The walker therefore has no mibo to take over
    // from a tile.
    acts(map, player('a', { title: MaxFlagId.Astrolabe }), Move, EAST, beside(2));
    expect(map.walkers.get('a')!.data).toBeUndefined();
    await pass(1);
    expect(contentAt(EAST).findMibo('a')!.worldFlag.node.active).toBe(true);
    // A place other than the last known one makes the player walk there, although the action isn't
    // a move.
    acts(map, player('a'), Online, SOUTH);
    await pass(0.1);
    expect(map.walkers.get('a')!.mibo.playingName).toBe('Run2');
    // Leaves in the middle of the walk. The walker has to go at once and must not arrive later.
    acts(map, player('a'), Outline, SOUTH);
    acts(map, player('b'), Move, SOUTH, EAST);
    // The notice puts `b` on the tile while `b` is still walking there. Only one of the two mibos
    // may remain.
    map.onAllUserNearByNtfInfo(standing([SOUTH, [player('b')]]));
    // The player's own moves come as answers and not as notices, so this one must change nothing.
    acts(map, player(uid), Move, SOUTH, HOME);
    await pass(1);
    expect(mibosOf(map).map(({ data, node }) => [data!.uid, node.parent!.name])).toEqual([
      [uid, 'item_3_12'],
      ['b', 'item_3_13'],
    ]);
  });

  test('a flight ends on the new tile, and no tap counts on the way', async () => {
    const { map, arrival, groundAt, contentAt } = await bareMap();
    const [wishes, far] = [heard(EventWorldReqMove), { x: 900, y: 900 }];
    const asksAround = vi.spyOn(world, 'requestNearByNtf');
    // A refused flight brings only a toast. The real one right after it shows that nothing was
    // left locked.
    map.onUserTeleport(new UserTeleportAckInfo({ code: UserTeleportAckInfo.AckCode.NotEnoughTickets }));
    map.onUserTeleport(new UserTeleportAckInfo({ ...arrival(far), teleportTickets: 4 }));
    expect(ItemDataManager.instance.getItemCount(ItemId.WorldMoveCard)).toBe(4);
    await pass(1.2);
    // Calls the handler directly, so the tap reaches it whatever lies over the map during a
    // flight.
    map.taps.sceneClick(groundAt(EAST).data);
    // In this phase the mibo still belongs to the old tile, where it is being lifted.
    expect(contentAt(HOME).findMibo(uid)!.mibo.playingName).toBe('lift_01');
    await until(() => expect(map._moving).toBe(false));
    // The surroundings are asked for once, and the only toast is that of the refused flight.
    expect([wishes, toasts, asksAround.mock.calls.length]).toEqual([[], ['传送券数量不足'], 1]);
    expect([map.tiles.all.length, mibosOf(map).length, contentAt(far).findMibo(uid)!.mibo.playingName]).toEqual([
      9,
      1,
      'Jump4',
    ]);
  });

  test('a car is put away for a flight, and is back after it', async () => {
    const { map, arrival } = await bareMap({ self: { title: MaxFlagId.Travel } });
    // The pose together with the effect at the feet. They have to change as a pair, or a mibo
    // would fly with its car's effect still on.
    const looks = () => mibosOf(map).map(({ mibo, footEff }) => [mibo.playingName, footEff.node.active]);
    map.onUserTeleport(new UserTeleportAckInfo(arrival({ x: 900, y: 900 })));
    await until(() => expect(looks()).toEqual([['lift_01', false]]));
    await until(() => expect(looks()).toEqual([['lift_02', false]]));
    await until(() => !map._moving);
    expect(looks()).toEqual([['Jewelry/1Car2', true]]);
  });

  test("a flight arrives without its airplane when that doesn't load, and the next flight has it", async () => {
    const { map, arrival } = await bareMap();
    const seen: unknown[] = [];
    // Every skeleton fails to load in the first round. The restore at the end of that round lets
    // the second one load the airplane.
    const loads = vi.spyOn(SkeletonData, 'load').mockRejectedValue(new Error('No network'));
    for (const x of [900, 950]) {
      map.onUserTeleport(new UserTeleportAckInfo(arrival({ x, y: 900 })));
      // The flight must also end without its picture. Otherwise the map would count as moving for
      // ever and take no more taps.
      await until(() => !map._moving);
      seen.push([map.ownTile!.key, !!map.flight.airplaneSp.spine.data]);
      loads.mockRestore();
    }
    expect(seen).toEqual([
      ['900_900', false],
      ['950_900', true],
    ]);
  });
});

describe("a challenge's end", () => {
  // Starts the end of a challenge as the live game would, by its event. `open` is replaced, so no
  // dialog appears, and its calls tell what would be shown and when. The owner of the gift is the
  // player for an own win, and somebody else when the player has helped.
  async function ends(type: ChallengeEndType, gift: Partial<GiftData>, land?: Land) {
    const made = await bareMap(land);
    const opened = vi.spyOn(PopManagerNew.instance, 'open').mockReturnValue(new Node());
    const owner = type === ChallengeEndType.Helper ? player('a') : made.map.getSelfData;
    // The reward 58 differs on purpose from the gift's id 57, so a test can tell which of them is
    // shown.
    const result: ChallengeEndData = { type, info: owner, rstData: { rewardType: 1, rewardId: 58, awardList: [] } };
    EventPlayGetFateGift.emit(giftOn(HOME, { owner, ...gift }), {
      popName: 'worldChallengeEndPop',
      showPopData: result,
    });
    return { ...made, result, opened: opened.mock.calls };
  }

  test('an own win shows the result, the flag and then the costume that was really given', async () => {
    const self = { title: 11, curState: Complete };
    const { map, root, result, opened, contentAt } = await ends(ChallengeEndType.Own, {}, { self });
    const flag = contentAt(HOME).findMibo(uid)!.worldFlag.node;
    await pass(1);
    // The next gift arrives in the middle of the show. It has to wait, so the tile still gives 57
    // below and changes to 99 only at the end.
    map.updateGiftData(giftOn(HOME, { giftId: 99 }));
    expect([root.uiMgr.lockOp, flag.scaleY, contentAt(HOME).getGiftData()!.giftId]).toEqual([true, 0, 57]);
    await pass(1.5);
    // The dialog is open, so the screen takes touches again, but the map stays blocked until the
    // dialog closes.
    expect([root.uiMgr.lockOp, map._moving, opened[0]![0]]).toEqual([false, true, ResConfig.worldChallengeEndPop]);
    // The map adds `closeFunc` to the data that it was given. Calling it is how the test closes
    // the dialog.
    result.closeFunc!();
    await pass(1.1);
    expect([map._moving, flag.scaleY, contentAt(HOME).getGiftData()!.giftId]).toEqual([false, 1, 99]);
    // The second dialog shows the costume from the result, 58, and neither the old gift nor the
    // new one.
    expect(opened[1]).toMatchObject([ResConfig.changeNewPop, { showPopData: { skinId: 58 } }]);
  });

  test.each([false, true])('a helped player says thanks; the result comes even if they leave: %s', async (leaves) => {
    const { map, result, opened } = await ends(ChallengeEndType.Helper, {});
    const over = heard(EventCheckAchievementSkin);
    await pass(2.5);
    expect([isSeen('谢谢~'), opened.length]).toEqual([true, 0]);
    if (leaves) acts(map, player('a'), Outline, HOME);
    // When the helped player leaves, the result has to come at once. Otherwise the thanks run to
    // their end first.
    await pass(leaves ? 0 : 2);
    result.closeFunc!();
    expect([opened.length, over.length, map._moving]).toEqual([1, 1, false]);
  });

  test.each([
    [[ItemType.CardBox, ItemType.Card], 1],
    [[ItemType.CardBox], 0],
  ])(
    'a win for another player that brings items of the types %j opens %i box before the gift goes',
    async (types, boxes) => {
      const cards = use(CardCollection)!;
      // The cards count only while their activity is open.
      vi.spyOn(ActivityDataMgr.instance, 'checkActivityOpen').mockReturnValue(true);
      vi.spyOn(cards, 'reqWorldCard').mockResolvedValue(
        types.map((type) => ({ ItemId: 7, ItemType: type, ItemCount: 1 })),
      );
      const { calls } = vi.spyOn(cards, 'openCardBoxPop').mockReturnValue([]).mock;
      const { contentAt } = await ends(ChallengeEndType.Helper, {});
      await pass(0.5);
      // Without a box the gift goes at once. With one it waits for the dialog to close, so
      // `playFate` is still false.
      expect([calls.length, contentAt(HOME).playFate]).toEqual([boxes, boxes === 0]);
      // The third argument is the call for when the box is closed. In the second row there are no
      // calls, and the loop does nothing.
      for (const [, , closed] of calls) closed!();
      await pass(0.1);
      expect(contentAt(HOME).playFate).toBe(true);
    },
  );

  test('a map that is cleared while everything moves takes taps again when it comes back', async () => {
    const { map, root, login, steps, arrival, opened } = await ends(ChallengeEndType.Own, {});
    // A show, a walk, a step and a flight are all under way at once when the map is cleared.
    acts(map, player('a'), Move, EAST, SOUTH);
    steps(EAST);
    map.onUserTeleport(new UserTeleportAckInfo(arrival({ x: 900, y: 900 })));
    await pass(0.1);
    map.clear();
    // The lock on the screen belongs to the show. Nobody else would release it once the show is
    // cut off.
    expect([root.uiMgr.lockOp, mibosOf(map)]).toEqual([false, []]);
    map.init(root);
    map.initMap(login());
    expect(map._moving).toBe(false);
    // Longer than all that was begun would have taken. Anything that still ran on would open a
    // dialog, show the airplane or move the player away from `3_12`.
    await pass(6);
    expect([map.ownTile!.key, opened, map.node.find('miboContent/airplane')!.active]).toEqual(['3_12', [], false]);
  });
});

test('a new login on the same tile keeps the map, and takes the new state and title', async () => {
  const { map, login, contentAt } = await bareMap({ self: { curState: Complete, title: 3 } });
  const own = contentAt(HOME).findMibo(uid)!;
  map.initMap(login(HOME, { title: 4 }));
  // The same mibo is still there, but state 0 takes its flag away. On another tile, below, the map
  // is made anew and the old mibo is destroyed.
  expect([map.SelfState, world.getCurrentTitleId(), own.isValid, own.worldFlag.node.active]).toEqual([
    0,
    4,
    true,
    false,
  ]);
  // The very same object, so that a change in one place is seen in the other.
  expect(world.getUssrInfo()).toBe(map.getSelfData);
  map.initMap(login(EAST));
  expect([map.ownTile!.key, map.tiles.all.length, own.isValid]).toEqual(['4_12', 9, false]);
});

test('guide lines lead to the tiles in sight, until the next step', async () => {
  const { map, steps, groundAt } = await bareMap();
  map.setLine();
  const end = map.lineCtrl.node.find('line_3_13/end')!.worldPosition;
  // Compared on the screen, since line and clearing have different parents. The line has to meet
  // the clearing, which lies off the middle of its tile.
  const { x, y } = groundAt(SOUTH).itemBg.worldPosition;
  expect(end).toEqual({ x: expect.closeTo(x), y: expect.closeTo(y) });
  // That tile touches the player's only at a corner, so no line leads there.
  expect(map.lineCtrl.node.find('line_4_13')).toBeNull();
  steps(EAST);
  expect(map.lineCtrl.node.children).toEqual([]);
});

test('the banner names each new region, one at a time', async () => {
  await bareMap();
  const [bubble, reds] = [regionBubble(stage()), heard(EventReqRed)];
  const shown: string[] = [];
  // Each row names a region and the seconds that pass before the texts are read. The third comes
  // while the banner of the second is still up and is dropped, so nothing shows after its three
  // seconds. The fourth repeats the region that was announced last and stays silent. The fifth
  // gets its welcome, as the dropped one didn't count.
  for (const [region, seconds] of [
    ['', 0],
    ['北京', 1],
    ['天津', 3],
    ['北京', 1],
    ['天津', 1],
  ] as const) {
    bubble.init(region);
    await pass(seconds);
    shown.push(texts(bubble.node).join());
  }
  expect(shown).toEqual(['', '你目前处于 <color = #c000ff>北京</c> !', '', '', '欢迎来到 <color = #c000ff>天津</c> !']);
  expect(reds).toEqual([[WorldDynamicRedType.trend]]);
});
