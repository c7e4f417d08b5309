/*
 * Draws the table of daily prizes that the daily help dialog and the page of rules share. Row 0
 * stands for passing the challenge and the rows after it for the places; `dailyPrize` gives the
 * amounts of each.
 */
import { Node, type NodeFields } from '#engine';
import { ItemId, ItemType } from '#schema/items';
import { dailyPrize, SEATS } from '#schema/race';
import { itemIcon } from '#ui/item/item-views';
import { row, text } from '#ui/kit';
import { colours, texts } from '#ui/theme';
import { carrot } from '../views';

const LINE = { width: 540, height: 62, pitch: 66 };

/** What a day's race pays: for passing the challenge, and for each place. */
export function dailyPrizes(parent: Node, fields?: NodeFields): Node {
  const height = LINE.pitch * (SEATS + 1);
  const node = parent.addChild(new Node({ name: 'daily-prizes', width: LINE.width, height, ...fields }));
  for (let place = 0; place <= SEATS; place++) {
    const isPassed = place === 0;
    const { carrots, propCards, blocks } = dailyPrize(place, isPassed);
    // Rows are placed from the middle of the node, the first at the top. With ten seats the height
    // is 726, so row 0 lies at 330 and row 10 at -330.
    const y = height / 2 - LINE.pitch * (place + 0.5);
    const line = row(node, LINE.width, LINE.height, { y, tint: isPassed ? colours.own : colours.white });
    const words = (what: string, x: number) => text(line, what, texts.note, { x, y: 2, anchorX: 0 });
    const thing = (id: number, type: ItemType, count: number, x: number): void => {
      if (count === 0) return;
      itemIcon(line, 46, { x, y: 2 }).init({ id, type });
      words(`x${count}`, x + 28);
    };
    words(isPassed ? '通关' : `第${place}名`, -240);
    if (carrots > 0) carrot(line, 46, { x: -70, y: 2 });
    // Without carrots there is no icon, so the word moves left into its place.
    words(carrots > 0 ? `x${carrots}` : '无', carrots > 0 ? -44 : -84);
    thing(ItemId.AdCard, ItemType.prop, propCards, 62);
    thing(0, ItemType.blockRandom, blocks, 178);
  }
  return node;
}
