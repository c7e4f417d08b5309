import { delayCallbackOnce, hasPassed, inTime } from '#core/calls';
import { TEvent } from '#core/events/t-event';
import { DateManager } from '#core/time/date-manager';
import { machine } from '#engine';
import { SECOND } from '#schema/times';
import { Refused } from './http';

/**
 * The server answers again, after requests without an answer. Nobody knows what those did, nor whether what was asked
 * since then came through: who keeps count asks anew. It was away for so many seconds.
 */
export const ServerBackEvent = new TEvent<[seconds: number]>();

/**
 * Milliseconds from one to the next. While a part of the server fails, each is twice as long, up to the longest, which is
 * well below what `mustKnow` takes for an absence of the whole server.
 */
const PAUSE = 5 * SECOND;
const LONGEST = 40 * SECOND;
let pause = PAUSE;
/** Seconds after which the server is asked for a sign of life. A player may need nothing else of it for long. */
const SILENCE = 20;
let toldAt = Number.NEGATIVE_INFINITY;

let isInDoubt = false;
let doubtedAt = 0;
/** An answer came in time since a late one last had all asked anew: on a line that stays slow that comes late, too. */
let isQuick = true;
/** Posts that are under way. What they change would be counted twice, or not at all. */
let posts = 0;

/** Somebody has stopped waiting for an answer. */
export function doubt(): void {
  if (!isInDoubt) doubtedAt = machine().date();
  isInDoubt = true;
  delayCallbackOnce(endSilence, SILENCE);
}

/** Any answer will do: it ends the doubt, and its lack renews it. */
function endSilence(): void {
  if (isInDoubt) DateManager.instance.askServer().catch(() => {});
}

/** All is asked anew. Only a post that is under way may still change it, and leaves the doubt. */
export function askedAnew(): void {
  if (posts === 0) isInDoubt = false;
}

/** A connection has lost its last answers, or brought one too late. The server gets a second to deal with what was sent. */
export function doubtConnection(): void {
  delayCallbackOnce(doubtNow, 1);
}

function doubtNow(): void {
  doubt();
  askAnew();
}

function askAnew(): void {
  if (!isInDoubt || posts > 0) return;
  isInDoubt = false;
  pause = hasPassed(2 * pause, toldAt) ? PAUSE : Math.min(2 * pause, LONGEST);
  toldAt = machine().date();
  ServerBackEvent.emit((machine().date() - doubtedAt) / 1000);
}

function hearServer(): void {
  if (!isInDoubt) return;
  if (hasPassed(pause, toldAt)) askAnew();
  else delayCallbackOnce(askAnew, (toldAt + pause - machine().date()) / 1000);
}

/** What somebody stopped waiting for may still be done, after all was asked anew. */
async function hearLate(coming: Promise<unknown>): Promise<void> {
  const isAnswered = await coming.then(
    () => true,
    (error) => error instanceof Refused,
  );
  doubt();
  if (!isAnswered || !isQuick) return;
  isQuick = false;
  hearServer();
}

/**
 * Gives the answer that comes within so many milliseconds, and notices when there is none, or a late one. `late` hears
 * when nobody waits any more.
 */
export async function followed<Answer>(
  method: 'GET' | 'POST',
  limit: number,
  coming: Promise<Answer>,
  late?: () => void,
): Promise<Answer> {
  const count = Number(method === 'POST');
  posts += count;
  let isAnswered = true;
  try {
    return await inTime(limit, coming, () => {
      late?.();
      void hearLate(coming);
    });
  } catch (error) {
    isAnswered = error instanceof Refused;
    if (!isAnswered) doubt();
    throw error;
  } finally {
    posts -= count;
    if (isAnswered) {
      isQuick = true;
      hearServer();
    }
  }
}
