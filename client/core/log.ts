import { getLogLevel } from './environment/build-only';

type Write = (...words: unknown[]) => void;

/** Fields that identify a player, or let others act in the player's name. */
const personal =
  /token|secret|key$|session|openid|name|avatar|icon|headurl|address|phone|mobile|email|idno|userip|signature|rawdata|encrypted|purchasedata/i;
/** These fields do so when they are texts. As numbers they are result codes. */
const personalAsText = /code$/i;

/** A printable copy of a message with personal values covered. */
function covered(message: unknown): unknown {
  const cover = (field: string, value: unknown) => {
    const isText = typeof value === 'string' && value !== '';
    const isHidden = personal.test(field) ? isText || typeof value === 'number' : isText && personalAsText.test(field);
    return isHidden ? '***' : value;
  };
  return JSON.parse(JSON.stringify(message ?? null, cover));
}

const silent: Write = () => {};

/** A logging function that puts the time of day and a marker before its words, or one that does nothing. */
function line(level: number, marker: string, write: Write, ...style: string[]): Write {
  if (getLogLevel() > level) return silent;
  return (...words) =>
    write(`${style.length > 0 ? '%c' : ''}${new Date().toTimeString().slice(0, 8)}${marker}`, ...style, ...words);
}

const trace = (marker: string, colour: string): Write => {
  const write = line(0, marker, (...words) => console.log(...words), `color: ${colour}`);
  return write === silent
    ? silent
    : (...words) => write(...words.map((word) => (typeof word === 'object' ? covered(word) : word)));
};

/** The console log of the whole client. What the makers must hear of goes to the analytics, not here. */
export const Log = {
  Info: line(0, ' | Info  | ', (...words) => console.log(...words)),
  /** A message from a server. */
  S2C: trace(' | S2C  | ', 'green'),
  /** A message to a server. */
  C2S: trace(' | C2S  | ', 'blue'),
  Warn: line(1, ' | Warn  | ', (...words) => console.warn(...words)),
  Error: line(2, ' | Error | ', (...words) => console.error(...words)),
  Fatal: line(3, ' | Fatal | ', (...words) => console.error(...words)),
  /** Logs the message when the condition doesn't hold. It never stops the client. */
  Assert(condition: unknown, message: string, ...details: unknown[]): void {
    console.assert(Boolean(condition), [message, ...details]);
  },
};
