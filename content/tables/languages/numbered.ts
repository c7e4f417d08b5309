/** One of these is drawn by its number. */
export const numbered = (key: string, lines: readonly string[]): Record<string, string> =>
  Object.fromEntries(lines.map((line, number) => [`${key}${number}`, line]));
