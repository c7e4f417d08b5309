/*
 * Pins the bytes and the defaults of generated message classes against hex that is spelled out by
 * hand. The first tests cover writing, unset fields and building from plain records; the later
 * ones feed `decode` long, unknown, cut and broken input.
 */
import { expect, test } from 'vitest';
import { SendChatMsg } from './generated/chat';
import { GameMap } from './generated/level-map';
import { C2PS_DailyMatch_MoveStep, C2PS_DailyMatch_Start, C2PS_DailyMatch_UseItem } from './generated/match';
import { C2LS_CreatePayOrder } from './generated/pay';
import { C2LS_ReadRedDot, LS2C_RedDotInfo_Ack, RedDot } from './generated/player';
import { C2RS_ChangeCamp } from './generated/rally';
import { bytesOf } from './message';

const hex = (sent: object) => Buffer.from(bytesOf(sent)).toString('hex');

test('fields are written by rising number, a list of numbers in one block, a negative number in ten bytes', () => {
  expect(hex(new C2PS_DailyMatch_Start({ version: 5 }))).toBe('0805');
  expect(hex(new C2PS_DailyMatch_MoveStep({ blockId: 7, matchToken: 'abc' }))).toBe('0a036162631007');
  // An int32 of -1 is extended to 64 bits: after the tag 10 come nine bytes ff and a last 01.
  expect(hex(new C2PS_DailyMatch_UseItem({ matchToken: 'abc', itemId: -1 }))).toBe('0a0361626310ffffffffffffffffff01');
  // The block has three bytes, as 300 = 2 * 128 + 44 takes two: 44 + 128 is ac, then 02.
  expect(hex(new C2LS_ReadRedDot({ type: 1, value: [1, 300] }))).toBe('0801120301ac02');
  const camp = new C2RS_ChangeCamp({ atWhoseGround: 'g', atWhichTrack: 2, serialIds: ['a', 'b'] });
  expect(hex(camp)).toBe('1201671802220161220162');
});

test('a field set to its default is written, an unset one only reads as its default', () => {
  expect(hex(new C2LS_CreatePayOrder({ params: '' }))).toBe('2200');
  // Here null counts as unset, so the field reads as its default and takes no bytes.
  const unset = new C2PS_DailyMatch_MoveStep({ matchToken: null });
  expect([unset.matchToken, unset.blockId, hex(unset)]).toEqual(['', 0, '']);
  unset.blockId = 0;
  expect(hex(unset)).toBe('1000');
});

test('plain records become messages with defaults of their own, and no list is shared', () => {
  const ack = new LS2C_RedDotInfo_Ack({ redDots: [{ value: [3] }] });
  expect(ack.redDots[0]).toBeInstanceOf(RedDot);
  expect(ack.redDots[0]!.type).toBe(0);
  expect(new GameMap({ levelData: { 2: {} } }).levelData[2]!.list).toEqual([]);
  new LS2C_RedDotInfo_Ack().redDots.push(new RedDot());
  expect(new LS2C_RedDotInfo_Ack().redDots).toEqual([]);
});

test('a stored record sets no field that the class lacks', () => {
  // `JSON.parse` makes `__proto__` an own key; assigning it blindly would swap the prototype and
  // make `matchToken` read as x.
  const stored = JSON.parse('{"blockId": 7, "gone": 1, "__proto__": {"matchToken": "x"}}');
  const step = new C2PS_DailyMatch_MoveStep(stored);
  expect([step.blockId, step.matchToken, Object.keys(step)]).toEqual([7, '', ['blockId']]);
});

test('long texts arrive whole; a character cut in half becomes another sign', () => {
  const long = new SendChatMsg({ content: '今天谁有星星卡片？🌟'.repeat(400) });
  expect(SendChatMsg.decode(bytesOf(long))).toEqual(long);
  const cut = new SendChatMsg({ content: '🌟'.slice(0, 1) });
  expect(SendChatMsg.decode(bytesOf(cut)).content).toBe('\ufffd');
});

test('unknown fields and fields of another type are skipped', () => {
  // Field 1 comes as a block instead of a number, and fields 4 to 6 are unknown, with 5, 4 and 8
  // bytes. Field 2 brings a single number outside a block, which still joins the list.
  const bytes = Buffer.from('0a0100' + '2205aabbccddee' + '2d00000000' + '310000000000000000' + '1007', 'hex');
  expect(C2LS_ReadRedDot.decode(bytes)).toEqual(new C2LS_ReadRedDot({ value: [7] }));
});

test('bytes that end inside a field, or hold none, are refused', () => {
  const bytes = bytesOf(new LS2C_RedDotInfo_Ack({ code: 1, redDots: [{ type: 1, value: [1, 300] }] }));
  // Starts at 3 because the first two bytes are a whole message of their own, with only `code`
  // set.
  for (let length = 3; length < bytes.length; length++) {
    expect(() => LS2C_RedDotInfo_Ack.decode(bytes.subarray(0, length))).toThrow();
  }
  // In '0001' the reader itself must throw at the tag 0, since the loop in a generated `read`
  // would take it for the end.
  const broken = {
    'a block longer than its message': '0801120a080112020102',
    'a number that runs out of its block': '120512030180',
    'a length beyond all bytes': '12ffffffff0f',
    'a field without a number': '0001',
    'a number without end': '08ffffffffffffffffffff',
    'a field of no known type': '0f',
  };
  for (const [what, text] of Object.entries(broken)) {
    expect(() => LS2C_RedDotInfo_Ack.decode(Buffer.from(text, 'hex')), what).toThrow();
  }
  for (const text of ['ff', 'c3', '8080', 'c328', 'f09f90']) {
    // Tag 1a is field 3 as a block, so ff becomes 1a01ff. Reading refuses broken UTF-8, whereas
    // writing replaces half a character.
    const field = Buffer.from(`1a${(text.length / 2).toString(16).padStart(2, '0')}${text}`, 'hex');
    expect(() => SendChatMsg.decode(field), text).toThrow();
  }
});
