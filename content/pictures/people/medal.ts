import { colours, type Drawing, disc, outlined, type Pictures, stroke } from '../../drawing';
import { light, scallops, shape } from '../../mascot/pen';

/** A coin with a wavy rim, on two tails of ribbon. Its middle is the picture's. */
function medal(metal: string, ribbon: string, bumps: number): Drawing {
  const tails =
    shape('M22 54L11 80L24 78L30 89L40 62z', ribbon, 4) + shape('M58 54L69 80L56 78L50 89L40 62z', ribbon, 4);
  const coin = shape(scallops(40, 46, 28, 28, bumps), metal, 4) + disc(40, 46, 21, `fill="${light(metal, 0.55)}"`);
  return { width: 80, height: 92, svg: tails + coin + stroke('M24 40A17 17 0 0 1 32 31', colours.white, 3.5) };
}

const token = (colour: string): Drawing => ({ width: 62, height: 62, svg: disc(31, 31, 28, outlined(colour, 4)) });

/** The medals on which the number of a place is written. */
export const pictures: Pictures = {
  'medal/gold': medal('#FFC233', colours.coral, 14),
  'medal/silver': medal('#BFC6DE', colours.lilacEdge, 12),
  'medal/bronze': medal('#EE9B63', colours.mintEdge, 10),
  'medal/plain': token(light(colours.sky, 0.4)),
  'medal/dark': token(colours.nightEdge),
};
