import { lerp } from '#core/numbers';
import { assets, Node, Particles } from '#engine';
import { picture } from '#ui/kit';

/** Seconds of one run of puffs. */
const RUN = 0.1;
/** How many strengths the exhaust has. They are few, because the canvas renderer copies the puff for each colour. */
const GEARS = 8;

export interface Exhaust {
  node: Node;
  smoke: Particles;
  rainbow: Node;
}

/** The exhaust of the player's kart: grey puffs at rest, and a glowing rainbow at full speed. */
export function exhaust(parent: Node): Exhaust {
  const node = parent.addChild(new Node('exhaust'));
  const smoke = node.addChild(new Node({ name: 'smoke', width: 4 })).add(Particles, {
    picture: assets.picture('race-car/image/puff'),
    loop: true,
    duration: RUN,
    direction: [176, 188],
    startOpacity: 56,
    endOpacity: 40,
  });
  const made = { node, smoke, rainbow: picture(node, 'race-car/image/trail', { anchorX: 1 }).node };
  setThrottle(made, 0, false);
  return made;
}

/** @param throttle From 0 at rest to 1 at full speed. */
export function setThrottle({ smoke, rainbow }: Exhaust, throttle: number, isAdditive: boolean): void {
  const flicker = 1 + 0.06 * Math.random();
  rainbow.scaleX = throttle * flicker;
  rainbow.opacity = 255 * Math.min(1, 2 * throttle);
  const part = Math.round(throttle * GEARS) / GEARS;
  const between = (rest: number, full: number): number => lerp(rest, full, part);
  const colour = (rest: number, full: number): number =>
    [16, 8, 0].reduce((rgb, at) => rgb | (Math.round(between((rest >> at) & 255, (full >> at) & 255)) << at), 0);
  const rate = between(200, 500);
  const [endSize, variance] = [between(5, 10), between(0, 5)];
  smoke.node.height = 2 * between(5, 20);
  smoke.isAdditive = isAdditive;
  smoke.count = rate * RUN;
  smoke.life = between(100, 200) / rate;
  smoke.startSize = between(20, 100);
  smoke.endSize = [endSize - variance, endSize + variance];
  smoke.wind = between(200, 400);
  smoke.speed = between(100, 1000);
  smoke.tangential = between(-200, -100);
  smoke.radial = between(0, -300);
  smoke.startTint = colour(0x303030, 0x523c16);
  smoke.endTint = colour(0x4b4b4b, 0x6600ff);
}
