/*
 * Animates a prop on its way to its button in about 0.7 seconds, then calls `done`.
 */
import { Audio } from '#core/sound/audio';
import { type Node, tween } from '#engine';

/** A prop jumps for joy, flies to its button, and is there. */
export function flyProp(prop: Node, button: Node, done: () => void): void {
  // The tween moves the prop within its parent, so the target is converted to that space. It is
  // read once: a button that moves later isn't followed.
  const { x, y } = prop.parent!.toLocal(button.worldPosition);
  tween(prop)
    .to(0.05, { scale: 1.1 })
    .to(0.05, { scale: 1 })
    .to(0.05, { scale: 0.9 })
    .delay(0.05)
    .to(0.1, { angle: 10 })
    .to(0.1, { angle: -10 })
    .to(0.1, { angle: 0 })
    .to(0.2, { x, y, scale: 0 })
    .call(() => {
      prop.destroy();
      tween(button).to(0.1, { scale: 1.5 }).to(0.1, { scale: 1 }).start();
      Audio.playAudioMusic('audio/sound/pop-fly-end.mp3');
      done();
    })
    .start();
}
