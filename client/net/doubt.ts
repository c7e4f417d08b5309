import { delayCallbackOnce, hasPassed, inTime } from '#core/calls';
import { TEvent } from '#core/events/t-event';
import { DateManager } from '#core/time/date-manager';
import { machine } from '#engine';
import { SECOND } from '#schema/times';
import { Refused } from './http';

/**
 * The server answers again after it was silent. It may have done what was asked meanwhile, or not. So the managers that
 * count what the player owns ask for it anew. `seconds` says for how long the server was silent.
 */
export const ServerBackEvent = new TEvent<[seconds: number]>();

/**
 * The shortest pause between two of these events. While only a part of the server fails, each pause is twice as long,
 * up to the longest. Even that is shorter than the silence after which `mustKnow` takes the whole server to be away.
 */
const PAUSE = 5 * SECOND;
const LONGEST = 40 * SECOND;
let pause = PAUSE;
/** After this time in doubt the game asks the server for a sign of life. Otherwise it might ask nothing for long. */
const SILENCE = 20 * SECOND;
/** When the event was last raised. */
let toldAt = Number.NEGATIVE_INFINITY;

let isInDoubt = false;
let doubtedAt = 0;
/**
 * Whether a late answer may have everything asked anew. On a line that stays slow the new answers are late too, so
 * after one late answer another one has to come in time first.
 */
let isQuick = true;
/** Posts that wait for their answers. Meanwhile nothing is asked anew, or their changes might be counted twice. */
let posts = 0;

/** Called when somebody has stopped waiting for an answer. */
export function doubt(): void {
  if (!isInDoubt) doubtedAt = machine().date();
  isInDoubt = true;
  delayCallbackOnce(endSilence, SILENCE / SECOND);
}

/** Asks for the time, because any answer ends the doubt. Without an answer the doubt goes on. */
function endSilence(): void {
  if (isInDoubt) DateManager.instance.askServer().catch(() => {});
}

/** Called when everything is being asked anew. That ends the doubt, unless a post may still change something. */
export function askedAnew(): void {
  if (posts === 0) isInDoubt = false;
}

/**
 * Called when a socket has lost answers, or brought one too late. The server gets a second to deal with what was sent.
 */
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
  ServerBackEvent.emit((machine().date() - doubtedAt) / SECOND);
}

function hearServer(): void {
  if (!isInDoubt) return;
  if (hasPassed(pause, toldAt)) askAnew();
  else delayCallbackOnce(askAnew, (toldAt + pause - machine().date()) / SECOND);
}

/** Goes on waiting after the caller gave up. The server may act only now, when everything was asked anew already. */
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
 * Gives the answer if it comes within `limit` milliseconds, and notices when there is none, or a late one. `late` is
 * called when the caller stops waiting.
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
