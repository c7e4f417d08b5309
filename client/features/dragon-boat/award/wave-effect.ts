import { type Node, tween } from '#engine';
import { swing } from '#ui/motion';
import { strip } from '../race/scenery';

/** Two strips of water across a page, at these heights. */
export const waterStrips = (page: Node, name: string, heights: [number, number]): Node[] =>
  heights.map((y, index) => strip(page, name, { x: -340 - index * 330, y, width: 2250 }));

/** Lets the water pass, and a vehicle bob on it. */
export function waveEffect(waters: readonly Node[], vehicle: Node): void {
  for (const water of waters) {
    const { x } = water;
    tween(water)
      .forever(
        tween(water)
          .set({ x })
          .to(30, { x: x - 750 }),
      )
      .start();
  }
  swing(vehicle, 1, { y: -10 }, { y: 0 });
}
