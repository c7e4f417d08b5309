import { expect, test } from 'vitest';
import { moves } from './moves';

const rest: Record<string, number> = { tall: 1, size: 1 };

/** How much the quickest part moves between two stances; a few units or degrees can't be seen. */
function leap(from: object, to: object): number {
  const [a, b] = [from, to] as Record<string, unknown>[];
  let most = 0;
  for (const key in { ...a, ...b }) {
    const [before, after] = [a![key] ?? rest[key], b![key] ?? rest[key]];
    const either = before ?? after;
    if (typeof either === 'object' && either !== null) {
      most = Math.max(most, leap(before ?? {}, after ?? {}));
    } else if (typeof either === 'number') {
      const way = Math.abs(Number(before ?? 0) - Number(after ?? 0));
      most = Math.max(most, key === 'tall' || key.startsWith('look') ? way * 100 : way);
    }
  }
  return most;
}

test.each(Object.entries(moves))('%s goes on without a leap', (_, { loops, seconds, stance }) => {
  const steps = Math.round(seconds * 500);
  for (let step = loops ? 0 : 1; step < steps; step++) {
    const before = stance((step === 0 ? steps - 0.001 : step - 0.001) / steps);
    const { hidden, up = 0, size = 1 } = before;
    // Nobody sees a leap while the mibo is hidden, falls from the sky or fills the screen.
    if (!hidden && up < 200 && size < 2)
      expect(leap(before, stance(step / steps)), `at ${step / steps}`).toBeLessThan(4);
  }
});
