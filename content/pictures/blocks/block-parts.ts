/*
 * Provides a blank tile and two small marks, a scalloped badge and a tick on a disc. The tile
 * comes from `back`, so a change there shows here too.
 */
import { colours, disc, outlined, type Pictures, stroke } from '../../drawing';
import { scallops, shape } from '../../mascot/pen';
import { back } from './block';

const { cream, edge, alarm, mintEdge, white } = colours;

/** What the tin and the album of blocks share. */
export const pictures: Pictures = {
  'block-parts/tile': back(cream, edge),
  'block-parts/new': { width: 42, height: 42, svg: shape(scallops(21, 21, 16.5, 16.5, 10), alarm, 3) },
  'block-parts/chosen': {
    width: 48,
    height: 48,
    svg: disc(24, 24, 21, outlined(mintEdge, 4)) + stroke('M14 25L21 32L34 17', white, 6),
  },
};
