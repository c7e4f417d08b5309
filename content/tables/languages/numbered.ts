/** Gives each line a key with a number, by which the game picks one. */
export const numbered = (key: string, lines: readonly string[]): Record<string, string> =>
  Object.fromEntries(lines.map((line, number) => [`${key}${number}`, line]));
