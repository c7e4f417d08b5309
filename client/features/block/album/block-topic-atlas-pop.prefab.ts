/*
 * Builds the album as a book with two pages in the same place, one with four theme cards and a
 * pager, the other with the plans. The tab bar gets each page together with its name, and
 * `BlockTopicAtlasPop` fills the cards.
 */
import { Node, prefab } from '#engine';
import { button, closeButton, picture, veil } from '#ui/kit';
import { pager } from '#ui/pager';
import { MultiTabContent } from '#ui/tabs/multi-tab-base';
import { tabBar } from '#ui/tabs/tab-views';
import { BlockTopicCollocation } from '../plans/block-topic-collocation';
import { ALBUM_ATLASES, cardAt } from './block-card';
import { themeCard } from './block-topic-atlas-item';
import { BlockTopicAtlasPop } from './block-topic-atlas-pop';

/** How far the paper's middle lies to the right of the book's. The book has its rings on the left. */
const PAPER = 14;

export default prefab(
  () => {
    const node = new Node('blockTopicAtlasPop');
    veil(node);
    const book = picture(node, 'block-album/book', { name: 'book', y: -58 }).node;
    const page = (name: string, y: number) => book.addChild(new Node({ name, x: PAPER, y }));

    const themes = page('themes', 68);
    const plans = page('plans', 30);
    // The order has to match `BlockTopicAtlasTab`, because the album opens its first tab by that
    // number: 0 for the themes, 1 for the plans.
    const contents = [
      ['图鉴', themes.add(MultiTabContent)],
      ['搭配', plans.add(BlockTopicCollocation)],
    ] as const;
    const close = closeButton(book, { x: 322, y: 575 });
    // Confirms nothing by itself: it is passed on as a second close button.
    const confirm = button(book, '确定', { x: PAPER, y: -482 }).button;

    return node.add(BlockTopicAtlasPop, {
      popNode: book,
      closeBtnArray: [close, confirm],
      tabs: tabBar(book, contents, 440, { x: PAPER, y: 508 }),
      cards: [0, 1, 2, 3].map((index) => themeCard(themes, cardAt(index))),
      pager: pager(themes, { y: -448 }),
    }).node;
  },
  ...ALBUM_ATLASES,
);
