import { machine } from '../machine/machine';

/** A line along the edges of letters; half of its width is outside. */
export interface Outline {
  colour: number;
  width: number;
}

/** Letters that look alike and belong together. */
export interface Run {
  text: string;
  size: number;
  bold: boolean;
  /** Null means the colour of the node. */
  colour: number | null;
  outline: Outline | null;
  /** What the event of a tap on these letters says. */
  parameter?: string;
}

/** A run, or a part of it, in a line. */
export interface Piece {
  run: Run;
  text: string;
  /** From the beginning of its line. */
  x: number;
  width: number;
}

interface Line {
  pieces: Piece[];
  width: number;
  height: number;
}

/** Lines of letters, measured. */
export interface Typeset {
  lines: Line[];
  width: number;
  height: number;
}

/** `assets.open` loads these families before the first text. Letters that they lack come from the machine. */
let wanted = ['latin', 'game'];
/** A line's height in relation to its letters. */
export const LEADING = 1.25;
/** Letters are measured this large once; other sizes follow from it. */
const MEASURED = 100;
const MOST_WIDTHS = 5000;
const ROUNDING = 0.01;
/** Texts with more lines than this are for reading, so their lines are full. */
const MOST_EVEN = 4;
/** How many widths are tried, between half of the room and all of it. */
const TRIES = 12;

/** What belongs to the sign before it: accents, the marks of Thai and of kana, key caps, variants, skin tones. */
const MARK =
  '[\\u0300-\\u036f\\u0e31\\u0e34-\\u0e3a\\u0e47-\\u0e4e\\u1ab0-\\u1aff\\u1dc0-\\u1dff\\u20d0-\\u20ff\\u3099\\u309a\\ufe00-\\ufe0f\\u{1f3fb}-\\u{1f3ff}]';
/** One sign as players see it: a flag, or a sign with all that is joined to it. */
const SIGN = `(?:[\\u{1f1e6}-\\u{1f1ff}]{2}|[^])(?:\\u200d[^]|${MARK})*`;
const SIGNS = new RegExp(SIGN, 'gu');
/** What Japanese readers take in at once: up to nine signs and the hiragana after them, or a word in katakana. */
const PHRASE = '[\\u30a0-\\u9fff]{0,9}[\\u3041-\\u309f]+|[\\u30a0-\\u30ff]+';
/** A word of a script with spaces, Korean too, or a sign of one without. */
const WORDS = new RegExp(`\\s|[!-~\\u00a1-\\u024f\\uac00-\\ud7a3]+|${PHRASE}|${SIGN}`, 'gu');
/** No line ends with an opening sign or begins with a closing one. */
const OPENS = /[（《「『【“‘([]$/u;
const CLOSES = /^[，。、；：！？…～）》」』】”’,.;:!?)\]%]/u;

type Word = Pick<Piece, 'run' | 'text'>;

let pen: CanvasRenderingContext2D | null = null;
const widths = new Map<string, number>();
/** The machine's names for the files of each family. Hosts give every file a name of its own. */
const names = new Map<string, Set<string>>();
let families = listFamilies();

function listFamilies(): string {
  const written = (name: string) => (/^[a-z][\w-]*$/i.test(name) ? name : `"${name}"`);
  return [...wanted.flatMap((family) => [...(names.get(family) ?? [family])]), 'sans-serif'].map(written).join(', ');
}

/** Loads a file with letters of a family. Call `renewTexts` afterwards, so that texts on the stage use them. */
export async function addLetters(family: string, address: string): Promise<void> {
  const name = await machine().loadFont(family, address);
  names.set(family, (names.get(family) ?? new Set<string>()).add(name));
  families = listFamilies();
}

/** From now on texts use the machine's own letters instead of a family. Call `renewTexts` afterwards. */
export function leaveOut(family: string): void {
  wanted = wanted.filter((each) => each !== family);
  families = listFamilies();
}

export function fontOf({ bold, size }: Pick<Run, 'bold' | 'size'>): string {
  return `${bold ? 'bold ' : ''}${size}px ${families}`;
}

function widthOf(text: string, run: Run): number {
  const key = run.bold ? `*${text}` : text;
  let width = widths.get(key);
  if (width === undefined) {
    pen ??= machine().createCanvas(1, 1).getContext('2d')!;
    pen.font = fontOf({ ...run, size: MEASURED });
    width = pen.measureText(text).width / MEASURED;
    if (widths.size >= MOST_WIDTHS) widths.clear();
    widths.set(key, width);
  }
  return width * run.size;
}

/** Call this when other letters were loaded. */
export function forgetWidths(): void {
  widths.clear();
}

const isSpace = ({ text }: Word): boolean => text.trim() === '';

/** The signs of a text, as players see them. The text may be cut between any two of them. */
export const signsOf = (text: string): string[] => text.match(SIGNS) ?? [];

const lengthOf = (unit: readonly Word[]): number => unit.reduce((sum, { text, run }) => sum + widthOf(text, run), 0);

/** What stays together at the end of a line: a word with the signs that open and close it, whatever their looks. */
function unitsOf(runs: readonly Run[]): Word[][] {
  const units: Word[][] = [];
  for (const run of runs) {
    for (const text of run.text.match(WORDS) ?? []) {
      const word = { text, run };
      const last = units.at(-1)?.at(-1);
      const clings = last && !isSpace(last) && !isSpace(word) && (OPENS.test(last.text) || CLOSES.test(text));
      if (clings) units.at(-1)!.push(word);
      else units.push([word]);
    }
  }
  return units;
}

/** The beginning of a line that is too wide, with “…” behind it. Undefined if digits would be lost, except in names. */
export function cut(runs: readonly Run[], width: number, isName: boolean): Run[] | undefined {
  let room = width - widthOf('…', runs[0]!);
  for (const [index, run] of runs.entries()) {
    const signs = signsOf(run.text);
    for (const [end, sign] of signs.entries()) {
      room -= widthOf(sign, run);
      if (room >= 0) continue;
      const lost = signs.slice(end).join('') + runs.slice(index + 1).map(({ text }) => text);
      const kept = signs.slice(0, end).join('').trimEnd();
      return !isName && /\d/.test(lost) ? undefined : [...runs.slice(0, index), { ...run, text: `${kept}…` }];
    }
  }
  return undefined;
}

/** Sets runs in lines. They break where the text says so, and where one would become wider than `limit`. */
export function typeset(runs: readonly Run[], limit = Number.POSITIVE_INFINITY, lineHeight = 0): Typeset {
  const heightOf = (run: Run): number => lineHeight || run.size * LEADING;
  let line: Line = { pieces: [], width: 0, height: 0 };
  const lines = [line];
  const begin = (): void => {
    line = { pieces: [], width: 0, height: 0 };
    lines.push(line);
  };
  const append = ({ text, run }: Word): void => {
    const width = widthOf(text, run);
    const last = line.pieces.at(-1);
    if (last?.run === run) {
      last.text += text;
      last.width += width;
    } else line.pieces.push({ run, text, x: line.width, width });
    line.width += width;
    line.height = Math.max(line.height, heightOf(run));
  };
  const place = (unit: Word[]): void => {
    const width = lengthOf(unit);
    if (line.width + width > limit + ROUNDING) {
      const signs =
        width > limit ? unit.flatMap(({ text, run }) => signsOf(text).map((sign) => ({ text: sign, run }))) : [];
      if (signs.length > 1) {
        for (const sign of signs) place([sign]);
        return;
      }
      if (line.width > 0) {
        dropSpace(line);
        if (isSpace(unit[0]!)) return;
        begin();
      }
    }
    unit.forEach(append);
  };
  for (const unit of unitsOf(runs)) {
    const { text, run } = unit[0]!;
    if (text !== '\n') place(unit);
    else {
      line.height ||= heightOf(run);
      begin();
    }
  }
  if (runs.length > 0) line.height ||= heightOf(runs.at(-1)!);
  return {
    lines,
    width: Math.max(...lines.map(({ width }) => width)),
    height: lines.reduce((sum, { height }) => sum + height, 0),
  };
}

/** Sets runs as centred texts look best: in lines of about the same length, which end between clauses if they can. */
export function typesetEvenly(runs: readonly Run[], limit: number, lineHeight: number): Typeset {
  const widest = typeset(runs, limit, lineHeight);
  const count = widest.lines.length;
  if (limit === Number.POSITIVE_INFINITY || count === 1 || count > MOST_EVEN) return widest;
  const widths = Array.from({ length: TRIES }, (_, index) => (limit * (TRIES + index)) / (2 * TRIES));
  // In a narrower line the longest word would be torn, unless it is anyway.
  const least = Math.max(
    ...unitsOf(runs)
      .map((unit) => lengthOf(unit))
      .filter((length) => length <= limit),
  );
  const sets = widths
    .filter((width) => width >= least)
    .map((width) => typeset(runs, width, lineHeight))
    .filter(({ lines }) => lines.length === count);
  return sets.find(endsBetweenClauses) ?? sets[0] ?? widest;
}

function endsBetweenClauses({ lines, width }: Typeset): boolean {
  const ends = lines.slice(0, -1).map(({ pieces }) => pieces.at(-1)?.text ?? '');
  return lines.at(-1)!.width > width / 3 && !ends.some((text) => /[\u3400-\u9fff]$/.test(text));
}

/** Spaces at the end of a broken line take no room. */
function dropSpace(line: Line): void {
  const last = line.pieces.at(-1)!;
  const kept = last.text.trimEnd();
  const space = widthOf(last.text.slice(kept.length), last.run);
  last.text = kept;
  last.width -= space;
  line.width -= space;
}
