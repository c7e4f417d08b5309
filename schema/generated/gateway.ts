// Made by `npm run schema`; change the .proto file.
import type { Reader, Writer } from '../wire';
import { isSet, message, names } from '../message';

export class HeartBeatReqInfo extends message({
}) {
  static readonly N = { zero: 0, OpCode: 1001 } as const;
}

export class HeartBeatAckInfo extends message({
}) {
  static readonly N = { zero: 0, OpCode: 1002 } as const;
}

/** The guild server took the connection's login. */
export class LoginSuccessAck extends message({
  code: 0,
}) {
  static readonly N = { zero: 0, OpCode: 1424 } as const;
  static readonly AckCode = names({ Success: 0, Fail: 1 });
  static override write(to: Writer, it: LoginSuccessAck) {
    if (it.code || isSet(it, 'code')) to.integer(8, it.code);
  }
  static override read(from: Reader, it: LoginSuccessAck) {
    for (let tag = from.tag(); tag > 0; tag = from.tag())
      switch (tag) {
        case 8: it.code = from.int32(); break;
        default: from.skip(tag);
      }
  }
}

/** The chat server did. */
export class ChatConnectSuccess extends message({
}) {
  static readonly N = { zero: 0, OpCode: 1178 } as const;
}

/** Keeps a connection to the chat server open. Gets no answer. */
export class PlanetChatHeartBeat extends message({
}) {
  static readonly N = { zero: 0, OpCode: 1183 } as const;
}
