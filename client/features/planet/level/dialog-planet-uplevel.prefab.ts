/*
 * Builds the celebration of a new level in its state before the show: the veil, the strip with the
 * limits and the button are transparent, and the ribbons are switched off. `DialogPlanetUplevel`
 * then brings the parts in one after another.
 */
import { Animator, type Clip, Node, prefab } from '#engine';
import { button, picture, ribbon, text, veil } from '#ui/kit';
import { Spine } from '#ui/mascot/spine';
import { GIFT_ATLAS, light } from '#ui/reward/gift-views';
import { colours, texts } from '#ui/theme';
import { DialogPlanetUplevel } from './dialog-planet-uplevel';

/**
 * The strip fades in by 0.3 seconds. The child called `now`, the new limit, stays at scale 0 until
 * 0.5 and then springs to full size by 0.9. The key must match that label's node name.
 */
const limit: Clip = {
  seconds: 0.9,
  nodes: {
    '': {
      opacity: [
        [0, 0],
        [0.3, 255],
      ],
    },
    now: {
      scale: [
        [0, 0],
        [0.5, 0],
        [0.9, 1, 'backOut'],
      ],
    },
  },
};

export default prefab(() => {
  const node = new Node('dialog-planet-uplevel');
  const mask = veil(node).set({ name: 'mask', opacity: 0 });
  const rays = light(node, { y: 110 });
  const spine = node.addChild(new Node({ name: 'planet', y: 90, scale: 1.15 })).add(Spine);
  const levelNode = node.addChild(new Node({ name: 'level', active: false }));
  ribbon(levelNode, '星球升级啦', { paint: 'sun', y: 470, width: 420 });
  const curLevelLabel = ribbon(levelNode, '', { y: -150, width: 280, style: texts.sign, height: 130 }).label;
  // Only the `limit` clip makes this strip visible, so it stays unseen when the new level admits
  // no more members.
  const limits = picture(node, 'ui/pill', { name: 'limits', y: -286, width: 440, opacity: 0 }).node;
  text(limits, '可容纳人数', texts.line, { x: -96 });
  text(limits, '→', texts.line, { x: 100 });
  const close = button(node, '太棒了', { size: 'large', y: -430, opacity: 0, active: false });
  node.add(DialogPlanetUplevel, {
    mask,
    spine,
    light: rays,
    levelNode,
    curLevelLabel,
    lastMemberAmountLimitLabel: text(limits, '', texts.body, { x: 46 }),
    curMemberAmountLimitLabel: text(limits, '', { ...texts.tab, colour: colours.sun }, { name: 'now', x: 158 }),
    ani: limits.add(Animator, { clips: { limit } }),
    closeBtn: close.button,
  });
  return node;
}, GIFT_ATLAS);
