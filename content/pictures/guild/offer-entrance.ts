import { colours, emojiAt, type Pictures } from '../../drawing';
import { at } from '../../mascot/pen';
import { centred } from '../../planet/pen';
import { ticket } from '../../planet/ticket';

/** What leads to the recruiting board. */
export const pictures: Pictures = {
  'offer-entrance/ticket': centred(
    96,
    84,
    at(0, 6, ticket(82, 54, 22, colours.sun), -12) + emojiAt('rocket', -16, -34, 58),
  ),
};
