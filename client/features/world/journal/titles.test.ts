/*
 * Follows changes of title from the tap to the server and back, with delayed, cut and refused
 * requests in between. The tests compare three views of the result: what the journal shows, what
 * the client's data and the server hold, and which changes were announced by event. The last group
 * checks which animations the activity's panel plays for new and for long-owned costumes.
 */
import { beforeEach, describe, expect, test } from 'vitest';
import { MiboMoveKey } from '#core/events/emit-key';
import { use } from '#core/feature';
import { ResConfig } from '#core/res-config';
import { events, ScrollView } from '#engine';
import { answers, pass, until } from '#engine/testing';
import { SECOND } from '#schema/times';
import { AchievementId, GiftType, MaxFlagId } from '#schema/world';
import { playing } from '#testing';
import { UiButton } from '#ui/dialog';
import { ScatteredSpineSetter } from '#ui/mascot/scattered-spine-setter';
import { rigTraveller } from '../../../../server/features/world/rigging';
import { Costume } from '../../costume/costume.api';
import { MiboWorldDataManager } from '../data/mibo-world-data-manager';
import { WorldActivity } from './activity/world-activity';
import { JournalTab } from './dialogs';
import { connects, opensJournal, ROUTE } from './testing';
import { titleRows } from './titles/dynamic-achievement-list';
import { WorldDynamic3 } from './titles/world-dynamic3';

const game = await playing();
const { server, uid, open, taps, does, sees, isSeen, shown, texts, toasts } = game;
const data = MiboWorldDataManager.instance;

let told: number[] = [];
// Registered once for the whole file. The handler looks up told at each event, so it fills the
// fresh array that beforeEach puts there.
events.on(MiboMoveKey.changeTitle, (id) => told.push(id));
beforeEach(() => {
  told = [];
  // Nothing is worn at the start, and Travel is the one title owned. It appears as 25 in the
  // results below.
  rigTraveller(server, uid, { title: 0, titles: [MaxFlagId.Travel] });
});

/**
 * The journal's label, the client's data and the server's record, in this order. After a finished
 * change the two numbers must agree.
 */
const worn = () => [shown(WorldDynamic3).titleLabel.text, data.getCurrentTitleId(), rigTraveller(server, uid).title];

test('the list has a row for each type, the owned ones first', async () => {
  await data.loadCfg();
  const rows = titleRows([23, 12].map((titleId) => ({ titleId, reachedCount: 1 })));
  expect(rows).toHaveLength(47);
  // The two owned titles are of types 7 and 3, so these lead, and the other types follow in rising
  // order.
  expect(rows.slice(0, 8).map(({ achievementType }) => achievementType)).toEqual([7, 3, 1, 2, 4, 5, 6, 8]);
  // A row without an owned title gives an empty list, which flatMap drops.
  expect(rows.flatMap((row) => row.data.info?.titleId ?? [])).toEqual([23, 12]);
});

test('a title is put on and taken off', async () => {
  await opensJournal(game, JournalTab.achievement);
  await does('更换', '装备');
  expect([...worn(), isSeen('titles')]).toEqual(['神游大地', 25, 25, false]);
  expect(shown(ScatteredSpineSetter).playingName).toBe('Jewelry/1Car2');
  // The button of the worn title reads differently, and tapping it takes the title off. That is
  // announced as title 0.
  await does('更换', '装备中');
  expect(worn()).toEqual(['暂无', 0, 0]);
  expect([told, toasts]).toEqual([
    [25, 0],
    ['装备成功', '取消装备成功'],
  ]);
});

test('a title that grows with a counter says that the map shows it only after the day is won', async () => {
  rigTraveller(server, uid, { titles: [1] });
  await opensJournal(game, JournalTab.achievement);
  await does('更换', '装备');
  expect(toasts).toEqual(['装备成功，今日通关后展示']);
});

test('a refused title changes nothing, and the close button closes the list first', async () => {
  await opensJournal(game, JournalTab.achievement);
  await does('更换');
  // The title is taken away on the server after the list has opened, so the client still offers it
  // and the server refuses.
  rigTraveller(server, uid, { titles: [] });
  await does('装备');
  expect([worn(), told, toasts]).toEqual([['暂无', 0, 0], [], []]);
  await does('book/close');
  expect([isSeen('titles'), isSeen('book')]).toEqual([false, true]);
});

test('only one change of title runs at a time, and its answer counts on another tab, too', async () => {
  await opensJournal(game, JournalTab.achievement);
  await does('更换');
  // Holds one request back for six seconds, which leaves time for a second tap and a change of tab
  // before the answer.
  server.failures.set({ [ROUTE]: { socket: 'delay', delay: 6 * SECOND, way: 'up', times: 1 } });
  await does('装备', '装备', '打卡');
  expect(told).toEqual([]);
  await pass(6);
  await does('成就');
  // A single 25 and a single toast show that the second tap started no change of its own.
  expect([worn()[0], told, toasts]).toEqual(['神游大地', [25], ['装备成功']]);
});

test('what the player chooses during a change of title counts: no title, or the offered one', async () => {
  rigTraveller(server, uid, { title: MaxFlagId.Travel, titles: [MaxFlagId.Summer, MaxFlagId.Travel, 1] });
  const net = await opensJournal(game, JournalTab.achievement);
  await does('更换');
  server.failures.set({ [ROUTE]: { socket: 'delay', delay: 5 * SECOND } });
  // The first tap puts on title 1. The second comes while that change is still running and asks
  // for no title, which must be carried out afterwards: 1 is announced, then 0.
  await does('装备', '装备中');
  // The delayed answers come one after the other, so the comparison is repeated until it holds.
  await until(() =>
    expect([told, worn()]).toEqual([
      [1, 0],
      ['暂无', 0, 0],
    ]),
  );
  // Starts another change and leaves it running. The title offered by the dialog is chosen in the
  // meantime and has to be the last one announced and the one that the server keeps.
  await does('更换', '装备');
  data.setAchievementId(AchievementId.Summer);
  await open(ResConfig.worldFlagPop, { net });
  await does('马上装备');
  await until(() =>
    expect([told.at(-1), rigTraveller(server, uid).title]).toEqual([MaxFlagId.Summer, MaxFlagId.Summer]),
  );
});

test('a change without a connection says so, and the next one works', async () => {
  await opensJournal(game, JournalTab.achievement);
  await does('更换');
  // Just one request is cut, so the second attempt at the end gets through on its own.
  server.failures.set({ [ROUTE]: { socket: 'cut', times: 1 } });
  await taps('装备');
  await pass(5);
  expect([told, toasts]).toEqual([[], ['网络异常，请稍后再试']]);
  await does('装备');
  expect(told).toEqual([25]);
});

test('after an offered title that is refused the journal stays open at the next change', async () => {
  const net = await opensJournal(game, JournalTab.activity, AchievementId.Summer);
  await open(ResConfig.worldFlagPop, { net });
  // The traveller owns only Travel, so the server refuses the offered Summer title. The refusal
  // must leave nothing behind that would close the journal when the next change succeeds.
  await does('马上装备', '成就', '更换', '装备');
  expect([worn()[0], isSeen('book')]).toEqual(['神游大地', true]);
});

test('the notice of a new title leads to the achievements', async () => {
  await open(ResConfig.worldGetAchievementPop, { net: await connects(36), info: { titleId: 6, reachedCount: 3 } });
  expect([isSeen('赤兔'), isSeen('装备')]).toEqual([true, false]);
  await taps('装备称号');
  await sees('帮助他人');
  expect(isSeen('获得称号')).toBe(false);
});

describe("the activity's panel", () => {
  // The costumes of the current activity, in the map's order. It is called after connects, which
  // sets that activity.
  const set = () => [...data.getCollectFortuneMap().values()].map(({ award }) => award);
  // Collects the animations of the left half and then of the right.
  const moves = () => {
    const { miboContainerLeft, miboContainerRight } = shown(WorldActivity);
    return [miboContainerLeft, miboContainerRight]
      .flatMap((half) => half.getAllBelow(ScatteredSpineSetter))
      .map(({ playingName }) => playingName);
  };

  test('a new costume is unlocked once, and its box leads to its row', async () => {
    const net = await connects(38);
    // The costume arrives as a gift before the panel opens, which marks it as newly obtained.
    data.worldAddGift({ giftType: GiftType.Skin, giftId: set()[1]! });
    await open(ResConfig.worldDynamicPop, { net });
    await pass(1);
    // One costume of eight plays the unlocking, and the other seven play the animation of locked
    // ones. The emptied justObtainedSkin below keeps the unlocking from being played again.
    expect(moves()).toEqual(['Unlock2', ...Array(7).fill('Unlock1')]);
    expect([texts().includes('1/8'), data.justObtainedSkin.size]).toEqual([true, 0]);
    shown(WorldActivity).miboContainerLeft.find('box/button')!.get(UiButton)!.click();
    // Gives the scrolling time to finish before its offset is read.
    await pass(1);
    expect(shown(WorldActivity).node.get(ScrollView)!.offset.y).toBe(925 + 181);
  });

  test('the costumes of a set that was complete before jump, but no title is offered again', async () => {
    const net = await connects(39);
    // These costumes go straight to Costume and not through worldAddGift, so they count as owned
    // before and not as new.
    for (const id of set()) use(Costume)!.addNewSkin(id);
    await open(ResConfig.worldDynamicPop, { net });
    await pass(1);
    await answers();
    // The Set reduces equal names to one, so this holds only if all the costumes jump. The answers
    // have been awaited by now, so an offered title would be in sight.
    expect([new Set(moves()), shown(WorldActivity).lightSpine.playingName, isSeen('马上装备')]).toEqual([
      new Set(['Jump2']),
      '4Ray2',
      false,
    ]);
  });
});
