/*
 * Prepares three atlases from lists of journal pages; the first two share one ground, the third
 * has its own.
 */
import { atlasStep } from '../../build/atlas';
import { exchangeGround, exchangePages, followPages, helpPages, pagesIn, quilt } from '../../world/journal/lessons';

export const steps = [
  atlasStep('world-help', pagesIn('journal/help', helpPages, quilt)),
  atlasStep('world-help-follow', pagesIn('journal/follow', followPages, quilt)),
  atlasStep('world-gift-exchange', pagesIn('journal/exchange', exchangePages, exchangeGround)),
];
