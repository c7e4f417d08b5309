/** Compares versions such as "2.46.0" part by part: below 0 when the first is older, 0 when they are equal. */
export function compareVersions(first: string, second: string): number {
  const [ours, theirs] = [partsOf(first), partsOf(second)];
  for (let index = 0; index < Math.max(ours.length, theirs.length); index++) {
    const difference = (ours[index] ?? 0) - (theirs[index] ?? 0);
    if (difference !== 0) return difference;
  }
  return 0;
}

export function getSubVersion(version: string): { first: number; second: number; third: number } {
  const [first = 0, second = 0, third = 0] = partsOf(version);
  return { first, second, third };
}

/** True unless the first is the newer one. */
export const isVersionLower = (first: string, second: string): boolean => compareVersions(first, second) <= 0;

const partsOf = (version: string): number[] => version.split('.').map((part) => Number.parseInt(part, 10) || 0);
