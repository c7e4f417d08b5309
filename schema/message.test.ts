import { expect, test } from 'vitest';
import { C2PS_DailyMatch_MoveStep, C2PS_DailyMatch_Start, C2PS_DailyMatch_UseItem } from './generated/match';
import { C2LS_CreatePayOrder } from './generated/pay';
import { C2LS_ReadRedDot, LS2C_RedDotInfo_Ack, RedDot } from './generated/player';
import { C2RS_ChangeCamp } from './generated/rally';
import { bytesOf, int64, list, map, message, one, string } from './message';

const hex = (sent: object) => Buffer.from(bytesOf(sent)).toString('hex');

test('fields stand by rising number, numbers in a block, negative ones in ten bytes', () => {
  expect(hex(new C2PS_DailyMatch_Start({ version: 5 }))).toBe('0805');
  expect(hex(new C2PS_DailyMatch_MoveStep({ blockId: 7, matchToken: 'abc' }))).toBe('0a036162631007');
  expect(hex(new C2PS_DailyMatch_UseItem({ matchToken: 'abc', itemId: -1 }))).toBe('0a0361626310ffffffffffffffffff01');
  expect(hex(new C2LS_ReadRedDot({ type: 1, value: [1, 300] }))).toBe('0801120301ac02');
  const camp = new C2RS_ChangeCamp({ atWhoseGround: 'g', atWhichTrack: 2, serialIds: ['a', 'b'] });
  expect(hex(camp)).toBe('1201671802220161220162');
});

test('a field set to its default is written, an unset one only reads as its default', () => {
  expect(hex(new C2PS_DailyMatch_MoveStep({ matchToken: '', blockId: 0 }))).toBe('0a001000');
  expect(hex(new C2LS_CreatePayOrder({ params: '' }))).toBe('2200');
  const unset = new C2PS_DailyMatch_MoveStep({ matchToken: null });
  expect([unset.matchToken, unset.blockId, hex(unset)]).toEqual(['', 0, '']);
  unset.blockId = 0;
  expect(hex(unset)).toBe('1000');
});

test('messages inside others get their own defaults, and no list is shared', () => {
  const ack = new LS2C_RedDotInfo_Ack({ redDots: [{ value: [3] }] });
  expect(ack.redDots[0]).toBeInstanceOf(RedDot);
  expect(ack.redDots[0]!.type).toBe(0);
  expect(LS2C_RedDotInfo_Ack.decode(LS2C_RedDotInfo_Ack.encode(ack))).toEqual(ack);
  new LS2C_RedDotInfo_Ack().redDots.push(new RedDot());
  expect(new LS2C_RedDotInfo_Ack().redDots).toEqual([]);
});

class Mixed extends message({
  times: list(1, int64),
  names: map(2, string, string),
  dots: map(3, string, RedDot),
  note: one(9, string),
}) {}

test('big numbers, records by key and long texts come back as they went', () => {
  const mixed = new Mixed({
    times: [0, -1, 4294967296, 1766700000123, Number.MAX_SAFE_INTEGER, Number.MIN_SAFE_INTEGER],
    names: { a: 'x', '': '' },
    dots: { first: { value: [1] } },
    note: '今天谁有星星卡片？🌟'.repeat(40),
  });
  expect(Mixed.decode(Mixed.encode(mixed))).toEqual(mixed);
  expect(Mixed.decode(Mixed.encode(mixed)).dots.first?.type).toBe(0);
});

test('unknown fields and fields of another type are skipped', () => {
  const other = Mixed.encode(new Mixed({ times: [5], note: 'x' }));
  expect(C2PS_DailyMatch_MoveStep.decode(other)).toEqual(new C2PS_DailyMatch_MoveStep({ matchToken: '\u0005' }));
  expect(C2PS_DailyMatch_UseItem.decode(Buffer.from('0807', 'hex'))).toEqual(new C2PS_DailyMatch_UseItem());
});

test('bytes that end inside a field, or hold none, are refused', () => {
  const bytes = LS2C_RedDotInfo_Ack.encode(
    new LS2C_RedDotInfo_Ack({ code: 1, redDots: [{ type: 1, value: [1, 300] }] }),
  );
  for (let length = 3; length < bytes.length; length++) {
    expect(() => LS2C_RedDotInfo_Ack.decode(bytes.subarray(0, length))).toThrow();
  }
  const broken = {
    'a block longer than its message': '0801120a080112020102',
    'a number that runs out of its block': '120512030180',
    'a length beyond all bytes': '12ffffffff0f',
    'field number 0': '0001',
    'a number without end': '08ffffffffffffffffffffff',
  };
  for (const [what, text] of Object.entries(broken)) {
    expect(() => LS2C_RedDotInfo_Ack.decode(Buffer.from(text, 'hex')), what).toThrow();
  }
});
