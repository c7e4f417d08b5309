/**
 * Writes the log of the ads through one shared `AdLogger`, which the functions at the end adjust.
 * Debug and info first have to pass the switch and the level, then go to the external sinks or,
 * without them, to the console. The numbers of the levels matter, because they are compared by
 * size.
 */
export enum LogLevel {
  DEBUG = 0,
  INFO = 1,
  WARN = 2,
  ERROR = 3,
}

type Write = (tag: string, ...values: unknown[]) => void;
export type AdLogSinks = Record<'debug' | 'info' | 'warn' | 'error', Write>;

/** The log of everything about videos. Warnings and errors are always written. */
class Logger {
  private isEnabled = true;
  private level = LogLevel.DEBUG;
  private prefix = '[Ad]';
  private sinks: AdLogSinks | null = null;

  /**
   * As arrow functions these keep their `this` and can be handed on alone.
   */
  readonly debug: Write = (...words) => this.isHeard(LogLevel.DEBUG) && this.write('debug', ...words);
  readonly info: Write = (...words) => this.isHeard(LogLevel.INFO) && this.write('info', ...words);
  readonly warn: Write = (...words) => this.write('warn', ...words);
  readonly error: Write = (...words) => this.write('error', ...words);
  /** Always written to the console. */
  readonly key: Write = (tag, ...values) => console.log(`${this.prefix}[${tag}][KEY]`, ...values);

  get enabled(): boolean {
    return this.isEnabled;
  }

  setEnabled(isEnabled: boolean): void {
    this.isEnabled = isEnabled;
  }

  setLevel(level: LogLevel): void {
    this.level = level;
  }

  setPrefix(prefix: string): void {
    this.prefix = prefix;
  }

  /** Writes to `sinks` in place of the console. */
  setExternalLogger(sinks: AdLogSinks | null): void {
    // Null leads back to the console.
    this.sinks = sinks;
  }

  /**
   * At level `INFO` debug is dropped, as 1 <= 0 is false. `WARN` and `ERROR` have the same effect,
   * since warnings don't ask here.
   */
  private isHeard(level: LogLevel): boolean {
    return this.isEnabled && this.level <= level;
  }

  private write(kind: keyof AdLogSinks, tag: string, ...values: unknown[]): void {
    // Sinks get the bare tag; the prefix is only for the console.
    if (this.sinks) this.sinks[kind](tag, ...values);
    else console[kind](`${this.prefix}[${tag}]`, ...values);
  }
}

export const AdLogger = new Logger();

export const setAdLogger = (sinks: AdLogSinks | null): void => AdLogger.setExternalLogger(sinks);
export const setAdLogEnabled = (isEnabled: boolean): void => AdLogger.setEnabled(isEnabled);
export const setAdLogLevel = (level: LogLevel): void => AdLogger.setLevel(level);
