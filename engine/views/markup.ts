import { Color } from 'pixi.js';
import type { Run } from './typeset';

type Style = Omit<Run, 'text'>;

/** An opening tag with what follows its name, a closing one, or a line break. Any other < is text. */
const TAGS = /<\s*(color|size|b|outline|on)\b([^>]*)>|<\s*\/\s*(color|c|size|b|outline|on)\s*>|<\s*br\s*\/?\s*>/gi;
const SIGNS: Record<string, string> = { '&lt;': '<', '&gt;': '>', '&quot;': '"', '&apos;': "'", '&amp;': '&' };

const plain = (text: string): string => text.replace(/&\w+;/g, (sign) => SIGNS[sign] ?? sign);

/** Words that a `RichText` shows as they are, whatever tags they have: for all that other players wrote. */
export const escapeMarkup = (text: string): string => text.replaceAll('&', '&amp;').replaceAll('<', '&lt;');

/** The value after `name =`, or after the tag's own name. */
function attribute(rest: string, name = '^'): string | undefined {
  const match = new RegExp(`${name}\\s*=\\s*(?:"([^"]*)"|'([^']*)'|([^\\s"']+))`, 'i').exec(rest);
  const value = match?.[1] ?? match?.[2] ?? match?.[3];
  return value === undefined ? undefined : plain(value);
}

/** Null means the node's own colour. It also replaces colours that don't exist. */
function colourOf(value: string | undefined): number | null {
  try {
    return value === undefined ? null : new Color(value).toNumber();
  } catch {
    return null;
  }
}

function changesOf(tag: string, rest: string): Partial<Style> {
  switch (tag) {
    case 'color':
      return { colour: colourOf(attribute(rest)) };
    case 'size': {
      const size = Number.parseFloat(attribute(rest) ?? '');
      return size > 0 ? { size } : {};
    }
    case 'b':
      return { bold: true };
    case 'outline':
      return {
        outline: { colour: colourOf(attribute(rest, 'color')) ?? 0, width: Number(attribute(rest, 'width') ?? 2) },
      };
    default:
      return { parameter: attribute(rest, 'param') ?? '' };
  }
}

/**
 * Reads a text with tags: `<color=#ff0000>`, `<size=40>`, `<b>`, `<outline color=#fff width=4>`, `<on param="it">` for
 * letters that can be tapped, and `<br/>`. Blanks around `=`, `</c>` for `</color>`, tags that close in another order
 * than they opened and tags that never close are all right.
 */
export function readMarkup(markup: string, base: Style): Run[] {
  const runs: Run[] = [];
  const open: { tag: string; changes: Partial<Style> }[] = [];
  const add = (text: string): void => {
    if (text) runs.push({ ...Object.assign({}, base, ...open.map(({ changes }) => changes)), text });
  };
  let read = 0;
  for (const match of markup.matchAll(TAGS)) {
    const [whole, opened, rest, closed] = match;
    add(plain(markup.slice(read, match.index)));
    read = match.index + whole.length;
    if (opened) open.push({ tag: opened.toLowerCase(), changes: changesOf(opened.toLowerCase(), rest!) });
    else if (!closed) add('\n');
    else {
      const tag = closed.toLowerCase() === 'c' ? 'color' : closed.toLowerCase();
      const index = open.map((each) => each.tag).lastIndexOf(tag);
      if (index >= 0) open.splice(index, 1);
    }
  }
  add(plain(markup.slice(read)));
  return runs;
}
