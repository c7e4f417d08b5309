import { checkIsTest } from '#core/environment/data-env';
import { Log } from '#core/log';
import { HeartBeatAckInfo } from '#messages/gateway';
import type { Packet } from '#schema/frame';
import { doubtConnection } from '../doubt';
import { type NetMessage, Requests } from './requests';

interface NetMsgHandler {
  caller: unknown;
  cb(message: unknown): void;
  decoder: NetMessage<unknown>;
  once: boolean;
}

/** The half of a connection that passes each message to the handler of its opcode, and to a waiting request. */
export class NetDispatcher {
  /** Whether all messages are logged. */
  showLog = checkIsTest();
  readonly requests = new Requests();
  /** Opcodes that have had a handler or a request. A message that comes after that is no error. */
  protected readonly known = new Set<number>();
  private readonly mMessageDispatcher = new Map<number, NetMsgHandler>();

  /** Calls `cb` on `caller` for each message of a class, also after reconnects. It replaces the last handler. */
  onMsg<T>(caller: unknown, cb: (message: T) => void, decoder: NetMessage<T>, once = false): void {
    const { OpCode } = decoder.N;
    Log.Assert(!this.mMessageDispatcher.has(OpCode), `${decoder.name} 已经存在消息处理了`);
    this.known.add(OpCode);
    this.mMessageDispatcher.set(OpCode, { caller, cb, decoder, once } as NetMsgHandler);
  }

  offMsg<T>(kind: NetMessage<T>): void {
    this.mMessageDispatcher.delete(kind.N.OpCode);
  }

  /** Removes the heartbeat's handler too. Only for a connection that is about to be closed. */
  offAllMsg(): void {
    this.mMessageDispatcher.clear();
  }

  offWithoutHearBeat(): void {
    this.offWhere(({ decoder }) => decoder !== HeartBeatAckInfo);
  }

  offMsgByCaller(caller: unknown): void {
    this.offWhere((handler) => handler.caller === caller);
  }

  /** An error in one message doesn't hold up the next. */
  protected handleMessage(sequence: number, { opcode, body }: Packet): void {
    if (this.requests.isLate(opcode)) doubtConnection();
    const handler = this.mMessageDispatcher.get(opcode);
    const decoder = handler?.decoder ?? this.requests.awaited(opcode);
    if (!decoder) {
      const log = this.known.has(opcode) ? Log.Info : Log.Error;
      log(`来自服务器的消息没有处理(opcode = ${opcode})`, ...(opcode === 0 ? [body] : []));
      return;
    }
    try {
      const message = decoder.decode(body);
      if (this.showLog && decoder !== HeartBeatAckInfo) Log.S2C(`ws <=== (${sequence})${opcode}`, message);
      // The caller of a request goes on after the handler below has run, as with any promise.
      this.requests.answer(opcode, message);
      if (handler?.once) this.mMessageDispatcher.delete(opcode);
      handler?.cb.call(handler.caller, message);
    } catch (error) {
      Log.Error('消息处理失败', opcode, error);
    }
  }

  protected offWhere(isMeant: (handler: NetMsgHandler) => boolean): void {
    for (const [opcode, handler] of this.mMessageDispatcher)
      if (isMeant(handler)) this.mMessageDispatcher.delete(opcode);
  }
}
