/*
 * Builds the hall's controls as nodes and hands them to the components that run them. What changes
 * with the day, such as the label of the start button, the hand and the time, is left empty or
 * hidden here, and `MainUiLayer` fills it in.
 */
import { Align, DESIGN, Node } from '#engine';
import { slot } from '#live/entrance/slot';
import { pointingHand } from '#ui/guide/guide-hand-ui';
import { button, caption, iconButton, keepIn, redDot } from '#ui/kit';
import { BELOW_VERSION } from '#ui/layers/font-tips-layer';
import { swing } from '#ui/motion';
import { Place } from '#ui/place';
import { RedDotUi } from '#ui/red-dot/red-dot-ui';
import type { MainLayer } from '../main-layer';
import { corners } from './corners';
import { MainUiLayer } from './main-ui-layer';
import { ResultUpload } from './result-upload';

const BEGIN = { width: 404, height: 120 };

/** The controls over the meadow: the menu, the button of today's challenge, the main buttons, and the slots. */
export function controls(node: Node, mainLayer: MainLayer): void {
  const menu = iconButton(node, 'menu', '菜单', { name: 'menu' });
  redDot(menu.node, '', { x: 42, y: 44, scale: 0.7 }).node.add(RedDotUi, { path: 'game,menu' });
  menu.node.add(Align, { to: 'screen', left: 35, top: BELOW_VERSION });

  const mainButtons = slot(node, 'centre', { name: 'main', width: DESIGN.width - 30 });
  mainButtons.add(Align, { to: 'screen', bottom: 26 });
  mainButtons.add(Place<'hall/main'>, { at: 'hall/main' });
  // The layer gets this slot from here, as it doesn't create the slot itself.
  mainLayer.mainButtons = mainButtons;

  // The button and the hand both hang on this node, so the swing moves them together.
  const invitation = node.addChild(new Node({ name: 'invitation', ...BEGIN }));
  invitation.add(Align, { to: 'screen', bottom: 152 });
  const beginBtn = button(invitation, '', { name: 'begin', size: 'large', ...BEGIN });
  // Keeps the label within 334 of the button's 404, which leaves a margin at the sides for longer
  // words.
  keepIn(beginBtn, { width: BEGIN.width - 70 });
  swing(invitation, 1, { scale: 1.035 }, { scale: 1 });
  const hand = pointingHand(invitation, { x: 176, y: 4, scale: 0.75, active: false });
  const time = caption(node, '', { name: 'time' });
  time.node.add(Align, { to: 'screen', bottom: 148 });

  corners(node);
  node.add(ResultUpload);
  // Comes last because it takes the parts made above.
  node.add(MainUiLayer, { mainLayer, menuBtn: menu.button, beginBtn, hand, time });
}
