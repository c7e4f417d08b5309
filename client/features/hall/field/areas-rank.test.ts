/*
 * Plays the hall through one running game with a server that the tests steer, and checks what then
 * appears on the ranking pages, in the flocks and on the trail of the best guilds. The game is
 * started once and shared, so days, settings and results carry over: the first test needs a hand
 * counter of 0 and leaves it at 3. Most tests begin with `nextDay` or `game.backToHall`, change
 * answers through `server.failures`, let time pass, and then read the screen or
 * `shown(AreasRank)`. What a test replaces has to be put back, by `afterEach` or `onTestFinished`.
 */
import { afterEach, expect, onTestFinished, test, vi } from 'vitest';
import * as environment from '#core/environment/data-env';
import { EMITKEY } from '#core/events/emit-key';
import { OnDayPassedEvent } from '#core/events/event-bus';
import { use } from '#core/feature';
import { AddressDataManager, ChangeSelfAreaAdCodeEvent } from '#core/player/address-data-manager';
import { saveDailyData } from '#core/player/player';
import { userSetting } from '#core/player/user-setting';
import { ResConfig } from '#core/res-config';
import { assets, clock, events, Node, Skeleton, SpriteWithMask, stage } from '#engine';
import { pass, run, touches, until } from '#engine/testing';
import { getUserRankInfo } from '#net/results';
import { playing } from '#testing';
import { PopManagerNew } from '#ui/dialog';
import { hangFiles } from '../../../testing/hold-files';
import { Costume } from '../../costume/costume.api';
import { beginsGame } from '../../match/testing';
import { PersonalInfo } from '../../personal-info/personal-info.api';
import { MainPlanetClickEvent } from '../../planet/planet.api';
import { StarFleetSeasonChangeEvent } from '../../star-fleet/star-fleet.api';
import { Hall } from '../hall.api';
import { AreasRank } from './areas-rank';
import { TopRankPlanetTrail } from './banner/top-rank-planet-trail';
import { flocksIn } from './flock/flocks';
import { isSelf } from './flock/join-self';
import { arrives, home, kings, scrolls, travels } from './testing';

/**
 * The two questions on which a page depends, by the paths under which `server.failures` finds
 * them: the ranking, and the player's own row.
 */
const RANKING = '/mibo/v1/game/rank_info_byte_new';
const OWN_ROW = '/mibo/v1/game/user_rank_info';
/**
 * A district of 杭州市 in 浙江. That is why the buttons in these tests read 浙江榜 and 杭州市榜.
 */
const WEST_LAKE = '330106';
const FAILED = '加载失败\n请稍后再试';

const game = await playing({ before: home(WEST_LAKE) });
const { server, uid, shown, taps, drags, sees, isSeen, sleeps, toasts } = game;

/**
 * `vi.restoreAllMocks` undoes spies but not an assignment to `manager`, so the first value is kept
 * here and put back after each test.
 */
const cards = PersonalInfo.manager;
afterEach(() => {
  PersonalInfo.manager = cards;
  vi.restoreAllMocks();
});

/** Enters the hall on the next day, of which the game knows nothing yet. */
async function nextDay(area = WEST_LAKE, failures = {}): Promise<void> {
  // The day changes first, then the server gets its data for it, and then the hall opens. The
  // failures come last, so the way back into the hall doesn't depend on them.
  await sleeps(24);
  home(area)(server, uid);
  await game.backToHall();
  server.failures.set(failures);
}

/** Changes the player's home and result on the server, and asks for them. */
async function result(area: string, state: number): Promise<void> {
  home(area, state)(server, uid);
  // `followSelf` runs a frame after the answer, so time has to pass after the question too before
  // the meadow shows the result.
  await pass(10);
  await getUserRankInfo();
  await pass(2);
}

/**
 * A negative `x` drags to the next, deeper page, and a positive one back.
 */
async function swipes(x: number): Promise<AreasRank> {
  await drags('field', x, 0);
  await pass(0.4);
  return arrives(game);
}

/** The figures of the flock in the middle of the screen. */
function figures(): Node[] {
  // Flocks lie 700 apart and this band is 600 high, so it can't hold the same slot of two flocks.
  // The children stay in their order, which the tests compare with the slots of an entry's `list`.
  const isNear = ({ worldPosition }: Node) => Math.abs(worldPosition.y - 667) < 300;
  return shown(AreasRank).flocks.layers.figures.children.filter(isNear);
}

function tapAt(x: number, y: number): void {
  touches.press(1, { x, y });
  touches.lift(1, { x, y });
}

test('a hand leads a newcomer into the first game, and then down to the own district, once on each page', async () => {
  const hands = () => ['invitation/hand', 'left-of-start/hand'].map(isSeen);
  await sees('浙江榜');
  expect(hands()).toEqual([true, false]);
  saveDailyData(false);
  use(Hall)!.showMainLayer();
  // `step` is both the page and the counter. On page 0 the counter is 0 and the hand shows;
  // leaving counts it up to 1, which fits page 1, and so on. After page 2 the counter is 3, which
  // fits no page, so the hand stays away for good.
  for (const [step, words] of ['浙江榜', '杭州市榜', '全国榜'].entries()) {
    await sees(words);
    expect([hands(), userSetting.area_rank_new_guide]).toEqual([[false, true], step]);
    await travels(game, 1);
  }
  await sees('浙江榜');
  expect([isSeen('hand'), userSetting.area_rank_new_guide, shown(AreasRank).where.level]).toEqual([false, 3, 0]);
});

// Each row gives the home, the areas the player can reach by dragging, and the text of the button
// on each of these pages. An empty text means that the button is hidden.
test.each<[string, string, pages: string[], buttons: string[]]>([
  ['a municipality', '110101', ['0', '110000'], ['北京榜', '全国榜']],
  ['a city without districts', '441900', ['0', '440000'], ['广东榜', '全国榜']],
  ['a region without cities', '810000', ['0'], ['']],
  ['no area', '0', ['0'], ['']],
])('a player whose home is %s can drag as far as there are rankings', async (_, area, pages, buttons) => {
  await nextDay(area);
  const { where, areaLevelBtn } = await arrives(game);
  const seen: string[] = [];
  // There is one drag for each page, so the last one pulls beyond the last page and must not add
  // an area. For 110101 the first drag leads to 110000 and the second leads nowhere.
  for (const _ of pages) {
    await pass(0.2);
    seen.push(areaLevelBtn.view.node.active ? areaLevelBtn.view.label.text : '');
    await swipes(-300);
  }
  expect([where.currentAreaIdArray, seen]).toEqual([pages, buttons]);
  expect(where.getSelfFlockIndex()).toBeGreaterThanOrEqual(0);
});

test('a board opens its area down to the districts, and the way back finds the page as it was left', async () => {
  await nextDay('110101');
  const { where, pager } = await arrives(game);
  // The board of flock n is in view at 849 + 700 * n, so a place of 3 would mean a height of 2949.
  const place = where.getFLockIndexOfAdCode('510000');
  await scrolls(game, 849 + 700 * place);
  for (const name of ['四川', '成都市']) {
    await taps(name);
    await arrives(game);
    expect(game.texts(await sees('signpost'))).toContain(name);
  }
  await taps('第1名');
  expect([where.currentAreaIdArray, toasts]).toEqual([['0', '510000', '510100'], ['该地区无下级排行榜！']]);
  // One step back from 成都市 is 四川, on page 1. The player lives in 北京, so a drag from there goes no
  // deeper.
  await travels(game, 1);
  // A drag only follows the player's own area.
  expect((await swipes(-300)).where.level).toBe(1);
  await swipes(300);
  // On the way to the left `areaLevelChange` takes up the height at which the page was left,
  // instead of starting at the top.
  expect([where.level, pager.content.y]).toEqual([0, 849 + 700 * place]);
});

test('a tap on each of the 36 places asks for the card of the player there, and a drag asks for none', async () => {
  const showInfo = vi.fn();
  // The mock opens nothing, so no card covers the places that are still to be tapped.
  vi.spyOn(cards!, 'showInfo').mockImplementation(showInfo);
  await scrolls(game, 849);
  await pass(2);
  const { list } = shown(AreasRank).where.entries![0]!;
  const seen = figures();
  for (const { worldPosition } of seen) tapAt(worldPosition.x, worldPosition.y + 34);
  // The drag begins on the meadow as well. If it counted as a tap, there would be one call more
  // than there are places.
  await drags('field', 0, 60);
  expect(showInfo.mock.calls).toEqual(list.map(({ fid }) => [{ fid }]));
  // Only players with state 1 wear their costume. All others are expected in the default skin.
  const worn = list.map(({ state, skin }) => (state === 1 ? use(Costume)!.getSkinName(skin) : 'default'));
  expect(seen.map((node) => node.get(Skeleton)!.skin)).toEqual(worn);
});

test('without the pen the first flock reaches up to the banner, and the banner’s button still works', async () => {
  const showInfo = vi.spyOn(cards!, 'showInfo').mockReturnValue();
  // Registered before the switch is turned off, so that it is turned on again even if a step below
  // fails.
  onTestFinished(() => game.switches({ home_page_my_mibo: true }));
  await game.switches({ home_page_my_mibo: false });
  await game.backToHall();
  await arrives(game);
  await pass(1);
  await taps('世界聊天');
  // Places of the first flock may lie under the banner's button here. The tap must open the chat
  // and must not ask for a card as well.
  expect([PopManagerNew.instance.hasAnyPop(), showInfo.mock.calls]).toEqual([true, []]);
});

test('a known ranking follows the player from a loss to a win, and counts them once', async () => {
  await nextDay();
  await travels(game, 2);
  const { where, flocks } = shown(AreasRank);
  // The same entry is read before and after both results, which shows that the known ranking is
  // changed in place and not fetched anew.
  const own = where.entries![where.getSelfFlockIndex()]!;
  const [all, won, lost] = [own.allScore, own.winScore, own.failScore];
  const standing = async () => {
    await scrolls(game, 199 + 700 * where.getSelfFlockIndex());
    await pass(2);
    const slot = own.list.findIndex(isSelf);
    return [figures()[slot]!.name, own.list.filter(isSelf).length, own.allScore, own.winScore, own.failScore];
  };
  // State 2 is a loss and state 1 a win. The loss adds one to the total and to the losses; the win
  // then moves the player over, so the total stays at one more and the losses fall back to their
  // old number.
  await result(WEST_LAKE, 2);
  expect(await standing()).toEqual(['tomb', 1, all + 1, won, lost + 1]);
  await result(WEST_LAKE, 1);
  expect(await standing()).toEqual(['mibo', 1, all + 1, won + 1, lost]);

  // Goes far enough away for the button to offer the way to the player. From flock 7 it goes to
  // flock 0, from flock 3 to flock 11.
  await scrolls(game, 199 + 700 * (where.getSelfFlockIndex() > 5 ? 0 : 11));
  await taps('找自己');
  await pass(1);
  expect(flocks.currentInScreenFlockIndexArray).toContain(where.getSelfFlockIndex());

  // The province's flock was full already.
  await travels(game, 1);
  const { list } = where.entries![where.getSelfFlockIndex()]!;
  // The flock had its 36 places taken. The player is put in at slot 13 and nobody drops out, which
  // makes 37.
  expect([list.findIndex(isSelf), list.length]).toEqual([13, 37]);
});

test('at midnight yesterday’s flocks go, and so does the player’s place in them', async () => {
  const { where } = await arrives(game);
  // Reads `entries` at each call, because the new day brings a new list into the same `where`.
  const isThere = () => where.entries!.some(({ list }) => list.some(isSelf));
  expect(isThere()).toBe(true);
  await sleeps(24);
  await pass(6);
  // The figures have to be visible too, or a page that is still empty would pass.
  expect([isThere(), isSeen('figures')]).toEqual([false, true]);
});

test.each([
  ['at once', 0, '北京榜'],
  ['at midnight, if the player has played today', 2, '浙江榜'],
])('the hall follows the choice of a home %s, from whichever page', async (_, state, today) => {
  // Without an earlier choice the player is free to choose a home.
  server.players.change(uid, { choice: undefined });
  await nextDay();
  await result(WEST_LAKE, state);
  // The choice is made away from the first page, so the check for level 0 below shows that the
  // hall went back by itself.
  await travels(game, 1);
  await game.open(ResConfig.chooseAddressPop);
  for (const step of ['北京', '下一步', '东城区', '更换咪波队', '确定']) {
    await taps(step);
    await pass(0.5);
  }
  await sees(today);
  expect(shown(AreasRank).where.level).toBe(0);
  await sleeps(24);
  await sees('北京榜');
});

// The first two rows fail when the ranking is asked for, the last one already at the question for
// the player's home. Both ways have to end in the same message.
test.each([
  [RANKING, { code: 10001 }],
  [RANKING, { reply: 'cut' }],
  [OWN_ROW, { status: 500 }],
] as const)('%s fails with %j: the meadow says so, and a tap asks again', async (path, failure) => {
  await nextDay(WEST_LAKE, { [path]: failure });
  await sleeps(1);
  // Makes the view forget the player's home and load again, now with the failure in place.
  ChangeSelfAreaAdCodeEvent.emit(WEST_LAKE);
  await sees(FAILED);
  // A failed page must not stay locked, or the player could no longer leave it by dragging.
  expect(shown(AreasRank).pager.isTurnPageLocked).toBe(false);
  server.failures.set({});
  await taps('retry');
  await sees('figures');
  expect(isSeen('loading-tip')).toBe(false);
});

test('the meadow comes by itself as soon as the hall hears from the server again', async () => {
  const path = '/mibo/v1/game/activity/status';
  // A failed page loads again on `ActivityInfoUpdateEvent`, so the status has to fail together
  // with the ranking for the message to be seen. Nobody taps on retry in this test.
  await nextDay(WEST_LAKE, { [RANKING]: { reply: 'cut' }, [path]: { reply: 'cut' } });
  await sleeps(1);
  await pass(3.1);
  ChangeSelfAreaAdCodeEvent.emit(WEST_LAKE);
  events.emit(EMITKEY.SHOWMODULE);
  await sees(FAILED);
  server.failures.set({});
  await sees('figures');
  expect(isSeen('loading-tip')).toBe(false);
});

test('the meadow comes by itself when the question for the player’s home was lost at midnight', async () => {
  await nextDay();
  await pass(11);
  // The failure wears off after three answers, so nothing has to be cleared below. The next good
  // answer is what brings the meadow.
  server.failures.set({ [OWN_ROW]: { status: 502, times: 3 } });
  OnDayPassedEvent.emit();
  await sees(FAILED);
  await sees('figures');
  expect(isSeen('loading-tip')).toBe(false);
});

test('the meadow comes by itself when the table of areas is late', async () => {
  // Bound before the spy is set, because the mock passes other files on to it and would otherwise
  // call itself.
  const load = assets.load.bind(assets);
  const loads = vi.spyOn(assets, 'load');
  loads.mockImplementation((path, kind) =>
    path === 'data/gd_area_data' ? Promise.reject(new Error('offline')) : load(path, kind),
  );
  // Lays the fields of a fresh manager over the shared one. It forgets the loaded table, while
  // everybody who holds the instance keeps the same object.
  Object.assign(AddressDataManager.instance, new AddressDataManager());
  await nextDay();
  // By now all other answers are here, so none of them makes the meadow try again.
  await pass(5);
  await sees(FAILED);
  loads.mockRestore();
  await sees('figures');
  expect(isSeen('loading-tip')).toBe(false);
});

test('a game begins while the ranking is still on its way, and the meadow is whole afterwards', async () => {
  // The question is neither answered nor refused, so the page is still loading when the player
  // leaves for the game.
  await nextDay(WEST_LAKE, { [RANKING]: { reply: 'never' } });
  await sees('加载中...');
  expect(clock.frameRate).toBe(30);
  await taps('begin');
  await sees('开始!');
  await beginsGame(game);
  expect(clock.frameRate).toBe(60);
  server.failures.set({});
  use(Hall)!.showMainLayer();
  await sees('figures');
  // By now the first question has run into its time limit.
  await pass(61);
  // The late failure belongs to a page that was left long ago. It must not put its message over
  // the new flocks.
  expect([isSeen('loading-tip'), isSeen('figures')]).toEqual([false, true]);
});

test('a player who leaves before the table of areas is loaded finds the meadow whole on the way back', async () => {
  // A promise runs its function at once, so `comes` is the real one before anybody can call it.
  let comes = (_isKnown: boolean): void => {};
  const table = new Promise<boolean>((done) => {
    comes = done;
  });
  vi.spyOn(AddressDataManager.instance, 'loadCfg').mockReturnValue(table);
  await nextDay();
  await sees('加载中...');
  await taps('begin');
  await beginsGame(game);
  // The table arrives during the game. The view has given up that request in `onDisable`, so
  // nothing may be drawn or unlocked for it until the hall opens again.
  comes(true);
  await pass(1);
  use(Hall)!.showMainLayer();
  await sees('浙江榜');
  expect([isSeen('loading-tip'), shown(AreasRank).pager.isTurnPageLocked]).toEqual([false, false]);
});

test('on the farm sacks lie in the place of the grass', async () => {
  vi.spyOn(environment, 'isAlipayFarmOrTest').mockReturnValue(true);
  await game.backToHall();
  await pass(0.1);
  // A set with a single name means that no grass is left among the sacks, however many there are.
  expect(new Set(shown(AreasRank).meadow.node.children.map(({ name }) => name))).toEqual(new Set(['feiliao']));
});

test('a flock waits no more than two seconds for a costume that never comes', async () => {
  await travels(game, 1);
  const { where, flocks } = shown(AreasRank);
  onTestFinished(hangFiles(/Mibos_/));
  flocks.hideAll();
  // The flocks were hidden just before. This event makes the view draw them again, now with
  // costumes that don't load.
  shown(AreasRank).pager.events.emit('vertical-move-event');
  const sizes = () =>
    new Set(flocks.layers.figures.children.slice(0, where.entries![0]!.list.length).map(({ scale }) => scale));
  // At 1.9 seconds the flock still waits at scale 0. The next step ends at 3.9 seconds, well after
  // the limit, and everybody must have their full size.
  run(1.9);
  expect(sizes()).toEqual(new Set([0]));
  run(2);
  expect(sizes()).toEqual(new Set([0.32]));
});

test('flocks destroy their boards with them, even if the first flock was never shown', async () => {
  const { entries } = (await arrives(game)).where;
  const flocks = flocksIn(stage.root.addChild(new Node('elsewhere')));
  // Draws only row 1, so that row 0 has nothing to clean up when the node is destroyed.
  flocks.updateFlocks([1], entries!, () => ({ x: 0, y: 0 }));
  const [board] = flocks.layers.board.children;
  flocks.hideAll();
  flocks.node.destroy();
  expect(board!.isValid).toBe(false);
});

test('after a long way down and up everybody has their own face, and later passes make no new nodes', async () => {
  const { node, flocks, where, pager } = await arrives(game);
  const made = new Set<Node>();
  const passes = async (): Promise<number> => {
    // Stops at ten heights, from 6449 down to 149, one for each flock on the way.
    for (let y = 6449; y > 0; y -= 700) {
      await scrolls(game, y);
      node.walk((each) => made.add(each));
    }
    // The set also keeps nodes that have left the tree, so a node exchanged for a new one shows up
    // as growth. The first two rounds may still create some; the third may not.
    return made.size;
  };
  await passes();
  const size = await passes();
  expect(await passes()).toBe(size);
  pager.verticalMoveToPos(849, 0);
  await pass(2);
  const { headAtlas } = flocks.heads;
  const faces = flocks.layers.heads.children
    .filter(({ y }) => y > -1850)
    .map((head) => head.get(SpriteWithMask)!.picture);
  const { list } = where.entries![0]!;
  // A head node serves one player after another and could keep an old face. The list names
  // everybody whose picture is not their own.
  expect(list.filter(({ avatar }, slot) => faces[slot] !== headAtlas.getDynamicAtlas(avatar))).toEqual([]);
});

/** Ranks these guilds as the best. Returns the names on the screen, and whether the UFO is shown. */
async function season(...names: string[]) {
  const { node } = shown(TopRankPlanetTrail);
  server.failures.set(kings(...names));
  StarFleetSeasonChangeEvent.emit();
  await pass(0.5);
  // Sorted, so that the order of the labels in the tree doesn't matter.
  return [game.texts(node).sort(), node.find('ufo')!.active];
}

test('a UFO that couldn’t be loaded comes when the connection is back', async () => {
  // Starts with a guild on the trail, so that the empty season below has to bring the UFO.
  await season('A');
  const hold = assets.hold.bind(assets);
  const holds = vi
    .spyOn(assets, 'hold')
    .mockImplementation((path, kind) =>
      path === 'hall/home-ufo' ? Promise.reject(new Error('offline')) : hold(path, kind),
    );
  expect(await season()).toEqual([[], false]);
  holds.mockRestore();
  // No event is sent here. The UFO has to come by a new attempt of the trail itself.
  await until(() => shown(TopRankPlanetTrail).node.find('ufo')!.active);
});

test('the best guilds circle the planet in the place of the UFO, and a tap there asks for the guild', async () => {
  const trail = shown(TopRankPlanetTrail);
  expect(await season('A', '', 'C', 'D')).toEqual([['A', 'C', 'D', '星球1002'], false]);
  expect(game.texts(trail.layers.front.labels)).toContain('A');
  // With fewer guilds than before, no label of the last season may stay behind. With none at all
  // the UFO takes their place.
  expect(await season('E')).toEqual([['E'], false]);
  expect(await season()).toEqual([[], true]);
  const asked = vi.fn();
  MainPlanetClickEvent.once(asked);
  await taps(trail.node);
  expect(asked).toHaveBeenCalledOnce();
});
