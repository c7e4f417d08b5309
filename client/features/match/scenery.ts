import { Align, type Node } from '#engine';
import { backdrop, picture } from '#ui/kit';
import { colours } from '#ui/theme';

/** Clouds, counted from the middle of the screen: picture, x, y, width. */
const CLOUDS = [
  [2, -250, 560, 190],
  [1, 262, 470, 300],
  [1, -290, 250, 260],
  [2, 300, 150, 170],
] as const;

/** Flower beds at the horizon, counted from the planet's top: x, y, and which way they grow. */
const BEDS = [
  [-272, -52, 1],
  [282, -54, -1],
] as const;

/** Lavender on the open ground, counted from the planet's top: x, y, size. */
const TUFTS = [
  [-318, -150, 0.8],
  [330, -176, 0.8],
  [-120, -420, 1],
  [120, -440, 1],
  [-334, -520, 1.1],
  [338, -500, 1.1],
] as const;

/** The tint of plants at night. */
export const DUSK = 0x9391b4;
/** The part of the hills that lies below the planet's top. */
const COVERED = 0.37;

/** Fills the screen with a planet where lavender grows. Returns the backdrop, and the hills at the horizon. */
export function lavenderLand(parent: Node, horizon: number, isNight: boolean): { land: Node; hills: Node } {
  const land = backdrop(parent, isNight ? 'night' : 'lilac', horizon);
  const planet = land.find('planet')!.siblingIndex;
  const hour = isNight ? 'night' : 'day';
  const hills = picture(land, `lavender/hills-${hour}`, { name: 'hills', y: horizon, anchorY: COVERED }).node;
  hills.siblingIndex = planet;
  for (const [kind, x, y, width] of CLOUDS) {
    const { node } = picture(land, `lavender/cloud-${kind}`, { name: 'cloud', x, y, opacity: isNight ? 50 : 200 });
    node.scale = width / node.width;
    node.siblingIndex = planet;
  }
  const tint = isNight ? colours.nightEdge : colours.lilacEdge;
  for (const [x, y, scale] of TUFTS) {
    picture(land, 'lavender/tuft', { name: 'tuft', x, y: horizon + y, anchorY: 0, scale, tint, opacity: 170 });
  }
  for (const [x, y, scaleX] of BEDS) {
    picture(land, 'lavender/bed', {
      name: 'bed',
      x,
      y: horizon + y,
      anchorY: 0,
      scaleX,
      tint: isNight ? DUSK : colours.white,
    });
  }
  const hedge = picture(parent, 'lavender/hedge', { name: 'hedge', tint: isNight ? DUSK : colours.white }).node;
  hedge.add(Align, { left: -2, right: -2, bottom: -2, to: 'screen' });
  return { land, hills };
}
