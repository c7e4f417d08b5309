import { Audio } from '#core/sound/audio';
import { type Animator, type Label, type Node, tween } from '#engine';
import { type UiButton, UiDialog } from '#ui/dialog';
import type { Spine } from '#ui/mascot/spine';
import { popIn } from '#ui/motion';
import type { Light } from '#ui/reward/light';
import { PlanetDataMgr } from '../manager/planet-data-mgr';
import { ExitPlanetUIEvent } from '../planet.api';

const guild = PlanetDataMgr.instance;

/** The guild's planet grows to its new level. If more members fit in now, the dialog says so. */
export class DialogPlanetUplevel extends UiDialog {
  mask!: Node;
  spine!: Spine;
  light!: Light;
  curLevelLabel!: Label;
  /** Holds `curLevelLabel`. */
  levelNode!: Node;
  lastMemberAmountLimitLabel!: Label;
  curMemberAmountLimitLabel!: Label;
  /** Fades in the two limits. */
  ani!: Animator;
  closeBtn!: UiButton;

  protected override onLoad(): void {
    ExitPlanetUIEvent.on(this.close, this);
  }

  override show(): void {
    void this.perform();
  }

  private async perform(): Promise<void> {
    const level = guild.getPlanetInfo().baseInfo?.level ?? 1;
    const [before = 0, now = 0] = [level - 1, level].map((each) => guild.getLevelCfgByLevel(each)?.maxMember);
    this.lastMemberAmountLimitLabel.text = `${before}`;
    this.curMemberAmountLimitLabel.text = `${now}`;
    this.curLevelLabel.text = `${level}级`;
    tween(this.mask).to(0.5, { opacity: 191.25 }).start();
    await this.wait(this.grow());
    this.light.shine();
    popIn(this.levelNode);
    if (before < now) await this.ani.play('limit');
    await this.wait(1);
    const { closeBtn } = this;
    closeBtn.node.active = true;
    await tween(closeBtn.node).to(0.6, { opacity: 255 }, { easing: 'sineOut' }).start();
    closeBtn.onClick(() => this.close());
  }

  /** Resolves when the planet reaches its new size, or at once if its figure can't be loaded. */
  private async grow(): Promise<void> {
    const { spine } = this;
    void spine.loadSpine('planet/upgrade');
    await this.wait(1);
    spine.setFrameEventCb('Sound/Upgrade', () =>
      Audio.playAudioMusic('pop-dialog/dialog-planet-uplevel/sound/upgrade_sound'),
    );
    await new Promise<unknown>((reached) => {
      spine.setFrameEventCb('Level', reached);
      spine.play('2Upgrade1').then(reached);
    });
  }
}
