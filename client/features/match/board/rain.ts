import { type Node, tween } from '#engine';

/** Seconds that a block falls, and seconds for each of the three moves after that: down, up, and to rest. */
const FALL = 0.8;
const SPRING = 0.1;
const heights = [0, -5, 3, 0];
const WHOLE = FALL + 3 * SPRING;

interface Drop {
  readonly node: Node;
  /** Seconds until this block begins to fall. */
  readonly delay: number;
  landed(): void;
}

/** Lets blocks fall from a height to where they are now. One tween moves them all, because there may be hundreds. */
export function rain(area: Node, drops: readonly Drop[], height: number): void {
  const heightAt = (time: number): number => {
    if (time < FALL) return height * (1 - Math.max(0, time) / FALL);
    const moment = (time - FALL) / SPRING;
    const [from, to] = heights.slice(Math.floor(moment));
    return to === undefined ? 0 : from! + (to - from!) * (moment % 1);
  };
  let falling = drops.map((drop) => ({ ...drop, home: drop.node.y }));
  const sky = { time: 0 };
  const onStep = (): void => {
    const landed = falling.filter(({ delay }) => sky.time >= delay + WHOLE);
    if (landed.length > 0) falling = falling.filter((drop) => !landed.includes(drop));
    for (const { node, home, delay } of falling) node.y = home + heightAt(sky.time - delay);
    for (const { node, home, landed: tell } of landed) {
      node.y = home;
      tell();
    }
  };
  onStep();
  const end = Math.max(...drops.map(({ delay }) => delay)) + WHOLE;
  tween(sky, area).to(end, { time: end }, { onStep }).start();
}
