/*
 * Gathers the map's drawings under the paths by which they are asked for.
 */
import type { Pictures } from '../../drawing';
import { clearings, fabrics, giftCircle, halo, lawn, picnicCloth, pond, tufts } from '../../world/map/ground';
import { regionTag, signs } from '../../world/map/signs';

/**
 * Fabrics and tufts count from 0 but clearings from 1, so the first clearing is circle_1. The
 * signs bring their own paths and, being spread last, would win over an equal one above.
 */
export const pictures: Pictures = {
  ...Object.fromEntries(fabrics.map((fabric, index) => [`mibo-move/bg/fabric_${index}`, fabric])),
  ...Object.fromEntries(clearings.map((clearing, index) => [`mibo-move/bg/circle_${index + 1}`, clearing])),
  ...Object.fromEntries(tufts.map((tuft, index) => [`mibo-move/bg/tuft_${index}`, tuft])),
  'mibo-move/bg/gift-circle': giftCircle,
  'mibo-move/bg/halo': halo,
  'mibo-move/bg/pond': pond,
  'mibo-move/bg/lawn': lawn,
  'mibo-move/bg/picnic-cloth': picnicCloth,
  'mibo-move/region-tag': regionTag,
  ...signs,
};
