import { Latest } from '#core/calls';
import { Log } from '#core/log';
import { type Component, timers } from '#engine';
import type { Answer } from './ask';
import { ServerBackEvent } from './doubt';
import { type Reply, withoutSession } from './http';
import { LoginEvent } from './login';

/**
 * Seconds until a question without an answer is asked again. Each further pause is twice as long, up to the longest.
 */
const PAUSE = 2;
const LONGEST = 120;

/**
 * Seconds of silence after which the whole server counts as away. When it is back, all open questions are asked
 * at once. While only a part of the server fails, it still answers other questions, and isn't silent.
 */
const AWAY = 60;

/** The questions that still have no answer. Each function asks one of them again. */
const waiting = new Set<() => void>();
const askAll = (): void => {
  for (const again of waiting) again();
};
LoginEvent.on(askAll);
ServerBackEvent.on((seconds) => {
  if (seconds > AWAY) askAll();
});

/** Whether something is an answer. A refusal is one too, unless it was for an ended session. */
export function isAnswer(given: unknown): boolean {
  if (!given) return false;
  const { failure, err_code = 0 } = given as Partial<Answer<unknown> & Reply<unknown>>;
  return failure ? failure.kind === 'refused' : !withoutSession.includes(err_code);
}

/**
 * For what the game must know. Gives a function that asks when it is called, and again until there is an answer. Its
 * promise waits for the first try only, so callers who need the answer listen for an event. With a `view` the asking
 * ends when the view is gone.
 */
export function mustKnow(question: () => Promise<unknown>, view?: Component): () => Promise<void> {
  const latest = new Latest();
  let pause = PAUSE;

  // Only these tries make the pause longer. Calls may come often, and don't show for how long the server fails.
  const again = () => {
    pause = Math.min(2 * pause, LONGEST);
    void ask();
  };
  const ask = async (): Promise<void> => {
    const isWanted = latest.ask();
    waiting.delete(again);
    timers.cancel(latest, again);
    if (view && !view.isValid) return;
    const answer = await question().catch((error) => Log.Warn('没有回答', error));
    if (isAnswer(answer)) pause = PAUSE;
    else if (isWanted()) {
      waiting.add(again);
      timers.add(latest, again, { delay: pause, repeat: 0 });
    }
  };
  return ask;
}
