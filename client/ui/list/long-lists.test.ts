/*
 * Drives both kinds of list through 10,000 players by drags, flings and jumps, and compares the
 * rows with the expected ones after each frame. The expected rows are worked out from the scroll
 * offset alone, apart from the list's own bookkeeping. Faces arrive late on purpose, so that a row
 * may already serve another player when an answer comes. Rows and picture pages are gathered over
 * the whole run, to show at the end that both stay few.
 */
import { afterEach, expect, test } from 'vitest';
import { assets, type Node, Sprite } from '#engine';
import { answers, clearStage, headless, run, stage, touches } from '#engine/testing';
import { avatar } from '#ui/avatar/avatar-views';
import { HeadAtlasDialogBase } from '#ui/avatar/head-atlas-dialog-base';
import { faceOf, faceOn, serveFaces } from '#ui/avatar/testing';
import { type Entry, entries, Item, itemsIn, listParts, template } from './testing';
import { UiScrollTopList } from './ui-scroll-base';
import { UiScrollTopList1 } from './ui-scroll-base1';

serveFaces(headless());
await assets.open('content/resources.json');
afterEach(clearStage);

/**
 * The avatar is made once for each row and given another face whenever the row is reused, which is
 * where a late face could land on the wrong player.
 */
class PlayerItem extends Item {
  face!: Node;

  protected override onLoad(): void {
    this.face = avatar(this.node, 80);
  }

  override updateItem(entry: Entry): void {
    super.updateItem(entry);
    stage.root.getBelow(HeadAtlasDialogBase)!.setAvatar(this.face, faceOf(entry.id));
  }
}

test.each([
  ['a fixed set of rows', UiScrollTopList<Entry>, { spawnCount: 9 }],
  ['rows for what is in sight', UiScrollTopList1<Entry>, {}],
])('10,000 players in %s: no gap, no row twice, no player under another face', async (_, family, fields) => {
  const { node, parts } = listParts();
  const { scrollView } = parts;
  node.add(HeadAtlasDialogBase);
  const list = node.add<UiScrollTopList<Entry> | UiScrollTopList1<Entry>>(family, {
    ...parts,
    ...fields,
    itemTemplate: template(100, PlayerItem),
  });
  let players: Entry[] = [];
  const show = (next: Entry[]) => {
    players = next;
    list.updateData(next);
  };
  // Sets of objects, so a row that is reused counts once and a newly made one adds to the number.
  const [rows, pages] = [new Set<Node>(), new Set<unknown>()];

  /** Lets frames pass and looks at each. Faces come in every fourth one, so that many are late. */
  async function watch(frames: number, each = (_frame: number) => {}): Promise<void> {
    for (let frame = 0; frame < frames; frame++) {
      // The finger moves before the frame runs, so the check below sees the rows after that move.
      each(frame);
      run(1 / 60);
      const top = scrollView.offset.y;
      // Starts one row early, then keeps what overlaps the view. At 1100 this gives 9, whose row
      // ends exactly at 1100 and is dropped; index 10, from 1110 on, is the first due.
      const near = Math.max(0, Math.floor(top / 110) - 1);
      const due = players.slice(near, near + 9).filter((_, place) => {
        const upper = (near + place) * 110 + 10;
        return upper + 100 > top && upper < top + 600;
      });
      const items = itemsIn(node) as PlayerItem[];
      expect(items.map(({ id }) => id)).toEqual(due.map(({ id }) => id));
      // A row may wait with the default head or with none, but may not show another player's.
      for (const { id, face } of items) expect([id, 'default', null]).toContain(faceOn(face));
      for (const row of list.main.children) rows.add(row);
      for (const { picture } of node.getAllBelow(Sprite)) pages.add(picture?.page ?? picture);
      if (frame % 4 === 3) await answers();
    }
  }
  async function drag(way: number, frames: number): Promise<void> {
    touches.press(1, { x: 375, y: 667 });
    await watch(frames, (frame) => touches.move(1, { x: 375, y: 667 + way * (frame + 1) }));
    // Lifts where the last move ended, so the release adds no distance.
    touches.lift(1, { x: 375, y: 667 + way * frames });
  }

  show(entries(10_000, 1));
  await watch(8);
  await drag(300, 6);
  await watch(120);
  // The drag itself covers 6 × 300 = 1800; the rest is the fling.
  expect(scrollView.offset.y).toBeGreaterThan(6000);
  await drag(-9, 40);
  scrollView.scrollToBottom();
  await watch(8);
  expect(itemsIn(node).at(-1)!.id).toBe(10_000);
  list.scrollToFixedPosition(0.5);
  await watch(40);
  if (list instanceof UiScrollTopList1) list.scrollToIndexPosition(7777);
  else scrollView.scrollTo({ y: 7777 * 110 });
  await watch(8);
  // Ids begin at 1, so index 7777 holds player 7778.
  expect((itemsIn(node) as PlayerItem[]).map(({ face }) => faceOn(face))).toContain(7778);

  // Shorter lists come in the middle of a fling.
  for (const count of [40, 3, 0, 12]) {
    await drag(200, 3);
    // Each count gets its own range of ids, such as 24,000 for 40 players, so a row left from an
    // earlier list can't pass for a new one.
    show(entries(count, 20_000 + count * 100));
    await watch(12);
    expect(itemsIn(node).length).toBeGreaterThanOrEqual(Math.min(count, 1));
  }
  // The same nine rows at most have served every list above.
  expect(rows.size).toBeLessThanOrEqual(9);
  // The rims' page, the default head's and the atlas.
  expect([...pages].filter(Boolean)).toHaveLength(3);
});
