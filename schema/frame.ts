import { joinBytes } from './bytes';
import { crc32 } from './crc32';
import { bytesOf, opcodeOf } from './message';

const POST = 1;
const SOCKET = 2;
const HEARTBEAT_REPLY = 1002;
const CRC_SIZE = 4;

/** Where the message begins in a posted frame; what stands before it is never enciphered. */
export const POST_HEAD = 3;

/** Where the parts of a server's numbered frame begin. */
export const NetFrameIndex = { OpcodeIndex: 1, MessageIndex: 3 } as const;

/** What a frame holds: which message it is, and the message's bytes. */
export interface Packet {
  opcode: number;
  body: Uint8Array;
}

export interface NumberedPacket extends Packet {
  /** Counts a connection's frames from 0 to 255 and round again. A heartbeat's reply has none. */
  sequence?: number;
}

/** A request posted over HTTP. */
export function packPost(message: object): Uint8Array {
  return joinBytes([POST, ...twoBytes(opcodeOf(message))], bytesOf(message));
}

/** Gives nothing for bytes that are no posted frame. */
export function readPost(frame: Uint8Array): Packet | undefined {
  if (frame.length < POST_HEAD || frame[0] !== POST) return undefined;
  return { opcode: readUint16(frame, 1), body: frame.subarray(POST_HEAD) };
}

/** A message from the client over a socket. */
export function packSocket(message: object, sequence: number): Uint8Array {
  const checked = joinBytes([SOCKET, ...twoBytes(opcodeOf(message)), sequence], bytesOf(message));
  const frame = joinBytes(checked, new Uint8Array(CRC_SIZE));
  writeCRC32(frame, checked.length, crc32(checked));
  return frame;
}

/** Gives nothing for bytes that are no frame of a client, or a damaged one. */
export function readSocket(frame: Uint8Array): NumberedPacket | undefined {
  const end = frame.length - CRC_SIZE;
  if (end < 4 || frame[0] !== SOCKET) return undefined;
  const crc = new DataView(frame.buffer, frame.byteOffset).getUint32(end, true);
  if (crc !== crc32(frame.subarray(0, end))) return undefined;
  return { opcode: readUint16(frame, 1), sequence: frame[3], body: frame.subarray(4, end) };
}

/** A message from the server over a socket. */
export function packPush(message: object, sequence: number): Uint8Array {
  const opcode = opcodeOf(message);
  return joinBytes(opcode === HEARTBEAT_REPLY ? twoBytes(opcode) : [sequence, ...twoBytes(opcode)], bytesOf(message));
}

/** Gives nothing for bytes too short to hold a message. */
export function readPush(frame: Uint8Array): NumberedPacket | undefined {
  if (frame.length >= 2 && readUint16(frame, 0) === HEARTBEAT_REPLY) {
    return { opcode: HEARTBEAT_REPLY, body: frame.subarray(2) };
  }
  const { OpcodeIndex, MessageIndex } = NetFrameIndex;
  if (frame.length < MessageIndex) return undefined;
  return { opcode: readUint16(frame, OpcodeIndex), sequence: frame[0], body: frame.subarray(MessageIndex) };
}

function twoBytes(opcode: number): Uint8Array {
  const bytes = new Uint8Array(2);
  writeUint16(bytes, 0, opcode);
  return bytes;
}

/** The high byte comes first. */
export function readUint16(bytes: Uint8Array, offset: number): number {
  return (bytes[offset]! << 8) | bytes[offset + 1]!;
}

export function writeUint16(bytes: Uint8Array, offset: number, value: number): void {
  bytes.set([value >> 8, value & 255], offset);
}

/** Unlike in the other numbers of a frame, the low byte comes first. */
export function writeCRC32(bytes: Uint8Array, offset: number, crc: number): void {
  new DataView(bytes.buffer, bytes.byteOffset).setUint32(offset, crc, true);
}
