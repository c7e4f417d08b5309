/*
 * Plays one player through a run of the rocket sign-in, past its end and into a return, against a
 * test server. The tests share this game and lean on their order: each goes on from the day, the
 * claims and the closed dialogs that the one before left, so moving one changes what later ones
 * see. Lost answers and failing messages stand for a bad network, and an empty differencesIn(game)
 * is expected wherever the goods must agree again.
 */
import { expect, onTestFinished, test, vi } from 'vitest';
import { ResConfig } from '#core/res-config';
import { stage } from '#engine';
import { answers, pass, until } from '#engine/testing';
import { ActivityDataMgr } from '#live/activity-data-mgr';
import { UserLogin } from '#messages/activity';
import { joinGame, ReturnStatusEvent } from '#net/join-game';
import { messagePaths } from '#schema/paths';
import { EReturnType } from '#schema/returning';
import { loseAnswers, playing } from '#testing';
import { PopManagerNew } from '#ui/dialog';
import { firework } from '#ui/firework/firework';
import { ItemDataManager } from '#ui/item/item-data-manager';
import { ItemNewPop } from '#ui/reward/item-new-pop';
import { differencesIn } from '../../../testing/goods';
import { daysPass } from '../testing';
import { MoonSignFirework } from './moon-sign-firework';
import { DialogMoonSign, DialogRefluxCheckin } from './rocket-dialog';

// The tests follow one player from the day before a run on.
const game = await playing({
  day: 14,
  activities: ['returning-rocket'],
  before: (server) => server.switches.force({ pay_open_by_client_ver: false }),
});
const { server, uid, taps, sees, isSeen, shown, toasts } = game;
const TITLE = '连续登录奖励';

/**
 * Counts the cards whose seal is active. Both rockets have cards of this shape, so the returners'
 * dialog can be passed instead of the ordinary one.
 */
const marks = (Dialog: typeof DialogMoonSign | typeof DialogRefluxCheckin = DialogMoonSign) =>
  shown<DialogMoonSign | DialogRefluxCheckin>(Dialog).cards.filter(({ got }) => got.active).length;

test('the rocket opens by itself, flies and marks the day; its award is booked before, and shown after it', async () => {
  server.extras.turnOn(['rocket']);
  await pass(4);
  await ActivityDataMgr.instance.reqActivityStatus();
  await sees(TITLE);
  // Nothing differs although no card is marked yet: the award is booked before the rocket starts.
  expect(differencesIn(game)).toEqual([]);
  const { rocket, points } = shown(DialogMoonSign);
  expect([marks(), rocket.y < points[0]!.y]).toEqual([0, true]);
  await pass(5);
  // The rocket has reached the first point and its card is marked, but the award still waits for
  // this dialog to close.
  expect([marks(), rocket.y, isSeen('confirm')]).toEqual([1, points[0]!.y, false]);
  await taps('规则');
  await sees('1月18日至1月24日，登录游戏即可领取限定主题砖块及限定装扮！');
  await taps('确定');
  // The label with a space belongs to the rocket's dialog, the one without to its rules. The rules
  // must go first, and the award's confirm comes last.
  await taps('确 定');
  await taps('confirm');
  await until(() => !PopManagerNew.instance.hasAnyPop());

  await taps('火箭签到/body');
  await taps('返回');
  await pass(2);
  expect(PopManagerNew.instance.hasAnyPop()).toBe(false);
});

test('a player who has signed today sees no award again, even if a later answer is lost', async () => {
  // Runs even when an expectation fails, so that no spy of this test stays active in the later
  // ones.
  onTestFinished(() => void vi.restoreAllMocks());
  loseAnswers(UserLogin);
  // SignInAct reacts to this event by entering its status again, which is how a second claim on
  // the same day could come about.
  ReturnStatusEvent.emit();
  await pass(10);
  expect(isSeen(TITLE)).toBe(false);
});

test('the day’s award comes some seconds later when the claim’s answer was lost, and when it never arrived', async () => {
  loseAnswers(UserLogin);
  await daysPass(game, 1);
  await sees(TITLE);
  // The claim did reach the server, so the block is owned there although the client had no answer
  // at first.
  expect(server.blocks.of(uid).owned).toContain(server.blocks.ofTheme(211)[7]);
  expect(differencesIn(game)).toEqual([]);
  await taps('确 定');
  await taps('confirm');

  // Now the claim itself fails. The dialog must stay away until the failures are cleared, and then
  // come without another step by the player.
  server.failures.set({ [messagePaths.logic]: { status: 500 } });
  await daysPass(game, 2);
  expect(isSeen(TITLE)).toBe(false);
  server.failures.set({});
  await sees(TITLE);
  // Fetching the inventory during the flight doubles no reward, and closing the dialog early loses none.
  await ItemDataManager.instance.reqItems();
  await pass(1);
  // The two marks are those of the days signed earlier. One second into the flight today's is
  // still missing, so the dialog is closed midway.
  expect(marks()).toBe(2);
  PopManagerNew.instance.close(ResConfig.moonSignPop);
  await taps('confirm');
  await sees('x100');
  await taps('confirm');
  await pass(3);
  expect(differencesIn(game)).toEqual([]);
});

test('a player can leave a rocket whose days never load', async () => {
  await sees('火箭签到/body');
  // Only one request stays unanswered, the one made for this opening, so later requests work
  // again.
  server.failures.set({ [messagePaths.logic]: { reply: 'never', times: 1 } });
  await taps('火箭签到/body');
  await sees(TITLE);
  await taps('确 定');
  await until(() => !isSeen(TITLE));
});

test('the end of the run closes the dialog, and takes the entrance away', async () => {
  await taps('火箭签到/body');
  await sees(TITLE);
  await daysPass(game, 4);
  expect([isSeen(TITLE), isSeen('火箭签到/body'), toasts]).toEqual([false, false, []]);
});

test('returning players have their own rocket: it opens by itself once, with its award on top, and later at its entrance', async () => {
  await daysPass(game, 6);
  server.returners.begin(uid, EReturnType.Return7);
  server.returners.takeWelcome(uid);
  await joinGame(true);
  await sees(TITLE);
  await sees('confirm');
  // The rules button is missing here, which is how the last join test tells the two rockets apart.
  expect([marks(DialogRefluxCheckin), isSeen('规则')]).toEqual([1, false]);
  await taps('confirm');
  await taps('确 定');

  // Two steps of one day, so that each day is signed for itself and leaves its own award.
  await daysPass(game, 1);
  await daysPass(game, 1);
  expect([isSeen(TITLE), isSeen('火箭签到/body')]).toEqual([false, false]);
  await taps('回流签到/body');
  const counts: string[] = [];
  for (let dialog = 0; dialog < 4; dialog++) {
    await sees('confirm');
    // Keeps texts such as x200 and drops x1. An award shown twice would add a third entry and fail
    // the comparison, while sorting makes the order irrelevant.
    counts.push(...game.texts(shown(ItemNewPop).node).filter((text) => /^x\d00/.test(text)));
    await taps('confirm');
    await pass(2);
  }
  expect(counts.sort()).toEqual(['x200', 'x300']);
  await pass(3);
  expect(differencesIn(game)).toEqual([]);
});

test('when the join after midnight ends the return, the ordinary rocket takes over without a reload', async () => {
  await daysPass(game, 5);
  await sees('规则');
  expect(isSeen('回流签到/body')).toBe(false);
  await taps('确 定');
  await taps('confirm');
});

test('a firework of the sign-in bursts once, and is gone', async () => {
  const effect = firework(stage.root, {}, MoonSignFirework);
  await answers();
  const bursts = vi.fn();
  effect.fireworkSp.setStartCb(bursts);
  effect.showFirework(true);
  await pass(5);
  // An effect that is no longer valid has been destroyed, so nothing of it stays on the stage.
  expect([bursts.mock.calls.length, effect.isValid]).toEqual([1, false]);
});
