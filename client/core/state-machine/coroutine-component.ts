import { Component, machine } from '#engine';

/** Spreads long work over frames. The work stands still while the component doesn't run, and ends with it. */
export class CoroutineComponent extends Component {
  /**
   * Runs a generator, one step in each frame. With a budget it takes as many steps as fit into these milliseconds. When
   * the generator yields a promise, it goes on in the frame after that has settled, with its value or its error.
   */
  executePreFrame<Result>(work: Generator<unknown, Result, never>, budgetMs = 0): Promise<Result> {
    return new Promise((resolve, reject) => {
      const later = (step: () => IteratorResult<unknown, Result>) => this.scheduleOnce(() => slice(step));
      const next = (value?: unknown) => work.next(value as never);

      const slice = (first: () => IteratorResult<unknown, Result>): void => {
        const start = machine().now();
        try {
          for (let step = first(); ; step = next()) {
            if (step.done) resolve(step.value);
            else if (step.value instanceof Promise) {
              step.value.then(
                (value) => later(() => next(value)),
                (error) => later(() => work.throw(error)),
              );
            } else if (budgetMs > 0 && machine().now() - start <= budgetMs) continue;
            else later(next);
            return;
          }
        } catch (error) {
          reject(error);
        }
      };
      slice(next);
    });
  }
}
