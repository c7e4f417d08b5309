// Made by `npm run schema`; change the .proto file.
import { int32, message, names, one } from '../message';

export class HeartBeatReqInfo extends message({}) {
  static readonly N = { zero: 0, OpCode: 1001 } as const;
}

export class HeartBeatAckInfo extends message({}) {
  static readonly N = { zero: 0, OpCode: 1002 } as const;
}

/** The guild server took the connection's login. */
export class LoginSuccessAck extends message({
  code: one(1, int32),
}) {
  static readonly N = { zero: 0, OpCode: 1424 } as const;
  static readonly AckCode = names({ Success: 0, Fail: 1 });
}

/** The chat server did. */
export class ChatConnectSuccess extends message({}) {
  static readonly N = { zero: 0, OpCode: 1178 } as const;
}

/** Keeps a connection to the chat server open. Gets no answer. */
export class PlanetChatHeartBeat extends message({}) {
  static readonly N = { zero: 0, OpCode: 1183 } as const;
}
