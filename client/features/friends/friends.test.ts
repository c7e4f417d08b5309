/*
 * Plays the feature through its dialogs against a test server: steps tap and type by what is on
 * the screen, and checks read rows, toasts, the manager's data and the server's friendships. The
 * tests share one game, one server and mostly one manager, so each begins by ending the player's
 * friendships, and must itself undo the switches it has changed. Failures are scripted in
 * `server.failures`, while held or lost answers stand for a slow or broken line. Time moves with
 * `pass` and `sleeps`.
 */
import { beforeEach, describe, expect, onTestFinished, test, vi } from 'vitest';
import { reports } from '#core/analytics/analytics';
import { OnDayPassedEvent } from '#core/events/event-bus';
import { use } from '#core/feature';
import { ResConfig } from '#core/res-config';
import { activityText, formatLastTimeStr } from '#core/text/time-texts';
import { DateManager } from '#core/time/date-manager';
import { type Node, stage } from '#engine';
import { answers, pass, tapTwice, until } from '#engine/testing';
import { C2FS_AddFriend, C2FS_GetApplyList, FS2C_AddFriend_Ack } from '#messages/friend';
import { joinGame } from '#net/join-game';
import { messagePaths } from '#schema/paths';
import { holdNextAnswer, loseAnswers, playing, watchLimits } from '#testing';
import { hideLoading, showLoading } from '#ui/loading/progress-hub';
import { RedDotManager } from '#ui/red-dot/red-dot-manager';
import { TestPlayer } from '../../../server/testing';
import { Costume } from '../costume/costume.api';
import { Hall } from '../hall/hall.api';
import { AddFriendItem } from './adding/add-friend-item';
import { DialogAddFriend } from './adding/dialog-add-friend';
import { FriendApplicationItem } from './adding/friend-application-item';
import { FriendAction, FriendDataMgr } from './friend-data-mgr';
import { DialogFriend } from './list/dialog-friend';
import { FriendListItem } from './list/friend-list-item';
import { aGift } from './testing';

/**
 * The one toast for all the failures scripted here: an HTTP status, an error code, an answer that
 * was cut off, and one that never comes.
 */
const BROKEN = '服务器异常,请稍后重试1';

const { server, uid, open, shown, taps, types, drags, sees, isSeen, sleeps, switches, toasts } = await playing();
const manager = FriendDataMgr.instance;

beforeEach(async () => {
  for (const friend of server.friendships.of(uid)) server.friendships.end(uid, friend);
  // Without this the manager would still hold the friends of the test before, whose friendships
  // have ended on the server only.
  await manager.reqGetFriendList();
});

/** Gives the player new friends by their names, with the hours since their last visit. */
const befriends = (people: Record<string, number>) =>
  Object.entries(people).map(([nickName, hours]) => {
    // Seconds on the server's clock: 5 hours put the last visit 18000 seconds before now.
    const past = { lastSeen: server.clock.seconds - hours * 3600 };
    const friend = server.town.script({ nickName, habits: { past } });
    server.friendships.begin(uid, friend.uid);
    return friend;
  });

/**
 * Rows that aren't running are left out, and the others are sorted by their height on the screen,
 * where a greater y is higher up. The order of the nodes themselves needn't be the order the
 * player sees.
 */
const fromTop = <T extends { node: Node; isRunning: boolean }>(rows: T[]): T[] =>
  rows.filter(({ isRunning }) => isRunning).sort((one, other) => other.node.worldPosition.y - one.node.worldPosition.y);
const rows = () => fromTop(shown(DialogFriend).list.node.getAllBelow(FriendListItem));
const names = () => rows().map(({ nameLabel }) => nameLabel.text);
const recommended = () => fromTop(stage.root.getAllBelow(AddFriendItem));

/** Taps one after the other, slower than any button's pause. */
async function does(...steps: string[]): Promise<void> {
  for (const step of steps) {
    await pass(1.1);
    await taps(step);
  }
  // Leaves time for the answer to the last tap before the caller checks anything.
  await pass(0.3);
}

test('the hall counts applicants, whom the player accepts or refuses, the latest first', async () => {
  const dot = () => RedDotManager.instance.getRedDotCount('game,menu,friend');
  await pass(0.1);
  // The manager keeps the earlier applicant first, while the dialog shows the later one on top.
  // The test needs these two applicants to be there from the start.
  const [early, late] = manager.getApproveList()!;
  expect(dot()).toBe(2);
  await does('咪波友', '申请列表');
  expect((await sees(late!.name)).worldPosition.y).toBeGreaterThan((await sees(early!.name)).worldPosition.y);
  // Opening the list counts as having seen the applicants, so the red dot goes out.
  expect(dot()).toBe(0);

  const agree = async () => (await sees(late!.name)).parent!.find('button')!;
  // Only one request fails, so the first tap on the button brings a toast and the second one makes
  // the friend.
  server.failures.set({ [messagePaths.friend]: { status: 500, times: 1 } });
  await taps(await agree());
  // Waits out the button's pause, or the second tap would be ignored.
  await pass(1.6);
  await taps(await agree());
  await sees('好友数量：1/100');
  // Refused applicants don't come back when the next list is lost.
  onTestFinished(() => void vi.restoreAllMocks());
  loseAnswers(C2FS_GetApplyList);
  await taps('拒绝');
  // The first toast came from the failed acceptance, so a second one means that the loss of the
  // list has been noticed.
  await until(() => toasts.length > 1);
  expect([isSeen('没有更多的申请'), toasts, names()]).toEqual([true, [BROKEN, BROKEN], [late!.name]]);
});

test('an applicant who was answered on another device leaves the list with the next tap', async () => {
  const suitor = await TestPlayer.enter(server, 'suitor');
  const { fid } = server.town.profile(uid)!;
  await suitor.ask('friend', new C2FS_AddFriend({ fid }), FS2C_AddFriend_Ack);
  await does('咪波友', '申请列表');
  // The friendship begins on the server alone, so the client still shows the applicant. The
  // refusal then makes it drop the row and count the new friend.
  server.friendships.begin(uid, suitor.uid);
  const before = manager.getApproveList()!.length;
  await taps('拒绝');
  await sees('好友数量：1/100');
  expect(manager.getApproveList()).toHaveLength(before - 1);
});

test('a double tap refuses one applicant, and not the next one too', async () => {
  const { fid } = server.town.profile(uid)!;
  // It takes two applicants: with a single one there would be no next row for the second tap to
  // hit.
  for (const name of ['first', 'second']) {
    const suitor = await TestPlayer.enter(server, name);
    await suitor.ask('friend', new C2FS_AddFriend({ fid }), FS2C_AddFriend_Ack);
  }
  await does('咪波友', '申请列表');
  await pass(0.2);
  const before = manager.getApproveList()!.length;
  await tapTwice(fromTop(stage.root.getAllBelow(FriendApplicationItem))[0]!.refuseBtn.node);
  expect(manager.getApproveList()).toHaveLength(before - 1);
});

test('players who apply during a game are counted when the hall shows again, and nobody twice', async () => {
  const dot = () => RedDotManager.instance.getRedDotCount('game,menu,friend');
  await does('咪波友', '申请列表', 'dialog-friend-application/panel/close', 'dialog-friend/panel/close');
  const returns = async (): Promise<number> => {
    // Hiding and showing the hall makes it ask for the applicants again, as happens when the
    // player comes back from a game.
    use(Hall)!.hideMainLayer();
    await pass(0.1);
    use(Hall)!.showMainLayer();
    await pass(0.1);
    return dot();
  };
  // Both later differences are taken from this number, so the second one includes the applicant of
  // the first sleep.
  const applicants = manager.getApproveList()!.length;
  expect(await returns()).toBe(0);
  await sleeps(4 * 24);
  // One more player has applied, and the dot shows 1 as well: those who were already seen aren't
  // counted again.
  expect([await returns(), manager.getApproveList()!.length - applicants]).toEqual([1, 1]);

  // Applicants who appear in the open list aren't counted at all.
  await does('咪波友', '申请列表');
  await joinGame();
  await sleeps(4 * 24);
  // This is the fetch for the red dot, made while the list is open. The list has grown by 2 in
  // all, yet the dot stays at 0, and the next return to the hall doesn't make up for it.
  await manager.reqGetApproveList(true);
  expect([dot(), manager.getApproveList()!.length - applicants, await returns()]).toEqual([0, 2, 0]);
});

test("players aren't told that the hall can't count applicants, but that their list doesn't load", async () => {
  const fresh = new FriendDataMgr();
  // One failure for each of the two calls below, of which only the one without `isRed` may show a
  // toast.
  server.failures.set({ [messagePaths.friend]: { status: 502, times: 2 } });
  await fresh.reqGetApproveList(true);
  expect(toasts).toEqual([]);
  await fresh.reqGetApproveList();
  expect(toasts).toEqual([BROKEN]);
});

test('a full list of applicants is reported once, however often the hall shows', async () => {
  // With a limit of 1, the applicants at hand are enough to fill the list. A new manager hasn't
  // reported anything yet.
  const fresh = Object.assign(new FriendDataMgr(), { maxFriendCount: 1 });
  const add = vi.spyOn(reports, 'add');
  for (const isRed of [true, true, false]) await fresh.reqGetApproveList(isRed);
  const told = add.mock.calls.filter(([{ properties }]) => properties.action === FriendAction.ApplicationsFull);
  // Three fetches make two reports, since the repeated fetch for the red dot adds none.
  expect(told).toHaveLength(2);
});

// The list rounds to the nearest unit and the gift text rounds down: 23.6 hours are 24 or 23, and
// 36 hours, or 1.5 days, are 2 days or 1. Below an hour the list says no more than “刚刚”, while the
// other text counts 3599 seconds as 59 full minutes. The list also stops at 30 days, where the
// other goes on to 40.
test.each([
  [59, '刚刚', '刚刚'],
  [3599, '刚刚', '59分钟前'],
  [3600, '1小时前', '1小时前'],
  [23.6 * 3600, '24小时前', '23小时前'],
  [36 * 3600, '2天前', '1天前'],
  [40 * 86_400, '30天前', '40天前'],
])('a visit %i seconds ago is “%s” in the list, and “%s” for a gift', (seconds, rough, exact) => {
  const time = DateManager.instance.serverSeconds - seconds;
  expect([activityText(time), formatLastTimeStr(time)]).toEqual([rough, exact]);
});

describe('the list', () => {
  test('begins with the last pinned, then the last active friend, and closes the gap after a removal', async () => {
    befriends({ 甲: 30, 乙: 0, 丙: 5, 丁: 800 });
    await does('menu', '俺的咪波友', '丁');
    expect(names()).toEqual(['乙', '丙', '甲', '丁']);
    // The actions of 丁 are still open from the last step. The first question is declined, so 丁 is
    // pinned once, and then 甲. The later pin goes on top, and 乙 and 丙 follow by their last visit.
    await does('置顶', '再想想', '置顶', '确认', '甲', '置顶', '确认');
    expect(names()).toEqual(['甲', '丁', '乙', '丙']);
    // Without its pin 丁 falls back to its place by activity, which is the last one after 800
    // hours. The removal of 乙 is first cancelled and then confirmed.
    await does('丁', '取消置顶', '确认', '乙', '删除', '取 消', '删除', '确定删除');
    expect([names(), server.friendships.of(uid).length]).toEqual([['甲', '丙', '丁'], 3]);
    expect(toasts).toEqual(['置顶好友成功', '置顶好友成功', '取消置顶好友成功', '删除好友成功']);
  });

  test('stays as it was when a change fails, and offers no chat while that is closed', async () => {
    // Registered before the switch is turned, so that chat is open again for the next tests even
    // if this one fails.
    onTestFinished(() => switches({ chat_private: true }));
    await switches({ chat_private: false });
    befriends({ 甲: 0, 乙: 5 });
    await does('咪波友', '乙');
    expect(isSeen('私聊')).toBe(false);
    // Without `times` the failure stays, so it meets both the pin and the removal.
    server.failures.set({ [messagePaths.friend]: { code: 10001 } });
    await does('置顶', '确认', '乙', '删除', '确定删除');
    expect([toasts, names(), isSeen('actions')]).toEqual([[BROKEN, BROKEN], ['甲', '乙'], false]);
  });

  test('loses friends who have ended the friendship with the next tap on them', async () => {
    const [one, other] = befriends({ 甲: 0, 乙: 5, 丙: 9 });
    await does('咪波友');
    await sees('甲');
    // Ended behind the client's back, so the row is still there to be tapped. A removal then says
    // that the friend is already gone, while a pin says that it failed, but in both cases the row
    // goes.
    server.friendships.end(uid, one!.uid);
    await does('甲', '删除', '确定删除');
    expect(names()).toEqual(['乙', '丙']);
    server.friendships.end(uid, other!.uid);
    await does('乙', '置顶', '确认');
    expect([names(), toasts]).toEqual([['丙'], ['已删除好友', '置顶好友失败']]);
  });

  test('a pin whose answer was lost shows soon, without another tap', async () => {
    const [friend] = befriends({ 甲: 0, 乙: 5 });
    await does('咪波友', '甲', '置顶');
    // The server carries out the pin and only its answer is lost. The player is told of a failure,
    // and yet the pin has to appear.
    server.failures.set({ [messagePaths.friend]: { reply: 'cut', times: 1 } });
    await taps('确认');
    await sees('friend/pin');
    expect([toasts, manager.getFriendInfo(friend!.fid)!.toppingTime]).toEqual([[BROKEN], server.clock.seconds]);
  });

  test("a second try to pin a friend while the first answer is late doesn't undo it", async () => {
    const [friend] = befriends({ 甲: 0, 乙: 5 });
    await does('咪波友', '甲', '置顶');
    // Holds back the answer until the returned function is called, so the second try below falls
    // into the time between request and answer.
    const answer = holdNextAnswer(messagePaths.friend);
    await taps('确认');
    await pass(1);
    await does('甲', '置顶', '确认');
    await answer();
    await pass(0.1);
    // The pinning time now comes from the server. Had the second try been sent and turned the pin
    // off again, it would be 0 here.
    await manager.reqGetFriendList();
    expect([toasts, manager.getFriendInfo(friend!.fid)!.toppingTime > 0]).toEqual([
      ['请勿频繁操作', '置顶好友成功'],
      true,
    ]);
  });

  test('a hundred friends take a few rows, and each wears their own costume', async () => {
    const friends = server.town.residents.slice(200, 300);
    for (const friend of friends) server.friendships.begin(uid, friend.uid);
    await open(ResConfig.dialogFriend);
    const { list } = shown(DialogFriend);
    const worn = new Map<string, string>();
    // Goes one step beyond the end, so that the bottom rows are seen too: with a limit of 1500, y
    // takes the values 0, 600, 1200 and 1800.
    for (let y = 0; y < list.scrollView.limit.y + 600; y += 600) {
      list.scrollView.scrollTo({ y });
      await pass(0.1);
      for (const row of rows()) worn.set(row.nameLabel.text, row.miboSpineSetter.spine.skin);
    }
    // Rows are reused while scrolling. One that kept the costume of the friend it showed before
    // would give a wrong pair here.
    expect(worn).toEqual(new Map(friends.map(({ nickName, skin }) => [nickName, use(Costume)!.getSkinName(skin)])));
    expect(list.node.getAllBelow(FriendListItem).length).toBeLessThan(12);
    // A drag that begins on a row must scroll the list, and not count as a tap that opens the
    // actions.
    await drags(list.node, 0, -200);
    expect(isSeen('actions')).toBe(false);
  });

  test('has no button while the server keeps friends closed', async () => {
    await switches({ friend_open: false });
    // `addFriend` gives false and a toast at once, without asking the server about the unknown id.
    expect([isSeen('咪波友'), manager.addFriend('anybody'), toasts]).toEqual([
      false,
      false,
      ['暂时无法添加好友，请稍后尝试'],
    ]);
    await switches({ friend_open: true });
    expect(isSeen('咪波友')).toBe(true);
  });
});

describe('adding', () => {
  const applied = () => recommended().map(({ appliedBtn }) => appliedBtn.node.active);
  const apply = (index: number) => taps(recommended()[index]!.applicationBtn.node);

  test('an answer counts for its own row only, and no row stays locked', async () => {
    const runOut = watchLimits();
    await open(ResConfig.dialogAddFriend);
    // Only the first request stays without an answer. The second row gets its own, and must not
    // mark or unlock the first.
    server.failures.set({ [messagePaths.friend]: { reply: 'never', times: 1 } });
    await apply(0);
    await apply(1);
    expect(applied()).toEqual([false, true, false, false]);
    await runOut();
    await pass(0.1);
    // The server did get the first application, so this one is answered with “already applied”,
    // and the row is marked all the same.
    await apply(0);

    await switches({ friend_open: false });
    // Refused on the spot while friends are closed. The same row must work again once they are
    // open.
    await apply(2);
    await switches({ friend_open: true });
    await pass(0.1);
    await apply(2);
    expect(applied()).toEqual([true, true, true, false]);
    expect(toasts).toEqual([
      '已提交好友申请',
      BROKEN,
      '您已申请了该好友，请勿重复申请。',
      '暂时无法添加好友，请稍后尝试',
      '已提交好友申请',
    ]);
  });

  test('a player who taps twice on a slow line applies once', async () => {
    const fid = server.cards.of(server.town.script({}).uid)!.fid;
    // Neither call waits, so the second comes while the first is still without an answer. One
    // toast shows that it was swallowed.
    manager.addFriend(fid);
    manager.addFriend(fid);
    await answers();
    expect(toasts).toEqual(['已提交好友申请']);
  });

  test('a list of friends that comes late is counted', async () => {
    const list = holdNextAnswer(messagePaths.friend);
    befriends({ 小明: 1 });
    // Not awaited yet, since the held answer is only released after the dialog has opened without
    // it.
    const coming = manager.reqGetFriendList();
    await open(ResConfig.dialogAddFriend);
    await list();
    await coming;
    await sees('好友数量：1/100');
  });

  test('recommendations come four at a time, with five seconds between', async () => {
    await open(ResConfig.dialogAddFriend);
    const { refreshBtn } = shown(DialogAddFriend);
    const seen = new Set<string>();
    const turns = async (): Promise<number> => {
      await taps(refreshBtn.node);
      // The set keeps the names of all turns, so a tap that brings nobody new leaves its size as
      // it was.
      for (const { nameLabel } of recommended()) seen.add(nameLabel.text);
      return seen.size;
    };
    // The second tap falls within the five seconds and changes nothing. After the wait four new
    // names make 8, and the last turn finds nobody else and says so.
    expect([await turns(), await turns()]).toEqual([4, 4]);
    await pass(2.5);
    await sees('3秒');
    await sees('换一批');
    expect(await turns()).toBe(8);
    await pass(5.1);
    expect([await turns(), toasts]).toEqual([8, ['没有更多推荐好友了']]);
  });

  test("late answers to a closed dialog don't change the one that was opened after it", async () => {
    await open(ResConfig.dialogAddFriend);
    await types('search/input', server.town.script({}).friendNumber);
    const finds = holdNextAnswer('friend/search');
    await does('搜索', 'panel/close');
    // Holds the recommendations for the dialog that is opened next and closed again. The third
    // dialog's own request isn't held, so its rows are there before the old answers arrive.
    const recommends = holdNextAnswer(messagePaths.friend);
    await open(ResConfig.dialogAddFriend);
    await does('panel/close');
    await open(ResConfig.dialogAddFriend);
    await does('换一批');
    await pass(1);
    const before = recommended().map(({ nameLabel }) => nameLabel.text);
    await Promise.all([finds(), recommends()]);
    await pass(1);
    expect([recommended().map(({ nameLabel }) => nameLabel.text), isSeen('加为好友')]).toEqual([before, false]);
  });

  test('a search still shows its result when another feature has lost its connection meanwhile', async () => {
    await open(ResConfig.dialogAddFriend);
    await types('search/input', server.town.script({}).friendNumber);
    const finds = holdNextAnswer('friend/search');
    await taps('搜索');
    // The loading display is shared by all features, so it can be up for another one just when the
    // search is answered.
    showLoading();
    await finds();
    hideLoading();
    await sees('加为好友');
  });

  test('a search says what is wrong with a number, and shows the player of a right one', async () => {
    await open(ResConfig.dialogAddFriend);
    const { editBox } = shown(DialogAddFriend);
    // The planet's name contains markup, to show that the card displays it as text instead of
    // obeying it.
    const { friendNumber } = server.town.script({ habits: { past: { planetName: '<b>星</b>' } } });
    const left = [];
    // The first three aren't well-formed numbers and leave the box empty. The others are, so they
    // stay in the box, even the one that belongs to nobody and the player's own.
    for (const text of ['', '123456', '1234-567', '1234567', server.town.profile(uid)!.friendNumber, friendNumber]) {
      await types('search/input', text);
      await taps('搜索');
      left.push(editBox.myString !== '');
    }
    expect(left).toEqual([false, false, false, true, true, true]);
    await sees('所属星球: <color=#FFEA00>&lt;b>星&lt;/b></color>');
    await taps('加为好友');
    const wrong = '请输入正确的好友编号';
    expect(toasts).toEqual([
      '请输入好友编号',
      wrong,
      wrong,
      '该玩家不存在',
      '这是您自己的好友编号！',
      '已提交好友申请',
    ]);
  });
});

describe('a gift', () => {
  async function offers(currentSendTimes: number) {
    const { itemNode, ...gift } = aGift();
    const calls = { sendFuncCb: vi.fn(), closeFuncCb: vi.fn() };
    const today = { maxSendTimes: 3, currentSendTimes };
    const offer = { ...gift, ...calls, ...today, sendItemNode: itemNode };
    await open(ResConfig.dialogSendToFriend, offer);
    // The dialog holds this same object, so a test can change `currentSendTimes` after opening.
    return offer;
  }

  test('goes to the chosen friend; its caller hears only when the player backs out of the question', async () => {
    const [, second] = befriends({ 甲: 0, 乙: 5 });
    const { sendFuncCb, closeFuncCb } = await offers(2);
    // Backing out of the question about 甲 leads back to the list, where 乙 can still be chosen.
    // Sending closes the list too, and doesn't call `closeFuncCb` a second time.
    await does('甲', '取消', '乙', '赠送');
    expect([sendFuncCb.mock.calls, closeFuncCb.mock.calls.length]).toMatchObject([[[{ fid: second!.fid }]], 1]);
    expect(isSeen('选择好友')).toBe(false);
  });

  test('is refused until midnight when none is left for the day', async () => {
    befriends({ 甲: 0 });
    // Four of three are used up, which leaves -1. Both dialogs must show this as 0.
    const offer = await offers(4);
    const { sendFuncCb } = offer;
    await sees('今天还可以赠送<color=#fff600> 0 </color>次');
    await does('甲', '赠送');
    expect([toasts, isSeen('(※今天还可以赠送 0 次)'), sendFuncCb.mock.calls]).toEqual([
      ['今日赠送次数已达上限！'],
      true,
      [],
    ]);
    // Set before the event, because the picker reads the number again when the day changes.
    offer.currentSendTimes = 0;
    OnDayPassedEvent.emit();
    // The question is still open from before midnight, and its button now sends without a new
    // toast.
    await does('赠送');
    expect([sendFuncCb.mock.calls.length, toasts.length]).toEqual([1, 1]);
  });

  test('needs the list of friends', async () => {
    await offers(0);
    await sees('暂无好友～');
    server.failures.set({ [messagePaths.friend]: { status: 500 } });
    // An empty list leaves the picker open with a hint, but a list that fails to load closes it.
    await manager.reqGetFriendList();
    expect([toasts, isSeen('选择好友')]).toEqual([[BROKEN], false]);
  });

  test('that has arrived leads to the cards of both players', async () => {
    const [friend] = befriends({ 甲: 0 });
    const party = { nickname: '', adCode: '', avatar: '', skin: 3 };
    const parties = { selfInfo: { ...party, userId: uid }, friendInfo: { ...party, userId: friend!.fid } };
    await open(ResConfig.dialogSendToFriendSuccess, { ...aGift(), ...parties });
    await sees('谢谢～');
    // The friend was given by `fid` only, so the `uid` on the card shows that the right player was
    // looked up.
    await does('head-friend', `uid:${friend!.uid}`, 'dialog-personal-info/panel/close', 'head-self');
    await sees('俺的名片');
  });
});
