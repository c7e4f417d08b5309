/*
 * Checks the byte layout of a frame's head and the way back, with negative numbers, an index
 * beyond 32 bits and input shorter than the head.
 */
import { expect, test } from 'vitest';
import { MsgPacker } from './msg-packer';

test('the head has 16 bytes, with signed numbers', () => {
  const data = new Uint8Array([7, 8, 9]);
  expect([...MsgPacker.encode(data, 1, 2, 3)]).toEqual([0, 0, 0, 1, 0, 0, 0, 0, 0, 0, 0, 2, 0, 0, 0, 3, 7, 8, 9]);
  const head = { ver: -1, index: -(2 ** 40), code: -3 };
  expect(MsgPacker.decode(MsgPacker.encode(data, head.ver, head.index, head.code))).toEqual({ ...head, data });
  expect(MsgPacker.decode(data).data).toHaveLength(0);
});
