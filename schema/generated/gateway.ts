// Made by `npm run schema`; change the .proto file.
import { message } from '../message';

export class HeartBeatReqInfo extends message({}) {
  static readonly N = { zero: 0, OpCode: 1001 } as const;
}

export class HeartBeatAckInfo extends message({}) {
  static readonly N = { zero: 0, OpCode: 1002 } as const;
}

export class ClientPrepared extends message({}) {
  static readonly N = { zero: 0, OpCode: 1005 } as const;
}
