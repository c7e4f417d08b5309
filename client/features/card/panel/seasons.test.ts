/*
 * Plays card seasons from the first sight of the entrance to the sum after the end, in one game
 * that is started once. The clock runs on from test to test, and some tests rest on what the ones
 * before have left, so their order matters. Helpers such as holds and isSent prepare the server,
 * does and taps act as the player, and the expectations look at the screen, the toasts and the
 * manager.
 */
import { describe, expect, test, vi } from 'vitest';
import * as environment from '#core/environment/data-env';
import { GetRaceRushActResItemsEvent } from '#core/events/event-bus';
import { use } from '#core/feature';
import { GAMETYPE } from '#core/game/game-type';
import { ResConfig } from '#core/res-config';
import { GameModelDataManager } from '#core/switches/game-model-data-manager';
import { answers, pass, until } from '#engine/testing';
import { EActEventState, EActSceneType } from '#live/act/act-config';
import { ActMaster } from '#live/act/act-master';
import { ActivityDataMgr } from '#live/activity-data-mgr';
import { GoToGameTypeEvent } from '#live/game-type-base';
import { playing } from '#testing';
import { PopManagerNew } from '#ui/dialog';
import { catchUp } from '#ui/reward/catch-up';
import { holdStars } from '../../../../server/features/card/prepared';
import { hangFiles } from '../../../testing/hold-files';
import { TopicCollectTab } from '../../collection/collection.api';
import { Costume } from '../../costume/costume.api';
import { ShareCardInEvent } from '../../hall/hall.api';
import { welcomed } from '../../returning/testing';
import { CardCollectAct } from '../entrance/card-collect-act';
import { CardItem } from '../face/card-item';
import { CardDataMgr } from '../manager/card-data-mgr';
import { popConfig } from '../pop-config';
import { answersLate, cardsFrom, failsOnce, holds, isSent, opensEarlyPanel, SEASON_CARDS } from '../testing';
import { DialogCardActivity } from './dialog-card-activity';
import { DialogCardSeasonActivity } from './dialog-card-season-activity';

/**
 * Awaited at the top of the module, so the manager and the helpers below belong to a game that
 * already runs.
 */
const game = await playing({ activities: ['cards'], ...welcomed() });
const { open, taps, does, sees, isSeen, shown, texts, toasts } = game;
const manager = CardDataMgr.instance;
const isOpen = (res: { path: string }): boolean => PopManagerNew.instance.isPopExist(res);
const APPLE = 150_103;
/**
 * The costume that the full set pays; the tests ask Costume for it to see whether a claim went
 * through.
 */
const HARVEST_KING = 2783;

/** Moves the clock, and lets the game hear how the calendar stands. */
async function daysPass(days: number): Promise<void> {
  // sleeps counts in hours: 0.1 days are 2.4 hours.
  await game.sleeps(24 * days);
  // The last answer about the calendar counts for three seconds.
  await pass(4);
  await ActivityDataMgr.instance.reqActivityStatus();
  await pass(3);
}

test('a player who has just returned sees the entrance with their first card', async () => {
  await pass(2);
  // An item that isn't a card must leave the entrance hidden.
  GetRaceRushActResItemsEvent.emit([100_007]);
  await pass(2);
  expect(isSeen('咪波卡册')).toBe(false);
  GetRaceRushActResItemsEvent.emit([APPLE]);
  await sees('bottom/咪波卡册');
  await sees('fly-item');
});

test('a welcome opens the panel and a change of the entrance hides it for a moment, each in its turn', async () => {
  const act = ActMaster.instance
    .getSceneActList(EActSceneType.MainScene)
    .find((each) => each instanceof CardCollectAct)!;
  // The first and the third event are used; the second is skipped.
  const [welcome, , change] = act.eventConfigs;
  welcome!.state = EActEventState.WaitFocus;
  await does('album/close');
  change!.state = EActEventState.WaitFocus;
  // Waits for the entrance to go before looking for its return. Without this step the next line
  // would pass before the change had begun.
  await until(() => !isSeen('bottom/咪波卡册'));
  await sees('bottom/咪波卡册');
  // The welcome has given up the focus and the change holds it, so they ran one after the other.
  expect([welcome!.state, change!.state]).toEqual([EActEventState.Yield, EActEventState.Focused]);
});

test('a collection that does not come closes the panel', async () => {
  // Spoils one answer, so it stands right before the tap that asks for the collection.
  failsOnce(game, { status: 500 });
  await taps('bottom/咪波卡册');
  expect([toasts, isOpen(popConfig.seasonMainPop)]).toEqual([['获取活动信息失败'], false]);
});

test('an open panel stays when others ask for the collection, as at midnight, and that answer is lost', async () => {
  await open(popConfig.seasonMainPop);
  failsOnce(game, { status: 500 });
  // Makes the others ask. The panel has its collection already, so unlike in the test above, a
  // lost answer must neither close it nor raise a toast.
  catchUp();
  await pass(1);
  expect([toasts, isOpen(popConfig.seasonMainPop)]).toEqual([[], true]);
});

test('a late answer for a panel that was closed changes nothing in the panel that was opened after it', async () => {
  isSent(game, APPLE);
  // Holds the first panel's answer back until arrives() is called, when a second panel is open.
  const arrives = answersLate();
  await open(popConfig.seasonMainPop);
  await does('album/close');
  await open(popConfig.seasonMainPop);
  // The gift has opened the box by itself, which put out the red dot. The late list still contains
  // that gift, so booking it would light the dot again.
  await does('dialog-card-gift-box/panel/close');
  await arrives();
  await pass(2);
  expect([isSeen('album'), isSeen('gift/red-dot')]).toEqual([true, false]);
});

test("where nobody can be asked for cards, the panel leads into today's challenge", async () => {
  const isTest = vi.spyOn(environment, 'checkIsTest').mockReturnValue(false);
  const isOn = vi.spyOn(GameModelDataManager.instance, 'isOpen').mockReturnValue(false);
  await open(popConfig.seasonMainPop);
  // The open panel has chosen its buttons by now, so the real values can return.
  for (const each of [isTest, isOn]) each.mockRestore();
  // Keeps the game from leaving for the challenge; only the call is examined.
  const goes = vi.spyOn(GoToGameTypeEvent, 'emit').mockReturnValue(true);
  await does('join');
  expect([goes.mock.calls, isSeen('获取卡牌')]).toEqual([[[GAMETYPE.GAMEDAILY]], false]);
  goes.mockRestore();
});

describe("a friend's link", () => {
  const follows = (shareId: string, isCold = false) =>
    ShareCardInEvent.emit({ shareType: 'card_gain', cardId: `${APPLE}`, shareId }, isCold);

  test('opens the panel from a warm start, and asks at once in one that is open', async () => {
    await holds(game, [APPLE, APPLE]);
    follows('first');
    await does('取消');
    // The panel is still open after the cancel, so this link has to ask without a new opening.
    follows('second');
    await does('send');
    // The server refuses this share id. The cover must be gone all the same, or the panel would
    // stay blocked.
    expect([toasts, isSeen('waiting-cover')]).toEqual([['链接已失效'], false]);
    await does('album/close');
    // Leaves time in which a link that was still waiting could open the panel again.
    await pass(3);
    expect(isOpen(popConfig.seasonMainPop)).toBe(false);
  });

  test('waits for the next opening when the confirmation couldn’t load', async () => {
    await holds(game, [APPLE, APPLE]);
    // The confirmation's files hang, so it is never seen and the link isn't cleared.
    const mendLine = hangFiles(/friends-/);
    follows('hung');
    await until(() => toasts.includes('加载超时'));
    mendLine();
    PopManagerNew.instance.closeAll();
    await open(popConfig.seasonMainPop);
    await does('取消');
    // Seeing the confirmation uses the link up, even if the player then says no.
    expect(manager.hasSendCardInfo()).toBe(false);
  });

  test('waits for the panel after a cold start, and a last copy is not offered', async () => {
    await holds(game, [APPLE]);
    // A cold start only stores the link; the panel must not open by itself.
    follows('third', true);
    await pass(3);
    expect(isOpen(popConfig.seasonMainPop)).toBe(false);
    await open(popConfig.seasonMainPop);
    await pass(1.5);
    expect([toasts, manager.hasSendCardInfo()]).toEqual([['您没有多余卡牌可赠送！'], false]);
  });
});

describe('the full set', () => {
  test('tells the player when its claim fails, and has no tick', async () => {
    await holds(game, SEASON_CARDS);
    await open(popConfig.seasonMainPop, { isNewGetAllCard: true });
    expect(isSeen('full-set')).toBe(true);
    // The cover is up, but the claim's answer is still to come, so that is the one that fails.
    failsOnce(game, { status: 500 });
    await does('领取奖励');
    expect([toasts, isSeen('prize/claimed'), use(Costume)!.getHaveSkin(HARVEST_KING)]).toEqual([
      ['领取失败'],
      false,
      false,
    ]);
  });

  test('waits until the star box that completes it is closed', async () => {
    // All cards but the first; the star box brings the missing one.
    await holds(game, SEASON_CARDS.slice(1));
    holdStars(game.server, game.uid, 50);
    // This claim never gets an answer, so the costume stays unpaid for the next test.
    const claims = vi.spyOn(manager, 'reqAllCollectReward').mockReturnValue(new Promise(() => {}));
    await open(popConfig.seasonMainPop);
    await does('星星宝箱', 'box-1/open', '确定');
    // Long enough for the show to begin if it didn't wait for the star box.
    await pass(5);
    expect(isSeen('full-set')).toBe(false);
    await does('dialog-card-star-box/panel/close');
    await sees('领取奖励');
    claims.mockRestore();
  });

  test('is claimed again at the next opening, and plays once however often the collection comes', async () => {
    const claims = vi.spyOn(manager, 'reqAllCollectReward');
    // No cards are handed out here: the set is complete from the test before, and its prize is
    // still open.
    await open(popConfig.seasonMainPop, { isNewGetAllCard: true });
    await pass(1);
    // A second collection in the middle of the show must not start another one.
    await manager.reqCardModuleInfo();
    await sees('丰收之王');
    await sees('风吹麦浪，满载而归！');
    await does('领取奖励');
    const { exchangeBtn } = shown(DialogCardSeasonActivity);
    // The parent's name proves that the mibo has moved from the stage back to its page.
    expect([isSeen('prize/claimed'), exchangeBtn.getMibo().node.parent?.name]).toEqual([true, 'prize']);
    expect(await use(Costume)!.changeSkin(HARVEST_KING)).toBe(true);

    await manager.reqCardModuleInfo();
    expect(isSeen('full-set')).toBe(false);
    // A show that started late would be seen by now.
    await pass(4);
    expect(['full-set', 'prize/claimed'].map(isSeen)).toEqual([false, true]);
    expect(claims).toHaveBeenCalledOnce();
  });

  test('shows after the gift that completes it', async () => {
    // SEASON_CARDS begins with APPLE, so the gift below is exactly the card that is missing.
    await holds(game, SEASON_CARDS.slice(1));
    isSent(game, APPLE);
    await open(popConfig.seasonMainPop);
    await does('领取', 'dialog-card-gift-box/panel/close', '领取奖励', 'album/close');
    // Nothing may bring the panel back once the player has closed it.
    await pass(5);
    expect(isOpen(popConfig.seasonMainPop)).toBe(false);
  });
});

describe('the panel of one bag', () => {
  test('lays nine cards in two rows, and its mibo is claimed by a tap', async () => {
    await holds(game, cardsFrom(APPLE, 9));
    await opensEarlyPanel(game, 12);
    const rows = shown(DialogCardActivity).cardContainerNodeArray;
    // Nine cards split into 5 and 4, with the longer row first.
    expect(rows.map((row) => row.getAllBelow(CardItem).length)).toEqual([5, 4]);
    await does('获取');
    await sees('摘果小能手');
  });

  test('turns all cards over for the gift that fills it, and claims its mibo', async () => {
    // Eight of the bag's nine cards; the gift of 150_112 is the ninth.
    await holds(game, cardsFrom(150_113, 8));
    isSent(game, 150_112);
    await opensEarlyPanel(game, 13);
    await does('领取', 'dialog-card-gift-box/panel/close');
    await sees('flip');
    await sees('菜园园长');
    await does('领取奖励');
    // flipCard destroys its temporary node at the end, so no 'flip' may remain.
    expect(['flip', '获取', 'prize/claimed'].map(isSeen)).toEqual([false, false, true]);
    expect(use(Costume)!.getHaveSkin(2781)).toBe(true);
  });
});

describe("a season's end", () => {
  test('closes the panel with all that it opened, and the next season sums it up once', async () => {
    // Ten different cards and a second APPLE: 11 copies but one full bag, the two numbers that the
    // sum must show later.
    await holds(game, [...cardsFrom(APPLE, 10), APPLE]);
    await open(popConfig.seasonMainPop);
    // Opens the bag and then a card in it, so three dialogs lie on each other when the season
    // ends.
    await does('果园丰收', '苹果');
    await game.sleeps(26 * 24);
    await until(() => expect(toasts).toContain('活动已结束~'), 400);
    expect([popConfig.seasonMainPop, popConfig.packageDetail, popConfig.detail].filter(isOpen)).toEqual([]);
    await pass(2);
    expect(isSeen('咪波卡册')).toBe(false);

    await daysPass(3);
    PopManagerNew.instance.closeAll();
    await open(popConfig.seasonMainPop);
    // The tags around the numbers are those that colour them.
    expect(texts().join()).toMatch(/您共收集 <.+?>11<.+?> 张卡牌，<.+?>1<.+?> 套卡组/);
    PopManagerNew.instance.closeAll();
    await open(popConfig.seasonMainPop);
    // The sum doesn't come a second time, and the new season counts from 0.
    expect([isOpen(popConfig.seasonOver), shown(DialogCardSeasonActivity).amountLabel.text]).toEqual([false, '0/27']);

    await open(ResConfig.topicCollectPop, { index: TopicCollectTab.Card });
    await answers();
    expect(['阳光海滩', '果园丰收', '菜园小记'].every(isSeen)).toBe(true);
  });

  test('that a sleeping phone has missed closes the panel too, and the entrance moves to the corner', async () => {
    await open(popConfig.seasonMainPop);
    // Turned on before the clock moves, so that the calendar asked for in daysPass already
    // includes it.
    game.server.extras.turnOn(['late-cards']);
    await daysPass(0.1);
    expect([manager.activityId, toasts]).toEqual([125, ['活动已结束~']]);
    // After these weeks the player counts as returning again, and sees the entrance only with the first card.
    GetRaceRushActResItemsEvent.emit([APPLE]);
    await sees('top-left/咪波卡册');
    expect(isSeen('bottom/咪波卡册')).toBe(false);
  });
});
