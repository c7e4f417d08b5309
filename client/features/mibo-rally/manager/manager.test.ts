/*
 * Drives the rally manager through a simulated server and the real screens: entering, losing the
 * connection, playing the guide, claiming rewards, and leaving. One game and one manager instance
 * serve the whole run, so state carries over from test to test, and tests that bend it put it back
 * in onTestFinished. Failures are set on the server's socket route or by swallowing messages on
 * the client. The checks then compare toasts, the visible screen, open sockets and the counts held
 * by client and server.
 */
import { describe, expect, onTestFinished, test, vi } from 'vitest';
import { TestMode } from '#core/test-mode';
import { Node, stage } from '#engine';
import { answers, pass, until } from '#engine/testing';
import { NavigateToGameTypeEvent } from '#live/game-type-base';
import {
  C2RS_ChangeCamp,
  C2RS_Cheer,
  C2RS_GetFarmRoomInfo,
  C2RS_GuideFinish,
  C2RS_RefreshBeach,
  C2RS_Visit,
} from '#messages/rally';
import { NO_ANSWER } from '#net/ask';
import { Net } from '#net/socket/net';
import { ItemId } from '#schema/items';
import { SECOND } from '#schema/times';
import { playing } from '#testing';
import { PopManagerNew } from '#ui/dialog';
import { InPlay } from '#ui/in-play';
import { ItemDataManager } from '#ui/item/item-data-manager';
import { RedDotManager } from '#ui/red-dot/red-dot-manager';
import { differencesIn } from '../../../testing/goods';
import { enters } from '../../dev-tools/testing';
import { CHEER_CARD } from '../cheer-card';
import { entersRally, rallyPlayer, rigOf, visits } from '../ground/testing';
import { rallyView } from '../rally-res';
import testScene from '../test-scenes/mibo-rally.prefab';
import { MiboRallyNewManager } from './mibo-rally-new-manager';
import { MiboRallyNewGuideStepE as Step } from './rally-knowledge';

/**
 * Awaited at the top level, so the game is ready before the tests are registered, and they all
 * share it.
 */
const game = await playing({ ...rallyPlayer, activities: ['rally'] });
const { server, uid, taps, does, sees, isSeen, types, toasts } = game;
const rally = MiboRallyNewManager.instance;

const LINE = '/gateway/ws_planet';
const HALL = 'main/guild';
/**
 * Open sockets of this player on the planet route, which the lobby and the rally both use.
 */
const sockets = () => server.sockets.of('planet', uid).length;
const track = (idx: number) => rally.currentDomains!.tracks[idx]!;
/**
 * A worker without a status is free; any truthy status means it is busy.
 */
const freeWorkers = () => rally.selfRallyPlayInfo!.animals.filter(({ status }) => !status);

/**
 * Sends the first free workers to a track of the ground that is on the screen, be it the player's
 * own or a rival's. If fewer than count are free, slice just gives a shorter list.
 */
async function pulls(idx: number, count: number): Promise<void> {
  const serialIds = freeWorkers().map(({ serialId }) => serialId);
  rally.reqBattleItem(idx, rally.currentDomains!.owner!.fid, serialIds.slice(0, count));
  await answers();
}

/** Loses all requests of one kind on their way to the server. */
function loses(Kind: new () => object): void {
  // Taken before the spy replaces it, because all other messages still have to go out through the
  // real method.
  const send = Net.prototype.sendMsg;
  // A plain function and not an arrow, since the real method needs the connection it was called on
  // as its this.
  const spy = vi.spyOn(Net.prototype, 'sendMsg').mockImplementation(async function (this: Net, message) {
    // A swallowed message still resolves, so the sender sees a send that worked and an answer that
    // never comes.
    if (!(message instanceof Kind)) await send.call(this, message);
  });
  onTestFinished(() => spy.mockRestore());
}

/**
 * Starts the guide by making the server forget that this player has finished it. The closing check
 * shows that the guide runs without a socket, so failures set on the route only matter once the
 * guide ends and the manager connects.
 */
async function entersGuide(): Promise<void> {
  const { guided } = rigOf(game).rig.rally;
  guided.delete(uid);
  onTestFinished(() => guided.set(uid, true));
  await entersRally(game);
  expect([rally.guideStep, sockets()]).toEqual([Step.touch_track, 0]);
}

describe('the connection', () => {
  // The first half runs before any login has succeeded, so the manager leaves at once, and the
  // digit in the toast is the connection status it appends. This has to stay the first test,
  // because an earlier successful login would change what the refusal does.
  test('that fails before the first login ends the visit; later ones are tried again', async () => {
    server.failures.set({ [LINE]: { socket: 'refuse' } });
    await taps('咪波矿场');
    await until(() => toasts.includes('网络错误，请稍后重试3'));
    await sees(HALL);
    server.failures.set({});
    await entersRally(game);
    await does('back-btn');

    server.failures.set({ [LINE]: { socket: 'refuse', times: 2 } });
    await does('咪波矿场');
    await until(() => rally.isHome);
    // Still the toast from the first half: the two refusals of the second visit added none.
    expect(toasts).toHaveLength(1);
  });

  test('is never open beside the lobby’s connection, and never enters the lobby', async () => {
    // Each opening notes how many sockets exist at that moment, the new one included. A second
    // connection held at the same time would show up as a 2.
    const counts: number[] = [];
    server.sockets.onOpen('planet', () => counts.push(sockets()));
    const visitors = () => server.lobbies.visitors(server.guilds.of(uid)!.id).length;
    await taps(HALL);
    await until(() => visitors() === 1);
    await pass(2);
    PopManagerNew.instance.closeAll();
    await entersRally(game);
    expect(visitors()).toBe(0);
    await does('back-btn');
    await sees(HALL);
    expect(sockets()).toBe(0);
    await does(HALL);
    await until(() => visitors() === 1);
    // Three openings, for the lobby, the rally and the lobby again, each finding itself alone.
    expect([counts, toasts]).toEqual([[1, 1, 1], []]);
  });

  // Both breaks happen while ten workers pull on a rival's ground, so the client has to recover
  // the running pull from the server instead of from its own state.
  test.each([
    ['a drop', async () => server.failures.set({ [LINE]: { socket: 'cut', times: 1 } })],
    ['a restart', () => server.restart()],
  ])('comes back home after %s in a pull, which is paid once', async (_, breaks) => {
    const { rig, rivals } = rigOf(game);
    rig.lay(rivals[0]!, 0, 1, { currPoint: -5000 });
    await entersRally(game);
    const score = rally.ownerScore;
    await visits(game, rivals[0]!);
    await pulls(0, 10);
    await breaks();
    await until(() => rally.isHome);
    // Right after the return the workers are still busy, which shows that the pull outlived the
    // break. They come free only when it ends.
    expect(freeWorkers()).toHaveLength(0);
    await until(() => freeWorkers().length === 10);
    await pass(3);
    // Client and server must both have gained exactly 10. A payment counted again after the new
    // login would push the client's score past the server's.
    expect([rally.ownerScore, rigOf(game).rig.scoreOf(uid)]).toEqual([score + 10, score + 10]);
    expect(RedDotManager.instance.getRedDotCount('game,miboRally,msg')).toBe(1);
  });

  // The listener is added after entering, so it first hears the login that follows the drop and
  // asks for the room at that very moment.
  test('keeps a player in the rally who asks for the room right after a drop', async () => {
    await entersRally(game);
    const opensList = vi.fn(() => rally.reRoomInfo(true));
    rally.event.netConnect.once(opensList);
    server.failures.set({ [LINE]: { socket: 'cut', times: 1 } });
    // Longer than the 15 seconds the manager allows a ground to arrive, so a wrong verdict of its
    // arrival check would have thrown the player out by now.
    await pass(20);
    expect([opensList.mock.calls.length, toasts, rally.isHome, isSeen(HALL)]).toEqual([1, [], true, false]);
  });

  test.each([
    ['room', C2RS_GetFarmRoomInfo, undefined],
    ["card's ground", C2RS_Visit, { forWhom: 'friend' }],
  ])('whose %s never comes leads back to the hall', async (_, Kind, card) => {
    // The card case can leave this flag set on the shared manager, where it would keep a later
    // test from entering the guide.
    onTestFinished(() => void Object.assign(rally, { isInvitedIn: false }));
    loses(Kind);
    // Drops the player and the connection of earlier tests, so that the navigation starts a new
    // connection.
    rally.clear();
    NavigateToGameTypeEvent.emit(rallyView, card);
    // Three seconds past the manager's 15-second arrival limit, which leaves time for the way back
    // to the hall.
    await pass(18);
    expect([toasts, isSeen(HALL), sockets()]).toEqual([['获取用户数据失败'], true, 0]);
  });
});

describe('the guide', () => {
  // The finish is sent only after a login, so the two refused connections delay it without losing
  // it. The server's own record is checked too, because the client's step alone wouldn't prove
  // that the message arrived.
  test('ends on the server also when its first try is cut off', async () => {
    await entersGuide();
    server.failures.set({ [LINE]: { socket: 'refuse', times: 2 } });
    rally.reqFinishGuide();
    await until(() => rally.guideStep === Step.default);
    expect([rally.isHome, rigOf(game).rig.rally.guided.get(uid), toasts]).toEqual([true, true, []]);
  });

  test('whose end is never confirmed leads back to the hall', async () => {
    await entersGuide();
    // Only the finish is lost. The login before it still goes through, so this differs from a
    // failing connection.
    loses(C2RS_GuideFinish);
    rally.reqFinishGuide();
    await pass(18);
    expect([toasts, isSeen(HALL)]).toEqual([['获取用户数据失败'], true]);
  });

  test('that the player leaves during its pull pays nothing in the next visit', async () => {
    await entersGuide();
    // Two steps on from touch_track; the words in the list only label them.
    for (const _ of ['track', 'worker']) rally.addGuideStep();
    await pulls(2, 1);
    expect(track(2).defendCamps).toMatchObject([{ power: 10 }]);
    // Entering again while the worker still pulls. The score is read after that and must hold
    // still for five seconds, so nothing of the guide's pull carries over.
    await entersRally(game);
    const score = rally.ownerScore;
    await pass(5);
    expect(rally.ownerScore).toBe(score);
  });
});

describe('answers', () => {
  // The delay opens a gap in which the server has booked the claim and the client doesn't know it
  // yet. The break falls into that gap, and afterwards the goods on both sides must agree again.
  // The exit comes second, because the cut needs a player who is still in the rally.
  test('to a claim that a cut or an exit has lost are made up for', async () => {
    const { accounts } = rigOf(game).rig.rally;
    accounts.credit(uid, 1000);
    await entersRally(game);
    for (const [id, breaks] of [
      [3, () => server.failures.set({ [LINE]: { socket: 'cut', times: 1 } })],
      [5, () => rally.exit()],
    ] as const) {
      server.failures.set({ [LINE]: { socket: 'delay', delay: 3 * SECOND } });
      rally.reqClaimFarmScoreReward(id);
      await until(() => accounts.of(uid).claimed.includes(id));
      // Proves that the gap is real: at this moment the client's goods differ from the server's in
      // one entry.
      expect(differencesIn(game)).toHaveLength(1);
      breaks();
      await pass(3);
      expect(differencesIn(game)).toEqual([]);
      server.failures.set({});
    }
    // Only the cut gets a toast, and not the exit.
    expect(toasts).toEqual([NO_ANSWER]);
  });

  test('to a claim whose player has left are shown in the hall, after a game that was begun meanwhile', async () => {
    rigOf(game).rig.rally.accounts.credit(uid, 1000);
    await entersRally(game);
    server.failures.set({ [LINE]: { socket: 'delay', delay: 3 * SECOND } });
    rally.reqClaimFarmScoreReward(7);
    await answers();
    rally.exit();
    // Stands for a running game: as long as this node carries InPlay, reward notices have to wait.
    const board = stage.root.addChild(new Node('board'));
    board.add(InPlay);
    await until(() => sockets() === 0);
    const { itemName } = ItemDataManager.instance.getItemOnceCf(ItemId.Mushroom)!;
    // Gives a notice that doesn't wait a second to appear, so that the next check means something.
    await pass(1);
    expect(isSeen(itemName)).toBe(false);
    board.destroy();
    await sees(itemName);
  });

  // Holds back what the first connection hears, lets the player leave and return, and then
  // delivers it late.
  test('to a claim that come after the player has left and returned count the mushrooms once', async () => {
    rigOf(game).rig.rally.accounts.credit(uid, 1000);
    await entersRally(game);
    const line = rally.net as unknown as { handleMessage(...message: unknown[]): void };
    // Bound before the spy is set, so the real handler can still be called with the withheld
    // messages.
    const hears = line.handleMessage.bind(line);
    const slow = vi.spyOn(line, 'handleMessage').mockImplementation(() => {});
    void rally.reqClaimFarmScoreReward(4);
    await answers();
    await entersRally(game);
    for (const message of slow.mock.calls) hears(...message);
    await answers();
    // The server's wallet is the measure. Mushrooms counted both at the return and by the late
    // answer would put the client above it.
    const count = server.wallet.count(uid, ItemId.Mushroom);
    expect([rally.powerPropAmount, ItemDataManager.instance.getItemCount(ItemId.Mushroom)]).toEqual([count, count]);
  });

  test.each<[string, new () => object, () => void]>([
    ['pull', C2RS_ChangeCamp, () => void pulls(0, 1)],
    ['refresh', C2RS_RefreshBeach, () => rally.reqRefreshAwards()],
    ['cheer', C2RS_Cheer, () => rally.reqCheer({ type: CHEER_CARD })],
  ])('that never come to a %s get a toast', async (_, Kind, act) => {
    await entersRally(game);
    loses(Kind);
    act();
    // Long enough for the wait for an answer to run out, after which one toast is due.
    await pass(10.5);
    expect(toasts).toEqual([NO_ANSWER]);
  });

  // Mixes refused and accepted actions on a rival's ground. The toasts must come in the order of
  // the requests, and the refused first use must cost nothing: the loss of 2 belongs to the
  // accepted use alone.
  test('keep one count of mushrooms, and tell what was refused', async () => {
    const { rig, rivals, mates } = rigOf(game);
    const [rival] = rivals as [string];
    for (const idx of [0, 1, 2]) rig.lay(rival, idx, 3);
    await entersRally(game);
    await visits(game, rival);
    const held = rally.powerPropAmount;
    rally.reqUsePowerProp(1);
    await answers();
    rig.pull(mates[0]!, rival, 0, 1);
    for (const idx of [0, 1, 2]) await pulls(idx, 1);
    rally.reqUsePowerProp(2);
    await answers();
    expect(toasts).toEqual([
      '使用蘑菇失败',
      '他的家里人太多了，换一家串门吧～',
      '在别人家最多可同时拉取两个物品！',
      '使用蘑菇成功',
    ]);
    const counts = [ItemDataManager.instance.getItemCount(ItemId.Mushroom), server.wallet.count(uid, ItemId.Mushroom)];
    expect([rally.powerPropAmount, ...counts]).toEqual([held - 2, held - 2, held - 2]);
  });

  test('to a refused visit lead home, where the server goes on telling what happens', async () => {
    const { rig, rivals } = rigOf(game);
    await entersRally(game);
    await visits(game, rivals[1]!);
    // Laid on the player's own ground while the screen shows the rival's, so the client can learn
    // of it only by coming home.
    rig.lay(uid, 0, 2);
    rally.reqDomainsInfo('nobody', rally.roomId);
    await answers();
    // Pulled after the refusal, to show that the server again sends changes of the home ground.
    // Attackers count as negative power, hence the -10 below.
    rig.pull(rivals[1]!, uid, 0, 1);
    await answers();
    expect([toasts, rally.isHome]).toEqual([['访问失败!0'], true]);
    expect(track(0)).toMatchObject({ awardId: 2, attackCamps: [{ power: -10 }] });
    // The same object, not an equal copy, so an update of the shown ground also reaches the
    // player's record.
    expect(rally.selfRallyPlayInfo!.groundState).toBe(rally.currentDomains);
  });
});

test("in the test scene, without the server, the panel's enemy takes an item", async () => {
  onTestFinished(() => void Object.assign(TestMode, { isTest: false }));
  await enters(testScene);
  await until(() => rally.selfFid === 'self-uid');
  await does('刷新当前领地的物品');
  await pass(3);
  await types('track-index', '4');
  await does('让敌人抢物品', '让敌人抢物品', '让某个赛道敌人吃蘑菇');
  expect(track(4).attackCamps).toMatchObject([{ playerInfo: { nickname: '敌人npc' }, potionCnt: 1, power: -22 }]);
  await pulls(0, 15);
  // Time for both pulls to end: the two tracks are then empty, with awardId 0, and all 15 workers
  // are free again.
  await pass(32);
  expect([track(4).awardId, track(0).awardId, freeWorkers().length, sockets()]).toEqual([0, 0, 15, 0]);
  expect(rally.ownerScore).toBeGreaterThan(0);
});

test('the close of the rally leads to the hall, which has no entrance any more', async () => {
  await entersRally(game);
  await pulls(0, 1);
  // The difference is in seconds and sleeps takes hours. With 7200 seconds left, it sleeps 7202 /
  // 3600 hours and wakes two seconds after the close.
  await game.sleeps((rigOf(game).rig.rally.activity.current!.closes - server.clock.seconds + 2) / 3600);
  await sees(HALL);
  await pass(3);
  expect([toasts.includes('活动已结束'), isSeen('咪波矿场'), sockets()]).toEqual([true, false, 0]);
});
