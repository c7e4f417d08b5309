import type { Packet } from '#schema/frame';
import { SECOND } from '#schema/times';

/** A missing frame counts as lost when a later one has waited this long, and another one has come. */
export const MESSAGE_LOST_MAX_DURATION = 3 * SECOND;

/** Frame numbers begin again after 255. So late frames can be told from early ones only within half a round. */
const REACH = 127;

/** Puts the frames of one connection back into the server's order, and knows when one of them won't come any more. */
export class FrameOrder {
  /** The next frame and the newest one, counted from the connection's first frame without beginning again. */
  private awaited = 0;
  private newest = 0;
  private readonly msgOrderMap = new Map<number, Packet>();
  private latestRecvValidMessageTime = 0;

  /** The number of the frame whose turn it is. */
  get msgRecvNo(): number {
    return this.awaited & 255;
  }

  /** Keeps a frame until its turn. One that has had its turn is dropped. */
  add(sequence: number, packet: Packet, now: number): void {
    const number = this.nearest(sequence);
    if (number === this.awaited || this.msgOrderMap.size === 0) this.latestRecvValidMessageTime = now;
    if (number < this.awaited) return;
    this.msgOrderMap.set(number, packet);
    this.newest = Math.max(this.newest, number);
  }

  /** The frame whose turn it is, if it has come. */
  take(): Packet | undefined {
    const packet = this.msgOrderMap.get(this.awaited);
    if (packet) this.msgOrderMap.delete(this.awaited++);
    return packet;
  }

  isLost(now: number): boolean {
    const waiting = this.msgOrderMap.size;
    const isOverdue = waiting > 1 && now - this.latestRecvValidMessageTime >= MESSAGE_LOST_MAX_DURATION;
    return isOverdue || waiting >= REACH || this.newest - this.awaited > REACH;
  }

  /**
   * Turns a frame's number into its count from the first frame. Of all counts with this number, it takes the one
   * nearest to the newest frame. So a new frame never fills a gap that is a whole round of numbers older.
   */
  private nearest(sequence: number): number {
    const from = Math.max(this.newest, this.awaited);
    const ahead = (sequence - from) & 255;
    return from + (ahead > REACH ? ahead - 256 : ahead);
  }
}
