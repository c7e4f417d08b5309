import { DefaultReporter } from 'vitest/node';

/**
 * Prints a test's warnings and errors only when it fails: a test that passes meant to cause them. So no test has to
 * silence them. What `console.log` says is printed at once.
 */
export default class extends DefaultReporter {
  constructor() {
    super({ silent: 'passed-only' });
  }

  override shouldLog(...[log, state]: Parameters<DefaultReporter['shouldLog']>): boolean {
    return log.type === 'stdout' ? state !== 'failed' : super.shouldLog(log, state);
  }
}
