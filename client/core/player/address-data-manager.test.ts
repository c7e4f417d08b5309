/*
 * Checks how areas are named and sorted into kinds, against the table that the game ships. The
 * setup runs once: a lookup before loading gives an empty name, then the table loads into the one
 * instance that all the tests below only read.
 */
import { expect, test } from 'vitest';
import { assets } from '#engine';
import { headless } from '#engine/testing';
import { AddressDataManager } from './address-data-manager';

headless();
await assets.open('content/resources.json');
const areas = AddressDataManager.instance;
expect(areas.getAreaNameOfAdCode('130102')).toBe('');
// Both calls find the map empty and wait for the table, but only the first to resume may keep it.
// Kept twice, every district would be listed twice, and a region ranked as a whole would count as
// a super city.
await Promise.all([areas.loadCfg(), areas.loadCfg()]);

test.each([
  ['130102', 1, '河北'],
  ['130102', 2, '河北 石家庄市'],
  ['130102', 3, '河北 石家庄市 长安区'],
  ['110101', 2, '北京 东城区'],
  ['110101', 3, '北京 东城区'],
  ['441900', 3, '广东 东莞市'],
  ['0', 2, '未知 未知'],
  ['130102', 4, ''],
  ['999999', 2, ''],
])('the name of %s down to level %i', (adCode, level, name) => {
  expect(areas.getAreaNameOfAdCode(adCode, level)).toBe(name);
});

test('names are cut to the length that is wanted', () => {
  expect(areas.getAreaNameOfAdCode('150000', 1, 2)).toBe('内蒙');
});

test.each([
  ['a municipality', '110000', true, false],
  ['a region that is ranked as a whole', '810000', false, true],
  ['an unknown area', '0', false, true],
  ['a province', '130000', false, false],
  ['nothing', '999999', false, false],
])('%s', (_, code, isSuperCity, isGAT) => {
  expect([areas.judgeIsSuperCity(code), areas.judgeIsGAT(code)]).toEqual([isSuperCity, isGAT]);
});

// 441900 is its own only district, while 440100 has others.
test('cities may have no districts, and the tree holds every area once', () => {
  expect(['441900', '440100', '999999'].map((city) => areas.judgeIsSingleCity('440000', city))).toEqual([
    true,
    false,
    false,
  ]);
  expect(['130102', '130100', '110101'].map((code) => areas.judgeIsNormalDistrict(code))).toEqual([true, false, false]);
  const codes = areas.getProvinceConfigArray().flatMap(({ cityArray }) => cityArray.flatMap((c) => c.districtArray));
  expect(new Set(codes.map(({ code }) => code)).size).toBe(codes.length);
});
