import { colours, type Pictures, slab } from '../drawing';

/** The parts that every screen is made of. Loaded before the first dialog. */
export const pictures: Pictures = {
  'ui/panel': slab(100, 110, 40, colours.cream, colours.edge, 14),
  'ui/button-coral': slab(120, 120, 54, colours.coral, colours.coralEdge),
};
