import { expect, test } from 'vitest';
import type { Stance } from './motion';
import { moves } from './moves';

/** All numbers of a stance, those of hands and feet too. */
function numbers(stance: object, path = ''): Record<string, number> {
  return Object.assign(
    {},
    ...Object.entries(stance).map(([key, value]) =>
      typeof value === 'number'
        ? { [path + key]: value }
        : typeof value === 'object' && value !== null
          ? numbers(value, `${path}${key}.`)
          : {},
    ),
  );
}

const rest: Record<string, number> = { tall: 1, size: 1 };

/** How much the quickest part moves between two stances; a few units or degrees can't be seen. */
function leap(from: Stance, to: Stance): number {
  const [a, b] = [numbers(from), numbers(to)];
  const away = (key: string) => Math.abs((a[key] ?? rest[key] ?? 0) - (b[key] ?? rest[key] ?? 0));
  const seen = (key: string) => away(key) * (key === 'tall' || key.startsWith('look') ? 100 : 1);
  return Math.max(0, ...[...Object.keys(a), ...Object.keys(b)].map(seen));
}

test.each(Object.entries(moves))('%s goes on without a leap', (_, { loops, seconds, stance }) => {
  const steps = Math.round(seconds * 500);
  for (let step = loops ? 0 : 1; step < steps; step++) {
    const before = stance((step === 0 ? steps - 0.001 : step - 0.001) / steps);
    const { hidden, up = 0, size = 1 } = before;
    // Nobody sees one in the dark, or in what falls from the sky or fills the screen.
    if (!hidden && up < 200 && size < 2)
      expect(leap(before, stance(step / steps)), `at ${step / steps}`).toBeLessThan(4);
  }
});
