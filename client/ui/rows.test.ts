/*
 * Checks through a small row of one label that a scrolling list leaves no text, mark or tip behind
 * from the records before, and keeps or drops its scroll position as asked.
 */
import { afterEach, expect, test } from 'vitest';
import { assets, Label, ScrollView } from '#engine';
import { clearStage, headless, run, stage } from '#engine/testing';
import { row, text } from '#ui/kit';
import { type RowMaker, rows } from './rows';
import { colours, texts } from './theme';

headless();
await assets.open('content/resources.json');
afterEach(clearStage);

const nameRow: RowMaker<string> = (parent) => {
  const node = row(parent, 500, 90);
  const label = text(node, '', texts.line);
  return {
    node,
    show(name, index) {
      label.text = `${index + 1} ${name}`;
    },
  };
};

function names() {
  const list = rows(stage.root, 500, 300, nameRow, { empty: 'nobody' });
  // Runs some frames first, so that the list can fill its rows, then reads the live labels only. A
  // `!` stands for the tint of the player's own row.
  const seen = (): string[] => {
    run(0.3);
    const labels = list.node.getAllBelow(Label).filter(({ node }) => node.isLive);
    return labels.map(({ node, text }) => (node.parent!.tint === colours.own ? `${text}!` : text));
  };
  return { list, seen };
}

test('rows show one list after another, with nothing left of the last', () => {
  const { list, seen } = names();
  expect(seen()).toEqual([]);
  list.show(['a', 'b', 'c'], { own: (name) => name === 'a' });
  expect(seen()).toEqual(['1 a!', '2 b', '3 c']);
  list.show([]);
  expect(seen()).toEqual(['nobody']);
  // Without `own` here, a row that was yellow for `a` turns white only because `bindRow` also
  // checks the old tint.
  list.show(['d', 'e']);
  expect(seen()).toEqual(['1 d', '2 e']);
  // Three rows for the longest list and the tip make four labels, so rows must be used again.
  expect(list.node.getAllBelow(Label).length).toBeLessThanOrEqual(4);
});

test.each([
  [false, 0],
  [true, 200],
])('with keepPlace %s a list that was scrolled is at %i', (keepPlace, offset) => {
  const { list, seen } = names();
  const scroll = list.node.getBelow(ScrollView)!;
  list.show([...'abcdefgh']);
  seen();
  scroll.scrollTo({ y: 200 });
  list.show([...'ijklmnop'], { keepPlace });
  seen();
  expect(scroll.offset.y).toBe(offset);
});
