import { Node, tween } from '#engine';
import { picture } from '#ui/kit';
import { colours } from '#ui/theme';

/** The radius of the planet whose top the backdrop shows. */
const RADIUS = 1000;
/** The same things come again after `ROUND` degrees. That takes `SECONDS` seconds, and `LAZY` seconds for clouds. */
const ROUND = 45;
const SECONDS = 9;
const LAZY = 90;

const PLANTS = ['grass', 'flower', 'stone', 'sprout', 'grass', 'mushroom', 'daisy'];
/** Hollows of the ground: how deep below the planet's edge they lie, and how wide they are. */
const HOLLOWS = [
  [110, 190],
  [270, 240],
  [60, 110],
] as const;

/** The clouds: how high above the planet's edge they hang, and where in a round. */
const CLOUDS = [
  ['large', 330, 0.2],
  ['small', 250, 0.55],
  ['small', 480, 0.9],
] as const;

/** Lets a planet turn under the feet of the figure that runs on it: plants, hollows and clouds go by. */
export function turn(backdrop: Node, horizon: number): void {
  for (const crater of backdrop.children.filter(({ name }) => name === 'crater')) crater.destroy();
  const planet = backdrop.find('planet')!.siblingIndex;
  const wheel = (name: string) => new Node({ name, y: horizon - RADIUS });
  // The planet hides the feet of the plants, because they stand behind its edge.
  const plants = backdrop.addChild(wheel('plants'), planet);
  const hollows = backdrop.addChild(wheel('hollows'));
  const sky = backdrop.addChild(wheel('sky'), planet);
  // The screen never shows more of the planet than these three rounds.
  for (const round of [-2, -1, 0]) {
    const spot = (on: Node, part: number) => on.addChild(new Node({ angle: (round + part) * ROUND }));
    for (const [place, plant] of PLANTS.entries()) {
      picture(spot(plants, place / PLANTS.length), `load/${plant}`, { y: RADIUS - 14, anchorY: 0 });
    }
    for (const [place, [depth, width]] of HOLLOWS.entries()) {
      const look = { tint: colours.mintEdge, opacity: 140, width, height: width / 5 };
      picture(spot(hollows, place / HOLLOWS.length), 'ui/crater', { ...look, y: RADIUS - depth });
    }
    for (const [size, height, part] of CLOUDS) picture(spot(sky, part), `load/cloud-${size}`, { y: RADIUS + height });
  }
  for (const [each, seconds] of [
    [plants, SECONDS],
    [hollows, SECONDS],
    [sky, LAZY],
  ] as const) {
    tween(each)
      .forever(tween(each).to(seconds, { angle: ROUND }).set({ angle: 0 }))
      .start();
  }
}
