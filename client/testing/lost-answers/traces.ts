/** From this many neighbours on, only their number is told. */
const CROWD = 4;

/** Computer players change these as time passes: the fortune's count, and who sits at which table. */
const LIVING =
  /^SpringFortuneMgr\/(totalCount|progress\/fortuneCount)$|\/spring-fortune\/open\/picture\/text$|\/(tableId|seatId)$/;

/** What was found in a game: texts by path. The order of texts with the same path doesn't count. */
export class Traces {
  private readonly texts = new Map<string, string[]>();

  add(path: string, text = ''): void {
    const own = LIVING.test(path) ? 'any' : text;
    const found = this.texts.get(path);
    if (found) found.push(own);
    else this.texts.set(path, [own]);
  }

  has(path: string): boolean {
    return this.texts.has(path);
  }

  /** What the other game lacks, and what has another text there. */
  missingIn({ texts }: Traces): string[] {
    const changed = [...this.texts].flatMap(([path, own]) => {
      const theirs = texts.get(path) ?? own;
      const [before, after] = [without(own, theirs), without(theirs, own)];
      return before.length + after.length > 0 ? `${path}: ${listed(before)} → ${listed(after)}` : [];
    });
    return [...rootsOf(this.texts, texts).map((root) => `− ${root}`), ...changed];
  }

  differencesTo(other: Traces): string[] {
    return [...this.missingIn(other), ...rootsOf(other.texts, this.texts).map((root) => `+ ${root}`)];
  }
}

/** The first list without the texts of the second. Each text of the second takes out one equal text. */
function without(list: readonly string[], others: readonly string[]): string[] {
  const counts = new Map<string, number>();
  for (const each of others) counts.set(each, (counts.get(each) ?? 0) + 1);
  return list.filter((each) => {
    const count = counts.get(each) ?? 0;
    counts.set(each, count - 1);
    return count <= 0;
  });
}

const listed = (texts: readonly string[]): string =>
  texts.length < CROWD
    ? texts.map((text) => `“${text.slice(0, 60)}”`).join(' ') || 'nothing'
    : `${texts.length} others`;

/** The paths that only the first map has. Of a tree it tells the root, and of many neighbours the number. */
function rootsOf(texts: Map<string, unknown>, others: Map<string, unknown>): string[] {
  const missing = [...texts.keys()].filter((path) => !others.has(path));
  if (missing.length === 0) return [];
  const there = new Set([...others.keys()].flatMap(wayTo));
  const roots = new Set(missing.map((path) => wayTo(path).find((above) => !there.has(above)) ?? path));
  const neighbours = new Map<string, string[]>();
  for (const root of roots) {
    const above = root.slice(0, root.lastIndexOf('/') + 1);
    neighbours.set(above, [...(neighbours.get(above) ?? []), root]);
  }
  return [...neighbours].flatMap(([above, own]) => (own.length < CROWD ? own : `${above}… (${own.length})`));
}

/** A path and all paths above it, the outermost first. */
function wayTo(path: string): string[] {
  const way = [path];
  for (let end = path.lastIndexOf('/'); end > 0; end = path.lastIndexOf('/', end - 1)) way.unshift(path.slice(0, end));
  return way;
}
