import { assets, Node, Particles } from '#engine';
import { colours } from '#ui/theme';

/** Sparks that something leaves behind on its way. They need the atlas "block". */
export const trail = (parent: Node, fields: Partial<Particles> = {}, size = 20): Particles =>
  parent.addChild(new Node({ name: 'trail', zIndex: -1, width: size, height: size })).add(Particles, {
    picture: assets.picture('block/spark'),
    tints: [colours.sun, colours.white, colours.mint],
    count: 24,
    duration: 0.5,
    life: [0.2, 0.4],
    speed: [10, 60],
    startSize: [18, 30],
    endSize: 4,
    ...fields,
  });

/** The sparks of the UFO and of the blocks that it lifts. They are larger, and don't end. */
export const stardust = (parent: Node, size: number): Particles =>
  trail(parent, { loop: true, life: [0.4, 0.8], spin: [-200, 200], startSize: [28, 50], endOpacity: 160 }, size);
