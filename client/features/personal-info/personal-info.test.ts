/*
 * Tests the cards both through the dialogs and through `PersonalInfoMgr`, against a server that
 * runs within the test. The game is started once for the whole suite, so server, player and
 * manager keep their state from one test to the next: the title chosen in the first test is still
 * worn later. Several tests hold back an answer or spy on the server's `failures.next`, which
 * shows the path of each request, to check how changes, stale answers and kept cards work
 * together.
 */
import { describe, expect, onTestFinished, test, vi } from 'vitest';
import { Platform } from '#core/environment/platform-utils';
import { use } from '#core/feature';
import { ResConfig } from '#core/res-config';
import { answers, pass } from '#engine/testing';
import { playIn } from '#host/testing';
import { holdNextAnswer, playing } from '#testing';
import { PopManagerNew } from '#ui/dialog';
import { RedDotManager } from '#ui/red-dot/red-dot-manager';
import { aCostume } from '../../../server/services/gifts';
import { Costume } from '../costume/costume.api';
import { Race, type RaceManager } from '../race/race.api';
import { DialogPersonalInfo } from './dialog-personal-info';
import { PersonalInfoMgr } from './personal-info-mgr';

const CARD = '/mibo/v1/game/card_info';
const LOGIC = '/mibo/v1/game/logic_server/v1';

const { server, machine, uid, open, shown, taps, sees, texts, isSeen, sleeps, switches, toasts } = await playing();
const manager = PersonalInfoMgr.instance;

const card = () => texts(shown(DialogPersonalInfo).node);
/**
 * Counts in the order gender, area, title, so [0, 1, 1] means that only the gender's dot is gone.
 */
const dots = () =>
  (['changeGender', 'changeArea', 'changeTitle'] as const).map((dot) =>
    RedDotManager.instance.getRedDotCount(`game,menu,personalInfo,${dot}`),
  );

async function opensOwn(): Promise<void> {
  for (const each of ['menu', '俺的名片']) await taps(each);
  // The date is written by `showFacts`, so seeing it proves that the dialog has a card and isn't
  // blank.
  await sees('注册日期: 2026年01月05日');
  await pass(0.5);
}

describe('the player’s own card', () => {
  test('is completed step by step, and each step removes its red dot for good', async () => {
    const { friendNumber } = server.town.profile(uid)!;
    await sees(`${friendNumber}:1069`);
    expect([manager.getSerialNumber(), dots()]).toEqual([friendNumber, [1, 1, 1]]);
    await opensOwn();
    // One text each for gender, area and title.
    expect([card().filter((text) => text === '未设置').length, isSeen('加为好友')]).toEqual([3, false]);

    // Confirming without a choice only brings a toast, but opening the dialog is enough to remove
    // the gender's dot.
    for (const each of ['no-gender/set', '确认']) await taps(each);
    expect([toasts, dots()]).toEqual([['请选择性别'], [0, 1, 1]]);
    await taps('取消');
    // A forced fetch works out the dots again. The gender is still unset, so its dot stays away
    // only because the server now lists its bit as seen.
    await manager.reqSelfInfo(true);
    expect(dots()).toEqual([0, 1, 1]);
    await pass(1);
    for (const each of ['no-gender/set', '女', '确认', 'no-area/set', '香港', '更换咪波队', '确定', '更换'])
      await taps(each);
    for (const each of ['咪波咪波熟手', '确定']) await taps(each);
    await sees('banner');
    expect([isSeen('panel/gender'), isSeen('未设置'), dots()]).toEqual([true, false, [0, 0, 0]]);
    expect(card()).toEqual(expect.arrayContaining(['香港', '咪波咪波熟手']));
    // Asks the server again, to prove that the choices were stored there and not just on the kept
    // card.
    expect(await manager.reqSelfInfo(true)).toMatchObject({ gender: 2, ad_code: '810000', title: 2 });
  });

  test('keeps what the player has changed when an older answer comes late', async () => {
    server.players.change(uid, { gender: 0 });
    // The order matters: the request goes out while the gender is 0, its answer is held, and the
    // gender changes before the answer arrives. `change` marks the fetch as outdated, so the late
    // 0 must not win.
    const arrives = holdNextAnswer(CARD);
    const card = manager.reqSelfInfo(true);
    await answers();
    await manager.changeGender(1);
    await arrives();
    expect(await card).toMatchObject({ gender: 1 });
  });

  test('counts a costume that the player wins after the card was fetched', async () => {
    const known = await manager.reqSelfInfo();
    // Copied as a number, because `known` is the manager's own object and `change` updates it in
    // place.
    const before = known!.skin_num;
    server.wallet.grant(uid, [aCostume(99)]);
    // The server was given the costume above, and this tells the client. The kept card must count
    // it at once, and the fetched card must agree without counting it twice.
    use(Costume)!.addNewSkin(99);
    expect([known!.skin_num, (await manager.reqSelfInfo(true))!.skin_num]).toEqual([before + 1, before + 1]);
  });

  test('is fetched only once if a list of costumes comes meanwhile, and counts costumes that only the list contains', async () => {
    const asked = vi.spyOn(server.failures, 'next');
    onTestFinished(() => asked.mockRestore());
    // A fresh manager has no card yet, as at the start of the game, and listens to the costume
    // events by itself.
    const atStart = new PersonalInfoMgr();
    const arrives = holdNextAnswer(CARD);
    const card = atStart.reqSelfInfo();
    // The list arrives while the card is being fetched. Without a kept card and without a win,
    // `countCostumes` changes nothing, so the fetch stays valid and a single request is enough.
    await use(Costume)!.getServerSkinInfoIds();
    await arrives();
    const { skin_num: before } = (await card)!;
    expect(asked.mock.calls.filter(([path]) => path === CARD)).toHaveLength(1);

    // Only the server knows of this costume until the list is fetched. The count then differs from
    // the kept card, which is corrected without another request for it.
    server.wallet.grant(uid, [aCostume(97)]);
    await use(Costume)!.getServerSkinInfoIds();
    expect((await atStart.reqSelfInfo())!.skin_num).toBe(before + 1);
  });

  test('shows a red dot for a new title until the titles are opened; a locked title tells how to earn it', async () => {
    for (let wins = 0; wins < 10; wins++) server.gameEnded.tell({ uid, kind: 'mahjong', won: true });
    await opensOwn();
    // The player already wears a title, so this dot comes from `has_new_title` and not from an
    // empty field.
    expect(dots()).toEqual([0, 0, 1]);
    await taps('更换');
    expect(dots()).toEqual([0, 0, 0]);
    await sees('title/red-dot');
    // The second tap on 屁胡小能手 takes the choice back, so 确定 finds nothing chosen and gives the last
    // of the four toasts.
    for (const each of ['杠牌幸运星', '咪波新星', 'title/worn', '屁胡小能手', '屁胡小能手', '确定']) await taps(each);
    expect(toasts).toEqual(['三合一累计获胜50次解锁', '获得300只咪波解锁', '已装备', '请选择称号']);
    expect(isSeen('title/red-dot')).toBe(false);

    // With the server failing, `changeEquipBadge` returns before it changes the card, so the
    // former title must still be shown.
    server.failures.set({ [LOGIC]: { status: 500 } });
    await pass(1);
    for (const each of ['屁胡小能手', '确定']) await taps(each);
    expect([toasts.at(-1), isSeen('屁胡小能手'), isSeen('咪波咪波熟手')]).toEqual(['设置失败', false, true]);
  });

  test('lets the player copy its numbers, and takes name and picture from the app once', async () => {
    await opensOwn();
    await taps('copy-number');
    expect(machine.copied).toBe(manager.serialNumber);
    await taps('copy-uid');
    expect(machine.copied).toBe(uid);

    const userInfo = { nickName: '小雨', avatarUrl: '' };
    playIn(Platform.tt, { authorize: { data: { 'scope.userInfo': 'ok' } }, getUserInfo: { userInfo } });
    await taps('更新头像昵称');
    await sees('小雨');
    // Two seconds later another tap is still refused as too frequent.
    await pass(2);
    await taps('更新头像昵称');
    expect([toasts.at(-1), server.players.get(uid).nickName]).toEqual(['请勿频繁操作', '小雨']);
  });

  test('shows what has changed since the hall began', async () => {
    const { planetId, planetName } = { planetId: '7', planetName: '棉花糖云朵研究所' };
    // Changes the server alone. The kept card knows nothing of the guild, so its name can appear
    // only if the open dialog fetches the card again.
    server.cards.add((who) => (who.uid === uid ? { planetId, planetName } : undefined));
    manager.showInfo({ uid });
    await sees(planetName);
  });

  test('counts a costume that the player wins while the card opens', async () => {
    const { skin_num: before } = (await manager.reqSelfInfo(true))!;
    const arrives = holdNextAnswer(CARD);
    manager.showInfo({ uid });
    // While the answer is held, the dialog can draw only the kept card, hence the old count.
    await sees(`${before}咪波`);
    server.wallet.grant(uid, [aCostume(98)]);
    use(Costume)!.addNewSkin(98);
    // The held answer was asked for before the win. Its arrival must not set the count back to
    // `before`.
    await arrives();
    await sees(`${before + 1}咪波`);
  });

  test('has no copy buttons in QQ, where a tap on the uid copies it; Douyin is told the number of wins', async () => {
    playIn(Platform.qq);
    await open(ResConfig.personalPop, { uid });
    await taps(`uid:${uid}`);
    expect([isSeen('copy-number'), isSeen('copy-uid'), toasts]).toEqual([false, false, ['已复制到剪贴板']]);
    server.gameEnded.tell({ uid, kind: 'daily', won: true });
    const { calls } = playIn(Platform.tt);
    await manager.reqSelfInfo(true);
    // The manager passes on `win_count`, a number, and the app gets it as text.
    expect(calls('setImRankData')).toMatchObject([{ value: '1' }]);
  });

  test('opens also while the server keeps cards closed', async () => {
    // Registered before the switch is turned, so that later tests find cards open even if this one
    // fails.
    onTestFinished(() => switches({ player_card_open: true }));
    await switches({ player_card_open: false });
    manager.showInfo({ uid });
    await pass(1);
    expect([toasts, isSeen('dialog-personal-info')]).toEqual([['暂时无法查看名片'], false]);
    // The menu button passes `force`, unlike the call above, so the same switch doesn't stop it.
    await opensOwn();
  });
});

describe('another player’s card', () => {
  test('shows what the server knows, and has a button to make friends', async () => {
    const { manager: races } = Race;
    // `Race` is shared by the suite, so its real manager is put back even if an expectation fails.
    onTestFinished(() => void Object.assign(Race, { manager: races }));
    // `showFacts` needs just this one method. The doubled word in the name must vanish, giving
    // '黄金Ⅱ', and level 3 must give the star label 'x3'.
    Race.manager = { getOnceRankCfg: () => ({ rankName: '黄金咪波咪波Ⅱ', level: 3 }) } as unknown as RaceManager;
    const habits = { accepts: true, title: 99, past: { skinCount: 77 } };
    const other = server.town.script({ nickName: '<b>阿花</b>', area: '130102', habits });
    manager.showInfo({ fid: other.fid });
    await taps('加为好友');
    const facts = [
      'ta的名片',
      '<b>阿花</b>',
      other.friendNumber,
      '77咪波',
      '河北\n石家庄市',
      '黄金Ⅱ',
      '\uFE0Fx3',
      '暂无星球',
      '未设置',
    ];
    expect(card()).toEqual(expect.arrayContaining(facts));
    expect(['加为好友', '访问星球', '更换', '更新头像昵称'].filter(isSeen)).toEqual([]);
    // The other player accepts by habit, but only after a while, so time must pass before the
    // friendship exists.
    await pass(41);
    expect([toasts, server.friendships.are(uid, other.uid)]).toEqual([['已提交好友申请'], true]);
  });

  test('offers no friendship once the server says that there is one', async () => {
    const other = server.town.script({});
    manager.showInfo({ fid: other.fid });
    await sees('加为好友');
    // The friendship begins behind the open card, which still offers the button. The tap must then
    // bring the server's refusal and remove it.
    server.friendships.begin(uid, other.uid);
    await taps('加为好友');
    await pass(0.1);
    expect([toasts, isSeen('加为好友')]).toEqual([['该玩家已经是您的好友'], false]);
  });

  test('leads to the guild, whose members’ cards offer no other visit until this one is over', async () => {
    const host = server.town.residents.slice(20).find((each) => server.guilds.of(each.uid))!;
    const { id } = server.guilds.of(host.uid)!;
    manager.showInfo({ fid: host.fid });
    await taps('访问星球');
    await sees(`ID:${id}`);
    // The manager holds the visit's data now, so `checkIsCurVisitPlanet` is true for every guild
    // and the card has no visit button.
    manager.showInfo({ fid: host.fid });
    await sees(host.friendNumber);
    expect(isSeen('访问星球')).toBe(false);
    // Closing the dialogs ends the visit. The button can return only once `resetVisitData` has
    // run.
    PopManagerNew.instance.closeAll();
    manager.showInfo({ fid: host.fid });
    await sees('访问星球');
  });

  test('says so if the guild isn’t shown to guests, and lets the player try again', async () => {
    // The card names a guild that the server can't show. A failed visit must leave no visit data
    // behind, or the second try would find no button.
    const { fid } = server.town.script({ habits: { past: { planetId: 'gone', planetName: '旧星球' } } });
    for (let tries = 0; tries < 2; tries++) {
      manager.showInfo({ fid });
      await taps('访问星球');
    }
    expect([toasts, isSeen('dialog-personal-info')]).toEqual([['访问星球失败', '访问星球失败'], false]);
  });

  test('makes way for the next one in the queue if it can’t be fetched', async () => {
    const other = server.town.residents.at(-1)!;
    // The three cards queue up. The first names nobody and fails without a request, the second is
    // unknown to the server, and neither may block the third.
    for (const who of [{}, { fid: 'nobody' }, { uid: other.uid }]) manager.showInfo(who);
    await sees(other.nickName);
    expect(toasts).toEqual(['用户信息不存在', '获取玩家信息失败']);
  });

  test('is kept for half an hour, with the 99 that were used last', async () => {
    // 101 residents: two by name and 99 others, one more than the 100 cards that are kept.
    const [first, second, ...others] = server.town.residents.slice(100, 201).map(({ fid }) => ({ fid }));
    const asked = vi.spyOn(server.failures, 'next');
    const requests = async (...people: { fid: string }[]): Promise<number> => {
      // Lets requests that are still under way finish, so that they aren't counted below.
      await answers();
      asked.mockClear();
      for (const who of people) await manager.getPersonalInfo(who);
      return asked.mock.calls.filter(([path]) => path === CARD).length;
    };
    onTestFinished(() => asked.mockRestore());
    server.failures.set({ [CARD]: { status: 500, times: 1 } });
    // The failed first request isn't kept, so `first` is asked for twice and `second` once. The
    // last `first` comes from the map, and the player's own card from `selfInfo`: 3 requests.
    expect(await requests(first!, first!, second!, first!, server.town.profile(uid)!)).toBe(3);
    // `first` was used after `second`, so the 99 others push out `second`. That leaves 0 requests
    // for `first` and 1 for `second`.
    expect([await requests(...others), await requests(first!), await requests(second!)]).toEqual([99, 0, 1]);
    // In hours: 1799 seconds are within the 1800 of a card's life, and 2 more are past it. Using a
    // card in between doesn't prolong its life, because its entry keeps the old expiry.
    await sleeps(1799 / 3600);
    expect(await requests(first!)).toBe(0);
    await sleeps(2 / 3600);
    expect(await requests(first!)).toBe(1);
  });
});
