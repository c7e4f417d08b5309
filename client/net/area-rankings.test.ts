/*
 * Tries the rankings against a real server in the same process, whose clock stands still at noon.
 * The setup runs once and in order, as the user's ID is there only after the login. To learn
 * whether an answer came from memory, the tests make the server fail: an answer that still arrives
 * can't be from there. Tests that move the time replace only the client's view of it.
 */
import { afterAll, afterEach, beforeEach, expect, test, vi } from 'vitest';
import { EMITKEY } from '#core/events/emit-key';
import { AddressDataManager } from '#core/player/address-data-manager';
import { deviceStorage } from '#core/save/device-storage';
import { getUserData } from '#core/save/save';
import { STORAGEKEY } from '#core/save/storage-key';
import { GameDailyRankSwitch, getBaseConfig, setBaseConfig } from '#core/switches/base-config';
import { DateManager } from '#core/time/date-manager';
import { assets, events } from '#engine';
import { clearStage, headless, run } from '#engine/testing';
import { CityInfo, RankUser } from '#messages/hall';
import { SECOND } from '#schema/times';
import { startServer } from '../../server/server';
import { AreaLevel, AreaRankings, sortCityArray } from './area-rankings';
import { connect } from './connect';
import { login } from './login';
import { init } from './server';

const URL = '/mibo/v1/game/rank_info_byte_new';
const noon = new Date('2025-03-07T12:00').getTime();
const server = await startServer({ clock: { time: noon, stopped: true } });
afterAll(() => server.close());
const machine = headless();
Object.assign(machine, { origin: server.address });
await assets.open('content/resources.json');
connect();
await init(1069);
await DateManager.instance.initServerTime();
await login();
const { userID } = getUserData();
await AddressDataManager.instance.loadCfg();

const toasts: string[] = [];
events.on(EMITKEY.SHOWMAINTIPS, (text) => void toasts.push(text));
let rankings: AreaRankings;
beforeEach(() => {
  // A new object has no records and may retry once again, so a retry spent in one test doesn't
  // change the next.
  rankings = new AreaRankings();
  toasts.length = 0;
  server.failures.set({});
  // The country's ranking is also kept on the device, where it would outlive the object.
  deviceStorage.remove(STORAGEKEY.RANKDATANEW);
});
afterEach(clearStage);

const ask = (level: AreaLevel, adCode: string) =>
  new Promise<string[]>((resolve, reject) =>
    rankings.reqAreaRankData(level, adCode, (record) => resolve(record.cityArray.map(({ name }) => name)), reject),
  );

/** Like `ask`, while time passes. */
async function askInTime(level: AreaLevel, adCode: string): Promise<string[]> {
  // A question that is retried needs this: the pause before the second try is 0.5 seconds, about
  // five of these steps.
  const passing = setInterval(() => run(0.1), 1);
  return ask(level, adCode).finally(() => clearInterval(passing));
}
const { provincesRank, citysRank, districtsRank } = AreaLevel;

test('the country has provinces, a province cities, a city districts, and a municipality districts at once', async () => {
  server.store.table('results').set(userID, { day: '20250307', record: { state: 1, fail: 0, skin: 7, played: {} } });
  // District 130102 lies in city 130100 and province 130000, so the player turns up in the last of
  // the three rankings below.
  server.store.table<object>('players').update(userID, (player) => ({ ...player, area: '130102' }));
  expect(await ask(provincesRank, '0')).toContain('河北');
  expect(await ask(citysRank, '130000')).toContain('石家庄市');
  expect(await ask(districtsRank, '130100')).toContain('长安区');
  const { cityArray } = rankings.getAreaRankDataOfLevel(districtsRank, '130100')!;
  const players = cityArray.find(({ adCode }) => adCode === '130102')!.list;
  expect(players).toContainEqual(expect.objectContaining({ fid: server.town.profile(userID)!.fid, skin: 7, state: 1 }));
  // Asked for as cities, but 110000 is a city and a province in one, so districts come back.
  expect(await ask(citysRank, '110000')).toContain('海淀区');
});

test('a ranking is asked for again after ten minutes, or when the day is over', async () => {
  const time = vi.spyOn(DateManager.instance, 'serverTime', 'get');
  const failing = { [URL]: { status: 502 } };
  for (const [begun, lasts] of [
    ['12:00:00', 600],
    ['23:55:00', 299],
  ] as const) {
    const start = new Date(`2025-03-07T${begun}`).getTime();
    time.mockReturnValue(start);
    server.failures.set({});
    await ask(citysRank, '130000');
    server.failures.set(failing);
    // One millisecond before the end the record still counts. At the end itself it doesn't, and
    // the failing server is asked.
    time.mockReturnValue(start + lasts * SECOND - 1);
    await ask(citysRank, '130000');
    time.mockReturnValue(start + lasts * SECOND);
    await expect(askInTime(citysRank, '130000')).rejects.toThrow('502');
    rankings = new AreaRankings();
  }
  time.mockRestore();
});

test.each([
  ['country', provincesRank, '0'],
  ['province', citysRank, '130000'],
])(
  'the ranking of a %s that was asked for before midnight and comes after it is not kept for the new day',
  async (_, ...page) => {
    const midnight = new Date('2025-03-08T00:00').getTime();
    const time = vi.spyOn(DateManager.instance, 'serverTime', 'get').mockReturnValue(midnight - SECOND);
    // The question notes the day and its end before it first waits, so the clock can be moved
    // right after this call.
    const coming = ask(...page);
    time.mockReturnValue(midnight + 2 * SECOND);
    await coming;
    // The late record is already out of date, so the second question reaches the server. A refusal
    // isn't retried, and plain `ask` is enough.
    server.failures.set({ [URL]: { code: 10001 } });
    await expect(ask(...page)).rejects.toThrow('10001');
    time.mockRestore();
  },
);

test('a failed question is asked once more, but not again until one has worked', async () => {
  // The first question takes two of the three failures with its retry. The second has no retry
  // left and takes the third, so the next one works and brings the retry back.
  server.failures.set({ [URL]: { status: 502, times: 3 } });
  await expect(askInTime(citysRank, '130000')).rejects.toThrow('502');
  expect(toasts).toEqual(['获取排行榜信息失败2', '获取排行榜信息失败2']);
  await expect(ask(citysRank, '130000')).rejects.toThrow('502');
  expect(toasts).toHaveLength(3);
  await ask(citysRank, '130000');
  server.failures.set({ [URL]: { status: 502, times: 1 } });
  // Another province, because 130000 is now known and wouldn't be asked for.
  await askInTime(citysRank, '140000');
  server.failures.set({ [URL]: { code: 10001, times: 1 } });
  await expect(ask(citysRank, '150000')).rejects.toThrow('10001');
  expect(toasts.slice(3)).toEqual(['获取排行榜信息失败2', '获取排行榜信息失败1']);
});

test('the country is asked for once in twenty minutes, and not at all while its ranking is closed', async () => {
  const names = await ask(provincesRank, '0');
  server.failures.set({ [URL]: { status: 502 } });
  rankings = new AreaRankings();
  // Neither the new object nor the failing server can give these names, so they come from the
  // device.
  expect(await ask(provincesRank, '0')).toEqual(names);
  rankings = new AreaRankings();
  const config = getBaseConfig();
  setBaseConfig({ dailyrank: GameDailyRankSwitch.close });
  expect(await ask(provincesRank, '0')).toEqual([]);
  setBaseConfig(config);
});

test('the place of a province is the last one while it is unknown', async () => {
  expect(rankings.getRankNumOfProvinceAdCode('130000')).toBe(34);
  const names = await ask(provincesRank, '0');
  expect(rankings.getRankNumOfProvinceAdCode('130000')).toBe(names.indexOf('河北') + 1);
  // An unknown code gets the length of the list, not the fixed 34 that stands for a missing
  // ranking.
  expect(rankings.getRankNumOfProvinceAdCode('999999')).toBe(names.length);
});

test('more winners, then more players, then the earlier code or result come first; “no area” comes last', () => {
  const area = (adCode: string, winScore: number, allScore: number, ts = 0) =>
    new CityInfo({ adCode, winScore, allScore, list: [new RankUser({ ts })] });
  // Area 0 has the most winners and still ends up last. The three with 3 winners follow by
  // players, 7 before 5, and then by time, 10 before 20. Without players the code decides: 120000
  // before 130100.
  const areas = [
    area('0', 9, 9),
    area('130100', 0, 0),
    area('120000', 0, 0),
    area('1', 3, 5, 20),
    area('2', 3, 5, 10),
    area('3', 3, 7, 30),
  ];
  sortCityArray(areas);
  expect(areas.map(({ adCode }) => adCode)).toEqual(['3', '2', '1', '120000', '130100', '0']);
});
