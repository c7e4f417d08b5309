/*
 * Drives a real carousel with simulated touches and wheel turns, then checks where it comes to
 * rest. Each case builds its own column of ten cards, and the stage is cleared after it.
 */
import { afterEach, expect, test, vi } from 'vitest';
import { Node } from '#engine';
import { clearStage, headless, run, stage, touches } from '#engine/testing';
import { CarouselCard, UiScrollCard } from './ui-scroll-card';

headless();
afterEach(clearStage);

class Card extends CarouselCard {
  hasTitle = false;
  showTitle = () => void Object.assign(this, { hasTitle: true });
  hideTitle = () => void Object.assign(this, { hasTitle: false });
}

const MIDDLE = { x: 375, y: 667 };

function carousel() {
  const node = stage.root.addChild(new Node({ ...MIDDLE, width: 300, height: 300 }));
  const [started, ended] = [vi.fn(), vi.fn()];
  const list = node.add(UiScrollCard, {
    prefab: (parent) => parent.addChild(new Node({ height: 100 })).add(Card),
    content: node.addChild(new Node()),
    totalSize: 10,
    itemPadding: 20,
    borderScale: 0.5,
    scrollStartEvents: [started],
    scrollEndEvents: [ended],
  });
  // The cards are built in `onStart`, so a frame must pass before `getAllBelow` can find them.
  run(1 / 60);
  return { list, cards: node.getAllBelow(Card), started, ended };
}

// Cards are 120 apart, so 250 is 2.08 steps and 310 is 2.58, which round to 2 and 3. Ways of 0 are
// plain taps, which must keep the card.
test.each([
  [[250], 2],
  [[310], 3],
  [[250, 0, 0], 2],
  [[9000], 9],
  [[-500], 0],
])('dragged by %j, the nearest card is %i and rests in the middle', (ways, index) => {
  const { list, cards, started, ended } = carousel();
  for (const way of ways) {
    const end = { ...MIDDLE, y: MIDDLE.y + way };
    touches.press(1, MIDDLE);
    touches.move(1, end);
    touches.lift(1, end);
    // The longest glide, 7920 back to card 9, needs 45 frames.
    run(1);
  }
  expect([list.getIndex(), list.pos]).toEqual([index, index * 120 - 100]);
  expect(cards.filter((card) => card.hasTitle)).toEqual([cards[index]]);
  expect(cards[index]!.node).toMatchObject({ y: 0, scale: 1 });
  // A neighbour is 120 of 300 away: 1 - 0.4 * 0.5 = 0.8.
  expect(cards[index === 0 ? 1 : index - 1]!.node.scale).toBeCloseTo(0.8);
  expect([started.mock.calls.length, ended.mock.calls.length]).toEqual([ways.length, ways.length]);
});

test('the wheel moves the column, and starts no glide', () => {
  const { list, ended } = carousel();
  touches.wheel(MIDDLE, -100);
  run(1);
  // From -100 the wheel adds half its 100, and no card is centred afterwards.
  expect([list.pos, ended.mock.calls.length]).toEqual([-50, 0]);
});
