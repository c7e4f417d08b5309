/*
 * Tests the costumes' manager and the topics against a server that runs in the same process. The
 * server, the player and the texts are set up once and shared, while each test gets a fresh
 * manager that knows only its table. Most of what can go wrong lies in the order of answers, so
 * several tests hold an answer back, change something, and then let it arrive. Events are noted in
 * `heard`, and dialogs are caught before they are shown.
 */
import { beforeEach, expect, onTestFinished, test, vi } from 'vitest';
import { Platform } from '#core/environment/platform-utils';
import { EMITKEY } from '#core/events/emit-key';
import { GAMETYPE } from '#core/game/game-type';
import { ResConfig } from '#core/res-config';
import { setItem } from '#core/save/items';
import { getUserData } from '#core/save/save';
import { STORAGEKEY } from '#core/save/storage-key';
import { I18n } from '#core/text/i18n';
import { DateManager } from '#core/time/date-manager';
import { assets, events, Json, Node } from '#engine';
import { answers, pass } from '#engine/testing';
import { playIn } from '#host/testing';
import { GameTypeChangeEvent } from '#live/game-type-base';
import { enterServer } from '#net/testing';
import { DAY } from '#schema/times';
import { PopManagerNew } from '#ui/dialog';
import { aCostume } from '../../../server/services/gifts';
import { holdNextAnswer } from '../../testing/line-trouble';
import {
  CollectSkin,
  Costume,
  EquipmentSkin,
  EventServerSkinUpdated,
  type SkinCfg,
  WORLD_GIFT_MIBO,
} from './costume.api';
import { SkinDataManager } from './skin-data-manager';
import { TopicDataManager } from './topic-data-manager';

const { server, machine } = await enterServer();
await assets.open('content/resources.json');
await I18n.instance.init();

let costumes: SkinDataManager;
let heard: string[];
// The player stays the same from test to test, so the server must forget the costumes first.
// Without that, a costume put on in one test would be worn in the next.
beforeEach(async () => {
  server.store.table('costumes').delete(getUserData().userID);
  server.clock.set({ time: DateManager.instance.serverTime });
  getUserData().channel = 0;
  costumes = new SkinDataManager();
  await costumes.loadSkinCfg();
  heard = [];
});
// These listeners stay for the whole run. They read the variable `heard` when an event comes, so
// they write to the list of the current test.
events.on(EMITKEY.CHANGEMIBOCLOTHES, () => heard.push('worn'));
EquipmentSkin.on(() => heard.push('equipped'));
CollectSkin.on(() => heard.push('favourites'));
EventServerSkinUpdated.on((id) => heard.push(`owned ${id}`));

/** Lists the dialogs that open, with their data. None is really shown. */
function watchDialogs() {
  const shown: [path: string, data: unknown][] = [];
  // The replacement gives back a node because callers of `open` may expect one.
  const open = vi.spyOn(PopManagerNew.instance, 'open').mockImplementation((res, option) => {
    shown.push([res.path, option?.showPopData]);
    return new Node();
  });
  onTestFinished(() => open.mockRestore());
  return shown;
}

test('before the server has answered, the player owns and wears the first costume', () => {
  expect(costumes.getCurrentSkinName()).toBe('Skin00-49/skin_00');
  expect([costumes.getHaveSkin(1), costumes.getHaveSkin(2), costumes.getHaveSkinCount()]).toEqual([true, false, 1]);
  expect(costumes.getHaveSkinId()).toBe(1);
});

// Id 0 stands for the first costume, and 777, which has no row, gets the mystery figure.
test.each([
  [0, 'Skin00-49/skin_00'],
  [8, 'The/The01A'],
  [235, 'Skin200-249/skin_235'],
  [WORLD_GIFT_MIBO, 'Circle/Gift1'],
  [777, 'Circle/453'],
])('costume %i is drawn as %s', (id, name) => {
  expect(costumes.getSkinName(id)).toBe(name);
});

test('players see the costumes of their channel and edition, and all that they own', async () => {
  const rows = (await assets.load('data/gd_skin_list', Json)).content as SkinCfg[];
  const [, second, third, fourth] = rows.map((row) => ({ ...row }));
  // The test edits the very array that the table is read from, so the rows must go back even when
  // an expectation fails. The copies above keep them intact until then.
  onTestFinished(() => void rows.splice(1, 3, second!, third!, fourth!));
  rows.splice(1, 3, { ...second!, channel: [3] }, { ...third!, channel: [5] }, { ...fourth!, platform: 2 });
  await costumes.loadSkinCfg();
  const seen = () => costumes.getMiboClothesData().flatMap(({ clothesId }) => (clothesId < 5 ? clothesId : []));
  // With channel 0 the lists of channels hide nothing. Costume 4 is missing because it belongs to
  // the edition abroad.
  expect(seen()).toEqual([1, 2, 3]);
  getUserData().channel = 5;
  // Costume 2 is only for channel 3 and not owned yet, so channel 5 hides it. Once it is owned, it
  // shows again.
  expect(seen()).toEqual([1, 3]);
  costumes.addNewSkin(2);
  expect(seen()).toEqual([1, 2, 3]);
  getUserData().channel = 999;
  expect(seen()).toEqual([1, 2, 3]);
});

test('a costume that was put on stays on, in the next run too', async () => {
  await costumes.getServerSkinInfoIds();
  // The server gives a new player costumes 1 to 20, so the first twelve that are lacking start at
  // 21.
  expect(costumes.getNotSkinList()).toEqual([21, 22, 23, 24, 25, 26, 27, 28, 29, 30, 31, 32]);
  // Two reasons for false: costume 1 is worn already, and the player doesn't own costume 40.
  expect([await costumes.changeSkin(1), await costumes.changeSkin(40)]).toEqual([false, false]);
  expect(await costumes.changeSkin(7)).toBe(true);
  // The list of ids brings no `worn`, because the costume in it is the one that was worn before.
  expect(heard).toEqual(['owned undefined', 'worn', 'equipped']);
  // A second manager stands for the next run: what it knows can only come from the server.
  const next = new SkinDataManager();
  await next.loadSkinCfg();
  await next.getServerSkinInfoIds();
  const dressed = next.getMiboClothesData().filter(({ dressing }) => dressing);
  expect(dressed.map(({ clothesId, name }) => [clothesId, name])).toEqual([[7, '宇航员']]);
});

test('the costume that was chosen last is worn, even if the first request is answered last', async () => {
  await costumes.getServerSkinInfoIds();
  const arrives = holdNextAnswer('update_user_skin');
  const first = costumes.changeSkin(7);
  await answers();
  expect(await costumes.changeSkin(8)).toBe(true);
  await arrives();
  // The first call still gives true, since the server agreed to 7, but its late answer must not
  // replace 8.
  expect([await first, costumes.getCurrentSkinId()]).toEqual([true, 8]);
});

test('when the later of two costumes is refused, figures on the map wear the first, too', async () => {
  await costumes.getServerSkinInfoIds();
  const arrives = holdNextAnswer('update_user_skin');
  const first = costumes.changeSkin(7);
  await answers();
  // The refused choice makes the first one outdated without taking its place. Only the list that
  // is asked for afterwards tells that 7 is worn, and that list has to redraw the figures.
  expect(await costumes.changeSkin(40)).toBe(false);
  await arrives();
  await first;
  await answers();
  expect([costumes.getCurrentSkinId(), heard.filter((each) => each === 'worn')]).toEqual([7, ['worn']]);
});

test('an answer from before a change of costume or favourites doesn’t undo the change', async () => {
  await costumes.getServerSkinInfoIds();
  // The held list was made while costume 1 was worn. Taken as it is, it would undo the change to
  // 7.
  const worn = holdNextAnswer('skin/ids');
  const list = costumes.getServerSkinInfoIds();
  await answers();
  await costumes.changeSkin(7);
  await worn();
  await list;
  // The same with favourites: the held list has none, as it is older than the choice of 7.
  const favourites = holdNextAnswer('skin/info_new');
  const info = costumes.getServerSkinInfo();
  await answers();
  await costumes.collectOrCancel([7]);
  await favourites();
  await info;
  expect([costumes.getCurrentSkinId(), costumes.getCollectList().map(({ id }) => id)]).toEqual([7, [7]]);
});

test('costumes that didn’t load at the start come moments later, and an event tells of them', async () => {
  server.failures.set({ '/mibo/v1/game/skin/ids': { status: 502, times: 2 } });
  await costumes.getServerSkinInfoIds();
  // The call ends without the list and without an event, so the start of the game can go on. The
  // list is asked for again later by itself.
  expect([costumes.getHaveSkinCount(), heard]).toEqual([1, []]);
  await pass(10);
  expect([costumes.getHaveSkinCount(), heard]).toEqual([20, ['owned undefined']]);
});

test('favourites keep their order, and live in the pen', async () => {
  await costumes.getServerSkinInfoIds();
  const order = () => costumes.getCollectList().map(({ id }) => id);
  expect(await costumes.collectOrCancel([5, 3, 9])).toBe(true);
  // Swapping the outer two turns 5, 3, 9 into 9, 3, 5. Costume 4 is no favourite, so the next swap
  // fails.
  expect(await costumes.exchangeCollect(5, 9)).toBe(true);
  expect(await costumes.exchangeCollect(5, 4)).toBe(false);
  expect(order()).toEqual([9, 3, 5]);
  expect(await costumes.reqMiboHouseIds()).toEqual([9, 3, 5]);
  // The same call that added 3 removes it now.
  expect(await costumes.collectOrCancel([3])).toBe(true);
  expect([await costumes.collectOrCancel([]), await costumes.collectOrCancel([40])]).toEqual([false, false]);
  // Two events, for adding and for removing. The swap has an event of its own, and failed changes
  // have none.
  expect([order(), heard.filter((each) => each === 'favourites').length]).toEqual([[9, 5], 2]);

  const next = new SkinDataManager();
  // A failed answer must not count as known, or the second call would not ask again.
  server.failures.set({ '/mibo/v1/game/skin/info_new': { status: 500, times: 1 } });
  await next.getServerSkinInfo();
  expect(next.getCollectList()).toEqual([]);
  await next.getServerSkinInfo();
  expect(next.getCollectList()).toEqual(costumes.getCollectList());
});

test('a costume is new on the day it was won, until the player has looked at it', async () => {
  await costumes.getServerSkinInfoIds();
  expect(costumes.checkHaveNew()).toBe(false);
  costumes.addNewSkin(30);
  costumes.addNewSkin(4);
  // Costume 4 was in the first list, so it keeps its record without a reason and isn't new.
  // Costume 30 had no record.
  expect([costumes.getSkinNew(30), costumes.getSkinNew(4), costumes.checkHaveNew()]).toEqual([true, false, true]);
  setItem(STORAGEKEY.SkinNewChecked, { 30: 1 });
  expect(costumes.checkHaveNew()).toBe(false);
  setItem(STORAGEKEY.SkinNewChecked, {});
  // The player wins this one, too, but the answer is lost. The next list tells of it.
  server.wallet.grant(getUserData().userID, [aCostume(31)]);
  await costumes.getServerSkinInfoIds();
  // The first list counts as old property, but 31 appears only in a later one, and so it is new.
  expect(costumes.getSkinNew(31)).toBe(true);
  machine.time += DAY;
  expect(costumes.checkHaveNew()).toBe(false);
});

test('a won costume is shown after the card that it was bought with, even if this version doesn’t know it', () => {
  const shown = watchDialogs();
  costumes.showAwardSkin(777, 80001, 'award');
  const { topicLimitPop, topicNewPop } = ResConfig;
  // The order matters: first the card, then the costume.
  expect(shown).toEqual([
    [topicLimitPop.path, { limitId: 80001 }],
    [topicNewPop.path, { type: 2, data: expect.objectContaining({ clothesId: 777, spSkin: '453' }) }],
  ]);
  expect(costumes.getHaveSkin(777)).toBe(true);
});

test('a player who comes from Kuaishou gets a costume for it, once, and sees it in the hall', async () => {
  playIn(Platform.ks);
  const shown = watchDialogs();
  // In a game the costume is owned at once, but its dialog has to wait for the hall.
  GameTypeChangeEvent.emit(GAMETYPE.GAMEDAILY);
  await costumes.getServerSkinInfoIds();
  // The second list finds costume 235 owned and claims nothing, so only one dialog opens later.
  await costumes.getServerSkinInfoIds();
  expect([costumes.getHaveSkin(235), shown]).toEqual([true, []]);
  GameTypeChangeEvent.emit(GAMETYPE.GAMEMAIN);
  await answers();
  expect(shown).toEqual([[ResConfig.topicNewPop.path, { type: 1, data: { reward_id: 235 }, plat_reward: 'ks' }]]);
});

test('two costumes are the sides of a topic', async () => {
  Costume.manager = costumes;
  const topics = new TopicDataManager();
  await topics.loadCfg();
  expect(topics.getTopicBySkin(9)).toMatchObject({ topicId: 1, leftId: 8, rightId: 9, blockId: 1 });
  expect([topics.getTopicBySkin(1), topics.getTopicDataOnce(99)?.topicId]).toEqual([undefined, 3]);
  expect(topics.getTopicNameList()[0]).toEqual({ ID: 1, Name: '书生#武生', Active: true });
});

test('the figure of a gift is there from the start, and never counts as a costume, not even when it is won', () => {
  expect(costumes.getHaveSkin(WORLD_GIFT_MIBO)).toBe(true);
  costumes.addNewSkin(WORLD_GIFT_MIBO);
  // Even with a record for all costumes the figure stays locked in lists, and the count is one
  // less than the size of the table.
  costumes.setSeverSkinInfo({ skins: costumes.unlockAllSkin() });
  const locked = costumes.getAllClothesData().flatMap(({ unlock, id }) => (unlock ? [] : id));
  expect([locked, costumes.getHaveSkinCount()]).toEqual([[WORLD_GIFT_MIBO], costumes.getMaxSkinLength() - 1]);
  expect(costumes.checkHaveNew()).toBe(false);
});
