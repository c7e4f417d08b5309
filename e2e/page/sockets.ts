import type { Machine } from '#engine';
import { type FarEnds, Traffic } from '#engine/traffic';
import { SECOND } from '#schema/times';

declare global {
  /** Lets frames pass for the server and the other players. Gives the server's count of messages. Set by journeys. */
  var passTogether: ((frames: number) => Promise<FarEnds>) | undefined;
}

let traffic: Traffic | undefined;
/** The server's last count of messages. */
let farEnds: FarEnds = {};
/** Frames of this page that haven't passed yet for the server and the other players. */
let untold = 0;
/** When more frames than this have gathered, the server and the other players catch up. */
const MOST_UNTOLD = 6;
/** How far the frames have put this device's clock ahead. The server's clock is ahead by the same time. */
let ahead = 0;
const { now } = Date;
Date.now = () => now() + Math.round(ahead);

export function watchSockets(machine: Pick<Machine, 'openSocket'>): void {
  if (typeof passTogether === 'function') traffic = new Traffic(machine);
}

/** Puts the device's clock ahead by frames that pass on the server too. */
export function keepUp(frames: number): void {
  ahead += (frames * SECOND) / 60;
}

/** Lets frames pass for everybody while the page has a socket: several at once, if no message is on its way. */
export async function letPass(frames: number): Promise<void> {
  // Without a network no message arrives.
  if (!traffic?.size || !navigator.onLine) return;
  keepUp(frames);
  untold += frames;
  if (untold > MOST_UNTOLD || traffic.isInFlight(farEnds)) await settleSockets();
}

/** Waits until everybody has the same time and no message is on its way. */
export async function settleSockets(): Promise<void> {
  const frames = untold;
  untold = 0;
  if (!traffic?.size || !navigator.onLine) return;
  farEnds = await passTogether!(frames);
  while (traffic.isInFlight(farEnds)) farEnds = await passTogether!(0);
}

/** For a page that follows another player's frames. Waits only if messages of its own are on their way. */
export async function settleOwnSockets(): Promise<void> {
  if (traffic?.isInFlight(farEnds)) await settleSockets();
}
