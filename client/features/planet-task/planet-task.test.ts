/*
 * Checks the daily and the weekly page against a simulated server, above all what happens when
 * answers are late, refused or lost. A test puts the player in an idle guild, adds finished games,
 * opens the board and compares stars, chests, coins and dots. The server and the client's storage
 * are shared, so `beforeEach` takes away what would carry over. Faults are set just before the
 * step they should hit, and time moves on through `pass`, which makes the order of these calls
 * matter.
 */
import { beforeEach, expect, test } from 'vitest';
import { getItem, removeItem, setItem } from '#core/save/items';
import { CALENDAR } from '#core/time/calendar';
import { pass } from '#engine/testing';
import { PS2C_GetPlanetMissionInfo_Ack as WeeklyAck } from '#messages/planet-task';
import { ItemId } from '#schema/items';
import { DAY, SECOND } from '#schema/times';
import { playing } from '#testing';
import { ItemDataManager } from '#ui/item/item-data-manager';
import { RedDotManager } from '#ui/red-dot/red-dot-manager';
import { entersLobby } from '../planet/lobby/testing';
import { Planet } from '../planet/planet.api';
import { ROUTE, tapsInVain } from '../planet-furniture/testing';
import { DialogPlanetTaskDaily } from './daily/dialog-planet-task-daily';
import { DialogPlanetTaskNew, refreshText } from './dialog-planet-task-new';
import { DAILY_DOT, DOT, PlanetTaskMgr, WEEKLY_DOT } from './planet-task-mgr';
import { DialogPlanetTeamMember } from './team/dialog-planet-team-member';
import { DialogPlanetTeamTable } from './team/dialog-planet-team-table';
import { DialogPlanetTeamTask } from './team/dialog-planet-team-task';
import { ends, joinsIdleGuild, opensBoard, teamPlays } from './testing';

const game = await playing();
const { server, uid, taps, sees, isSeen, shown, texts, toasts } = game;
const tasks = PlanetTaskMgr.instance;

/**
 * The counts come in the order button, daily page, weekly page: [1, 1, 0] means that only the
 * daily page has something to show.
 */
const dots = () => ([DOT, DAILY_DOT, WEEKLY_DOT] as const).map((path) => RedDotManager.instance.getRedDotCount(path));
const page = () => shown(DialogPlanetTaskDaily);
const stars = () => Number(page().mainProgressStarLabel.text);
const chests = () => page().chestCompArray.map(({ chestState }) => chestState);
/**
 * The client's count and the server's, side by side, so that one comparison also shows whether
 * they agree.
 */
const coins = () => [
  ItemDataManager.instance.getItemCount(ItemId.PlanetCoin),
  server.wallet.count(uid, ItemId.PlanetCoin),
];
/**
 * The second line of the description holds the finished rounds, such as "(2/3)".
 */
const goal = () => shown(DialogPlanetTeamTask).taskDesc.text.split('<br/>')[1];

async function reopens(): Promise<void> {
  await taps('board/close');
  await pass(1);
  await taps('任务');
  await pass(0.5);
}

// Without this, tasks finished, chests paid and stars shown in one test would change the next
// one's start.
beforeEach(() => {
  for (const table of ['guildTasks', 'bests']) server.store.table(table).delete(uid);
  for (const chest of [1, 2, 3]) server.store.table('grants').delete(`${uid} guild/task-chest-${chest}`);
  removeItem('planet_task_info');
});

test('the stars of finished tasks fly once and wake the chests in turn, whose coins fly in the lobby', async () => {
  joinsIdleGuild(game);
  ends(game, { kind: 'daily' });
  await entersLobby(game);
  expect(dots()).toEqual([1, 1, 0]);
  await taps('任务');
  await sees('完成');
  // The map keeps the last state of the chests for each star count, and its keys stay in the order
  // in which the counts first appeared.
  const seen = new Map<number, string>();
  for (let moment = 0; moment < 100; moment++) {
    seen.set(stars(), chests().join());
    await pass(0.05);
  }
  // The 100 looks, 0.05 seconds apart, must meet each count from 0 to 6, so the stars arrive one
  // by one.
  expect([...seen.keys()]).toEqual([0, 1, 2, 3, 4, 5, 6]);
  // The first chest wakes at 3 stars, not at 2, and the second is awake at 6. The third needs more
  // than the 6 there are.
  expect([2, 3, 6].map((count) => seen.get(count))).toEqual([
    'idle,idle,idle',
    'waiting,idle,idle',
    'waiting,waiting,idle',
  ]);

  // Tapping a chest that is still locked shows its content and claims nothing, as the unchanged
  // dots and the two toasts below prove.
  await taps('chest-3');
  await sees('x500');
  for (const chest of ['chest-1', 'chest-2']) {
    // Before each of the two claims a chest is still waiting, so the dot stays lit until the
    // second is opened.
    expect(dots()).toEqual([1, 1, 0]);
    await taps(chest);
    await pass(2);
    await taps('confirm');
    await pass(1);
  }
  expect([toasts, chests(), dots(), tasks.addGoldAmount]).toEqual([
    ['领取成功', '领取成功'],
    ['opened', 'opened', 'idle'],
    [0, 0, 0],
    300,
  ]);
  expect(coins()[0]).toBe(coins()[1]);
  await taps('board/close');
  await sees('dialog-planet-coin-collected');
  await pass(5);
  await taps('任务');
  await pass(0.5);
  // Half a second after opening, the stars already stand at 6, because the record says that they
  // were shown.
  expect([stars(), chests(), isSeen('完成')]).toEqual([6, ['opened', 'opened', 'idle'], false]);
});

test("flying stars aren't counted twice when the tasks come again, and an outdated record is ignored", async () => {
  joinsIdleGuild(game);
  ends(game, { kind: 'daily' });
  // Task 3 isn't finished, so the record doesn't count and the stars start from 0. In the end it
  // is replaced by [1,4].
  setItem('planet_task_info', '[1,3]');
  await opensBoard(game);
  expect(stars()).toBe(0);
  await pass(1.6);
  // Asks the server again while stars are in the air. If the new answer added the flying stars
  // once more, the count would pass 6.
  tasks.judgeHasRedTag();
  await pass(4);
  expect([stars(), page().flyLayer.children.length, getItem('planet_task_info')]).toEqual([6, 0, '[1,4]']);
});

test('a refused claim leaves the chest shaking; a claim shows its coins even if the board was closed', async () => {
  joinsIdleGuild(game);
  ends(game, { kind: 'world', percent: 80 });
  await opensBoard(game);
  await pass(4);
  // The server now takes the player for one who changed guilds today and refuses the claim with
  // code 1, which ends up in the toast.
  server.guilds.changeMember(uid, { movedOn: server.clock.dayNumber });
  await taps('chest-1');
  await pass(1.1);
  expect([toasts, chests()[0]]).toEqual([['领取失败1'], 'waiting']);

  server.guilds.changeMember(uid, { movedOn: undefined });
  const [before] = coins();
  // The answer takes 2 seconds, and the next two calls follow without a pause, so the board is
  // closed before the coins arrive.
  server.failures.set({ [ROUTE]: { socket: 'delay', delay: 2 * SECOND, times: 1 } });
  page().chestBtnArray[0]!.click();
  shown(DialogPlanetTaskNew).closeEvent();
  await sees('获得奖励');
  expect([coins(), dots()]).toEqual([
    [before! + 100, before! + 100],
    [0, 0, 0],
  ]);
});

// If the request is lost, the server has paid nothing and the chest still waits. If the answer is
// lost, the server has paid 100 and the chest must show as opened.
test.each([
  ['request', 'waiting', 0],
  ['answer', 'opened', 100],
] as const)(
  'after a claim that loses its %s with the line, chest and coins agree with the server',
  async (lost, chest, paid) => {
    joinsIdleGuild(game);
    ends(game, { kind: 'world', percent: 80 });
    await opensBoard(game);
    await pass(4);
    const before = coins()[1]!;
    await tapsInVain(game, 'chest-1', lost);
    expect([chests()[0], coins()]).toEqual([chest, [before + paid, before + paid]]);
    await taps('chest-1');
    await pass(1);
    // The second tap claims the chest in the first case and must not pay again in the second, so
    // both end at 100 more.
    expect([chests()[0], coins()]).toEqual(['opened', [before + 100, before + 100]]);
  },
);

test("a chest's late answer isn't taken for the answer to the next one", async () => {
  joinsIdleGuild(game);
  ends(game, { kind: 'daily' });
  await opensBoard(game);
  await pass(4);
  const [before] = coins();
  // Chest 1 is answered after 12 seconds, but chest 2 is tapped after 10, so the old answer
  // arrives while the new one is awaited.
  server.failures.set({ [ROUTE]: { socket: 'delay', delay: 12 * SECOND, times: 1 } });
  await taps('chest-1');
  await pass(10);
  await taps('chest-2');
  await sees('x200');
  await pass(2);
  // Both chests are paid, 100 and 200, and the late answer still marks its own chest as opened.
  expect([coins(), chests()]).toEqual([
    [before! + 300, before! + 300],
    ['opened', 'opened', 'idle'],
  ]);
});

test('a second tap on a chest does nothing while its answer is slow', async () => {
  joinsIdleGuild(game);
  ends(game, { kind: 'daily' });
  await opensBoard(game);
  await pass(4);
  // With no `times` the delay holds until it is cleared below. The second tap comes after 1.1
  // seconds, well before the first answer.
  server.failures.set({ [ROUTE]: { socket: 'delay', delay: 3 * SECOND } });
  for (const _ of [1, 2]) {
    await taps('chest-1');
    await pass(1.1);
  }
  await pass(6);
  server.failures.set({});
  await pass(4);
  expect([toasts, chests()[0]]).toEqual([['领取成功'], 'opened']);
});

test('a finished card leads nowhere, an open one into its game', async () => {
  joinsIdleGuild(game);
  ends(game, { kind: 'daily', percent: 70 });
  await opensBoard(game);
  await pass(3);
  // If this tap led anywhere, the board would be gone and the next card couldn't be tapped.
  await taps('card-1/content/go');
  await pass(1);
  await taps('card-4/content/go');
  await sees('开始!');
  expect(isSeen('个人任务')).toBe(false);
});

test('a player who changed guilds today has no dot and no cards, until a snapshot says otherwise', async () => {
  joinsIdleGuild(game);
  ends(game, { kind: 'daily' });
  await entersLobby(game);
  // Changes the member on the server, then cuts the line, since the client takes a new snapshot
  // when it connects again. Without a day the mark is removed.
  const movedOn = async (day?: number) => {
    server.guilds.changeMember(uid, { movedOn: day });
    server.failures.set({ [`/gateway/ws_planet ${uid}`]: { socket: 'cut', times: 1 } });
    await pass(8);
  };
  await movedOn(server.clock.dayNumber);
  // Only the button's dot is checked, because the two pages keep their counts while the player may
  // not take part.
  expect(dots()[0]).toBe(0);
  await taps('任务');
  await sees('无法执行任务');
  expect(isSeen('星球活跃奖励')).toBe(false);
  await taps('好吧');
  await movedOn();
  expect(dots()).toEqual([1, 1, 0]);
});

test('after two rounds the progress runs round twice and vouchers show once; twenty sit at the table', async () => {
  const { members } = joinsIdleGuild(game, { size: 20 });
  // 44 games of the guild and 3 of the player make 47: two rounds of 20 and 7 points of the third.
  teamPlays(game, 44);
  for (let games = 0; games < 3; games++) ends(game, { kind: 'fennix' });
  await opensBoard(game);
  expect(dots()).toEqual([1, 0, 1]);
  await taps('星球任务');
  // The set keeps each text once, in order of appearance. All three must be met within the first
  // 1.5 seconds.
  const goals = new Set<string | undefined>();
  for (let moment = 0; moment < 30; moment++) {
    await pass(0.05);
    goals.add(goal());
  }
  expect([...goals]).toEqual(['(0/3)', '(1/3)', '(2/3)']);
  await sees('上轮赛况');
  // Two rounds bring 20 vouchers in one dialog; three rounds bring 30 in a later test.
  await sees('x20');
  await pass(2);
  await taps('确定');
  await pass(5);
  const table = shown(DialogPlanetTeamTable);
  const seated = table.node.getAllBelow(DialogPlanetTeamMember);
  const others = members.flatMap((member) => (member.uid === uid ? [] : member.uid));
  // The player sits first, and the others follow in the guild's order.
  expect(seated.map((each) => each.getPlayerInfo().userId)).toEqual([uid, ...others]);
  // The last ten figures are mirrored, so that the two halves face opposite ways.
  expect(seated.map(({ node, figure }) => node.scaleX * figure.scale)).toEqual([
    ...Array(10).fill(1),
    ...Array(10).fill(-1),
  ]);
  // The player's column holds at least the 3 games of its own, and the columns together hold all
  // 47.
  const columns = table.playerScore.coinContainer.children.map(({ children }) => children.length);
  expect([columns[0]! >= 3, columns.reduce((sum, count) => sum + count), dots()]).toEqual([true, 47, [0, 0, 0]]);
  expect(texts()).toEqual(expect.arrayContaining(['7/20', '俺', '+2/次', '前往']));

  await reopens();
  await taps('星球任务');
  await pass(0.05);
  // 7 of 20 points is 0.35. It stands there at once, so the finished rounds don't run through
  // again.
  expect([goal(), shown(DialogPlanetTeamTask).progress]).toEqual(['(2/3)', 0.35]);
  await pass(5);
  expect(isSeen('上轮赛况')).toBe(false);
  await taps('rule');
  await sees('任务规则');
  expect(texts().join()).toContain('每周一0:00');
});

test.each([false, true])(
  'rounds are shown once, even if the line is cut before the server hears of it; the page was closed: %s',
  async (isClosed) => {
    joinsIdleGuild(game, { size: 3 });
    teamPlays(game, 20);
    await opensBoard(game);
    await taps('星球任务');
    await pass(0.2);
    // First a message to the server is lost unnoticed, then the line breaks. The server may thus
    // not know that the rounds were seen when the client connects again.
    server.failures.set({ [ROUTE]: { socket: 'drop', way: 'up', times: 1 } });
    await sees('上轮赛况');
    server.failures.set({ [ROUTE]: { socket: 'cut', times: 1 } });
    await taps('确定');
    if (isClosed) await taps('board/close');
    await pass(8);
    // A snapshot that still says 0 is raised to 1 from `settling`. Otherwise the result would be
    // shown a second time.
    expect(tasks.taskWeekInfo).toMatchObject({ round: 1, settledRound: 1 });
    if (isClosed) for (const each of ['任务', '星球任务']) await taps(each);
    await pass(5);
    expect([isSeen('上轮赛况'), dots()[2]]).toEqual([false, 0]);
  },
);

test('a week without a task says so', async () => {
  joinsIdleGuild(game);
  await opensBoard(game);
  await taps('星球任务');
  await pass(1);
  // The answer is not a success, so the kept task stays as it is. The page learns of it because
  // the event is raised for refusals too.
  server.sockets.push('planet', uid, new WeeklyAck({ code: WeeklyAck.AckCode.NoMission }));
  await pass(0.5);
  expect([toasts, isSeen('任务目标'), isSeen('no-task')]).toEqual([['任务暂未开启'], false, true]);
});

test('after the last round the task is done, and on Monday it begins anew', async () => {
  joinsIdleGuild(game, { size: 3 });
  // Three rounds of 20 finish the whole task, so its button gives a toast and no longer leads into
  // a game.
  teamPlays(game, 60);
  await opensBoard(game);
  await taps('星球任务');
  await sees('x30');
  await pass(2);
  await taps('确定');
  await taps('已完成');
  expect([toasts, goal()]).toEqual([['任务已完成'], '(3/3)']);

  // Months count from 0, so this is Monday, 12 January. The connection is closed and opened again
  // to fetch the new week's task.
  server.clock.set({ time: new Date(2026, 0, 12, 10).getTime(), stopped: true });
  Planet.manager!.closeNet();
  await Planet.manager!.initNet();
  await pass(3);
  expect([goal(), isSeen('0/20'), isSeen('前往')]).toEqual(['(0/3)', true, true]);
});

test("yesterday's chest is refused, and the new day's tasks appear", async () => {
  joinsIdleGuild(game);
  ends(game, { kind: 'world', percent: 80 });
  await opensBoard(game);
  await pass(4);
  // The server is a day ahead while the board still shows the old chest. The refusal must be
  // followed by the new day's tasks, with 0 stars.
  server.clock.set({ time: server.clock.now + DAY, stopped: true });
  await taps('chest-1');
  await pass(1);
  expect([toasts, stars(), chests()]).toEqual([['领取失败1'], 0, ['idle', 'idle', 'idle']]);
});

test('a board that is open at midnight begins the new day, and its red dot goes out', async () => {
  joinsIdleGuild(game);
  ends(game, { kind: 'daily' });
  await opensBoard(game);
  await pass(6);
  expect([chests()[0], dots()]).toEqual(['waiting', [1, 1, 0]]);
  await game.sleeps(24);
  // The game notices the new day after a random pause.
  await pass(8);
  // Nobody taps anything here: the new snapshot alone clears the stars, the chests and the dot.
  expect([stars(), chests(), dots()]).toEqual([0, ['idle', 'idle', 'idle'], [0, 0, 0]]);
});

// Thursday 16:30 is 3 days and 7.5 hours before Monday, and the half hour is dropped. With less
// than a day left the weekly text changes to hours and minutes, and half a second before midnight
// it still says one minute.
test.each([
  [new Date(2026, 0, 5, 18, 17), CALENDAR.DAY, '05时42分'],
  [new Date(2026, 0, 8, 16, 30), CALENDAR.WEEK, '03天07时'],
  [new Date(2026, 0, 11, 18, 17), CALENDAR.WEEK, '05时42分'],
  [new Date(2026, 0, 5, 23, 59, 59, 500), CALENDAR.DAY, '00时01分'],
])('at %s the board tells how long it takes until there are new tasks', (now, span, left) => {
  expect(refreshText(now.getTime(), span)).toBe(`任务刷新时间：${left}`);
});
