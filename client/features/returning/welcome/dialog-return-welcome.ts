import { use } from '#core/feature';
import { Audio } from '#core/sound/audio';
import { AudioManager } from '#core/sound/audio-manager';
import { type Label, type Node, type Picture, type Playing, type Sprite, Timeline, tween } from '#engine';
import { SECOND } from '#schema/times';
import { type UiButton, UiDialog } from '#ui/dialog';
import type { Mibo } from '#ui/mascot/mibo';
import { popIn } from '#ui/motion';
import { Costume } from '../../costume/costume.api';
import { ReturnDataManager, ReturnReportUserAction, type WelcomeData } from '../return-data-manager';
import { FIRST_OF_JOY, type Step, script } from './script';

/** Seconds that the costume is seen before it is handed over. */
const LAST_LOOK = 3;

/** A tiny film for a player who has come back, at whose end a costume jumps out of a present. */
export class DialogReturnWelcome extends UiDialog<WelcomeData> {
  bottomMask!: Node;
  /** The flash between loneliness and joy. */
  coverMask!: Node;
  /** The film with its title, and the sunny scenery that lies over the lonely one. */
  film!: Node;
  joy!: Node;
  miboRoot!: Node;
  miboImg!: Sprite;
  miboFrames!: Picture[];
  bubble!: Node;
  miboWord!: Label;
  skinRoot!: Node;
  skin!: Mibo;
  skipBtn!: UiButton;

  /** What a tap on the skip button ends now. */
  private skippable: Timeline | null = null;
  private floating: Playing | null = null;

  override init({ closeCb }: WelcomeData): void {
    const returns = ReturnDataManager.instance;
    if (returns.returnSkin === 0) {
      closeCb();
      this.close();
      return;
    }
    this.skipBtn.onClick(() => this.skipCfg(), 0.2 * SECOND);
    this.skin.wear(returns.returnSkin, 'Jump2');
    Audio.stopBGM();
    AudioManager.playMusic('audio/music/annual_summary_loop');
    // Also runs when the dialog is closed early.
    this.whenGone(() => {
      AudioManager.stopMusic();
      Audio.playBGM('returnWelcome');
    });
    returns.reportUserAction(ReturnReportUserAction.Welcome);
    void this.play(script(countWaiting(returns.returnSkin)), closeCb);
  }

  skipCfg(): void {
    this.skippable?.skip();
  }

  private async play(steps: readonly Step[], closeCb: () => void): Promise<void> {
    tween(this.film).set({ opacity: 0 }).to(0.3, { opacity: 255 }).start();
    for (const step of steps) {
      const show = new Timeline(this);
      this.skippable = step.isWhole ? null : show;
      this.stage(step);
      const tracks = (step.tracks ?? []).map(({ part, field, from, to, dur }) =>
        tween(this[part])
          .set({ [field]: from })
          .to(dur, { [field]: to }),
      );
      await show.play(
        tween(this.node)
          .parallel(...tracks)
          .delay(step.delay ?? 0),
      );
    }
    this.skippable = new Timeline(this);
    await this.skippable.wait(LAST_LOOK);
    closeCb();
    this.close();
  }

  private stage({ miboIndex, word = '', skinShow = false, float = false }: Step): void {
    this.miboImg.picture = this.miboFrames[miboIndex % this.miboFrames.length]!;
    this.joy.active = miboIndex >= FIRST_OF_JOY;
    if (word === '') this.bubble.active = false;
    else if (word !== this.miboWord.text) popIn(this.bubble, { seconds: 0.2 });
    this.miboWord.text = word;
    if (skinShow) popIn(this.skinRoot);
    this.float(float);
  }

  private float(isOn: boolean): void {
    const { miboRoot } = this;
    if (isOn)
      this.floating ??= tween(miboRoot)
        .forever(tween(miboRoot).to(0.3, { y: 10 }).to(0.3, { y: 0 }))
        .start();
    else {
      this.floating?.stop();
      this.floating = null;
      miboRoot.y = 0;
    }
  }
}

/** How many costumes have waited: all but the one that the welcome has just brought, which editions abroad may lack. */
function countWaiting(gift: number): number {
  const costumes = use(Costume);
  return costumes ? Math.max(0, costumes.getHaveCount() - Number(costumes.getHaveSkin(gift))) : 0;
}
