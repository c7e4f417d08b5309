/*
 * Plays acts in one running app against a test server: the tests put runs into the server's
 * calendar, move time on, and read from the screen which greetings and entrances come. A status
 * answer sets an act's phase, the phase can make it ask for a turn, and closing its greeting
 * passes the turn on. Server, act master and dialogs are shared, so each test sets its own runs
 * through `announce`.
 */
import { expect, test, vi } from 'vitest';
import { EMITKEY } from '#core/events/emit-key';
import { GAMETYPE, MODULETYPE } from '#core/game/game-type';
import { player } from '#core/player/player';
import { ResConfig, ResStruct } from '#core/res-config';
import { SECONDS_AN_HOUR } from '#core/time/dates';
import { assets, events, stage } from '#engine';
import { pass, until } from '#engine/testing';
import { EActivityType } from '#messages/activity';
import { playing } from '#testing';
import { PopManagerNew } from '#ui/dialog';
import { ActivityDataMgr } from '../activity-data-mgr';
import { Slot } from '../entrance/slot';
import { rulePages } from '../panel/rule-pages';
import { greetingAct, joinPanel, rulePage } from '../testing';
import { EActEventState, type EActPriority, EActSceneType, EActState, type EActType } from './act-config';
import { ActMaster } from './act-master';
import { BaseAct } from './base-act';

const { ProvinceActivity: kites, IndividualActivity: lanterns, MahjongActivity: closed } = EActivityType;
const { MainScene } = EActSceneType;

/**
 * Throws at once instead of returning a rejected promise. Its number sorts it before 91 and 200 in
 * `createAllSubClasses`, so the acts after it must still start.
 */
class Broken extends BaseAct {
  readonly actType = 90 as EActType;

  initAct(): never {
    throw new Error('broken');
  }
}

/** Comes before all others, with a dialog that doesn't load. */
class Unlucky extends BaseAct {
  readonly actType = 91 as EActType;
  /**
   * Has to stand below `actType`: fields are set in order, and `event` copies the number into the
   * entry.
   */
  override readonly eventConfigs = [this.event(900 as EActPriority, 'unlucky')];

  /**
   * Active without a run in the calendar, so the act can ask for a turn at any time.
   */
  async initAct(): Promise<void> {
    this.actState = EActState.Active;
  }

  ask(): void {
    this.popUp(900 as EActPriority, new ResStruct<object>('nowhere/dialog'), () => ({}));
  }
}

const { server, sees, isSeen, taps, texts, open, sleeps, backToHall, toasts } = await playing({
  // The acts get their first status from the hall's next refresh.
  failures: { '/mibo/v1/game/activity/status': { reply: 'cut', times: 1 } },
  // Hides the store's entrance.
  before: (server) => server.switches.force({ pay_open_by_client_ver: false }),
  plugIns: [
    { acts: [Broken, Unlucky] },
    greetingAct(0, '风筝', kites),
    greetingAct(1, '灯笼', lanterns),
    greetingAct(2, '关着的', closed, 'late_switch'),
    rulePage(2, '灯笼', lanterns),
    rulePage(1, '风筝', kites),
  ],
});
const master = ActMaster.instance;
const dialogs = PopManagerNew.instance;
const entrances = () => texts(stage.root.getAllBelow(Slot).find(({ node }) => node.name === 'top-right')!.node);
/**
 * Goes up with each run and is never set back: when two runs are in the same phase, an act tells
 * them apart by the id alone.
 */
let runs = 5000;

/** Replaces all runs by runs of these kinds. The numbers are the hours from now until each phase ends. */
async function announce(types: EActivityType[], [pre, effective, settle] = [0, 72, 73]): Promise<void> {
  const { singles } = server.calendar;
  const now = server.clock.seconds;
  for (const [id] of [...singles.entries()]) singles.delete(id);
  const [opens, closes, ends] = [
    now + pre * SECONDS_AN_HOUR,
    now + effective * SECONDS_AN_HOUR,
    now + settle * SECONDS_AN_HOUR,
  ];
  for (const type of types) singles.set(`${runs++}`, { type, announced: now, opens, closes, ends });
  // A test that wants a failure must set it after this call.
  server.failures.set({});
  // An answer is shared for three seconds. Without this wait the request below could get the old
  // one, which lacks the new runs.
  await pass(4);
  await ActivityDataMgr.instance.reqActivityStatus();
}

/**
 * Expects these greetings in this order, one at a time. Closing one ends its act's turn, which
 * lets the next come. Without names it checks that no dialog is open three seconds later.
 */
async function greets(...names: string[]): Promise<void> {
  for (const name of names) {
    await sees(`${name}开始了`);
    await pass(2);
    expect(texts().filter((text) => text.endsWith('开始了'))).toEqual([`${name}开始了`]);
    dialogs.close(ResConfig.confirmTipPop);
  }
  await pass(3);
  expect(dialogs.hasAnyPop()).toBe(false);
}

test('an entrance comes, counts down and goes with the phases; one whose switch is off never comes', async () => {
  await announce([kites, closed], [2, 5, 6]);
  // Two hours, less the few seconds that `announce` lets pass. For the same reason three hours
  // read 02时59分 below.
  await sees('01时59分后开启');
  await sleeps(2);
  await greets('风筝');
  expect(entrances()).toEqual(['02时59分后结束', '风筝']);
  await sleeps(3);
  await until(() => expect(entrances()).toEqual([]));
});

test('an act whose phase is known before its switch begins as soon as the switch is known', async () => {
  server.switches.force({ late_switch: true });
  await announce([closed]);
  await greets();
  await sleeps(1);
  // The client still took the switch for off when the phase came, so the act stayed inactive. The
  // return brings the new switches, and `onSwitches` enters the phase again. Almost 71 of the 72
  // hours are left: two days and 22 full hours.
  await backToHall();
  await greets('关着的');
  expect(entrances()).toEqual(['02天22时后结束', '关着的']);
});

test('a turn that is ended twice, or asked for while the act is inactive, disturbs no later turn', async () => {
  await announce([kites, lanterns]);
  const [kite, lantern] = [master.getAct(200 as EActType)!, master.getAct(201 as EActType)!];
  await sees('灯笼开始了');
  kite.actState = EActState.Inactive;
  // Ends the turn while the dialog is still open. When `greets` closes it, `onFocus` finds that
  // its turn is no longer the current one and doesn't end it again.
  lantern.onUnFocus(lantern.eventConfigs[0]!);
  await greets('灯笼');
  kite.actState = EActState.Active;
  await greets('风筝');
  await announce([lanterns]);
  await greets('灯笼');
});

test('pop-ups come by priority, and wait for dialogs and for acts that are still deciding', async () => {
  const [deciding] = master.getAct(91 as EActType)!.eventConfigs;
  await open(ResConfig.setupBigMiboPop, { ok_action: () => {} });
  await announce([kites, lanterns]);
  await pass(3);
  expect(isSeen('灯笼开始了')).toBe(false);
  deciding!.state = EActEventState.Blocking;
  dialogs.closeAll();
  await greets();
  deciding!.state = EActEventState.None;
  // The kites have the lower act number, 200, and still come second: priority decides, not the
  // order of the acts.
  await greets('灯笼', '风筝');
});

test('a run that follows another without a gap is a new one, and a dialog that fails holds no other up', async () => {
  await announce([kites]);
  master.getAct<Unlucky>(91 as EActType)!.ask();
  await greets('风筝');
  // Same activity, same phase: only the id of the run differs, and that is enough to run the hook
  // again.
  await announce([kites]);
  await greets('风筝');
});

test('nothing pops up in a game, and a game that does not begin holds no dialog up', async () => {
  await announce([]);
  await taps('begin');
  await until(() => expect(dialogs.isPopExist(ResConfig.nothingPop)).toBe(true));
  dialogs.closeAll();
  await announce([kites]);
  await greets();
  server.failures.set({ '/mibo/v1/game/map_info_ex': { code: 10001 } });
  events.emit(EMITKEY.BEGINGAME, master.gameType);
  await greets('风筝');
});

test('players who leave the hall during a pop-up see it again on return, and once more on the next day', async () => {
  await announce([kites, lanterns]);
  await sees('灯笼开始了');
  events.emit(EMITKEY.SHOWMODULE, MODULETYPE.TOPIC);
  events.emit(EMITKEY.SHOWMODULE, MODULETYPE.COMMON);
  await greets('灯笼', '风筝');
  // The run of 72 hours goes on in the same phase. `onCrossDay` makes the next status answer run
  // the hook all the same.
  await sleeps(24);
  await greets('灯笼', '风筝');
});

test('flying icons wait for their entrance, also while the player is away from the hall', async () => {
  await announce([]);
  await pass(2);
  master.addFlyItemParam({
    sceneType: MainScene,
    actType: 200 as EActType,
    itemIconUrls: Array(5).fill('item/image/1'),
  });
  await backToHall();
  await pass(3);
  expect(master.getFlyItemParams(MainScene)).toHaveLength(1);
  await announce([kites], [2, 5, 6]);
  const layer = (await sees('fly-item')).parent!;
  expect([layer.children.length, master.getFlyItemParams(MainScene)]).toEqual([5, []]);
  await pass(3);
  expect([layer.children, (await sees('风筝')).scale]).toEqual([[], 1]);
});

test('the book of rules has a page for each open activity, also after one has failed to load', async () => {
  await announce([]);
  await open(ResConfig.universalRulePop);
  expect(isSeen('暂无活动介绍')).toBe(true);

  await announce([kites, lanterns]);
  const { path } = [...rulePages].find(({ actType }) => actType === lanterns)!;
  vi.spyOn(assets.prefabs, path).mockRejectedValueOnce(new Error('offline'));
  await open(ResConfig.universalRulePop, { actType: lanterns });
  await sees('灯笼怎么玩');
  await taps('风筝');
  expect([isSeen('风筝怎么玩'), isSeen('灯笼怎么玩')]).toEqual([true, false]);
});

test("the countdown on an activity's screen waits for the activity, and says when that is over", async () => {
  await announce([]);
  const board = joinPanel(kites);
  await announce([lanterns]);
  expect(texts(board)).toContain('活动未开启');
  // The last phase lasts until hour 80, so that the run is still known after 73 hours. With the
  // default of 73 it would be gone by then.
  await announce([kites], [0, 72, 80]);
  expect(texts(board)).toContain('02天23时');
  await sleeps(73);
  expect(texts(board)).toContain('活动已结束');
});

test.each([
  ['not played', { win: false, winTime: 0 }, '加入咪波群', GAMETYPE.GAMEDAILY],
  ['failed', { win: false }, '再试试', GAMETYPE.GAMEDAILY],
  ['won', { win: true }, '已加入咪波群', GAMETYPE.GAMEMAIN],
])("that screen's button leads into today's challenge unless that is won: %s", async (_, today, words, played) => {
  await announce([]);
  // `today` is applied last, so a `winTime` of 0 in it replaces the clock's time. That alone sets
  // a day not played apart from a failed one.
  Object.assign(player.todayDailyData, { winTime: server.clock.now }, today);
  const board = joinPanel(kites, ['', '再试试']);
  expect(texts(board).slice(1)).toEqual([words, ...(today.win ? [expect.stringMatching(/^[\d:]{8} 后重置$/)] : [])]);
  await taps(board.find('join')!.children[0]!);
  expect([master.gameType, toasts]).toEqual([played, today.win ? ['今日挑战关卡已通关'] : []]);
});
