import { wrong } from './refusal';

/** No text of a request has more characters, not even a game's log. Much of what players send is kept for good. */
const LONGEST = 100_000;

/** The values of a query or a body. Forms send everything as text, JSON sends numbers and flags as they are. */
export class Fields {
  constructor(private readonly values: ReadonlyMap<string, unknown>) {}

  static ofForm(text: string): Fields {
    return new Fields(new Map(new URLSearchParams(text)));
  }

  /** Some hosts send a body as a form and others as JSON, and not all say which. */
  static ofBody(text: string): Fields {
    if (!text.startsWith('{')) return Fields.ofForm(text);
    try {
      return new Fields(new Map(Object.entries(JSON.parse(text))));
    } catch {
      throw wrong('The body is no JSON.');
    }
  }

  all(): Record<string, unknown> {
    return Object.fromEntries(this.values);
  }

  has(name: string): boolean {
    return (this.values.get(name) ?? '') !== '';
  }

  /** An absent value reads as an empty text. */
  text(name: string, longest = LONGEST): string {
    const value = this.values.get(name) ?? '';
    if (typeof value === 'object') throw wrong(`${name} must be a text.`);
    const text = String(value);
    if (text.length > longest) throw wrong(`${name} is too long.`);
    return text;
  }

  /** An absent value reads as 0. */
  integer(name: string): number {
    const value = Number(this.text(name));
    if (!Number.isSafeInteger(value)) throw wrong(`${name} must be an integer.`);
    return value;
  }

  flag(name: string): boolean {
    return !['', '0', 'false'].includes(this.text(name));
  }

  /** Forms hold lists as JSON. */
  list(name: string): readonly unknown[] {
    const value = this.parsed(name);
    if (!Array.isArray(value)) throw wrong(`${name} must be a list.`);
    return value;
  }

  /** Forms hold records as JSON, too. An absent one is empty. */
  record(name: string): Record<string, unknown> {
    const value = this.parsed(name) ?? {};
    if (typeof value !== 'object') throw wrong(`${name} must be a record.`);
    return value as Record<string, unknown>;
  }

  private parsed(name: string): unknown {
    const value = this.values.get(name);
    try {
      return typeof value === 'string' ? JSON.parse(value) : value;
    } catch {
      return value;
    }
  }
}
