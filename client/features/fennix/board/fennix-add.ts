/*
 * Plays one short burst of picture, steam and sound where buns were eaten. `fennixAdd` builds it
 * hidden, and `show` places it, runs it once and destroys it, so each meal needs a new one.
 */
import { Audio } from '#core/sound/audio';
import { assets, Component, Node, Particles, tween } from '#engine';
import { picture } from '#ui/kit';

/** The burst at the place where buns are eaten. It destroys itself when its steam is gone. */
export class FennixAdd extends Component {
  con!: Node;
  steam!: Node;

  /**
   * Takes the middle of the eaten buns in the parent's coordinates. The first 0.1 seconds stay
   * empty while the buns slide there.
   */
  show(x: number, y: number): void {
    Audio.playAudioMusic('audio/sound/fennix/disappear.mp3');
    this.node.set({ active: true, x, y });
    tween(this.con)
      .set({ scale: 0 })
      .delay(0.1)
      .set({ scale: 1 })
      .call(() => {
        // Steam is a sibling of `con`, so it drifts on at full size while `con` shrinks to
        // nothing. The node goes at 0.7 seconds.
        this.steam.active = true;
      })
      .to(0.1, { scale: 1.2, angle: 10 })
      .to(0.1, { scale: 1, angle: 0 })
      .to(0.1, { scale: 0 })
      .delay(0.3)
      .call(() => this.node.destroy())
      .start();
  }
}

export function fennixAdd(parent: Node): FennixAdd {
  const node = parent.addChild(new Node({ name: 'burst', active: false }));
  const steam = node.addChild(new Node({ name: 'steam', active: false }));
  steam.add(Particles, {
    picture: assets.picture('fennix/puff'),
    count: 9,
    life: [0.35, 0.55],
    speed: [190, 290],
    gravity: -260,
    startSize: [44, 62],
    endSize: 16,
    endOpacity: 60,
  });
  return node.add(FennixAdd, { con: picture(node, 'fennix/burst', { name: 'con', scale: 0 }).node, steam });
}
