import { assets } from '#engine';
import { type Button, paintButton } from '#ui/kit';
import { colours } from '#ui/theme';

/** Paints a button dark while its mode is on, and else white. */
export function invert(button: Button, isOn: boolean): void {
  paintButton(button, 'white');
  if (!isOn) return;
  button.face.picture = assets.picture('theatre/button-ink');
  button.label.node.tint = colours.cream;
}
