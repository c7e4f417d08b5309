/*
 * Plays the editor, the guild's shop and the hand guides against a running game and its server.
 * Most tests enter a furnished lobby, act through does, and compare what the lobby shows, by
 * furnitureSeen, with what the server keeps, by onServer. Slow or broken lines are imitated by
 * swallowing the request for the furniture, by holding back or losing files, and by losing a
 * request or its answer. The two views of the furniture differ on purpose while the editor is
 * open, because changes reach the server with the save.
 */
import { expect, test, vi } from 'vitest';
import { use } from '#core/feature';
import { ResConfig } from '#core/res-config';
import { assets, Sprite } from '#engine';
import { pass, until } from '#engine/testing';
import { EJob } from '#messages/planet';
import { NO_ANSWER } from '#net/ask';
import { HOUR } from '#schema/times';
import { playing } from '#testing';
import { PopManagerNew } from '#ui/dialog';
import { GuideHandManager } from '#ui/guide/guide-hand-manager';
import { DialogGetNewItem } from '#ui/reward/dialog-get-new-item';
import { offersOn } from '../../../server/features/planet-furniture/shop';
import { timeOf } from '../../../server/frame/days';
import { loseFiles } from '../../testing/hold-files';
import { entersLobby } from '../planet/lobby/testing';
import { Planet } from '../planet/planet.api';
import { DialogPlanetShopBuySure } from './shop/dialog-planet-shop-buy-sure';
import { DialogPlanetShopItem } from './shop/dialog-planet-shop-item';
import { entersFurnished, furnitureSeen, joinsFurnished, opensEditor, ROUTE, tapsInVain } from './testing';

const game = await playing();
const { server, uid, taps, sees, isSeen, texts, toasts } = game;

/**
 * The pictures of positions 1 to 7 before any change: four tables, two ornaments and the floor.
 * Position 6 is empty.
 */
const PLAIN = ['Tab_1', 'Tab_1', 'Tab_1', 'Tab_1', 'Orn_5', '', 'Flo_1'];
const guild = () => server.guilds.of(uid)!;
const homes = () => server.homes;
/**
 * Number-like keys are listed in ascending order, so position 1 is at index 0.
 */
const onServer = () => Object.values(homes().of(guild().id).placed);

/** Waits after each tap, because the buttons ignore hasty ones. */
async function does(...steps: (string | number)[]): Promise<void> {
  for (const step of steps) {
    await taps(typeof step === 'number' ? `position-${step}/select-frame` : step);
    await pass(1.6);
  }
}

/** Holds back files whose path begins with `start`, until the returned function is called. */
function holdsFiles(start: string): () => void {
  // The promise's executor runs at once, so this placeholder is replaced before the function
  // returns.
  let goOn = (): void => {};
  const isHere = new Promise<void>((done) => {
    goOn = done;
  });
  // Taken before the spy is set, as the replacement would otherwise call itself.
  const load = assets.load.bind(assets);
  const loads = vi.spyOn(assets, 'load').mockImplementation(async (path, kind) => {
    if (path.startsWith(start)) await isHere;
    return load(path, kind);
  });
  return () => {
    // The spy goes first, so that new loads take the usual way. Those already waiting continue
    // with the kept function.
    loads.mockRestore();
    goOn();
  };
}

async function edits(): Promise<void> {
  await entersFurnished(game, { pieces: [10003, 20001, 30002, 30005] });
  await opensEditor(game);
}

test('the lobby shows at once what the chief places, swaps and removes; the server gets it with the save', async () => {
  await edits();
  expect([isSeen('garden/member'), isSeen('donation-box'), isSeen('玩法选择')]).toEqual([false, false, false]);
  await does(2, '鸭鸭浴桶');
  // A table can be swapped but not removed, and the button for saving is hidden while the list is
  // unfolded.
  expect([isSeen('移除'), isSeen('保存')]).toEqual([false, false]);
  await does(6);
  // Position 6 is still empty, so there is nothing to remove.
  expect(isSeen('移除')).toBe(false);
  // Puts an ornament on 6, clears 5 and tries two floors, of which the second stays. Folding the
  // list brings back the button for saving.
  await does('蛋糕', 5, '移除', 7, '樱桃粉', '龙舟竞渡', 'fold');
  const edited = ['Tab_1', 'Tab_3', 'Tab_1', 'Tab_1', '', 'Orn_1', 'Flo_5'];
  // The lobby has changed, but position 2 on the server still holds the old table.
  expect([furnitureSeen(), onServer()[1]]).toEqual([edited, 10001]);

  await does('保存');
  await pass(6);
  expect([furnitureSeen(), onServer(), toasts]).toEqual([edited, [10001, 10003, 10001, 10001, 0, 20001, 30005], []]);
  // Members, statue and the floor known to the manager are back once the editor has closed.
  expect([isSeen('garden/member'), isSeen('donation-box'), use(Planet)!.getFloorId()]).toEqual([true, true, 30005]);
});

test.each([
  ['opens as soon as the furniture is known', true, []],
  ['says so when that takes too long, and opens the next time', false, [NO_ANSWER]],
])('on a slow line the editor %s', async (_, comes, told) => {
  // Swallows the request made on entering, so the lobby is open while the guild's furniture is
  // still unknown.
  const asking = vi.spyOn(use(Planet)!, 'reqDressUpInfo').mockReturnValue();
  await entersFurnished(game);
  asking.mockRestore();
  await taps('星球信息');
  await taps('星球装扮');
  expect(isSeen('保存')).toBe(false);
  // The request is repeated by hand and stands for the answer that comes late. In the other case
  // nothing comes, and the wait runs out within the six seconds.
  if (comes) use(Planet)!.reqDressUpInfo();
  await pass(6);
  expect([isSeen('保存'), toasts]).toEqual([comes, told]);
  if (!comes) await opensEditor(game);
});

test('a player who opens the editor before the furniture has loaded gets a notice, and can try again', async () => {
  // The furniture data may arrive, but the files of the room don't, so this covers a different
  // wait from the test before.
  const goOn = holdsFiles('guest/planet/room/');
  await entersFurnished(game);
  await taps('星球信息');
  await taps('星球装扮');
  expect(toasts).toEqual([NO_ANSWER]);
  goOn();
  await pass(2);
  await taps('星球装扮');
  await sees('保存');
});

test.each([
  ['editor', ['星球信息', '星球装扮', '星球信息'], '保存'],
  ['donation box', ['donation-box', '星球信息'], '捐一次'],
])('on a slow line the %s stays away from players who have begun something else', async (_, steps, view) => {
  const asking = vi.spyOn(use(Planet)!, 'reqDressUpInfo').mockReturnValue();
  await entersFurnished(game);
  asking.mockRestore();
  for (const each of steps) {
    await taps(each);
    await pass(1);
  }
  use(Planet)!.reqDressUpInfo();
  await pass(6);
  // The button in the guild's information is still visible, which shows that the late answer left
  // the player's newer dialog alone.
  expect(['星球装扮', view].map(isSeen)).toEqual([true, false]);
});

test("a floor whose picture can't be loaded for some seconds is shown after that", async () => {
  const load = assets.load.bind(assets);
  const loads = vi
    .spyOn(assets, 'load')
    .mockImplementation((path, kind) =>
      path.includes('Flo_') ? Promise.reject(new Error('offline')) : load(path, kind),
    );
  await entersFurnished(game, { placed: { 7: 30005 } });
  await pass(2);
  loads.mockRestore();
  await until(() => expect(furnitureSeen()).toEqual([...PLAIN.slice(0, -1), 'Flo_5']));
});

test('cancelling asks only after a change, and then puts everything back', async () => {
  await edits();
  // The round table already stands on position 1, so choosing it is no change and the editor
  // closes without a question.
  await does(1, '圆桌', 'fold', '取消');
  expect(PopManagerNew.instance.hasAnyPop()).toBe(false);

  await opensEditor(game);
  // Going back from the question keeps the unsaved changes, and the next line checks them on
  // positions 5 to 7.
  await does(7, '龙舟竞渡', 5, '移除', 'fold', '取消', '返回保存');
  expect(furnitureSeen().slice(4)).toEqual(['', '', 'Flo_5']);
  await does('取消', '确定');
  expect([furnitureSeen(), PopManagerNew.instance.hasAnyPop()]).toEqual([PLAIN, false]);
});

test('a refused save is undone, and the open editor shows what other members place', async () => {
  await edits();
  await does(1, '鸭鸭浴桶', 'fold');
  // Another member's floor reaches the server while the player has an unsaved table on position 1.
  homes().place(guild().id, { 7: 30002 });
  // With another member as chief, the player's save is refused. The table goes back, but the other
  // member's floor must survive the undoing.
  server.guilds.setJob(guild().members[1]!.uid, EJob.Chief);
  await does('保存');
  expect(furnitureSeen()).toEqual([...PLAIN.slice(0, 6), 'Flo_2']);
});

test.each([
  ['request', 'Tab_1', 10001],
  ['answer', 'Tab_3', 10003],
] as const)(
  'a player is told that a save has lost its %s, and the lobby shows what the server has',
  async (lost, seen, kept) => {
    await edits();
    await does(1, '鸭鸭浴桶', 'fold');
    await tapsInVain(game, '保存', lost);
    expect([toasts, furnitureSeen()[0], onServer()[0]]).toEqual([[NO_ANSWER], seen, kept]);
  },
);

test('members who join or reappear while the editor is open stand in the lobby when it closes', async () => {
  await edits();
  // The line breaks once, so the members are announced again on the new connection while the
  // editor hides them.
  server.failures.set({ [ROUTE]: { socket: 'cut', times: 1 } });
  await pass(10);
  const newcomer = server.town.residents.find((resident) => !server.guilds.of(resident.uid))!;
  server.store.transaction(() => server.guilds.add(guild().id, newcomer.uid));
  await pass(2);
  // The count already includes the newcomer, but nobody stands in the lobby before the editor
  // closes.
  expect([isSeen('(13/20)'), isSeen('garden/member')]).toEqual([true, false]);
  await does('取消');
  await sees('garden/member');
});

test('leaving the guild closes the editor and its question, and saves nothing', async () => {
  await edits();
  await does(1, '鸭鸭浴桶', 'fold', '取消');
  // The question about unsaved changes is still open at this point and has to go along with the
  // editor.
  use(Planet)!.exitPlanet();
  await sees('main/guild');
  expect([PopManagerNew.instance.hasAnyPop(), onServer()[0]]).toEqual([false, 10001]);
});

test('the hand guides lead a chief through the editor to the statue and on to the members', async () => {
  const hands = GuideHandManager.instance;
  await entersFurnished(game, { guided: 2 });
  expect(hands.getIsCurrent('planetDressUp_planetInfoBtn')).toBe(true);
  await opensEditor(game);
  await sees('dialog-planet-dressup/hand');
  await does(5, 'fold', '取消');
  await sees('fundraising/hand');
  // The pause after the tap is longer than the half second that finishGuide waits before it asks
  // for the next guide.
  await does('donation-box');
  expect([isSeen('fundraising/hand'), hands.getIsCurrent('autoKickOut_planetInfoBtnKick')]).toEqual([false, true]);
});

test('while the server keeps furniture closed, the lobby is plain and has no statue', async () => {
  joinsFurnished(game, { placed: { 1: 10003 } });
  server.guilds.isDressUpOpen = false;
  await use(Planet)!.reqOpenStatus();
  await entersLobby(game);
  // Opening it again after the player has come in doesn't furnish the lobby that was built without
  // furniture.
  server.guilds.isDressUpOpen = true;
  await use(Planet)!.reqOpenStatus();
  expect([isSeen('donation-box'), furnitureSeen()]).toEqual([false, []]);
});

/** The button of the week's first offer, which is a table. */
const firstOffer = () => game.shown(DialogPlanetShopItem).node.parent!.find('offer-1/exchange')!;

async function opensOffer(): Promise<void> {
  await taps('商店');
  await taps('offer-1/exchange');
}

test('a bought piece is shown, owned, and has a red dot in the editor; the countdown runs on', async () => {
  const piece = offersOn(server.clock.dayNumber)[0]!;
  await entersFurnished(game, { vouchers: 30 });
  const { name } = use(Planet)!.getFurnitureCfg(piece)!;
  await opensOffer();
  // The three hours pass while the question is open. A countdown set back to its old numbers by
  // the purchase would differ from the text taken just before it.
  await game.sleeps(3);
  await pass(11);
  const countdown = () => texts().find((words) => words.startsWith('商店刷新时间'));
  const before = countdown();
  await does('确定');
  await sees(name);
  await does('confirm');
  // The piece costs 25 of the 30 vouchers, which leaves the 5.
  expect([countdown(), texts(firstOffer()), isSeen('5')]).toEqual([before, ['已拥有'], true]);

  await taps(firstOffer());
  await does('兑换', '确定');
  // Tapping the owned offer gives just a notice. The other offer still opens the question, where
  // the 5 vouchers turn out to be too few.
  expect(toasts).toEqual(['兑换成功', '已拥有!', '星球装扮兑换券不足']);
  await does('取消', 'close');
  await opensEditor(game);
  await sees('dot-table');
  // Choosing the piece counts as having seen it, so the dot on its card and the one on the tab
  // both go out.
  await does(1, name);
  expect([isSeen('dot-table'), isSeen('card/red-dot')]).toEqual([false, false]);
});

test('a bought piece is shown before its picture has loaded, and the picture follows', async () => {
  const [piece] = offersOn(server.clock.dayNumber) as [number];
  await entersFurnished(game, { vouchers: 30 });
  const goOn = holdsFiles('planet-furniture/icon/');
  await opensOffer();
  await does('确定');
  await sees(use(Planet)!.getFurnitureCfg(piece)!.name);
  const shown = () => game.shown(DialogGetNewItem).itemSprite.picture;
  const before = shown();
  goOn();
  await pass(0.1);
  // The dialog is open with an empty picture first, and fills it without being opened again.
  expect([before, shown()]).toEqual([null, expect.anything()]);
});

test("the question before a purchase shows the piece even if its picture can't be loaded at first", async () => {
  const [furnitureId] = offersOn(server.clock.dayNumber) as [number];
  await entersFurnished(game);
  loseFiles(/planet-furniture-icons/);
  await game.open(ResConfig.planetShopBuySurePop, { furnitureId, voucher: 25 });
  await until(() => expect(game.shown(DialogPlanetShopBuySure).icon.get(Sprite)?.picture).toBeTruthy());
});

test("a shop that was opened before the guild's furniture is known shows later what is owned", async () => {
  const asking = vi.spyOn(use(Planet)!, 'reqDressUpInfo').mockReturnValue();
  // The guild owns the week's first offer, which the shop can't know yet and therefore offers for
  // sale.
  await entersFurnished(game, { pieces: offersOn(server.clock.dayNumber).slice(0, 1) });
  asking.mockRestore();
  await taps('商店');
  await sees('兑换');
  use(Planet)!.reqDressUpInfo();
  await pass(1);
  expect(texts(firstOffer())).toEqual(['已拥有']);
});

test('a plain member cannot buy', async () => {
  await entersFurnished(game, { job: 'member', vouchers: 30 });
  await opensOffer();
  expect([toasts, isSeen('确认兑换')]).toEqual([['仅球长、球管理可兑换!'], false]);
});

test('after a lost answer a purchase can be tried again, and is not paid twice', async () => {
  await entersFurnished(game, { vouchers: 60 });
  await opensOffer();
  await sees('确认兑换');
  await tapsInVain(game, '确定', 'answer');
  expect(texts(firstOffer())).toEqual(['已拥有']);
  await does('确定');
  // The first try was paid although its answer got lost. The second is refused, so 60 - 25 = 35
  // vouchers remain and not 10.
  expect([toasts, guild().vouchers]).toEqual([[NO_ANSWER, '已拥有该商品'], 35]);
});

test("a purchase's late answer counts for its own piece, and not for the next one", async () => {
  const [first, second] = offersOn(server.clock.dayNumber) as [number, number];
  await entersFurnished(game, { vouchers: 30 });
  await does('商店');
  const planet = use(Planet)!;
  planet.reqBuyFurniture(first);
  // Sent before the first answer is back. That answer must not mark this piece as owned, which the
  // remaining 5 vouchers can't pay for.
  planet.reqBuyFurniture(second);
  await pass(1);
  expect([planet.haveFurniture(first), planet.haveFurniture(second), guild().vouchers]).toEqual([true, false, 5]);
});

test("a former guild's piece leaves no dot in the next one", async () => {
  // Both records are made before the player enters the guild, which owns just 20001. The table's
  // record must therefore not light its tab.
  use(Planet)!.recordNoWatchFurniture(10003);
  use(Planet)!.recordNoWatchFurniture(20001);
  await entersFurnished(game, { pieces: [20001] });
  await opensEditor(game);
  await pass(0.5);
  expect([isSeen('dot-table'), isSeen('dot-ornaments')]).toEqual([false, true]);
});

test('on Monday an open shop has new offers, and an old one is refused', async () => {
  // The player is alone in the guild, because other members would bring level-ups within a week.
  joinsFurnished(game, { size: 1 });
  // Stops 36 seconds before day 8 begins, so the shop opens with the old offers and the 50 seconds
  // below carry it over midnight.
  await game.sleeps((timeOf(8) - server.clock.now) / HOUR - 0.01);
  await entersFurnished(game, { vouchers: 30 });
  await opensOffer();
  await pass(50);
  await does('确定');
  await until(() => expect(toasts).toEqual(['商品已刷新']));
  // The refused purchase closes the question and costs nothing.
  expect([isSeen('确认兑换'), guild().vouchers]).toEqual([false, 30]);
  expect(
    use(Planet)!
      .getShopInfo()!
      .items.map(({ furnitureId }) => furnitureId),
  ).toEqual(offersOn(server.clock.dayNumber));
});
