/*
 * Checks the frame formats byte for byte, along with the CRC-32, base64 and cipher helpers beside
 * them. Most frame tests pack the same small request, whose encoded body is spelled out below,
 * then read it back or damage it first. The readers answer bad input with undefined instead of
 * throwing, and the tests rely on that.
 */
import { createCipheriv, randomBytes } from 'node:crypto';
import { expect, test } from 'vitest';
import { fromBase64, toBase64 } from './base64';
import { applyCipher } from './cipher';
import { crc32 } from './crc32';
import { packPost, packPush, packSocket, readPost, readPush, readSocket } from './frame';
import { HeartBeatAckInfo } from './generated/gateway';
import { C2LS_ReadRedDot, C2LS_RedDotInfo } from './generated/player';

const request = new C2LS_ReadRedDot({ type: 2, value: [7] });
/**
 * Field 1 is the number 2 (tag 8), and field 2 is a list packed into one byte, 7 (tag 18, length
 * 1).
 */
const body = [8, 2, 18, 1, 7];

test('a posted frame is a marker, the opcode and the message', () => {
  // In bytes this is 1, 0x76, 0x1d and then the body.
  expect(toBase64(packPost(request))).toBe('AXYdCAISAQc=');
  expect([...packPost(new C2LS_RedDotInfo())]).toEqual([1, 0x76, 0x1c]);
  const packet = readPost(packPost(request))!;
  expect(packet.opcode).toBe(C2LS_ReadRedDot.N.OpCode);
  expect(C2LS_ReadRedDot.decode(packet.body)).toEqual(request);
});

test('a frame of another kind, or cut short, is no message', () => {
  expect(readPost(Uint8Array.of(1, 0x76))).toBeUndefined();
  // Turned down by its marker, which is 2 and not 1.
  expect(readPost(packSocket(request, 0))).toBeUndefined();
  expect(readSocket(packPost(request))).toBeUndefined();
  expect(readPush(Uint8Array.of(3))).toBeUndefined();
  // These two bytes make 0x0304, not 1002, and a numbered frame needs three.
  expect(readPush(Uint8Array.of(3, 4))).toBeUndefined();
});

test('a socket frame carries its number and a checksum that finds any change', () => {
  const frame = packSocket(request, 255);
  // 255 is the highest number that fits the single byte. The checksum's four bytes follow the body
  // and are left out here.
  expect([...frame.subarray(0, 9)]).toEqual([2, 0x76, 0x1d, 255, ...body]);
  expect(readSocket(frame)).toMatchObject({ opcode: 0x761d, sequence: 255, body: Uint8Array.from(body) });
  for (const index of frame.keys()) {
    const damaged = frame.slice();
    // One flipped bit is enough: in byte 0 it spoils the marker, elsewhere the checksum no longer
    // fits.
    damaged[index]! ^= 1;
    expect(readSocket(damaged)).toBeUndefined();
    expect(readSocket(frame.subarray(0, index))).toBeUndefined();
  }
});

test('all that the server pushes is numbered, but for the heartbeat', () => {
  expect([...packPush(request, 3)]).toEqual([3, 0x76, 0x1d, ...body]);
  expect(readPush(packPush(request, 3))).toMatchObject({ opcode: 0x761d, sequence: 3 });
  const heartbeat = packPush(new HeartBeatAckInfo(), 3);
  // 1002 is 0x03ea, so its first byte equals the number 3 used above, and the reader must look at
  // the second byte too.
  expect([...heartbeat]).toEqual([3, 0xea]);
  expect(readPush(heartbeat)).toEqual({ opcode: 1002, body: new Uint8Array() });
});

test('the checksum is the common CRC-32', () => {
  expect(crc32(Buffer.from('abc'))).toBe(0x352441c2);
  expect(crc32(new Uint8Array())).toBe(0);
});

test('base64 goes both ways and refuses other texts', () => {
  // Lengths 1, 2 and 3 end in two, one and no padding signs.
  for (const length of [0, 1, 2, 3, 100]) {
    const bytes = new Uint8Array(randomBytes(length));
    expect(toBase64(bytes)).toBe(Buffer.from(bytes).toString('base64'));
    expect(fromBase64(toBase64(bytes))).toEqual(bytes);
  }
  for (const text of ['YQ', 'YQ=', 'Y Q=', 'YWJj!', '"YQ=="']) expect(fromBase64(text)).toBeUndefined();
});

test.each([128, 192, 256])('the cipher is AES-%i in OFB mode', (bits) => {
  const key = randomBytes(bits / 8);
  const vector = randomBytes(16);
  const cipherKey = { version: 1, key: key.toString('base64'), vector: vector.toString('base64') };
  // The lengths lie on both sides of the 16-byte block: 17 bytes need two blocks of key stream.
  for (const length of [0, 1, 16, 17, 1000]) {
    const clear = new Uint8Array(randomBytes(length));
    const enciphered = applyCipher(cipherKey, clear);
    expect(Buffer.from(enciphered)).toEqual(createCipheriv(`aes-${bits}-ofb`, key, vector).update(clear));
    // The same call deciphers, because a second XOR with the same stream undoes the first.
    expect(applyCipher(cipherKey, enciphered)).toEqual(clear);
  }
});
