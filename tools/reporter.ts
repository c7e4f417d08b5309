import { DefaultReporter } from 'vitest/node';

/**
 * Tells the warnings and errors of a test only when it fails; else they belong to what it tries. So no test mutes them,
 * and none hides its cause. What `console.log` says comes at once.
 */
export default class extends DefaultReporter {
  constructor() {
    super({ silent: 'passed-only' });
  }

  override shouldLog(...[log, state]: Parameters<DefaultReporter['shouldLog']>): boolean {
    return log.type === 'stdout' ? state !== 'failed' : super.shouldLog(log, state);
  }
}
