/*
 * Tests the guild's information dialogs, and the offers and lists around them, in one running game
 * with a test server. The tests share that game, so the helpers read the guild, the rows and the
 * dots afresh at each call. A test joins a prepared guild or opens a dialog, taps by visible words
 * or node names, and compares the server's state, the toasts and what can be seen. Slow, failing
 * or lost answers are staged at the server or on the manager.
 */
import { describe, expect, onTestFinished, test, vi } from 'vitest';
import { Platform } from '#core/environment/platform-utils';
import { ResConfig } from '#core/res-config';
import { assets } from '#engine';
import { press } from '#engine/onlooker';
import { pass, tapTwice, touches, until } from '#engine/testing';
import { playIn } from '#host/testing';
import { refuse } from '#host/testing/fake-app';
import { PHOTO } from '#host/testing/services';
import { EJob, SetPlanetBaseInfoAck } from '#messages/planet';
import { PlanetGameType } from '#messages/planet-game';
import { NO_ANSWER } from '#net/ask';
import { NoAnswer } from '#net/socket/requests';
import { QRCODE_UPLOAD } from '#schema/group-qrcode';
import { ItemId } from '#schema/items';
import { messagePaths } from '#schema/paths';
import { DAY, SECOND } from '#schema/times';
import { playing, watchLimits } from '#testing';
import { PopManagerNew } from '#ui/dialog';
import { GuideHandManager } from '#ui/guide/guide-hand-manager';
import { ItemDataManager } from '#ui/item/item-data-manager';
import { RedDotManager } from '#ui/red-dot/red-dot-manager';
import { baseInfoOf } from '../../../../server/features/planet/views';
import { freeResidents } from '../../../../server/services/guilds/prepared';
import { tapsInVain } from '../../planet-furniture/testing';
import { DialogGetGameCoin } from '../free-coins/dialog-get-game-coin';
import { entersLobby, joinsGuild } from '../lobby/testing';
import { PlanetDataMgr } from '../manager/planet-data-mgr';
import { DialogPlanetApplication } from '../members/dialog-planet-application';
import { PlanetApplicationItem } from '../members/planet-application-item';
import { PlanetMembers } from '../members/planet-members';
import { PlanetMembersConsole } from '../members/planet-members-console';
import { PlanetMembersItem } from '../members/planet-members-item';
import { EPlanetTaskType, PlanetGuideE, PlanetReqEntryGameEvent, PlanetTasks } from '../planet.api';
import { DialogPlanetSettings } from '../settings/dialog-planet-settings';
import { placeInRing } from './member-ring';
import { opensInfo } from './testing';

const game = await playing();
const { server, uid, does, taps, types, sees, isSeen, shown, toasts } = game;
const { guilds } = server;

const manager = PlanetDataMgr.instance;
/**
 * Looks the guild up at each call, so it reflects what a test has just changed. It needs a player
 * who is in a guild; tests that quit ask `guilds.of(uid)` instead.
 */
const own = () => guilds.of(uid)!;
const nameOf = (id: string) => server.cards.of(id)!.name;
/**
 * Gives the rows as the player reads them, from the highest down, rather than in the order of
 * their nodes. Rows that aren't live are left out.
 */
const listed = () =>
  shown(PlanetMembers)
    .list.node.getAllBelow(PlanetMembersItem)
    .filter(({ node }) => node.isLive)
    .sort((one, other) => other.node.y - one.node.y)
    .map(({ labels }) => `${labels.name.text} ${labels.job.text}`);
const applicantsDot = () =>
  RedDotManager.instance.getRedDotCount('game,planet,planetInfo,planetMembers,planetMembersApplication');
/** The next question over the guild's connection gets no answer. */
const losesAnswer = () => vi.spyOn(manager, 'request').mockRejectedValueOnce(new NoAnswer('timeout'));

test('the first member stands in the middle, eight around them, and the tenth begins the outer ring', () => {
  // Indices 1 and 3 are a quarter turn apart, which leaves an eighth for each step: (42, -101)
  // turned by 90 degrees is (101, 42). Both lie about 109 from the middle, and index 9 about 209.
  expect([0, 1, 3, 9].map(placeInRing)).toEqual([
    { x: 0, y: 0 },
    { x: 42, y: -101 },
    { x: 101, y: 42 },
    { x: 134, y: -160 },
  ]);
});

// With the furniture closed, not even a chief sees either part. Once it is open, a plain member
// gets the ranking, but not the button to furnish.
test.each([
  ['chief', false, []],
  ['member', true, ['贡献排行']],
  ['admin', true, ['贡献排行', '星球装扮']],
] as const)('a %s, with the furniture open: %s, has %j', async (job, isOpen, parts) => {
  const before = guilds.isDressUpOpen;
  // The server is shared by all the tests, so the flag is put back even if this one fails.
  onTestFinished(() => void Object.assign(guilds, { isDressUpOpen: before }));
  guilds.isDressUpOpen = isOpen;
  // The manager learns of the flag by asking, and the dialog reads it while it is being built, so
  // this must come before the dialog opens.
  await manager.reqOpenStatus();
  await opensInfo(game, { job });
  expect(['贡献排行', '星球装扮'].filter(isSeen)).toEqual(parts);
});

describe('the members', () => {
  test('are listed by job and activity, and the list follows members who come, go and are promoted', async () => {
    const { id, members } = joinsGuild(game, { size: 4 });
    const [chief, idle, busy] = members.map((member) => member.uid) as [string, string, string];
    // The player's 5 falls between the other two, so the expected order after the chief is 9, 5,
    // 1.
    for (const [each, activity] of [
      [idle, 1],
      [busy, 9],
      [uid, 5],
    ] as const)
      guilds.changeMember(each, { activity });
    const rows = (...all: [string, string][]) => all.map(([each, job]) => `${nameOf(each)} ${job}`);
    await entersLobby(game);
    await does('union_info_btn', '星球成员');
    expect(listed()).toEqual(rows([chief, '球长'], [busy, '球员'], [uid, '球员'], [idle, '球员']));
    expect(['申请列表', '星球优化'].filter(isSeen)).toEqual([]);

    const [newcomer] = freeResidents(server, 1, 'newcomer') as [string];
    guilds.add(id, newcomer);
    guilds.setJob(idle, EJob.Admin);
    await sees('成员数量：5/20');
    await pass(0.1);
    // The least active member now stands above the busiest, because the job counts before the
    // activity.
    expect(listed()).toEqual(
      rows([chief, '球长'], [idle, '球管理'], [busy, '球员'], [uid, '球员'], [newcomer, '球员']),
    );
    // Somebody has joined and somebody was promoted, yet the player is told just once.
    expect(toasts).toEqual(['球员信息已变更']);
    // The page is still open: the button for applications has to appear without opening it anew.
    guilds.setJob(uid, EJob.Admin);
    await sees('申请列表');
  });

  // An administrator gets a button only for plain members. The chief's middle button depends on
  // the job that the other one holds.
  test.each([
    ['member', EJob.Member, []],
    ['admin', EJob.Admin, []],
    ['admin', EJob.Member, ['踢出星球']],
    ['chief', EJob.Member, ['转让球长', '设为管理', '踢出星球']],
    ['chief', EJob.Admin, ['转让球长', '撤销管理', '踢出星球']],
  ] as const)('a %s who taps somebody of job %i gets %j', async (job, theirs, buttons) => {
    const other = (await opensInfo(game, { job, size: 3 })).members[1]!.uid;
    guilds.setJob(other, theirs);
    await does('星球成员', nameOf(other));
    expect(['转让球长', '设为管理', '撤销管理', '踢出星球'].filter(isSeen)).toEqual(buttons);
  });

  test('a tap counts even if somebody joins while the finger is down', async () => {
    const { id, members } = await opensInfo(game, { job: 'chief', size: 4 });
    await does('星球成员');
    // The finger goes down here and comes up only after the list has taken in the newcomer. The
    // tap must still reach the member who was pressed, and not be lost or open another's buttons.
    const finger = press(nameOf(members[1]!.uid));
    guilds.add(id, freeResidents(server, 1, 'newcomer')[0]!);
    await sees('成员数量：5/20');
    await pass(0.1);
    touches.lift(1, finger);
    expect(shown(PlanetMembersConsole).userInfo?.userId).toBe(members[1]!.uid);
  });

  test('a chief can cancel a removal and take a job back, and the buttons close when the member is gone', async () => {
    const other = (await opensInfo(game, { job: 'chief', size: 3 })).members[1]!.uid;
    guilds.setJob(other, EJob.Admin);
    await does('星球成员', nameOf(other), '踢出星球', '再想想', '撤销管理', '确认');
    // The cancelled removal leaves all three in the guild. The other member's job is 3 again, like
    // the plain member's, and the 1 is the chief's.
    expect([own().members.map(({ job }) => job), isSeen('console')]).toEqual([[3, 3, 1], false]);
    await does(nameOf(other));
    // The removal is asked of the manager directly and not through the buttons, so they have to
    // notice by themselves that their member is gone.
    manager.reqRemoveUserFromPlanet(other);
    await sees('成员数量：2/20');
    expect(isSeen('console')).toBe(false);
  });

  test("a question about a member whose job changed meanwhile doesn't close another member's buttons", async () => {
    const [one, other] = (await opensInfo(game, { job: 'chief', size: 3 })).members.map((each) => each.uid);
    await does('星球成员', nameOf(one!), '踢出星球');
    // The job changes while the question is open. The removal is still carried out, which leaves
    // two members, but by then the buttons belong to the other one and must stay open.
    guilds.setJob(one!, EJob.Admin);
    await does('确认', nameOf(other!));
    await pass(0.5);
    expect([own().members.length, isSeen('console')]).toEqual([2, true]);
  });

  test("a chief can try again when the confirmation doesn't load", async () => {
    const { path } = ResConfig.commonSecondaryPop2;
    const other = (await opensInfo(game, { job: 'chief', size: 3 })).members[1]!.uid;
    await does('星球成员', nameOf(other));
    // Bound before the spy is set, so that the mock can pass all other paths to the real loader
    // without calling itself.
    const load = assets.load.bind(assets);
    const failing = vi.spyOn(assets, 'load').mockImplementation((wanted, kind) => {
      return wanted === path ? Promise.reject(new Error('offline')) : load(wanted, kind);
    });
    await does('踢出星球');
    await until(() => toasts.includes('弹窗加载失败'));
    failing.mockRestore();
    await does('踢出星球', '确认');
    expect(own().members).toHaveLength(2);
  });

  test('only switching the automatic removal on asks for confirmation; it completes the hand guide', async () => {
    await opensInfo(game, { job: 'admin' });
    // The guide starts at its second step, so tapping the members' tab completes that one and
    // makes the switch the next.
    GuideHandManager.instance.setGuideCurrentIndex('autoKickOut_planetMember');
    await does('星球成员', 'toggle', '取消');
    expect(own().removesIdle).toBe(false);
    await does('toggle', '确认开启');
    expect(own().removesIdle).toBe(true);
    await does('toggle');
    // The two bits are 128 and 256, together 384. The mask is cut down to them, so bits of other
    // guides don't matter.
    const bits = PlanetGuideE.AutoKickOutTouchPlanetMember | PlanetGuideE.AutoKickOutAutoToggle;
    expect([own().removesIdle, manager.guideMask & bits]).toEqual([false, bits]);
  });

  test("a second tap on the switch doesn't undo the first while the line is slow", async () => {
    await opensInfo(game, { job: 'admin' });
    await does('星球成员', 'toggle', '确认开启');
    // The delay begins only after the switch is on, so that it holds up just the two taps that
    // follow.
    server.failures.set({ '/gateway/ws_planet': { socket: 'delay', delay: 3 * SECOND } });
    await does('toggle', 'toggle');
    // This is longer than two delays of 3 s, so a request from the second tap would have had time
    // to take effect before the check.
    await pass(8);
    server.failures.set({});
    await pass(4);
    expect(own().removesIdle).toBe(false);
  });
});

test('a double tap refuses one applicant, and not the next one too', async () => {
  await opensInfo(game, { job: 'chief', applicants: 3 }, '星球成员', '申请列表');
  const rows = () => shown(DialogPlanetApplication).content.getAllBelow(PlanetApplicationItem);
  await tapTwice(rows()[0]!.refuseBtn.node);
  // Once a row is gone, the next applicant may move up under the finger. One refusal out of three
  // must leave two.
  expect(rows()).toHaveLength(2);
});

test.each([0.5, 1.5])('the red dot goes out even if the list closes %f s after the last decision', async (seconds) => {
  await opensInfo(game, { job: 'chief', applicants: 1 }, '星球成员', '申请列表');
  // With answers that take 1 s, closing after 0.5 s comes before the answer and closing after 1.5
  // s comes after it. In both cases the dot still counts 1 while the list is open, and goes out
  // once it is closed.
  server.failures.set({ '/gateway/ws_planet': { socket: 'delay', delay: SECOND } });
  await taps('通过');
  await pass(seconds);
  expect(applicantsDot()).toBe(1);
  shown(DialogPlanetApplication).close();
  await until(() => applicantsDot() === 0);
});

test('applicants are admitted while there is room, and a decision that is lost can be made again', async () => {
  await opensInfo(game, { job: 'chief', size: 19, applicants: 3 }, '星球成员', '申请列表');
  const rows = () => shown(DialogPlanetApplication).content.getAllBelow(PlanetApplicationItem);
  const decides = async (button: 'agreeBtn' | 'refuseBtn') => {
    // The first row is looked up at each decision, because the one before may have removed a row.
    await taps(rows()[0]![button].node);
    await pass(2);
  };
  await decides('agreeBtn');
  // A list that can't be loaded removes no rows.
  vi.spyOn(manager, 'reqApplicationList').mockResolvedValueOnce({ failure: { kind: 'unanswered' } });
  await decides('agreeBtn');
  // The first admission fills the guild, 19 + 1 = 20, and the second is turned down. So 3 - 1 = 2
  // rows are left, and the dot agrees.
  expect([rows().length, applicantsDot(), isSeen('成员数量：20/20')]).toEqual([2, 2, true]);
  // Of the three refusals that follow, the first is lost and keeps its row. The other two empty
  // the list.
  losesAnswer();
  await decides('refuseBtn');
  await decides('refuseBtn');
  await decides('refuseBtn');
  expect(toasts).toEqual(['新球员空降！', '成员已达上限，无法加入', '操作失败，请稍候重试', '拒绝加入', '拒绝加入']);
  expect(isSeen('没有更多的申请')).toBe(true);
});

describe('the settings', () => {
  async function writesNotice(notice: string): Promise<void> {
    await does('编辑公告');
    await types('notice-input', notice);
    // Typing may have closed the editor already, so it is closed by hand only if it still shows.
    if (isSeen('notice-editor')) await does('notice-editor/panel/close');
  }

  test('are checked, can be saved again after a refusal, and keep a new name for days', async () => {
    await opensInfo(game, { job: 'chief' }, '星球设置');
    await types('name-input', '');
    await does('保存');
    // Name and notice are both bad now, but the next save tells of the notice alone. The name gets
    // its turn once the notice is emptied, and only after the change has been confirmed.
    await types('name-input', '甲|乙');
    await writesNotice('快来*');
    await does('保存');
    await writesNotice('');
    await does('保存', '确认更改');
    await types('name-input', '新名字');
    // Word of the guild's settings comes in while the form is open, still with the old name. What
    // the player has typed must survive it, as the saved name below shows.
    server.lobbies.push(
      own().id,
      new SetPlanetBaseInfoAck({ code: SetPlanetBaseInfoAck.AckCode.Changed, info: baseInfoOf(own()) }),
    );
    await does('join-limit/right', 'skin-limit/left', '保存', '确认更改');
    expect(own()).toMatchObject({ name: '新名字', notice: '', joinLimit: 2, skinLimit: 4 });
    expect([isSeen('保存'), isSeen('球长很懒，什么都没写······')]).toEqual([false, true]);
    await does('星球设置', 'rename-blocker');
    expect(toasts).toEqual([
      '请输入星球名',
      '星球公告不符合规范',
      '星球名称不符合规则',
      '设置成功',
      '星球名每三天可更改一次，目前冷却中。',
    ]);
  });

  test('can only be read by an administrator, who can still quit after a request was lost', async () => {
    await opensInfo(game, { job: 'admin' }, '星球设置', '允许任何人加入');
    expect([toasts, ['保存', '编辑公告', 'join-limit/right'].filter(isSeen)]).toEqual([['只有球长可以设置'], []]);
    losesAnswer();
    await does('quit', '确认退出');
    // Only the first request was lost, so quitting again from the same form works and leaves no
    // dialog over the hall.
    await does('quit', '确认退出');
    await sees('main/guild');
    expect([guilds.of(uid), PopManagerNew.instance.hasAnyPop()]).toEqual([undefined, false]);
  });

  test('lead a member who quits to the hall, without word of a removal, even if the answer is lost', async () => {
    await opensInfo(game, {}, '星球设置', 'quit');
    await tapsInVain(game, '确认退出', 'answer');
    await sees('main/guild');
    // The server has let the player go although the answer never came, so the game has to end in
    // the hall all the same.
    expect([toasts, guilds.of(uid), PopManagerNew.instance.hasAnyPop()]).toEqual([
      ['退出星球', NO_ANSWER],
      undefined,
      false,
    ]);
  });

  test("put the text of Douyin's keyboard into the right field, and dim the save button for asterisks", async () => {
    await opensInfo(game, { job: 'chief' });
    const app = playIn(Platform.tt);
    app.answers(app.events('KeyboardComplete'));
    await does('星球设置', '编辑公告');
    const { nameField, noticeLabel, saveBtn } = shown(DialogPlanetSettings);
    // The event carries a text but names no field. With the notice's editor open, the text belongs
    // to the notice, and the name must stay as it was.
    app.tells('KeyboardComplete', { value: '快来**' });
    expect([nameField.myString, noticeLabel.text, saveBtn.node.opacity]).toEqual(['星光茶园', '快来**', 120]);
  });

  test("don't let a chief with members quit, nor a former chief save", async () => {
    const { members } = await opensInfo(game, { job: 'chief', size: 2 }, '星球设置', 'quit', '知道了');
    expect(own().members).toHaveLength(2);
    // The job passes to the other member while the form still offers to save, so the refusal has
    // to come at the moment of saving.
    guilds.setJob(members[0]!.uid, EJob.Chief);
    await does('保存');
    expect(toasts.at(-1)).toBe('只有球长可以设置');
  });
});

test('the list of games starts those that are open, and has a badge where a task is left', async () => {
  const started = vi.fn();
  PlanetReqEntryGameEvent.on(started);
  onTestFinished(() => void PlanetReqEntryGameEvent.off(started));
  joinsGuild(game);
  await entersLobby(game);
  // No game is open, so a tap on a card brings a toast and starts nothing.
  manager.setPlanetGameInfo([]);
  await does('玩法选择', 'zandor/card');
  expect([toasts, started.mock.calls, isSeen('更多玩法，敬请期待')]).toEqual([['玩法即将开启'], [], true]);
  const { daily, zandor } = EPlanetTaskType;
  // Of the two daily tasks one stands at 0 of 1, so that card gets a badge. Zandor's only task is
  // done, 1 of 1, and its card gets none.
  const taskList = [
    [daily, 0],
    [daily, 1],
    [zandor, 1],
  ].map(([type, progress]) => ({ type, progress, target: 1 }));
  PlanetTasks.manager!.eventMgr.onGetMemberMissionInfoEvent.emit({ taskList } as never);
  expect(['daily/card/task', 'zandor/card/task', 'fennix/card'].filter(isSeen)).toEqual(['daily/card/task']);

  manager.setPlanetGameInfo([PlanetGameType.Fennix]);
  await does('panel/close', '玩法选择');
  // Fennix has a card only now that it is open, and no mask on it. Zandor is closed and keeps its
  // card under a mask.
  expect(['fennix/card', 'fennix/card/mask', 'zandor/card/mask'].map(isSeen)).toEqual([true, false, true]);
});

test("a video's coins are shown once, also when the first request fails", async () => {
  playIn(Platform.wx);
  const before = server.wallet.count(uid, ItemId.PlanetCoin);
  await game.open(ResConfig.getGameCoinPop, { count: 900 });
  await sees('(游玩该玩法需最少拥有 900 星球币)');
  // Only one request fails, so the first tap ends in a toast and the second brings the coins.
  server.failures.set({ [messagePaths.planet]: { status: 500, times: 1 } });
  await does('获得');
  await does('获得');
  await sees('奖励发放');
  // The server's wallet and the client's inventory must both have grown by 200 once. The event for
  // the lobby's counter must not add the coins again.
  const counts = [
    server.wallet.count(uid, ItemId.PlanetCoin),
    ItemDataManager.instance.getItemCount(ItemId.PlanetCoin),
  ];
  expect([toasts[0], counts, isSeen('金币不足')]).toEqual([
    '请求看广告失败，请稍后再试',
    [before + 200, before + 200],
    false,
  ]);
});

test('no video begins once the offer is closed, and a request that is never answered blocks nothing', async () => {
  playIn(Platform.wx);
  const coins = () => server.wallet.count(uid, ItemId.PlanetCoin);
  const before = coins();
  await game.open(ResConfig.getGameCoinPop, {});
  shown(DialogGetGameCoin).adBtn.click();
  // The offer closes right after the tap. Had a video been paid for, the wallet would have grown
  // by 200 in the seconds that follow.
  shown(DialogGetGameCoin).close();
  await pass(3);
  expect(coins()).toBe(before);

  await game.open(ResConfig.getGameCoinPop, {});
  const runOut = watchLimits();
  server.failures.set({ [messagePaths.planet]: { reply: 'never', times: 1 } });
  await does('获得');
  await runOut();
  await pass(1);
  await does('获得');
  await sees('奖励发放');
  expect([toasts[0], coins()]).toEqual(['请求看广告失败，请稍后再试', before + 200]);
});

describe("the group's code", () => {
  async function opensCode(job: 'chief' | 'member', calls = {}) {
    joinsGuild(game, { job });
    await entersLobby(game);
    const app = playIn(Platform.wx, calls);
    await does('union_info_btn', 'qr-code');
    // The app is returned so that a test can look up which of its functions were called.
    return app;
  }

  test('is uploaded once a day, handed out by the service, and runs out', async () => {
    const app = await opensCode('chief');
    await does('上传', '确 定', '上传', '查看');
    await sees(`加入${own().id}星球`);
    await does('确定');
    expect(toasts).toEqual(['上传成功', '今日上传次数已用完']);
    const [{ sessionFrom }] = app.calls('openCustomerServiceConversation') as [{ sessionFrom: string }];
    // `sessionFrom` is JSON whose `params` is again a text of JSON, hence the two parses. The code
    // inside is posted to the server, whose reply must hold the uploaded photo.
    const body = new URLSearchParams({ read_code: JSON.parse(JSON.parse(sessionFrom).params).readCode });
    const reply = await fetch(`${server.address}/image/wx/wx_group_qrcode`, { method: 'POST', body });
    expect(await reply.json()).toMatchObject({ data: { image_base64: PHOTO } });

    // The upload is dated back instead of moving the clock. At exactly seven days the code already
    // counts as run out.
    server.store.table<{ time: number }>('guildQrCodes').update(own().id, () => ({ time: server.clock.now - 7 * DAY }));
    await does('qr-code');
    await sees('距离上次上传二维码已过7天，需要重新上传');
    expect(isSeen('查看')).toBe(false);
  });

  // In the first four rows the server's code decides the words, and 77 gets the general ones. In
  // the last three the app's answer ends the upload first; a request that got through would tell
  // '上传失败' instead. 1048577 is 1024 * 1024 + 1, one more than 1M allows.
  test.each([
    [10028, {}, '操作频繁, 请稍候重试'],
    [10029, {}, '二维码格式错误,请选择正确的群二维码'],
    [10031, {}, '上传失败, 请稍候重试'],
    [77, {}, '上传失败'],
    [77, { chooseMedia: { tempFiles: [{ size: 1048577 }] } }, '图片大小不能超过1M'],
    [77, { chooseMedia: refuse('cancel') }, '选择图片失败'],
    [77, { getFileSystemManager: {} }, '读取图片失败'],
  ])('with code %i and an app like %j only tells "%s"', async (code, calls, toast) => {
    await opensCode('chief', calls);
    server.failures.set({ [QRCODE_UPLOAD]: { code } });
    await does('上传', '确 定');
    await until(() => toasts.length > 0);
    // No other dialog has opened on top.
    await does('dialog-group-qrcode-pop/panel/close');
    expect(toasts).toEqual([toast]);
  });

  test('is refused to a member whose chief has uploaded none', async () => {
    await opensCode('member');
    await does('确定');
    expect([toasts, isSeen('在客服会话中输入')]).toEqual([['球长还未上传过二维码'], true]);
  });
});
