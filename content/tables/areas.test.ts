/*
 * Checks the table of areas: one example for each kind of place, then the order and uniqueness of
 * all rows.
 */
import { expect, test } from 'vitest';
import { areas } from './areas';

/**
 * A repeated code would overwrite the earlier row, so a size below the number of rows reveals
 * duplicates.
 */
const byCode = new Map(areas.map((area) => [area.adCode, area]));

test.each([
  ['nowhere', '0', ['0', '0', '未知', '未知', '未知']],
  ['a municipality', '110000', ['110000', '110000', '北京', '北京市', '']],
  ['a district of a municipality', '500229', ['500000', '500000', '重庆', '重庆市', '城口县']],
  ['a province', '150000', ['150000', '150000', '内蒙古', '', '']],
  ['a city', '130100', ['130000', '130100', '河北', '石家庄市', '']],
  ['a district of a city', '130102', ['130000', '130100', '河北', '石家庄市', '长安区']],
  ['a city without districts', '441900', ['440000', '441900', '广东', '东莞市', '']],
  ['a county right below its province', '469030', ['460000', '469030', '海南', '琼中黎族苗族自治县', '']],
  ['a region that is ranked as a whole', '810000', ['810000', '810000', '香港', '', '']],
])('%s', (_, code, expected) => {
  const { provinceCode, cityCode, province, city, district } = byCode.get(code)!;
  expect([provinceCode, cityCode, province, city, district]).toEqual(expected);
});

test('every area stands below its province and its city, and none comes twice', () => {
  expect(byCode.size).toBe(areas.length);
  const seen = new Set<string>();
  for (const { adCode, provinceCode, cityCode } of areas) {
    // The row's own code goes in before the check, because provinces and some cities refer to
    // themselves. Since the set grows row by row, a district listed ahead of its city fails.
    seen.add(adCode);
    expect([seen.has(provinceCode), seen.has(cityCode)], adCode).toEqual([true, true]);
  }
});
