/*
 * Checks the rally helpers: the text for a remaining time, the rule for room on an item, the copy
 * of a track, the device cache and the award table. The helpers are one shared instance that leans
 * on a shared manager and a shared table loader. So the room test must read its first result
 * before it mocks the configuration, and the table test makes the first load fail before it lets
 * one succeed.
 */
import { expect, test, vi } from 'vitest';
import { deviceStorage } from '#core/save/device-storage';
import { assets, Json } from '#engine';
import { headless } from '#engine/testing';
import { TrackState } from '#messages/rally';
import { MiboRallyNewManager } from '../manager/mibo-rally-new-manager';
import { MiboRallyNewUtils } from './mibo-rally-new-utils';
import { MiboRallyTableManager } from './mibo-rally-table-manager';

headless();
const utils = MiboRallyNewUtils.instance;

// Fractions are dropped and not rounded, so 3599.9 stays below the hour, and hours don't turn into
// days. With units, the last flag set to false drops the seconds once there are hours: 3725 is 1 h
// 2 min 5 s and reads 01时02分, while 59 keeps its seconds.
test.each<[Parameters<typeof utils.formatRemainTime>, string]>([
  [[-3], '00:00'],
  [[3599.9], '59:59'],
  [[3725], '01:02:05'],
  [[360_000], '100:00:00'],
  [[59, true, false], '00分59秒'],
  [[3725, true, false], '01时02分'],
  [[3725, true], '01时02分05秒'],
])('the time %j reads %s', (time, text) => {
  expect(utils.formatRemainTime(...time)).toBe(text);
});

test('larger items have room for more players on a side, and none has room before the configuration comes', () => {
  const tracks = [0, 1, 3, 5, 6].map((size) => new TrackState({ size, attackCamps: [{}] }));
  const rooms = (isDefend: boolean) => tracks.map((track) => Number(utils.judgeIsItemCanBeSteal(track, isDefend)));
  expect(rooms(true)).toEqual([0, 0, 0, 0, 0]);
  const config = vi.spyOn(MiboRallyNewManager.instance, 'getRallyConfig');
  // Size 3 gets no count and so no room, while size 6 has room without a count of its own. Each
  // track has one attacker already, so size 1 with its count of 1 is full for attackers but open
  // to a defender.
  config.mockImplementation((key) => ({ Size1ItemCount: '1', Size5ItemCount: '3' })[key]);
  expect([rooms(true), rooms(false)]).toEqual([
    [0, 1, 0, 1, 1],
    [0, 0, 0, 1, 1],
  ]);
});

test('a copy of a track shares nothing with it', () => {
  const camp = { playerInfo: { fid: 'a' }, animals: [{ serialId: 'w' }], cheers: { b: '' } };
  const track = new TrackState({ idx: 3, groundOwner: { fid: 'a' }, defendCamps: [camp] });
  const before = JSON.stringify(track);
  const clone = utils.cloneTrack(track);
  const [{ playerInfo, animals, cheers }] = clone.defendCamps as [(typeof clone.defendCamps)[0]];
  // Writes into the nested records of the copy. A record that both tracks shared would change the
  // text taken before.
  for (const record of [playerInfo!, clone.groundOwner!, animals[0]!, cheers]) Object.assign(record, { fid: 'x' });
  utils.setTrackFree(clone);
  expect([JSON.stringify(track), clone.idx, clone.defendCamps, clone.groundOwner]).toEqual([before, 3, [], undefined]);
});

test('the cache keeps fields that it does not know, and a broken one counts as new', () => {
  const key = `${utils.rallyCacheKey}99`;
  // Parsing fails just on the first of these. The other two are valid JSON but not a record, so
  // they need a check of their own.
  for (const spoilt of ['{"share', '"text"', 'null']) {
    deviceStorage.set(key, spoilt);
    expect(utils.getRallyCache()).toEqual(utils.createRallyCahce());
  }
  deviceStorage.set(key, '{"other":1}');
  utils.setRallyCache('shareCardTs', '7');
  expect(utils.getRallyCache()).toMatchObject({ other: 1, shareCardTs: '7', taskStarAmount: 0 });
});

test('the table is loaded once for all, and anew after a failure', async () => {
  const tables = MiboRallyTableManager.instance;
  await assets.open('content/resources.json');
  const load = vi.spyOn(Json, 'load').mockRejectedValueOnce(new Error('no network'));
  await expect(tables.initTables()).rejects.toThrow();
  expect([utils.getAwardNameOfId(4), utils.getAwardLimitCntMin(4)]).toEqual(['', 1]);
  // Two calls at once must share one load. With the failed one before, that makes 2 calls in the
  // count below.
  await Promise.all([tables.initTables(), tables.initTables()]);
  expect([utils.getAwardNameOfId(4), utils.getAwardLimitCntMin(4), load.mock.calls.length]).toEqual(['小聚宝盆', 5, 2]);
});
