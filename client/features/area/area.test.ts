/*
 * Checks the area ranking and the home picker in a running game: which tabs and rows a home gives,
 * what the program for friends is told, and what a new choice changes on the server and in the
 * client. The tests share one server and one player, so those that depend on the home set it
 * first, through `livesIn` or `opens`. Failures, held answers and spies then bring about the
 * orders of events that rarely happen by themselves.
 */
import { afterEach, describe, expect, onTestFinished, test, vi } from 'vitest';
import { Platform } from '#core/environment/platform-utils';
import { AddressDataManager, ChangeSelfAreaAdCodeEvent } from '#core/player/address-data-manager';
import { SubContextShowType } from '#core/player/friend-ranking';
import { player } from '#core/player/player';
import { ResConfig } from '#core/res-config';
import { pass } from '#engine/testing';
import { playIn } from '#host/testing';
import { AreaLevel, AreaRankings } from '#net/area-rankings';
import { getUserRankInfo } from '#net/results';
import { holdNextAnswer, playing } from '#testing';
import { PersonalInfo } from '../personal-info/personal-info.api';
import { DialogChooseAddress } from './picker/dialog-choose-address';
import { AreaRankPage } from './rank/area-rank-page';
import { DialogMiboRank } from './rank/dialog-mibo-rank';

const { server, uid, open, shown, taps, texts, isSeen, toasts, sleeps } = await playing({ hall: false });
const RANKING = '/mibo/v1/game/rank_info_byte_new';
afterEach(() => vi.restoreAllMocks());

/** Moves the player to an area. The pause lets the client ask for rankings again. */
async function livesIn(area: string): Promise<void> {
  // `choice` is cleared with the home, so that a pick from an earlier test doesn't linger on the
  // server.
  server.players.change(uid, { area, choice: undefined });
  await sleeps(0.4);
  await getUserRankInfo();
}

describe('the ranking', () => {
  // Finds the tabs by their last character: 市排行 ends in 行 and 好友Quadrel榜 in 榜. The bare 排行榜 is
  // left out, and the set drops a text that is shown twice but keeps the order.
  const tabs = () => [
    ...new Set(texts(shown(DialogMiboRank).node).filter((text) => /.[排行榜]$/.test(text) && text !== '排行榜')),
  ];
  // The texts of a row are rank, name, 今日通关, score and 咪波, so `[1]` is the name of the area.
  const ownRow = () => texts(shown(AreaRankPage).ownRow.node);

  // The homes differ in depth: 110101 has no city tab, 441900 no district tab, and 810000 only its
  // province. Names are cut to five characters, so 临夏回族自治州 reads 临夏回族自.
  test.each([
    ['330106', { 省排行: '浙江', 市排行: '杭州市', 区排行: '西湖区' }],
    ['110101', { 省排行: '北京', 区排行: '东城区' }],
    ['441900', { 省排行: '广东', 市排行: '东莞市' }],
    ['622927', { 省排行: '甘肃', 市排行: '临夏回族自', 区排行: '积石山保安' }],
    ['810000', { 省排行: '香港' }],
    ['0', { 省排行: '未知' }],
  ])('a player who lives in %s has the tabs of that home, and finds it on each', async (area, homes) => {
    await livesIn(area);
    await open(ResConfig.miboRankPop);
    expect(tabs()).toEqual(Object.keys(homes));
    for (const [tab, home] of Object.entries(homes)) {
      // 省排行 is already open, so its row is read without a tap.
      if (tab !== '省排行') await taps(tab);
      expect(ownRow()[1]).toBe(home);
    }
  });

  test('a player who opens the ranking before the home is known sees it as soon as it is', async () => {
    player.rankUserInfo = null;
    await open(ResConfig.miboRankPop);
    await taps('区排行');
    // While the home is unknown all three tabs are there. Once it is known to be in 北京, the city
    // tab goes, and the open district tab fills in without another tap.
    expect([tabs().length, isSeen('暂无排名')]).toEqual([3, true]);
    await livesIn('110101');
    await pass(0.1);
    expect([tabs(), ownRow()[1]]).toEqual([['省排行', '区排行'], '东城区']);
  });

  test('the best area comes first, with its winners', async () => {
    await livesIn('330106');
    await open(ResConfig.miboRankPop);
    const { cityArray } = AreaRankings.instance.getAreaRankDataOfLevel(AreaLevel.provincesRank, '0')!;
    const rowOf = (index: number) => [
      `${index + 1}`,
      cityArray[index]!.name,
      '今日通关',
      `${cityArray[index]!.winScore}`,
      '咪波',
    ];
    // Each row has five texts, so the first ten are the two best areas.
    expect(texts(shown(AreaRankPage).list.node).slice(0, 10)).toEqual([...rowOf(0), ...rowOf(1)]);
    expect(ownRow()).toEqual(rowOf(cityArray.findIndex(({ name }) => name === '浙江')));
  });

  test('a list that comes late isn’t shown on the next tab, and one that fails can be asked for again', async () => {
    await livesIn('330106');
    await open(ResConfig.miboRankPop);
    // The client tries again after half a second.
    server.failures.set({ [RANKING]: { status: 503, times: 1 } });
    // The one failure delays this list until the retry. By then the other tab is open, and the
    // late list must not replace what it shows.
    await taps('市排行');
    expect([isSeen('加载中...'), isSeen('浙江')]).toEqual([true, false]);
    await taps('省排行');
    await pass(1);
    expect([isSeen('杭州市'), ownRow()[1]]).toEqual([false, '浙江']);

    // Two failures use up the first request and the client's own retry, so 重试 appears. Tapping it
    // sends a third request, which succeeds.
    server.failures.set({ [RANKING]: { status: 503, times: 2 } });
    await taps('区排行');
    await taps('重试');
    expect([isSeen('重试'), ownRow()[1]]).toEqual([false, '西湖区']);
  });

  describe('of friends', () => {
    const scoresOf = (messages: unknown[]) =>
      (messages as { event: string; scoreObjString: string }[]).map(({ event, scoreObjString }) => [
        event,
        JSON.parse(scoreObjString),
      ]);
    const fennix = {
      isOnlyFriend: true,
      title: '好友Quadrel榜',
      showType: SubContextShowType.fennixRank,
      isJudgeOld: true,
    };

    /** Plays in an app. Collects what its program for friends hears, and holds the player's cards back for the test. */
    function withFriends(platform: Platform) {
      const messages: unknown[] = [];
      playIn(platform, { getOpenDataContext: () => ({ postMessage: (message: unknown) => messages.push(message) }) });
      const cards: ((card: PersonalInfo) => void)[] = [];
      const { manager } = PersonalInfo;
      // A copy with one method replaced; the original manager was read before, and is put back
      // when the test ends. Each request leaves its `resolve` in `cards`, so a test decides when
      // the card arrives, if at all.
      PersonalInfo.manager = { ...manager!, reqSelfInfo: () => new Promise((resolve) => cards.push(resolve)) };
      onTestFinished(() => void Object.assign(PersonalInfo, { manager }));
      return { messages, cards };
    }

    test('WeChat hears how often the player has won, unless another tab was opened meanwhile', async () => {
      await livesIn('810000');
      const { messages, cards } = withFriends(Platform.wx);
      await open(ResConfig.miboRankPop);
      expect(tabs()).toEqual(['朋友排行', '省排行']);
      await taps('省排行');
      // The card arrives while 省排行 is open, so nothing may be posted to the program for friends.
      cards[0]!({ win_count: 12 } as PersonalInfo);
      await pass(1);
      expect(messages).toEqual([]);

      await taps('朋友排行');
      expect(messages).toHaveLength(1);
      await pass(0.3);
      expect(scoresOf(messages)).toEqual([
        ['update-friendRank', { moonCount: 12, score: 12, isJudgeOld: false }],
        ['show-friendRank', { score: 12, maxScore: 1256, isJudgeOld: false }],
      ]);
      // There was only one request for the card: the second visit to the tab uses the count of 12
      // from the first.
      expect([messages[1], cards.length]).toEqual([expect.objectContaining({ parseText: '通关 x 次' }), 1]);
    });

    test('on WeChat, a small game shows only the ranking of friends, with its own title', async () => {
      const { messages, cards } = withFriends(Platform.wx);
      await open(ResConfig.miboRankPop, fennix);
      // No card is asked for here, and as no score was passed in, the message carries 0.
      expect([tabs(), cards]).toEqual([['好友Quadrel榜'], []]);
      expect(scoresOf(messages).at(-1)).toEqual(['show-fennixRank', { score: 0, maxScore: 0, isJudgeOld: true }]);
    });

    test('Douyin ranks friends without an update of the score, and not for small games', async () => {
      await livesIn('110101');
      const { messages } = withFriends(Platform.tt);
      await open(ResConfig.miboRankPop, { score: 3, maxScoreLimit: 9 });
      expect(scoresOf(messages)).toEqual([['show-friendRank', { score: 3, maxScore: 9, isJudgeOld: false }]]);
      await open(ResConfig.miboRankPop, fennix);
      // Still 1 is the message from the opening before: the small game's ranking posted nothing,
      // and shows the usual tabs of the home.
      expect([tabs(), messages.length]).toEqual([['省排行', '区排行'], 1]);
    });
  });
});

describe('the picker', () => {
  const changes: string[] = [];
  ChangeSelfAreaAdCodeEvent.on((adCode) => changes.push(adCode));
  // The words tell the state of the step: none at the provinces before a choice, 返回 further down,
  // 下一步 when the chosen area has more below it, and 更换咪波队 when it has not.
  const button = () => texts(shown(DialogChooseAddress).changeBtn.node)[0];
  const offers = () => texts(shown(DialogChooseAddress).items.node);

  async function picks(...names: string[]): Promise<void> {
    for (const name of names) {
      await taps(name);
      await pass(0.25);
    }
  }

  async function opens(): Promise<void> {
    // Emptied in place, because the listener above keeps adding to this same array.
    changes.length = 0;
    await livesIn('330106');
    await open(ResConfig.chooseAddressPop);
  }

  test.each([
    ['130102', ['河北', '下一步', '石家庄市', '下一步', '长安区']],
    ['110101', ['北京', '下一步', '东城区']],
    ['441900', ['广东', '下一步', '东莞市']],
    ['810000', ['香港']],
  ])('the area %s can be reached step by step, and is the home at once', async (adCode, steps) => {
    await opens();
    expect([button(), offers().length, isSeen('未知')]).toEqual([undefined, 34, false]);
    await picks(...steps, '更换咪波队');
    // The question names the province even if a district was chosen, so 长安区 is confirmed as 河北咪波队.
    expect(isSeen(`${steps[0]}咪波队`)).toBe(true);
    await taps('确定');
    expect([toasts, changes, isSeen('dialog-choose-address')]).toEqual([['咪波队更换成功'], [adCode], false]);
    expect([server.players.get(uid).area, player.rankUserInfo!.ad_code]).toEqual([adCode, adCode]);
  });

  test('the way back skips the step that a municipality skipped', async () => {
    await opens();
    // Entering 北京 stores its code twice, once as province and once as city. The way back finds the
    // two equal and removes both, which leads to the provinces.
    await picks('北京', '下一步', '返回');
    expect([button(), offers()[0]]).toEqual([undefined, '北京']);
    // Here the two codes differ, so only that of 石家庄市 is removed, and the cities are offered
    // again.
    await picks('河北', '下一步', '石家庄市', '下一步', '返回');
    expect([button(), offers()[0]]).toEqual(['返回', '石家庄市']);
    await picks('返回', '香港', '更换咪波队', '取消');
    expect([button(), changes, server.players.get(uid).area]).toEqual(['更换咪波队', [], '330106']);
  });

  test('after a lost answer the player keeps the old home and is told so; the same choice works later', async () => {
    await opens();
    server.failures.set({ '/mibo/v1/game/update_user_ad_code': { reply: 'cut', times: 1 } });
    // Only the first answer is cut, yet the second try, for another area, fails too. The third
    // repeats the first area and goes through. The check at the top of each round shows that no
    // failed try has changed the client.
    for (const home of ['香港', '澳门', '香港']) {
      expect([changes, player.rankUserInfo!.ad_code]).toEqual([[], '330106']);
      await open(ResConfig.chooseAddressPop);
      await picks(home, '更换咪波队', '确定');
      expect(isSeen('dialog-choose-address')).toBe(false);
    }
    expect([toasts, changes]).toEqual([['更改失败,请稍后重试', '更改失败,请稍后重试', '咪波队更换成功'], ['810000']]);
  });

  test('if the table of areas contradicts itself, the player is told so, and the picker closes', async () => {
    await opens();
    await picks('河北');
    // The table turns empty after 河北 was picked. The next step looks its code up again, finds no
    // province, and throws the `AddressError` whose message the player reads.
    vi.spyOn(AddressDataManager.instance, 'getProvinceConfigArray').mockReturnValue([]);
    await picks('下一步');
    expect([toasts, isSeen('dialog-choose-address')]).toEqual([['未找到省份信息'], false]);
  });

  test('if the table of areas can’t be loaded, the player is told so, and the picker closes', async () => {
    await livesIn('330106');
    vi.spyOn(AddressDataManager.instance, 'loadCfg').mockResolvedValueOnce(false);
    await open(ResConfig.chooseAddressPop);
    expect([toasts, isSeen('dialog-choose-address')]).toEqual([['网络异常，请稍后再试'], false]);
  });

  test("an answer from before the choice doesn't bring the old home back", async () => {
    await opens();
    await sleeps(0.1);
    const arrive = holdNextAnswer('/user_rank_info');
    // Not awaited, because the answer is held back until `arrive`. It was asked for while the home
    // was still 330106, and must not overwrite the choice made meanwhile.
    void getUserRankInfo();
    await picks('香港', '更换咪波队', '确定');
    await arrive();
    expect(player.rankUserInfo!.ad_code).toBe('810000');
  });

  test('a player who has played today keeps the old home until tomorrow', async () => {
    // Has to come before `opens`, which fetches the player's result. With a `state` other than 0
    // the client leaves `ad_code` alone, but still announces the change.
    server.today.change(uid, (result) => Object.assign(result, { state: 2 }));
    await opens();
    await picks('香港', '更换咪波队', '确定');
    expect([changes, player.rankUserInfo!.ad_code]).toEqual([['810000'], '330106']);
  });
});
