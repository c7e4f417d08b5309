import { betweenSeasons, cover, desk, page, pocket, pouch, ring } from '../../album/stationery';
import { colours, emoji, type Pictures } from '../../drawing';

export const pictures: Pictures = {
  'card/image/album/desk': desk,
  // Sliced, its stitches would be stretched: it is drawn about as large as it is shown.
  'card/image/album/cover': cover(728, 1100),
  'card/image/album/page': page,
  'card/image/album/ring': ring,
  'card/image/album/between-seasons': betweenSeasons(),
  'card/image/album/star': emoji('star', 72),
  'card/image/album/pocket': pocket(204, 266),
  'card/image/album/bag-pocket': pocket(206, 380),
  'card/image/album/pouch': pouch(colours.lilac),
  'card/image/album/pouch-full': pouch(colours.sun),
  'card/image/album/pouch-empty': pouch('#E8DCC8'),
};
