import { assets } from '#engine';
import { type Button, paintButton } from '#ui/kit';
import { colours } from '#ui/theme';

/** A white button turns to ink while what it stands for is on. */
export function invert(button: Button, isOn: boolean): void {
  paintButton(button, 'white');
  if (!isOn) return;
  button.face.picture = assets.picture('theatre/button-ink');
  button.label.node.tint = colours.cream;
}
