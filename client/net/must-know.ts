import { Latest } from '#core/calls';
import { Log } from '#core/log';
import { type Component, timers } from '#engine';
import type { Answer } from './ask';
import { ServerBackEvent } from './doubt';
import { type Reply, withoutSession } from './http';
import { LoginEvent } from './login';

/** Seconds until a question without an answer is asked again. Each further pause is twice as long, up to the longest. */
const PAUSE = 2;
const LONGEST = 120;

/** Seconds without any answer: a server that is ill only in part answers other questions meanwhile. */
const AWAY = 60;

/** They ask again what is still unanswered. */
const waiting = new Set<() => void>();
const askAll = (): void => {
  for (const again of waiting) again();
};
LoginEvent.on(askAll);
ServerBackEvent.on((seconds) => {
  if (seconds > AWAY) askAll();
});

/** Anything but false and nothing. A refusal is an answer, too, unless it was for want of a session. */
export function isAnswer(given: unknown): boolean {
  if (!given) return false;
  const { failure, err_code = 0 } = given as Partial<Answer<unknown> & Reply<unknown>>;
  return failure ? failure.kind === 'refused' : !withoutSession.includes(err_code);
}

/**
 * For what the run must know: asks when it is called, and then until there is an answer. Who calls it waits for the first
 * try only, so whoever depends on the answer listens for it. What only a view needs ends with that.
 */
export function mustKnow(question: () => Promise<unknown>, view?: Component): () => Promise<void> {
  const latest = new Latest();
  let pause = PAUSE;

  // Only tries of its own make the pause longer. Those of who calls often meanwhile say nothing of how long it lasts.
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
