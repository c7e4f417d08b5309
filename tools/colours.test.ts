import { expect, test } from 'vitest';
import { colours as theme } from '../client/ui/theme';
import { colours as pictures } from '../content/drawing';

// client/ and content/ may not import each other, so both have a list of colours.
test('the game and its pictures mean the same by the name of a colour', () => {
  const shared = Object.entries(pictures).filter(([name]) => name in theme);
  expect(shared.length).toBeGreaterThan(5);
  for (const [name, colour] of shared)
    expect([name, theme[name as keyof typeof theme]]).toEqual([name, Number.parseInt(colour.slice(1), 16)]);
});
