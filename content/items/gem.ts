import { curve, light, patch, shade, shape } from '../mascot/pen';

const RIM = 'M-26 -38H26L48 -10L0 42L-48 -10z';

/** A cut stone in any colour, 100 units wide around the origin. */
export const gem = (colour: string, line = 5): string =>
  patch(RIM, colour) +
  patch('M-26 -38L-18 -10H-48zM-18 -10L0 -38L18 -10z', light(colour, 0.55)) +
  patch('M-26 -38H0L-18 -10zM-18 -10H18L0 42z', light(colour, 0.25)) +
  patch('M18 -10H48L0 42zM26 -38L48 -10H18z', shade(colour, 0.22)) +
  shape(RIM, 'none', line) +
  curve('M-33 -17L-25 -28', '#fff', 4);

/** The stone of WeChat's shop. */
export const GREEN = '#4FD58C';
