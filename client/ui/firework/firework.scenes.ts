/*
 * Lights six fireworks in two rows of three, each with another of the figure's animations,
 * `4Fireworks1` to `4Fireworks6`.
 */
import { Node, stage } from '#engine';
import { answers } from '#engine/testing';
import { scene } from '#testing';
import { veil } from '#ui/kit';
import { firework } from './firework';

export default {
  bursts: scene({ after: 1.3 }, async () => {
    const sky = stage.root.addChild(new Node({ name: 'sky', x: 375, y: 300, zIndex: 1e4 }));
    veil(sky);
    const all = [0, 1, 2, 3, 4, 5].map((index) =>
      firework(sky, { x: (index % 3) * 250 - 250, y: index < 3 ? 400 : 0 }),
    );
    await answers();
    for (const [index, effect] of all.entries()) {
      effect.showFirework(true);
      // Comes after `showFirework`, which itself has just started the first kind.
      effect.fireworkSp.play(`4Fireworks${index + 1}`);
    }
  }),
};
