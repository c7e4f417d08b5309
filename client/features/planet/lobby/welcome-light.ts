/*
 * Builds the light show for a newcomer as one hidden node with a saucer, a beam, a light on the
 * ground and a particle burst. Two keyframe clips move the pieces, which they address by name, so
 * the names in the clips and on the nodes must agree. The caller gets the animator and the
 * particles and starts both.
 */
import { Animator, assets, type Clip, Node, Particles } from '#engine';
import { picture } from '#ui/kit';
import { colours } from '#ui/theme';
import { depthAt } from '../room/seats';
import { saucer } from '../tip/saucer';

/** How high over the garden the saucer hovers. */
const HIGH = 410;

/**
 * Each key is a time, a value and sometimes an easing. The saucer falls from 710 to 410 in 0.9
 * seconds; the beam opens from 0.95 on, once it has arrived.
 */
const appear: Clip = {
  seconds: 1.5,
  nodes: {
    saucer: {
      x: [
        [0, -620],
        [0.9, 0, 'backOut'],
      ],
      y: [
        [0, HIGH + 300],
        [0.9, HIGH, 'quadOut'],
      ],
      angle: [
        [0, -24],
        [0.6, 10],
        [1, 0, 'sineOut'],
      ],
    },
    beam: {
      scaleX: [
        [0, 0],
        [0.95, 0],
        [1.4, 1, 'backOut'],
      ],
    },
    'foot-light': {
      scale: [
        [0, 0],
        [1.1, 0],
        [1.5, 1, 'backOut'],
      ],
    },
  },
};

/**
 * Starts from the values where appear ends, so nothing jumps between the clips. The saucer waits
 * 0.3 seconds while the beam closes.
 */
const vanish: Clip = {
  seconds: 1.2,
  nodes: {
    saucer: {
      x: [
        [0, 0],
        [0.3, 0],
        [1.2, 660, 'backIn'],
      ],
      y: [
        [0, HIGH],
        [0.3, HIGH],
        [1.2, HIGH + 360, 'backIn'],
      ],
      angle: [
        [0, 0],
        [0.4, 0],
        [0.9, 24],
      ],
    },
    beam: {
      scaleX: [
        [0, 1],
        [0.3, 0, 'quadIn'],
      ],
    },
    'foot-light': {
      scale: [
        [0, 1],
        [0.3, 0, 'quadIn'],
      ],
    },
  },
};

/** The saucer that brings a newcomer, its beam, and the stars that it throws. Hidden until it plays. */
export function welcomeLight(garden: Node): { welcomeLightAni: Animator; confetti: Particles } {
  // Just behind the newcomer, who stands in the middle.
  const node = garden.addChild(new Node({ name: 'welcome-light', zIndex: depthAt(1), active: false }));
  picture(node, 'planet-lobby/foot-light', { name: 'foot-light' });
  // Of the 440 units of height about 43 lie below the anchor and 397 above it, just short of the
  // saucer at 410.
  picture(node, 'planet-lobby/beam', { name: 'beam', anchorY: 0.097, width: 210, height: HIGH + 30 });
  saucer(node, { scale: 0.8 }).play('1UFO2_1', 0);
  // Inactive on its own account, so showing the parent doesn't set off the stars.
  const confetti = node.addChild(new Node({ name: 'confetti', y: HIGH - 30, active: false })).add(Particles, {
    picture: assets.picture('planet/sparkle'),
    tints: [colours.sun, colours.coral, colours.white, colours.lilacEdge],
    count: 60,
    duration: 1.6,
    life: [1.4, 2.2],
    direction: [200, 340],
    speed: [120, 320],
    gravity: 160,
    spin: [-200, 200],
    startSize: [30, 52],
    endSize: 26,
    endOpacity: 90,
  });
  return { welcomeLightAni: node.add(Animator, { clips: { light_appear: appear, light_vanish: vanish } }), confetti };
}
