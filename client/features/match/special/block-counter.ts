import { EMITKEY } from '#core/events/emit-key';
import { Audio } from '#core/sound/audio';
import { Component, events, type Label, type Node, NodePool, type Point, Sprite, stopTweens, tween } from '#engine';
import { bounce, popIn } from '#ui/motion';

/** How far to the right of its place the counter waits, outside the screen. */
const OUTSIDE = 260;

/** Counts special blocks of one kind, whose pictures fly to it. */
export class BlockCounter extends Component {
  /** Comes in from the right, and holds the next three nodes. */
  box!: Node;
  icon!: Node;
  /** Behind the number. */
  plate!: Node;
  label!: Label;
  /** Makes a picture that flies to the counter, with its trail. */
  flyer!: () => Node;

  private readonly flyers = new NodePool(() => this.flyer(), this);

  protected override onLoad(): void {
    events.on(EMITKEY.GAMEOVEREMOVEALL, this.leave, this);
  }

  /** Called when a level begins. */
  enter(text: string): void {
    const { box, plate, label } = this;
    this.label.text = text;
    for (const node of [box, plate]) stopTweens(node);
    box.x = OUTSIDE;
    plate.scaleX = 0;
    tween(box).delay(1).to(0.5, { x: 0 }, { easing: 'quadIn' }).start();
    tween(plate).delay(1.5).to(0.5, { scaleX: 1 }, { easing: 'backOut' }).start();
    popIn(label.node, { delay: 2, seconds: 0.5 });
  }

  /** Lets a picture fly here from a place in the world, and returns its sprite. */
  collect(place: Point, arrived: () => void, delay = 0): Sprite {
    const layer = this.node.parent!;
    const node = this.flyers.get();
    node.moveTo(layer);
    const start = layer.toLocal(place);
    const { x, y } = layer.toLocal(this.icon.worldPosition);
    node.setPosition(start.x, start.y);
    node.opacity = 0;
    tween(node)
      .delay(delay)
      .set({ opacity: 255 })
      .call(() => Audio.playAudioMusic('audio/sound/gold_collect.mp3'))
      .to(0.5, { x, y: { value: y, easing: 'cubicIn' } })
      .call(() => {
        node.opacity = 0;
        bounce(this.icon);
        arrived();
      })
      // Its trail is still visible.
      .delay(0.4)
      .call(() => this.flyers.put(node))
      .start();
    return node.get(Sprite)!;
  }

  /** Called when the game is won, and there is nothing to count any more. */
  private leave(): void {
    tween(this.box).to(0.4, { x: OUTSIDE }, { easing: 'quadIn' }).start();
  }
}
