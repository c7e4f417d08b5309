/*
 * Plays the rally's ground in one game with one server, set up once and shared by the tests below.
 * Tests come in through `entersRally` or the navigation event, move on with `visits` or the
 * manager's event, and then read the screen, the toasts and the machine. Because state is shared,
 * several of them put back the window size, the pulled items, a spy or the guild membership for
 * those that follow. The last one sleeps past the end of the pulling and doesn't turn the clock
 * back.
 */
import { expect, onTestFinished, test, vi } from 'vitest';
import { pass, tap, until } from '#engine/testing';
import { ActivityDataMgr } from '#live/activity-data-mgr';
import { NavigateToGameTypeEvent } from '#live/game-type-base';
import { MINUTE } from '#schema/times';
import { leftBehind, playing } from '#testing';
import { putInGuild } from '../../../../../server/services/guilds/prepared';
import { MiboRallyNewManager } from '../../manager/mibo-rally-new-manager';
import { rallyView } from '../../rally-res';
import { MiboRallyTableManager } from '../../utils/mibo-rally-table-manager';
import { cardOfMate, entersRally, rallyPlayer, rigOf, visits } from '../testing';

const game = await playing(rallyPlayer);
const { uid, server, does, sees, taps, texts, toasts, isSeen, machine } = game;
const rally = MiboRallyNewManager.instance;
const { rig, mates, rivals } = rigOf(game);
const rival = rivals[0]!;

/**
 * Judges by absence: the hall counts as reached as soon as no track item is seen.
 */
const isInHall = () => until(() => !isSeen('battle-item-container'));

test.each([
  ['lost', () => Promise.reject(new Error('lost'))],
  ['late', () => new Promise<void>(() => {})],
])('when its table of items is %s, the rally says so and closes', async (_, answer) => {
  // Replaces one call only; later calls reach the real method again, so later tests can load the
  // table.
  vi.spyOn(MiboRallyTableManager.instance, 'initTables').mockImplementationOnce(answer);
  NavigateToGameTypeEvent.emit(rallyView);
  // In the late case the promise never settles, so the message must come from a time limit, which
  // the 15 has to outlast.
  await until(() => expect(toasts).toEqual(['获取活动配置信息失败']), 15);
  await sees('menu');
});

test('the sign shows the guild of the ground’s owner, and on other grounds there is a button home', async () => {
  const { planetLightSign: sign } = await entersRally(game);
  const guild = server.guilds.of(uid)!;
  const own = texts(sign.node);
  expect(own).toEqual(expect.arrayContaining([guild.name, `ID:${guild.id}`, '1级', '0/350', '(12/20)']));
  const grounds = [sign.head.headBgSp.picture];
  // The rival must come last, because the checks after the loop read the sign and buttons of the
  // ground still shown.
  for (const owner of [mates[0]!, rival]) {
    await visits(game, owner);
    grounds.push(sign.head.headBgSp.picture);
  }
  // Own ground, mate's and rival's take pictures 0, 1 and 2. A picture outside the list would give
  // −1.
  expect(grounds.map((picture) => sign.head.headBgSF.indexOf(picture!))).toEqual([0, 1, 2]);
  expect(texts(sign.node)).toContain(`ID:${server.guilds.of(rival)!.id}`);
  expect(['back-btn', 'refresh-btn', 'exchange-btn'].filter(isSeen)).toEqual([]);
  await taps('home-btn');
  await until(() => expect(texts(sign.node)).toEqual(own));
});

test('when the window changes its size, items keep their place on the tracks, and lights reach the ends', async () => {
  const { field } = await entersRally(game);
  const { moveNode, lights } = field.currentTrackItemArray[0]!;
  const { height } = machine.size;
  // The second pass returns to the first height, which also restores the window for later tests.
  for (const next of [1600, height]) {
    machine.size.height = next;
    machine.events.resize();
    // Nobody pulls.
    expect(moveNode.y).toBe(field.battleItemContainerNode.height / 2);
    // Lights stand 25 apart, from 10.5 on: a strip of 1000 ends with copy 40, at 1010.5.
    expect(lights.node.children.at(-1)!.y).toBeGreaterThan(field.battleItemContainerNode.height);
  }
});

test('in a window that became wider, the next ground is as wide, and comes from beyond the edge', async () => {
  const { field } = await entersRally(game);
  const { width } = machine.size;
  // Registered before the change, so the width comes back even if an expectation fails.
  onTestFinished(() => {
    machine.size.width = width;
    machine.events.resize();
  });
  machine.size.width = 990;
  machine.events.resize();
  rally.event.changeDomainsScene.emit(rig.fidOf(rival));
  // Read right after the event, without a wait, while the next ground still stands where it
  // starts.
  const moon = field.sceneContentNode.parent!.find('next-content/stand')!.children[0]!;
  // 992 is the window's 990 and one more at each side, so the box at 989 overlaps the edge by one.
  expect(moon.worldBox).toMatchObject({ x: 989, width: 992 });
});

test('when a ground is refused or never comes, the old one shows again', async () => {
  const { field } = await entersRally(game);
  const isBack = () => [field.sceneContentNode.x, field.currentTrackItemArray[0]!.itemAniComp.node.active];
  rally.event.changeDomainsScene.emit('nobody');
  await pass(1);
  expect([toasts, isBack()]).toEqual([[expect.stringContaining('访问失败!')], [0, true]]);

  // The request is held up for longer than this test waits, so neither an answer nor a refusal can
  // bring the old ground back.
  server.failures.set({ '/gateway/ws_planet': { socket: 'delay', delay: MINUTE, way: 'up' } });
  rally.event.changeDomainsScene.emit(rig.fidOf(rival));
  await pass(1);
  expect(isBack()).not.toEqual([0, true]);
  // The ground is still away after 1 and back after 10 more, so the client's own limit must lie
  // between.
  await pass(10);
  expect(isBack()).toEqual([0, true]);
});

test('a refresh is refused while all items are being pulled, and while its countdown runs', async () => {
  await entersRally(game);
  // The last argument is the number of workers: one on each of five tracks makes 5/10, and 0 calls
  // them back.
  for (const idx of [0, 1, 2, 3, 4]) rig.pull(uid, uid, idx, 1);
  await sees('5/10');
  await does('refresh-btn');
  // One free track is enough for the refresh, which then starts the countdown that refuses the
  // next one.
  rig.pull(uid, uid, 0, 0);
  rally.reqRefreshAwards();
  await sees('09分58秒');
  await does('refresh-btn');
  expect(toasts).toEqual(['领地内物品全部被占领，无法刷新！', '倒计时结束后再来吧～']);
  for (const idx of [1, 2, 3, 4]) rig.pull(uid, uid, idx, 0);
});

test("a friend's card is answered with a cheer, and then only the way home is left", async () => {
  const { buttons } = await entersRally(game, cardOfMate(game));
  await taps('为ta助威');
  await sees('1/4');
  await sees('support-back');
  // During the card's visit this button yields only the second toast below. Once home, the rule
  // button opens its dialog again.
  tap(buttons.rankBtn.node);
  await does('support-back');
  await until(() => rally.isHome);
  await does('rule-btn');
  await sees('规则介绍');
  expect(toasts).toEqual(['星球成员助威成功!', '点击返回按钮，返回自己的农场']);
});

test('a card for a ground that is refused leads home', async () => {
  await entersRally(game, { ...cardOfMate(game), whoseGround: 'nobody' });
  await pass(3);
  expect([rally.isHome, isSeen('为ta助威')]).toEqual([true, false]);
  await taps('back-btn');
  await isInHall();
});

test('a visitor who is told early that the pulling is over has a way back', async () => {
  await entersRally(game);
  await visits(game, rival);
  // Set only after the visit, so that entering still runs as during the pulling.
  const settle = vi.spyOn(ActivityDataMgr.instance, 'checkActivitySettle').mockReturnValue(true);
  onTestFinished(() => settle.mockRestore());
  await taps('back-btn');
  await isInHall();
});

test('visits leave no nodes, textures, timers, sockets, listeners or music behind', async () => {
  // Gives the visits a squad to build and remove, not just empty tracks.
  rig.pull(rival, uid, 0, 1);
  const visit = async () => {
    await entersRally(game);
    await taps('back-btn');
    await isInHall();
  };
  expect(await leftBehind(game, visit)).toEqual({});
  // `emit` returns false when nobody listens.
  expect([rally.event.netConnect.emit(), rally.event.currentDomainsUpdate.emit()]).toEqual([false, false]);
  expect([...machine.speaker.voices].filter(({ address }) => address.includes('rally-bgm'))).toEqual([]);
});

test.each([
  ['here', () => {}],
  ['cut off', () => server.failures.set({ '/gateway/ws_planet': { socket: 'cut', times: 1 } })],
])('a player who is removed from the guild while %s is told, and brought to the hall', async (_, before) => {
  await entersRally(game);
  before();
  server.guilds.remove(uid);
  await isInHall();
  expect(toasts).toEqual(['你已被踢出']);
  putInGuild(server, uid);
});

test('the end of the pulling leads to the hall; after that the rally shows the rewards and a way back', async () => {
  await entersRally(game);
  await game.sleeps(5 * 24);
  await isInHall();
  expect(toasts).toContain('活动已结束');

  await pass(3.1);
  // The client needs the new status before it navigates, or it wouldn't know that the rewards are
  // due.
  await ActivityDataMgr.instance.reqActivityStatus();
  NavigateToGameTypeEvent.emit(rallyView);
  await sees('dialog-mibo-rally-award');
  rally.closeAllPop();
  await taps('back-btn');
  await isInHall();
});
