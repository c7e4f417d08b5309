/*
 * Builds the fortune card with everything but the veil out of sight: the rays have no size, and
 * the spine, the face and the button are inactive. DialogSpringDraw then reveals them in turn.
 */
import { assets, Node, prefab, tween } from '#engine';
import { button, picture, text, veil } from '#ui/kit';
import { Spine } from '#ui/mascot/spine';
import { colours, texts } from '#ui/theme';
import { DialogSpringDraw } from './dialog-spring-draw';

const CARD = { y: 90 };

export default prefab(() => {
  const node = new Node('dialog-spring-draw');
  veil(node);
  const bg = picture(node, 'fortune/rays', { name: 'rays', ...CARD, scale: 0 }).node;
  tween(bg)
    .forever(tween(bg).by(30, { angle: -360 }))
    .start();
  const spine = node.addChild(new Node({ name: 'card', ...CARD, active: false })).add(Spine);
  void spine.loadSpine('sign-in/card');
  const face = node.addChild(new Node({ name: 'face', ...CARD, active: false }));
  const frame = picture(face, 'fortune/frame1');
  // Empty here. The dialog loads the picture of the drawn fortune into this area.
  const art = face.addChild(new Node({ name: 'art', y: 112, width: 340, height: 340 }));
  // The card shows this if its fortune doesn't load.
  const title = text(face, '新春快乐', { ...texts.title, colour: colours.sun }, { y: -106 });
  const desc = text(face, '', texts.line, { y: -222 });
  desc.lineHeight = 46;
  // The dialog pops in the button's parent, so the button must stay a direct child of this node.
  const around = node.addChild(new Node({ name: 'offer', y: -400, active: false }));
  const btn = button(around, '领取奖励', { size: 'large', paint: 'sun', width: 400 }).button;
  // Ordered by level, as the dialog takes the frame at blessingId - 1: level 3 gets index 2.
  const levSfs = [1, 2, 3].map((level) => assets.picture(`fortune/frame${level}`));
  return node.add(DialogSpringDraw, { spine, bg, face, frame, levSfs, art, title, desc, btn }).node;
}, 'fortune');
