/*
 * Builds the album's page of one bag: the frame from `openAlbum`, a head with emblem, title,
 * progress bar and prize, and below it a grid of cards. Title, count and emblem start empty,
 * because `DialogCardPackageDetail` fills them in for each bag that it shows. The grid is handed
 * over as a function, so the dialog asks for as many pockets as the bag has cards and needn't know
 * how they are laid out.
 */
import { Node, prefab } from '#engine';
import { UiButton } from '#ui/dialog';
import { picture, text } from '#ui/kit';
import { faded, texts } from '#ui/theme';
import { newMark } from '../face/card-face';
import { cardItem } from '../face/card-item';
import { countBar, giveHint, openAlbum } from './album-views';
import { exchangeButton } from './card-exchange-cardbag-btn';
import { type CardPocket, DialogCardPackageDetail } from './dialog-card-package-detail';

/** Cards lie at 0.77 of their size, on a grid that is enlarged to fill the page. */
const PITCH = { x: 166, y: 222 };
const GRID_WIDTH = 576;

function pocket(grid: Node): CardPocket {
  const { node } = picture(grid, 'card/image/album/pocket', { name: 'pocket', width: 164, height: 218 });
  const card = cardItem(node, { scale: 0.77 });
  return { node, card, newTagNode: newMark(card.node, { x: 66, y: 96, scale: 1.2 }) };
}

/** Lays the cards in three rows. In a bag with more than nine the rows are longer, and the cards smaller. */
function pocketsOn(grid: Node): (count: number) => CardPocket[] {
  // Pockets are kept between calls and only added to, so turning to a smaller bag hides the
  // surplus instead of destroying it.
  const made: CardPocket[] = [];
  return (count) => {
    const columns = Math.max(3, Math.ceil(count / 3));
    while (made.length < count) made.push(pocket(grid));
    // Nine cards give 3 columns and a scale of 576 / 498, about 1.16; twelve give 4 columns and
    // 576 / 664, about 0.87.
    grid.scale = GRID_WIDTH / (columns * PITCH.x);
    for (const [place, { node }] of made.entries()) {
      node.active = place < count;
      // Places count from the middle of three rows: with 3 columns, place 0 lies at (-166, 222)
      // and place 4 at (0, 0).
      node.setPosition(((place % columns) - (columns - 1) / 2) * PITCH.x, (1 - Math.floor(place / columns)) * PITCH.y);
    }
    return made.slice(0, count);
  };
}

export default prefab(
  () => {
    const { node, popNode, upper, lower, close } = openAlbum('dialog-card-package-detail', 556, 250, 876);
    const { bar, label } = countBar(upper, '', { x: -24, y: -6, width: 250 });
    text(upper, '集齐可获得', faded(texts.note), { x: 30, y: -62 });
    giveHint(lower, -400);
    const arrow = (name: string, side: string, x: number) =>
      picture(popNode, `ui/step-${side}`, { name, x, y: lower.y + 14, width: 71, height: 76 }).node.add(UiButton);
    node.add(DialogCardPackageDetail, {
      popNode,
      closeBtnArray: [close],
      suitIcon: upper.addChild(new Node({ name: 'emblem', x: -238, y: 22, width: 150, height: 150 })),
      titleTxt: text(upper, '', texts.title, { name: 'title', x: -24, y: 64 }),
      pro: bar,
      proTxt: label,
      exchangeBtn: exchangeButton(upper, 0.56, { x: 206, y: -50 }),
      pockets: pocketsOn(lower.addChild(new Node({ name: 'cards', y: 10 }))),
      lastBagBtn: arrow('previous', 'left', -332),
      nextBagBtn: arrow('next', 'right', 332),
    });
    return node;
  },
  'card-album',
  'card-face',
);
