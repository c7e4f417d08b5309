/*
 * Checks how a `Place` seats the views offered to it when loads succeed, fail or aren't wanted.
 * The offers outlive a test, so each case has a place name of its own; else the guests of one case
 * would turn up in the next. `Greeter` calls the host as it loads, which lets the first test count
 * the guests.
 */
import { expect, test, vi } from 'vitest';
import { Layout, Node, prefab, stage } from '#engine';
import { headless, pass } from '#engine/testing';
import { Guest, offer, Place } from './place';

/**
 * Adds rows to the type only. Without them `offer` and `Place` would not accept these names.
 */
declare module './place' {
  interface Places {
    'test/shelf': { greet(name: string): void };
    'test/table': { greet(name: string): void };
    'test/bench': { greet(name: string): void };
  }
}

headless();

class Greeter extends Guest<'test/shelf'> {
  /**
   * `host` is read through the node's parent, so this works only once the place has added the
   * guest as a child.
   */
  protected override onLoad(): void {
    this.host.greet(this.node.name);
  }
}

/** A view whose code fails at both tries, and comes with the next load. */
const unluckyView = (name: string) =>
  vi
    .fn()
    .mockRejectedValueOnce(new Error('offline'))
    .mockRejectedValueOnce(new Error('offline'))
    .mockResolvedValue(view(name));

const view = (name: string) => ({ default: prefab(() => new Node({ name, width: 10, height: 10 }).add(Greeter).node) });

test('guests stand in their order, whichever loads first, and one that fails is asked for again', async () => {
  const complaints = vi.spyOn(console, 'warn');
  const unwanted = vi.fn();
  offer({ at: 'test/shelf', order: 30, res: async () => view('third') });
  offer({ at: 'test/shelf', order: 10, res: unluckyView('first') });
  offer({ at: 'test/shelf', order: 20, res: async () => view('second') });
  offer({ at: 'test/shelf', order: 40, res: unwanted, when: () => false });
  const greet = vi.fn();
  const shelf = new Node().add(Layout).node;
  shelf.add(Place<'test/shelf'>, { at: 'test/shelf', host: { greet } });
  // Sorted by `x`, since the order on the screen is what counts, not the order in which the guests
  // were added.
  const fromLeft = () => [...shelf.children].sort((a, b) => a.x - b.x).map(({ name }) => name);

  stage.root.addChild(shelf);
  await pass(0.1);
  expect(fromLeft()).toEqual(['second', 'third']);
  expect(complaints).toHaveBeenCalledOnce();

  // Showing the place again invites only the guest that failed. The two others are still in
  // `invited`, so they aren't seated twice and `greet` ends at 3 calls.
  shelf.active = false;
  shelf.active = true;
  await pass(1);
  expect(fromLeft()).toEqual(['first', 'second', 'third']);
  expect(greet).toHaveBeenCalledTimes(3);
  expect(unwanted).not.toHaveBeenCalled();
});

test('guests that fail come later to a place that stays open, unless its owner goes on without them', async () => {
  // Without `onLost` the place uses `bring`, and the guest still comes within the 3 s. With it the
  // place uses `loadAsync`, and the failure is final.
  const hasCome = async (at: 'test/table' | 'test/bench', onLost: (() => void) | null): Promise<boolean> => {
    offer({ at, order: 1, res: unluckyView('late') });
    const node = stage.root.addChild(new Node());
    node.add(Place<typeof at>, { at, host: { greet() {} }, onLost });
    await pass(3);
    return node.find('late') !== null;
  };
  expect([await hasCome('test/table', null), await hasCome('test/bench', () => {})]).toEqual([true, false]);
});
