/*
 * Starts whole test servers and checks that residents are unique, can be looked up and play at
 * believable times. Usual residents are computed, not stored, so one test compares two servers,
 * and another reopens a data folder to see scripts and the emptied state return. `toBeCloseTo`
 * with one digit allows shares to be off by less than 0.05.
 */
import { expect, test } from 'vitest';
import { HOUR } from '#schema/times';
import { timeOf } from '../../frame/days';
import { TestPlayer, testFolder, testServer } from '../../testing';
import { busyHomes, homes } from '../areas';

test('everybody has names of their own, by which they are found, and a home', async () => {
  const server = await testServer();
  const { town } = server;
  const player = town.profile((await TestPlayer.enter(server)).uid)!;
  const people = [player, ...town.residents];
  const names = people.flatMap(({ uid, fid, friendNumber, nickName }) => [uid, fid, friendNumber, nickName]);
  expect(new Set(names).size).toBe(4 * people.length);
  expect(people.filter(({ friendNumber }) => !/^[1-9]\d{7}$/.test(friendNumber))).toEqual([]);
  for (const one of [player, people.at(-1)!]) {
    const found = [town.profile(one.uid), town.find('fid', one.fid), town.find('friendNumber', one.friendNumber)];
    expect(found).toEqual([one, one, one]);
    // Each id works only in its own lookup: a `fid` starts with "m", so `profile` turns it into
    // NaN and finds nobody.
    expect([town.profile(one.fid), town.find('fid', one.uid)]).toEqual([undefined, undefined]);
  }

  const shareIn = (areas: { adCode: string }[]) => {
    const codes = new Set(areas.map(({ adCode }) => adCode));
    return town.residents.filter(({ area }) => codes.has(area)).length / town.residents.length;
  };
  expect(shareIn(homes())).toBe(1);
  // Every third resident draws from the busy homes, 1334 of 4000 or about 0.33, and some of the
  // others land there by chance.
  expect(shareIn(busyHomes())).toBeCloseTo(0.35, 1);
  expect(new Set(busyHomes().map(({ cityCode }) => cityCode)).size).toBe(6);
});

test('residents play all through the day, the same on every server', async () => {
  const [{ town, clock }, other] = [await testServer(), await testServer()];
  const games = (of = town, day?: number) => of.residents.flatMap(({ uid }) => of.gameOf(uid, day) ?? []);
  const morning = games();
  expect(games(other.town)).toEqual(morning);
  clock.advance(24 * HOUR);
  const all = games(town, 1);
  // The clock stood at ten on day 1, and `gameOf` hides games that end later. Cut at that hour,
  // the full day must give the same list.
  expect(all.filter(({ time }) => time <= timeOf(1) + 10 * HOUR)).toEqual(morning);
  expect(all.length / town.residents.length).toBeCloseTo(2 / 3, 1);
  expect(all.filter(({ percent }) => percent === 100).length / all.length).toBeCloseTo(1 / 3, 1);
  // Within five minutes come the impatient fifth and about 0.3% of the others.
  expect(all.filter(({ time }) => time < timeOf(1) + HOUR / 12).length / all.length).toBeCloseTo(1 / 5, 1);
  expect(games().map(({ percent }) => percent)).not.toEqual(morning.map(({ percent }) => percent));
});

test('a test can empty the town and script residents, and both outlive a restart', async () => {
  const data = testFolder();
  const before = await testServer({ data });
  const [stays, leaves] = before.town.residents;
  before.town.empty();
  before.town.script({ uid: stays!.uid, area: '130102' });
  const { uid } = before.town.script({ nickName: '阿花', habits: { accepts: false } });
  // Habits are merged, so `accepts` outlasts this second script. Time 0 is long past, so the game
  // counts as played.
  before.town.script({ uid, habits: { game: { time: 0, percent: 70, fail: 1 } } });
  await before.close();

  const { town } = await testServer({ data });
  expect(town.residents).toMatchObject([{ nickName: stays!.nickName, area: '130102' }, { nickName: '阿花' }]);
  expect(town.profile(leaves!.uid)).toBeUndefined();
  expect([town.habit(uid, 'accepts', 1, () => true), town.gameOf(uid)?.percent]).toEqual([false, 70]);
});
