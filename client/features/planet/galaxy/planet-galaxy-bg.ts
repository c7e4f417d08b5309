import { Component, type Node, tween } from '#engine';
import { picture } from '#ui/kit';
import { swing } from '#ui/motion';
import { colours } from '#ui/theme';

/** Large enough for the tallest phones. */
export const SKY = { width: 758, height: 1624 };

/** Stars that twinkle: x, y, size. */
const SPARKLES = [
  [-250, 610, 30],
  [-70, 720, 22],
  [160, 640, 24],
  [336, 420, 30],
  [-344, 330, 22],
  [350, -40, 20],
  [-350, -210, 26],
  [-120, -600, 30],
  [110, -720, 22],
  [250, -560, 20],
] as const;

/** Planets by their pictures, with x and y. */
export type Bodies = readonly (readonly [string, number, number])[];

/** The usual planets. They keep to the edges, where no board hides them. */
const BODIES = [
  ['ringed', -282, 520],
  ['moon', 296, 540],
  ['pebble', 210, 740],
  ['striped', 300, -640],
  ['pebble', -300, -580],
  ['saucer', -190, -730],
] as const;

/** Paints the galaxy into its node: mist, twinkling stars, drifting planets, and now and then a comet. */
export class PlanetGalaxyBg extends Component {
  /** Callers that show more than a board in front of the galaxy choose planets of their own. */
  bodies: Bodies = BODIES;

  protected override onLoad(): void {
    const { node } = this;
    picture(node, 'planet/night', SKY);
    picture(node, 'planet/mist', { y: 470, scale: 3.4, angle: 22 });
    picture(node, 'planet/mist', { y: -480, scale: 3.8, angle: 200 });
    for (let index = 0; index < 8; index++) {
      const place = { x: index % 2 ? 188 : -188, y: (Math.floor(index / 2) - 1.5) * 406 };
      picture(node, 'planet/stardust', { ...place, scaleX: index % 3 ? 1 : -1, scaleY: index % 2 ? 1 : -1 });
    }
    for (const [index, [x, y, size]] of SPARKLES.entries()) {
      const tint = index % 3 ? colours.white : colours.sun;
      const star = picture(node, 'planet/sparkle', { x, y, width: size, height: size, tint }).node;
      swing(star, 0.9 + 0.13 * index, { scale: 0.4, opacity: 120 }, { scale: 1, opacity: 255 });
    }
    fly(picture(node, 'planet/comet', { angle: 205, opacity: 0 }).node);
    for (const [index, [name, x, y]] of this.bodies.entries()) {
      swing(picture(node, `planet/${name}`, { x, y }).node, 2.6 + 0.4 * index, { y: y + 12 }, { y });
    }
  }
}

function fly(comet: Node): void {
  const round = tween(comet)
    .delay(7)
    .set({ x: 420, y: 760, opacity: 255 })
    .to(1.3, { x: -280, y: 434, opacity: { value: 0, easing: 'quartIn' } });
  tween(comet).forever(round).start();
}
