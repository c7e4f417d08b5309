/*
 * Holds two kinds of list to the same behaviour, then each to its own. One keeps a fixed set of
 * rows and moves them along, the other has rows for what is in sight. A test hands records to
 * `updateData`, scrolls, lets a frame pass and reads which ids the rows show. Rows are 100 high
 * with gaps of 10, so that index times 110 leads to a row's place.
 */
import { afterEach, describe, expect, test, vi } from 'vitest';
import { Node } from '#engine';
import { clearStage, headless, run, stage, tap } from '#engine/testing';
import { type Entry, entries, Item, idsIn, itemsIn, listParts, template } from './testing';
import { UiScrollTopList } from './ui-scroll-base';
import { UiScrollTopList1 } from './ui-scroll-base1';

headless();
afterEach(clearStage);

/**
 * Nine rows, unless a test gives another `spawnCount`.
 */
function fixed(fields: Partial<UiScrollTopList<Entry>> = {}) {
  const { node, parts } = listParts();
  return node.add(UiScrollTopList<Entry>, { ...parts, spawnCount: 9, ...fields });
}

function inSight(fields: Partial<UiScrollTopList1<Entry>> = {}) {
  const { node, parts } = listParts();
  return node.add(UiScrollTopList1<Entry>, { ...parts, ...fields });
}

type List = ReturnType<typeof fixed | typeof inSight>;

/**
 * The frame after the scroll gives the list time to rearrange its rows before a test looks at
 * them.
 */
function scroll({ scrollView }: List, y: number): void {
  scrollView.scrollTo({ y });
  run(1 / 60);
}

/**
 * A map keeps the order of insertion, and rows change their index as they are moved, hence the
 * sorting.
 */
const places = (list: List) => [...list.entityNodeList.keys()].sort((one, other) => one - other);
const tip = (height: number) => (parent: Node) => parent.addChild(new Node({ height }));

// The last column is the footer's height under an end tip of 40 and a padding of 20: the fixed
// list comes to the padding alone, the other to both together.
describe.each([
  ['with a fixed set of rows', fixed, 20],
  ['with rows for what is in sight', inSight, 60],
] as const)('a list %s', (_, make, footer) => {
  test('gives its first records to the header, and says that it ends or is empty', () => {
    const tops = [template(200), template(150)];
    const list = make({ itemTopTemplate: tops, emptyTip: tip(300), endTip: tip(40), paddingBottom: 20 });
    const tips = () => [list.footerEmptyNode!.active, list.footerToEndNode!.active, list.footer.height];
    list.updateData(entries(1));
    const three = entries(3, 10);
    list.updateData(three);
    expect(itemsIn(list.node).map(({ id, index }) => `${id} at ${index}`)).toEqual(['10 at 1', '11 at 2', '12 at 0']);
    // The two templates take records 10 and 11 and number them from 1, and the remaining record
    // begins the rows at 0. The caller's own array is changed: the header's records are gone from
    // it. The header's 360 is 10 more than its two templates.
    expect([three, list.header.height, tips()]).toEqual([[{ id: 12, index: 0 }], 360, [false, true, footer]]);
    list.updateData(entries(1, 20));
    // With fewer records than header templates, the template left over shows nothing.
    expect(idsIn(list.node)).toEqual([20]);
    list.updateData([]);
    expect([idsIn(list.node), tips()]).toEqual([[], [true, false, 300]]);
  });

  test('is left alone by records that say the same', () => {
    const list = make();
    list.updateData(entries(50));
    scroll(list, 1000);
    const fill = vi.spyOn(Item.prototype, 'updateItem');
    // The ids are strings now instead of numbers, and still count as the same records: no row is
    // filled again and the place is kept.
    list.updateData(entries(50).map(({ id }) => ({ id: `${id}` as never })));
    expect([fill.mock.calls.length, list.scrollView.offset.y]).toEqual([0, 1000]);
    // The spy sits on the prototype that all tests share, so it has to go before the next one.
    fill.mockRestore();
  });

  test.each([
    [0.1, 0],
    [0.4, 1000],
  ])('after two taps %f s apart stands at %i', (gap, offset) => {
    const doubleClickNode = stage.root.addChild(new Node({ x: 375, y: 1200, width: 100, height: 50 }));
    const list = make({ isDoubleClickToTop: true, doubleClickNode, doubleClickSpeed: 0.3 });
    list.updateData(entries(50));
    scroll(list, 1000);
    // The first tap opens a window of 0.3 s. After 0.1 s the second tap still counts; after 0.4 s
    // the count has gone back to zero and the second tap is a first one again. The closing frame
    // is needed because the list scrolls in its update, not in the tap.
    for (const seconds of [gap, 1 / 60]) {
      tap(doubleClickNode);
      run(seconds);
    }
    expect(list.scrollView.offset.y).toBe(offset);
  });

  test('takes records while it is hidden, or shrunk to nothing', () => {
    const list = make();
    list.node.set({ active: false, scale: 0 });
    list.updateData(entries(50));
    list.node.active = true;
    run(1 / 60);
    // Upper edges lie at 10, 120 and so on to 560, which makes six rows in a view 600 high,
    // whatever the list's scale was when the records came.
    expect(idsIn(list.node)).toEqual([0, 1, 2, 3, 4, 5]);
  });

  test('shows its records for debugging, and logs those that are no JSON', () => {
    const log = vi.spyOn(console, 'error');
    expect(idsIn(make({ isDebug: true, debugListJson: '[{"id":4}]' }).node)).toEqual([4]);
    make({ isDebug: true, debugListJson: '[{' });
    expect(`${log.mock.lastCall}`).toContain('ui-scroll-base debug mode err');
  });
});

describe('a fixed set of rows', () => {
  test('moves a row when it leaves the buffer, never beyond the last record, and begins anew at the top', () => {
    const list = fixed();
    list.updateData(entries(20));
    const firstAt = (y: number) => {
      scroll(list, y);
      return places(list)[0];
    };
    // Twenty records less nine rows leave 11 as the highest first index, so 1600 can't push the
    // rows further. The order of the offsets matters, as each starts from the rows that the one
    // before left behind.
    expect([150, 170, 1600, 1500, 1100].map(firstAt)).toEqual([0, 1, 11, 11, 7]);
    list.moveBottomItemToTop();
    // The rows already fit the offset, so an extra call moves none.
    expect(places(list)).toEqual([7, 8, 9, 10, 11, 12, 13, 14, 15]);
    scroll(list, 1000);
    list.updateData(entries(20, 1));
    // Other records send this list back to its top, though their number is the same. The height is
    // 20 × 110 and a further 10.
    expect([list.scrollView.offset.y, idsIn(list.node)[0], list.main.height]).toEqual([0, 1, 2210]);
  });

  test('fades rows in and out by their position', () => {
    const list = fixed();
    list.updateData(entries(2));
    const [one, other] = list.entityList as [Node, Node];
    list.showItem(one, 2);
    list.hideItem(other, 2);
    run(0.3);
    // Steps of 64 leave room for rounding: 2 is about half visible, 4 still about full.
    expect([one, other].map(({ opacity }) => Math.round(opacity / 64))).toEqual([2, 4]);
    run(0.4);
    expect([one.opacity, other.opacity, other.width]).toEqual([255, 0, 690]);
  });
});

describe('rows for what is in sight', () => {
  test.each([
    [false, [-60, -170, -280], [0, 1, 2]],
    [true, [60, 170, 280], [2, 1, 0]],
  ])('with renderOrder %s lie at %j', (renderOrder, ys, ids) => {
    const list = inSight({ renderOrder });
    list.updateData(entries(3));
    // The first row's middle lies at 10 + 50 = 60 and each further one 110 on, downwards or, with
    // `renderOrder`, upwards. The order in which rows were made doesn't matter here, so they are
    // sorted by id.
    expect([itemsIn(list.node).sort((one, other) => one.id - other.id), list.main.height]).toMatchObject([
      ys.map((y) => ({ node: { y } })),
      330,
    ]);
    expect(idsIn(list.node)).toEqual(ids);
  });

  test.each([false, true])('with renderOrder %s any index comes wholly into view', (renderOrder) => {
    const list = inSight({ renderOrder, paddingTop: 70 });
    list.updateData(entries(1000));
    // The last two lie outside the records and are held to the nearest end, 0 and 999.
    for (const index of [5, 999, 0, 1, 500, 998, -3, 5000]) {
      list.scrollToIndexPosition(index);
      run(1 / 60);
      const row = list.entityNodeList.get(Math.min(999, Math.max(0, index)))!;
      // Half the view less half a row, 300 - 50, is the furthest a row's middle may be from the
      // centre with the whole row in view.
      expect(Math.abs(list.getPositionInView(row)!.y)).toBeLessThanOrEqual(250);
    }
  });

  test('the first records may begin at an index, at its share of the way', () => {
    const list = inSight();
    list.setInitScrollToFixed(9);
    list.updateData(entries(20));
    // Index 9 is the tenth of 20 records, which is half of the way.
    expect(list.scrollView.offset.y).toBe(list.scrollView.limit.y / 2);
    scroll(list, 0);
    list.updateData(entries(30));
    // The starting index serves the first records only; later ones leave the player's place alone.
    expect(list.scrollView.offset.y).toBe(0);
  });

  // Setting `itemConfig` is what distinguishes these rows from plain ones, and it decides whether
  // an equal number of records fills them anew.
  class Telling extends Item {
    override updateItem(entry: Entry): void {
      super.updateItem(entry);
      this.itemConfig = entry;
    }
  }

  // At 1100 the row at index 10 is the first in sight. New ids begin at 100, so 110 means that the
  // row was filled again, and 10 that it still shows its earlier record.
  test.each([
    ['as many records', 'updateData', 50, Item, 10],
    ['as many, in rows that tell their record', 'updateData', 50, Telling, 110],
    ['another number of them', 'updateData', 49, Item, 110],
    ['a reset', 'resetUpdateData', 50, Item, 110],
  ] as const)('a scrolled list keeps its place, and shows the right records after %s', (_, call, count, type, id) => {
    const list = inSight({ itemTemplate: template(100, type) });
    list.updateData(entries(50));
    scroll(list, 1100);
    list[call](entries(count, 100));
    expect(idsIn(list.node)[0]).toBe(id);
  });

  test('a reset with the same records leaves no blank list, and clearing leaves one row', () => {
    const list = inSight();
    list.updateData(entries(50));
    scroll(list, 1100);
    list.resetUpdateData(entries(50));
    expect(idsIn(list.node)).toEqual([10, 11, 12, 13, 14, 15]);
    list.clearListData();
    expect(list.main.children).toHaveLength(1);
  });
});
