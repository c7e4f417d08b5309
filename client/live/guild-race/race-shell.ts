import { type Feature, use } from '#core/feature';
import { Audio } from '#core/sound/audio';
import { AudioManager } from '#core/sound/audio-manager';
import { Component, Mask, tween } from '#engine';

/** A circle of this size covers every screen. */
const OPEN = 2000;

/** Lets a race view take the place of the hall, with its own music, and gives both back however the view ends. */
export class RaceShell extends Component {
  hall!: Feature<{ setCovered(isCovered: boolean): void }>;
  music = '';
  /** A view that is opened without `enter` leaves hall and music alone. */
  private hasEntered = false;

  /** Nothing is seen of the node until `reveal`. */
  conceal(): void {
    this.node.opacity = 0;
  }

  /** Opens the view like an eye. Its node is as large as any screen afterwards. */
  async reveal(): Promise<void> {
    const { node } = this;
    node.setSize(0, 0);
    const mask = node.add(Mask, { corners: 'ellipse' });
    await this.wait(0);
    node.opacity = 255;
    await tween(node).to(0.5, { width: OPEN, height: OPEN }, { easing: 'sineIn' }).start();
    mask.destroy();
  }

  enter(): void {
    this.hasEntered = true;
    Audio.stopBGM();
    this.showHall(false);
    AudioManager.playMusic(this.music);
  }

  /** Leaves the music as it is. */
  showHall(isShown = true): void {
    use(this.hall)?.setCovered(!isShown);
  }

  protected override onDestroy(): void {
    if (!this.hasEntered) return;
    this.showHall();
    AudioManager.stopMusic();
    Audio.playBGM('main-rank');
  }
}

const heard = new WeakMap<Component, Set<string>>();

/** Plays a sound that ends with its owner, also when it is still being loaded then. */
export function playWith(owner: Component, path: string, loop = false): Promise<number | undefined> {
  const paths = heard.get(owner) ?? new Set();
  if (!paths.has(path)) owner.whenGone(() => AudioManager.stopSoundByName(path));
  heard.set(owner, paths.add(path));
  return AudioManager.playSound(path, loop);
}
