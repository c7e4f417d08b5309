import { player } from '#core/player/player';
import { machine, timers } from '#engine';
import { HeartBeatAckInfo, HeartBeatReqInfo } from '#messages/gateway';
import type { Net } from './net';
import { NetCloseCode } from './net-consts';
import { NetLog } from './net-log';

/** Seconds from one heartbeat to the next, and from the first without an answer to the end of the connection. */
const INTERVAL = 2;
const TIMEOUT = 2 * INTERVAL;
const LARGEST_DELAY = 999;

/** Keeps a connection alive, and closes it when the server doesn't answer any more. */
export class NetHeartBeat {
  private connector: Net | null = null;
  private lastSendTime = 0;
  /** When the heartbeats were sent that still wait for their answers. */
  private waiting: number[] = [];
  /** The server has dealt with all that was sent before this time, because it answers in order. */
  heardUntil = 0;

  init(connector: Net): void {
    this.stopBeat();
    this.waiting = [];
    this.heardUntil = 0;
    this.connector = connector;
    connector.onMsg(this, this.recvAck, HeartBeatAckInfo);
    timers.add(this, this.nextSend, { delay: INTERVAL, repeat: 0 });
  }

  stopBeat(): void {
    this.connector?.offMsg(HeartBeatAckInfo);
    this.connector = null;
    timers.cancelAll(this);
  }

  private readonly nextSend = (): void => {
    if (!this.connector?.isNetStatusEnable()) return;
    this.sendHeartBeat(this.connector);
    timers.add(this, this.nextSend, { delay: INTERVAL, repeat: 0 });
  };

  private sendHeartBeat(connector: Net): void {
    this.lastSendTime = machine().date();
    this.waiting.push(this.lastSendTime);
    // A heartbeat that can't be sent gets no answer, and then `sendTimeout` closes the connection.
    connector.sendMsg(new HeartBeatReqInfo()).catch(() => {});
    // While an earlier heartbeat waits for its answer, this changes nothing: the time of that one counts.
    timers.add(this, this.sendTimeout, { delay: TIMEOUT, repeat: 0 });
  }

  private recvAck(): void {
    player.netDelay = Math.min(Math.floor((machine().date() - this.lastSendTime) / 2), LARGEST_DELAY);
    timers.cancel(this, this.sendTimeout);
    this.heardUntil = this.waiting.shift() ?? this.heardUntil;
  }

  private readonly sendTimeout = (): void => {
    NetLog.log('---心跳超时---');
    player.netDelay = LARGEST_DELAY;
    // The connector stops the beat.
    this.connector?.close({ code: NetCloseCode.HeartBeatTimeOut, reason: '心跳超时' });
  };
}
