import { CAMPS } from '#schema/zodiac';
import type { Pictures } from '../../drawing';
import { at } from '../../mascot/pen';
import { centred } from '../../planet/pen';
import { bigSign } from '../../zodiac/paper-cut';

/** The twelve signs, as large as the picker shows them. */
export const pictures: Pictures = Object.fromEntries(
  CAMPS.map((camp) => [
    `pop-dialog/dialog-zodiac/image/icon-big/${camp}`,
    centred(410, 410, at(0, 0, bigSign(camp), 0, 2)),
  ]),
);
