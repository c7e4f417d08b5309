/*
 * Plays joining, searching for and founding a guild through the hall's button and the dialog. The
 * tests act as the player with `taps` and `types`, and change `guilds` and `admissions` directly
 * when the server should know something the client doesn't. They then compare the toasts, the
 * screen and the server's records. One game serves all of them, so the hook after each test clears
 * failures, membership and application, while mocks that last are restored by the test that made
 * them.
 */
import { afterEach, expect, onTestFinished, test, vi } from 'vitest';
import { Platform } from '#core/environment/platform';
import { use } from '#core/feature';
import { setUniversalMaskValue, setUserSetting, UniversalMaskE } from '#core/player/user-setting';
import { pass, until } from '#engine/testing';
import { playIn } from '#host/testing';
import { SECOND } from '#schema/times';
import { playing, watchLimits } from '#testing';
import { RedDotManager } from '#ui/red-dot/red-dot-manager';
import { chiefOf, EJoinLimit, hasRoom } from '../../../../server/services/guilds/guild';
import { PlanetDataMgr } from '../manager/planet-data-mgr';
import { Planet } from '../planet.api';
import { PlanetJoin } from './planet-join';

const { server, uid, toasts, taps, sees, types, isSeen, shown, sleeps } = await playing({ with: ['guild-founder'] });
const { guilds, admissions } = server;

const PATH = '/mibo/v1/game/planet';
/**
 * The guilds that the list is expected to offer: those with room that don't refuse everybody.
 */
const listed = () => guilds.all().filter((guild) => hasRoom(guild) && guild.joinLimit !== EJoinLimit.NOT_ALLOWED);
/**
 * A skin limit of 1 keeps the number of skins from being the reason for a refusal. The `!` relies
 * on the server having such a guild for each limit asked for.
 */
const fitting = (joinLimit: number) =>
  listed().find((guild) => guild.joinLimit === joinLimit && guild.skinLimit === 1)!;
/**
 * Hidden rows are skipped: the empty array adds nothing to the flattened list.
 */
const rows = () => shown(PlanetJoin).items.flatMap(({ node, labels }) => (node.active ? labels.id.text : []));

const dot = () => RedDotManager.instance.getRedDotCount('game,planet');

/**
 * Marks tip and guide as done first, so that the hall's button leads straight to the dialog.
 */
async function opens(tab?: string): Promise<void> {
  void setUserSetting('planet_tip', 1);
  void setUserSetting('planet_guide', 1);
  await taps('main/guild');
  await sees('加入星球');
  await pass(0.5);
  if (tab) await taps(tab);
}

async function searches(text: string): Promise<void> {
  await types('id-input', text);
  await taps('搜索');
}

// The server is put right first and the client asks for its status last. The other way round, the
// client would carry the old membership into the next test.
afterEach(async () => {
  server.failures.set({});
  if (guilds.of(uid)) guilds.remove(uid);
  admissions.withdraw(uid);
  await use(Planet)!.reqPlanetStatus();
});

test('a player who joins without the tip, as on a visit, loses the red dot that leads to it', async () => {
  // Otherwise the new member would get another dot, which points to a new game.
  await setUniversalMaskValue(UniversalMaskE.StackCardNew, true);
  expect(dot()).toBeGreaterThan(0);
  await use(Planet)!.joinPlanet({ planetId: fitting(EJoinLimit.ALLOW_ANYONE).id });
  await pass(1);
  expect([toasts, dot()]).toEqual([['成功空降星球'], 0]);
});

test("a newcomer's dot leads to the tip, and the list follows it", async () => {
  expect(dot()).toBe(1);
  await taps('main/guild');
  await taps('立即加入');
  await sees('快速加入');
  expect([dot(), rows().length]).toEqual([0, 6]);
});

test('a player who taps again on a slow line is offered guilds once', async () => {
  void setUserSetting('planet_tip', 1);
  await pass(2);
  // Holds the first status answer back until both taps are made. `mockReturnValueOnce` replaces
  // one call only, so a second request would reach the real method.
  let answer = (_isKnown: boolean): void => {};
  const coming = new Promise<boolean>((resolve) => {
    answer = resolve;
  });
  vi.spyOn(use(Planet)!, 'reqPlanetStatus').mockReturnValueOnce(coming);
  await taps('main/guild');
  await pass(2.1);
  await taps('main/guild');
  answer(true);
  await sees('加入星球');
  await pass(1);
  await taps('close');
  await pass(1);
  // A second dialog would still be seen here, because only one was closed.
  expect(isSeen('加入星球')).toBe(false);
});

test('batch after batch shows every guild once, also when a page fails in between', async () => {
  await opens();
  const seen = rows();
  // Only one request for a page fails, so the next tap can go on with the list.
  server.failures.set({ [`${PATH}/recommended_list`]: { status: 500, times: 1 } });
  while (!toasts.includes('没有更多星球了')) {
    await taps('换一批');
    // A failed page or the end of the list gives another toast. The rows are not counted then, or
    // the old batch would go in twice.
    if (toasts.at(-1) !== '刷新成功') continue;
    seen.push(...rows());
    // The button is counting down now and this tap must do nothing. If it fetched a batch, those
    // guilds would be missing from `seen`.
    await taps('5秒');
    await pass(5);
  }
  // Sorting makes the order irrelevant, but a guild shown twice or left out still makes the lists
  // differ.
  expect(seen.sort()).toEqual(
    listed()
      .map(({ id }) => `ID:${id}`)
      .sort(),
  );
  expect(toasts.filter((toast) => toast !== '刷新成功')).toEqual(['网络异常，请稍候重试', '没有更多星球了']);
});

test('a quick join that fails can be tried again, and then leads into the lobby', async () => {
  await sleeps(24);
  await opens();
  server.failures.set({ [`${PATH}/quick_join`]: { status: 500, times: 1 } });
  await taps('快速加入');
  await taps('快速加入');
  await sees('garden/member');
  expect([toasts, isSeen('快速加入')]).toEqual([['网络异常，请稍候重试', '成功空降星球'], false]);
});

test('the search takes digits only, and a guild that refused the player can be asked again after a pause', async () => {
  const { id, name } = fitting(EJoinLimit.ALLOW_ANYONE);
  await opens('查找星球');
  await searches(id);
  await sees(name);
  // The first two are refused for their form. The last consists of digits, so it is searched for
  // and not found, which also removes the earlier result.
  for (const wrong of ['12a', '', '7']) await searches(wrong);
  expect([toasts.splice(0), isSeen(name), isSeen('请输入星球ID进行查找')]).toEqual([
    ['请输入正确的星球ID', '请输入正确的星球ID', '搜索失败'],
    false,
    true,
  ]);
  await searches(id);
  // The limit rises only after the guild was found, so the row on screen still stems from a limit
  // of 1 and the refusal comes with the tap.
  guilds.change(id, (guild) => Object.assign(guild, { skinLimit: 4 }));
  await taps('加入');
  guilds.change(id, (guild) => Object.assign(guild, { skinLimit: 1 }));
  await taps('2秒');
  expect([toasts, guilds.of(uid)]).toEqual([['皮肤数量不足无法申请'], undefined]);
  await taps('加入');
  await sees('garden/member');
  expect(guilds.of(uid)!.id).toBe(id);
});

test('a player who has applied finds that guild first, and can take the application back', async () => {
  const guild = fitting(EJoinLimit.NEEDS_APPROVAL);
  // The chief is told not to admit anyone, so the application stays open until the test takes it
  // back.
  server.town.script({ uid: chiefOf(guild).uid, habits: { admits: false } });
  await opens('查找星球');
  await searches(guild.id);
  await taps('加入');
  expect([toasts, admissions.appliedTo(uid)]).toEqual([['已提交星球申请'], guild.id]);
  await taps('panel/close');
  await pass(2);
  await opens();
  await sees(guild.name);
  await taps('取消申请');
  await sees('加入');
  expect([admissions.appliedTo(uid), isSeen('取消申请')]).toEqual([undefined, false]);
});

// The first three buttons try to enter or found a guild and report the membership. The last one
// finds no application to cancel, so its toast differs although the player ends up in the lobby
// too.
test.each([
  { tab: '推荐星球', button: '快速加入', told: '你已加入星球' },
  { tab: '推荐星球', button: '加入', told: '你已加入星球' },
  { tab: '创建星球', button: 'create', told: '你已加入星球' },
  { tab: '查找星球', button: '取消申请', told: '取消申请失败' },
])('a player who was admitted while the dialog is open gets in by $button', async ({ tab, button, told }) => {
  const guild = fitting(EJoinLimit.NEEDS_APPROVAL);
  server.town.script({ uid: chiefOf(guild).uid, habits: { admits: false } });
  admissions.apply(uid, guild);
  await opens(tab);
  // Without a name, the create button would complain about that instead.
  if (tab === '创建星球') await types('name-input', '草莓星');
  // Admitted on the server after the dialog has opened, so the client still takes the player for
  // an applicant.
  admissions.admit(uid);
  await taps(button);
  await sees('garden/member');
  expect([toasts, guilds.of(uid)!.id, isSeen('加入星球')]).toEqual([[told], guild.id, false]);
});

test('a founder is told what is wrong with a name, gets what they chose, and must wait to found again', async () => {
  await sleeps(24);
  await opens('创建星球');
  // The last name is seven characters and an emoji, which counts as two UTF-16 units: 9 in all,
  // over the limit of 8. It is shortened to the seven characters, with no half emoji left, and the
  // guild is founded. That is why three names give four toasts. Each arrow is tapped three times
  // in all, and the choices survive the refused attempts.
  for (const name of [' ', '白痴星', '一二三四五六七😀']) {
    await types('name-input', name);
    await taps('join-limit/right');
    await taps('skin-limit/left');
    await pass(1);
    await taps('create');
  }
  await sees('garden/member');
  expect(toasts.splice(0)).toEqual(['请输入星球名', '星球名称不符合规则', '星球名字最多8个字符', '新的星球诞生！']);
  expect(guilds.of(uid)).toMatchObject({ name: '一二三四五六七', joinLimit: EJoinLimit.ALLOW_ANYONE, skinLimit: 2 });

  // Leaving the guild on the server doesn't end the pause after founding, which the button shows
  // next.
  guilds.remove(uid);
  await taps('back_btn');
  await opens('创建星球');
  await taps('创建冷却中');
  expect(toasts).toEqual(['创建冷却中']);
});

test.each([
  ['join', () => use(Planet)!.joinPlanet({ planetId: fitting(EJoinLimit.NEEDS_APPROVAL).id })],
  ['found one', () => PlanetDataMgr.instance.createPlanet({ name: '又一颗', joinRestriction: 3, skinNumLimit: 1 })],
])(
  "a player who doesn't know that they are a member and wants to %s learns it, and loses the dot of the tip",
  async (_, asks) => {
    // The client first learns that there is no guild. The membership added further down is then
    // unknown to it until the request is answered.
    if (guilds.of(uid)) guilds.remove(uid);
    await PlanetDataMgr.instance.reqPlanetStatus();
    void setUserSetting('planet_tip', 0);
    onTestFinished(() => void setUserSetting('planet_tip', 1));
    await use(Planet)!.reqOpenStatus();
    expect(dot()).toBe(1);
    guilds.add(fitting(EJoinLimit.ALLOW_ANYONE).id, uid);
    await asks();
    // The client learns of its guild by itself after the refusal, so the check is repeated until
    // it holds.
    await until(() => expect([use(Planet)!.planetId, dot()]).toEqual([guilds.of(uid)!.id, 0]));
  },
);

// An error and an answer that never comes must end in the same toast. Neither has `times`, so the
// failure lasts until the hook clears it.
test.each([{ status: 500 }, { reply: 'never' as const }])(
  "the hall's button says so when it can't find out the player's guild: %j",
  async (failure) => {
    const runOut = watchLimits(5 * SECOND);
    server.failures.set({ [`${PATH}/status`]: failure });
    await taps('main/guild');
    await runOut();
    await pass(1);
    expect([toasts, isSeen('加入星球')]).toEqual([['网络异常，请稍后再试'], false]);
  },
);

test("the hall's button says when the guilds' tables load too slowly, and opens nothing later", async () => {
  let arrive = (_isHere: boolean) => {};
  const tables = vi.spyOn(use(Planet)!, 'loadCfg').mockReturnValue(new Promise((resolve) => (arrive = resolve)));
  onTestFinished(() => tables.mockRestore());
  await taps('main/guild');
  await pass(6);
  // The tables arrive after the player was told of the failure, and the dialog must stay shut.
  arrive(true);
  await pass(1);
  expect([toasts, isSeen('加入星球')]).toEqual([['网络异常，请稍后再试'], false]);
});

test("the hall's button leads nowhere while the guilds are closed", async () => {
  // Changed in the client only, so asking the server at the end restores the real value.
  PlanetDataMgr.instance.openStatus!.planetStatus = false;
  await taps('main/guild');
  await pass(1);
  expect([toasts, isSeen('加入星球')]).toEqual([['星球维护中'], false]);
  await use(Planet)!.reqOpenStatus();
});

test("the hall's button asks whether the guilds are open when that isn't known yet", async () => {
  PlanetDataMgr.instance.openStatus = undefined;
  // The first question fails and is reported. The second tap must ask again, since the status is
  // still unknown.
  server.failures.set({ [`${PATH}/open_status`]: { status: 500, times: 1 } });
  await taps('main/guild');
  await pass(2.5);
  expect(toasts.splice(0)).toEqual(['网络异常，请稍后再试']);
  await taps('main/guild');
  await sees('加入星球');
});

test("a late answer to the hall's button doesn't disturb a game that was begun meanwhile", async () => {
  let answer = (_isKnown: boolean) => {};
  const status = vi
    .spyOn(use(Planet)!, 'reqPlanetStatus')
    .mockReturnValue(new Promise((resolve) => (answer = resolve)));
  onTestFinished(() => status.mockRestore());
  // The player starts another game while the status request is pending. The answer then comes in
  // the first level, where neither dialog nor lobby may appear.
  for (const each of ['main/guild', '加入咪波群', '开始!']) await taps(each);
  await sees('第 1 关');
  answer(true);
  await pass(2);
  expect([isSeen('加入星球'), isSeen('俺的小星球')]).toEqual([false, false]);
});

// On this platform the founding tab is missing, but the tip and a full batch of six rows remain.
test('where nothing can be typed there is only the list', async () => {
  playIn(Platform.xhs, { canIUse: undefined });
  await opens();
  expect([isSeen('join-tip'), isSeen('创建星球'), rows().length]).toEqual([true, false, 6]);
});
