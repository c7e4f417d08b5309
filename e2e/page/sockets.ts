import type { Machine } from '#engine';
import { type FarEnds, Traffic } from '#engine/traffic';

declare global {
  /** Lets so many frames pass for the server and the other players, and gives its count. Only in a journey. */
  var passTogether: ((frames: number) => Promise<FarEnds>) | undefined;
}

let traffic: Traffic | undefined;
/** The server's last count. */
let farEnds: FarEnds = {};
/** Frames of this page that the server and the other players haven't heard of, and how many that may be. */
let untold = 0;
const MOST_UNTOLD = 6;
/** How far the frames have put the device's clock ahead, as they have the server's. */
let ahead = 0;
const { now } = Date;
Date.now = () => now() + Math.round(ahead);

export function watchSockets(machine: Pick<Machine, 'openSocket'>): void {
  if (typeof passTogether === 'function') traffic = new Traffic(machine);
}

/** The device's clock goes on by frames that have passed on the server too. */
export function keepUp(frames: number): void {
  ahead += (frames * 1000) / 60;
}

/** While the page has a socket, its frames pass for everybody: several at once, if nothing is in flight. */
export async function letPass(frames: number): Promise<void> {
  // Without a network nothing arrives.
  if (!traffic?.size || !navigator.onLine) return;
  keepUp(frames);
  untold += frames;
  if (untold > MOST_UNTOLD || traffic.isInFlight(farEnds)) await settleSockets();
}

/** Waits until everybody has the same time, and nothing is in flight. */
export async function settleSockets(): Promise<void> {
  const frames = untold;
  untold = 0;
  if (!traffic?.size || !navigator.onLine) return;
  farEnds = await passTogether!(frames);
  while (traffic.isInFlight(farEnds)) farEnds = await passTogether!(0);
}

/** The same while the server's time stands still: it needn't be asked unless this page has sent or heard something. */
export async function settleOwnSockets(): Promise<void> {
  if (traffic?.isInFlight(farEnds)) await settleSockets();
}
