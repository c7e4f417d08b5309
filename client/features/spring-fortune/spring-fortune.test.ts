/*
 * Plays the event against a test server, from the first chest to the start of the next run. The
 * tests share one game and build on each other: the claimed stages grow from [1, 2] to [1, 2, 3]
 * and then 4, and the later tests let weeks pass, so their order must stay. Cards of other players
 * raise the common count, the failure settings disturb the requests, and the checks compare the
 * server's wallet with what the client shows.
 */
import { expect, test } from 'vitest';
import { pass, until } from '#engine/testing';
import { ActivityDataMgr } from '#live/activity-data-mgr';
import { ItemId } from '#schema/items';
import { messagePaths } from '#schema/paths';
import { playing } from '#testing';
import { PopManagerNew, UiDialog } from '#ui/dialog';
import { ItemDataManager } from '#ui/item/item-data-manager';
import { CardBagOpenedEvent } from '../card/card.api';
import { cardsOnBothSides } from '../card/testing';
import { SpringFortuneDisplayNode } from './display/spring-fortune-display-node';
import { SpringFortuneBoxRewardPop, SpringFortuneMgr, SpringFortuneWelcomePop } from './spring-fortune-mgr';

const game = await playing({ activities: ['spring-fortune', 'cards'], day: 9 });
const { server, uid, sees, isSeen, shown } = game;
const fortune = SpringFortuneMgr.instance;
const LOGIC = messagePaths.logic;

const display = () => shown(SpringFortuneDisplayNode);
const hasChest = () => PopManagerNew.instance.isPopExist(SpringFortuneBoxRewardPop);
/**
 * Asks the server's wallet and not the display, so a claim shows here even if the client missed
 * its answer. It needs a run in effect, because the grants belong to that run's id.
 */
const opened = () =>
  [1, 2, 3, 4, 5].filter((stage) =>
    server.wallet.granted(uid, `spring-fortune/${stage}`, server.calendar.effective(fortune.activityType)!.id),
  );
const othersDraw = (count: number) =>
  server.cardDrops.tell({
    uid: 'somebody',
    cards: Array(count).fill({ cardId: 150103, cardStar: 1 }),
    reason: 'daily',
  });
/**
 * Waits until both sides agree, since the client learns of new coins later than the server.
 */
const expectCoins = () =>
  until(() =>
    expect(ItemDataManager.instance.getItemCount(ItemId.PlanetCoin)).toBe(server.wallet.count(uid, ItemId.PlanetCoin)),
  );
/** Does what happens when the player comes back to the hall. */
const refreshes = () => {
  const view = display();
  view.enabled = false;
  view.enabled = true;
};

/** Waits for a chest, and closes what it holds: the bag and the coins. No other stage is claimed meanwhile. */
async function takesChest(): Promise<void> {
  await until(hasChest);
  await ItemDataManager.instance.reqItems();
  // The stage of this chest is already granted by now, so the list has to stay the same while its
  // two dialogs are open.
  const before = opened();
  await until(() => !hasChest());
  for (let dialog = 0; dialog < 2; dialog++) {
    await pass(3);
    expect(opened()).toEqual(before);
    shown(UiDialog).close();
  }
}

test("a bag's cards fly into the bar, and two chests open one after the other", async () => {
  await game.taps('集福卡');
  await sees('dialog-card-season-activity');
  PopManagerNew.instance.closeAll();
  const cardsBefore = cardsOnBothSides(game)[0].length;
  // So many cards reach two stages at once, which gives two chests to open in turn.
  othersDraw(4961);
  CardBagOpenedEvent.emit(5);
  fortune.triggerVirtualPop();
  await takesChest();
  // The bag's cards are those that fill the second stage.
  await until(() => display().flyContainer.children.some(({ active }) => active));
  // Stage 2 must still be unclaimed while the cards that fill it are in the air.
  expect(opened()).toEqual([1]);
  await takesChest();
  await until(() => expect(display().progressLabel.text).toMatch(/\/6000$/));
  expect([opened(), display().fortuneSpine.playingName]).toEqual([[1, 2], 'idle_03']);
  const [onServer, onClient] = cardsOnBothSides(game);
  expect([onServer.length > cardsBefore, onClient]).toEqual([true, onServer]);
  await expectCoins();
});

test('a failed claim leaves the chest waiting, and the next refresh opens it', async () => {
  await pass(4);
  othersDraw(6000);
  // Set before the catch-up, so that the claim it leads to is the one that fails.
  server.failures.set({ [LOGIC]: { status: 502 } });
  fortune.triggerVirtualPop();
  await sees('6000/6000');
  await pass(3);
  // Stages 1 and 2 come from the test before. The full third stage stays ungranted with its light
  // on, and no toast has appeared.
  expect([opened(), display().bgLight.active, game.toasts]).toEqual([[1, 2], true, []]);
  server.failures.set({});
  fortune.triggerVirtualPop();
  await takesChest();
  expect(opened()).toEqual([1, 2, 3]);
});

test('a claim whose answer is lost opens no second chest, and the coins follow the server', async () => {
  await pass(4);
  othersDraw(8000);
  // The server carries out the claim and only its answer is lost, so stage 4 is granted without
  // the client knowing.
  server.failures.set({ [LOGIC]: { reply: 'cut' } });
  fortune.triggerVirtualPop();
  await until(() => opened().includes(4));
  await pass(2);
  server.failures.set({});
  refreshes();
  await until(() => expect(display().progressLabel.text).toMatch(/\/10000$/));
  expect(hasChest()).toBe(false);
  await expectCoins();
});

test('the display closes when a run ends; the next run begins at zero, though its first load fails', async () => {
  // Sleeps for whole days, counted in hours, and then asks for the activities' status, so that the
  // client learns what has begun or ended.
  const hears = async (days: number) => {
    await game.sleeps(24 * days);
    await pass(3.1);
    await ActivityDataMgr.instance.reqActivityStatus();
    await pass(2);
  };
  await hears(14);
  expect(isSeen('集福卡')).toBe(false);
  // A player who was away for so long is welcomed back some seconds after midnight.
  await sees('回归奖励');
  PopManagerNew.instance.closeAll();
  // Day 9 plus 14 plus 41 is day 64, when the next run is only announced. The single day further
  // down starts it.
  await hears(41);
  PopManagerNew.instance.closeAll();
  await game.does('集五福/body');
  await sees('3月10日活动开启!');
  PopManagerNew.instance.closeAll();
  server.failures.set({ [LOGIC]: { status: 502 } });
  await hears(1);
  expect(isSeen('集福卡')).toBe(false);
  server.failures.set({});
  refreshes();
  // The first stage's bar of 2000 is back, where the old run had reached the bar of 10000.
  await until(() => expect(display().progressLabel.text).toMatch(/^1\d\d\d\/2000$/));
});

test('an invitation that is open when the season of cards ends leads to no empty album', async () => {
  await game.open(SpringFortuneWelcomePop);
  await game.sleeps(24 * 20);
  await game.taps('立即参与');
  await pass(2);
  expect([isSeen('dialog-card-season-activity'), game.toasts]).toEqual([false, ['活动已结束']]);
});
