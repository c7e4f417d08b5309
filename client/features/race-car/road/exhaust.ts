import { lerp } from '#core/numbers';
import { assets, Node, Particles } from '#engine';

/** Seconds of one run of puffs. */
const RUN = 0.1;
/** So many strengths there are: the canvas renderer keeps a copy of the puff for each colour. */
const GEARS = 8;

/** What leaves the player's kart: grey puffs at rest, and a rainbow at full speed. */
export function exhaust(parent: Node): Particles {
  const node = parent.addChild(new Node({ name: 'smoke', width: 4 }));
  const picture = assets.picture('race-car/image/puff');
  const smoke = node.add(Particles, {
    picture,
    loop: true,
    duration: RUN,
    direction: [176, 188],
    startOpacity: 56,
    endOpacity: 40,
  });
  setThrottle(smoke, 0, false);
  return smoke;
}

/** From 0 at rest to 1. */
export function setThrottle(smoke: Particles, throttle: number, isAdditive: boolean): void {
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
