import { noReenter, throttlingRun } from '#core/calls';
import { tell } from '#core/events/tell';
import { Audio } from '#core/sound/audio';
import {
  Component,
  clock,
  Node,
  type Playing,
  type Point,
  type RunningTween,
  Sprite,
  stage,
  type Touch,
  TouchBlocker,
  tween,
} from '#engine';
import { vibrateShort } from '#host/sdk';
import { least } from '#ui/theme';

/** The opacity of a button that can't be used now. */
const CLOSED = 150;

/** A finger that moved this far on the button may also have dragged what the button lies on. */
const DRAG = 15;

/** Seconds in which the second of two hasty taps comes, and how wide it may miss the first. */
const HASTE = 0.3;
const ASTRAY = 60;

interface Tap {
  point: Point;
  /** Until then a second tap counts as a hasty one. */
  until: number;
}

/** Every button of the game: it shrinks under the finger, can be heard and felt, and overlooks hasty taps. */
export class UiButton extends Component {
  /** The node that shrinks under the finger: the button itself when left out. */
  animationNode: Node | null = null;
  defaultAnim = true;
  /** How large the button is under the finger. 1 is its size at rest. */
  clickScale = 0.9;
  /** The scale at rest, for buttons that are larger or smaller than drawn. */
  tagetScale = 1;
  /** Whether touches also reach what lies beneath. */
  eventsThrough = false;
  clickSound = true;
  /** A file of "audio/sound/". */
  soundName = 'clickBlock';
  /** Hook: a press begins. */
  onClickStart: () => void = () => {};

  private isEnabled = true;
  /** Why the button can't be used now. */
  #refusal = '';
  #handler: () => void = () => {};
  #moving: RunningTween | null = null;
  /** The last tap since the button was shown. */
  #tap: Tap | null = null;

  get enableState(): boolean {
    return this.isEnabled;
  }

  /** A disabled button is grey and takes no taps. */
  setState(enabled: boolean): void {
    this.isEnabled = enabled;
    this.node.takesTaps = enabled;
    const face = this.node.get(Sprite);
    if (face) face.grey = !enabled;
  }

  /** Closes the button: it is faded, and a tap says why. Without a reason this opens it again. */
  refuse(why = ''): void {
    this.#refusal = why;
    this.node.opacity = why ? CLOSED : 255;
  }

  setSoundName(name: string): void {
    this.soundName = name;
  }

  /**
   * Sets what a tap does. Further taps do nothing for `throttle` milliseconds after one that counted. With `single`
   * they also do nothing until the handler has finished.
   */
  onClick(handler: () => void, throttle?: number): void;
  onClick(handler: () => Promise<unknown>, throttle: number, terms: { single: true }): void;
  onClick(handler: () => unknown, throttle = 0, { single = false } = {}): void {
    const calm = throttlingRun(handler, throttle);
    this.#handler = single ? noReenter(async () => calm()) : calm;
  }

  /** Acts as if the player had tapped. */
  click(): void {
    this.release();
    if (this.clickSound) Audio.playAudioMusic(this.soundPath);
    vibrateShort();
    if (this.#refusal) tell(this.#refusal);
    else this.#handler();
  }

  /** Turns a node away like a card, and hides it. */
  transverseHide(node: Node): Playing {
    return tween(node).to(0.5, { scaleX: 0, opacity: 0 }, { easing: 'backIn' }).set({ active: false }).start();
  }

  /** Shows a node that was turned away, and turns it back. */
  transverseShow(node: Node): Playing {
    node.active = true;
    return tween(node).to(0.5, { scaleX: this.tagetScale, opacity: 255 }, { easing: 'backOut' }).start();
  }

  protected override onLoad(): void {
    const { node } = this;
    // No other listener decides what a touch of a button means.
    for (const event of ['touchstart', 'touchend', 'touchcancel'] as const) node.offAll(event);
    node.on('touchstart', () => this.pressed(), this);
    node.on('touchend', (touch) => this.lifted(touch), this);
    node.on('touchcancel', () => this.release(), this);
    node.letsTouchesThrough = this.eventsThrough;
    node.leastTouch = least.target;
  }

  /** A button that disappears under the finger doesn't hear when that lifts, so it gets its usual size now. */
  protected override onDisable(): void {
    if (this.#tap) holdPlace(this.#tap);
    this.#tap = null;
    if (!this.#moving) return;
    this.#moving.stop();
    this.#moving = null;
    this.shape.scale = this.tagetScale;
  }

  protected get soundPath(): string {
    return `audio/sound/${this.soundName}.mp3`;
  }

  private get shape(): Node {
    return this.animationNode ?? this.node;
  }

  private pressed(): void {
    if (!this.isEnabled || !this.defaultAnim) return;
    this.onClickStart();
    this.scaleTo(this.tagetScale * this.clickScale);
  }

  private lifted(touch: Touch): void {
    if (!this.isEnabled) {
      this.release();
      return;
    }
    const { point, start } = touch;
    const isDrag = Math.abs(point.x - start.x) >= DRAG || Math.abs(point.y - start.y) >= DRAG;
    if (!isDrag && !this.eventsThrough) {
      touch.stop();
      // A button around this one was pressed too, and won't hear of the lifting.
      for (let { parent } = this.node; parent; parent = parent.parent) parent.get(UiButton)?.release();
    }
    this.#tap = { point, until: clock.time + HASTE };
    this.click();
  }

  private release(): void {
    if (this.#moving) this.scaleTo(this.tagetScale);
  }

  private scaleTo(scale: number): void {
    this.#moving?.stop();
    this.#moving = tween(this.shape).to(0.1, { scale }).start();
  }
}

/** When a button disappears with its first tap, a hasty second one must not hit what lies beneath. */
function holdPlace({ point: { x, y }, until }: Tap): void {
  const left = until - clock.time;
  if (left <= 0) return;
  const place = stage.root.addChild(new Node({ name: 'haste', x, y, width: 2 * ASTRAY, height: 2 * ASTRAY }));
  place.add(TouchBlocker).scheduleOnce(() => place.destroy(), left);
}
