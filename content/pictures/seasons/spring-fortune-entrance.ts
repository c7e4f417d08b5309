import type { Pictures } from '../../drawing';
import { framed } from '../../frames';
import { at } from '../../mascot/pen';
import { many } from '../../planet/pen';
import { glint } from '../../shop/wares';
import { festive } from '../../sign-in/pen';
import { luck } from '../../spring-fortune/pen';

/** The fortune's sticker in the hall. */
export const pictures: Pictures = {
  'spring-fortune/image/entrance': framed(96, 96, luck(0, 0, 98)),
  'spring-fortune/image/sparkles': framed(
    136,
    136,
    many(6, (index) => at(0, 0, glint(56, 0, 20, festive.gold), index * 60)),
  ),
};
