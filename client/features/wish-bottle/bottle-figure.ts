import { Audio } from '#core/sound/audio';
import { Node, type Playing } from '#engine';
import { Spine } from '#ui/mascot/spine';

/** The animations of the bottle. */
export const wishingBottleAnim = {
  idle: 'idle_01',
  get_bottle_start: 'active_01a',
  paper_idle: 'active_01b',
  close_paper: 'active_01e',
  open_paper: 'active_01d',
  wishing_paper_open: 'active_02a',
  wishing_paper_idle: 'active_02b',
  wishing_paper_send: 'active_02c',
  wishing_paper_close: 'active_02d',
} as const;

export type BottleAnim = keyof typeof wishingBottleAnim;

const clips: Partial<Record<BottleAnim, string>> = {
  wishing_paper_send: 'send-paper',
  get_bottle_start: 'get-one-bottle',
  open_paper: 'open-paper',
  close_paper: 'open-paper',
  wishing_paper_open: 'open-paper',
  wishing_paper_close: 'open-paper',
};

/** The bottle with its paper. Its node stands in the middle of the screen. */
export class BottleFigure extends Spine {
  /** Plays an animation with its sound. */
  playOnce(name: BottleAnim): Playing {
    if (clips[name]) Audio.playAudioMusic(`audio/sound/wishing-bottle/${clips[name]}.mp3`);
    return this.play(wishingBottleAnim[name]);
  }

  /** Repeats an animation for ever. With `replace` it begins at once, otherwise when the current one is done. */
  loop(name: BottleAnim, replace = true): void {
    if (replace || !this.spine.data) this.play(wishingBottleAnim[name], 0);
    else this.spine.queue(wishingBottleAnim[name], 0);
  }

  protected override onLoad(): void {
    super.onLoad();
    void this.loadSpine('wish-bottle/driftbottle');
  }
}

export const bottleFigure = (parent: Node): BottleFigure => parent.addChild(new Node('bottle')).add(BottleFigure);
