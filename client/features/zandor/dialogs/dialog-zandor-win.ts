/*
 * Plays the celebration of a win and gives out the prize on the way. init writes the time and the
 * words, lets the banner lines pop up and starts unpack, which runs on by itself through waits and
 * animations. unpack calls handOut when the parcel is open, and only then shows the buttons. The
 * back button leaves the game through ZandorEventExit, and the preview merely swaps the panel for
 * an invisible cover. Planet, Block and RaceCar are optional features: without them their steps
 * are skipped.
 */
import { reportTACommon } from '#core/analytics/analytics';
import { isPlatform, Platform } from '#core/environment/platform-utils';
import { tell } from '#core/events/tell';
import { use } from '#core/feature';
import { isUniversalMaskTrue, setUniversalMaskValue, UniversalMaskE } from '#core/player/user-setting';
import { type Dialogs, ResConfig } from '#core/res-config';
import { Audio } from '#core/sound/audio';
import { GameModelDataManager } from '#core/switches/game-model-data-manager';
import { clearTimeText } from '#core/text/time-texts';
import { type Label, type Node, type RichText, tween } from '#engine';
import { Share } from '#host/share';
import { ERaceCarMissionType } from '#messages/race-car';
import { ItemId, ItemType } from '#schema/items';
import { SECOND } from '#schema/times';
import { openDialog, type UiButton, UiDialog } from '#ui/dialog';
import { ItemDataManager } from '#ui/item/item-data-manager';
import type { ItemIcon } from '#ui/item/item-icon';
import type { ScatteredSpineSetter } from '#ui/mascot/scattered-spine-setter';
import type { Spine } from '#ui/mascot/spine';
import { bounceIn, fadeIn, popIn } from '#ui/motion';
import type { Reward } from '#ui/reward/keepers';
import type { Light } from '#ui/reward/light';
import { Block } from '../../block/block.api';
import { EPlanetCpsType, Planet } from '../../planet/planet.api';
import { RaceCar } from '../../race-car/race-car.api';
import { ZandorEventExit } from '../zandor-events';
import { shareZandor } from './share';
import { winText } from './win-words';

const titles = ['据说很少有人可以通关！玻璃心勿进！', 'Zandor，一样的简单，不一样的好玩儿'];

/** Shown when the board is cleared. A parcel brings the prize, and the player can look at the postcard. */
export class DialogZandorWin extends UiDialog<Dialogs['zandorWinPop']> {
  /** Everything that covers the wallpaper. */
  panel!: Node;
  /** The banner and its two lines. */
  barefootNode!: Node;
  barefootTitle!: Node;
  barefootDesc!: Node;
  timeNode!: Label;
  light!: Light;
  miboFlagSp!: ScatteredSpineSetter;
  giftSp!: Spine;
  item!: ItemIcon;
  winDescNode!: RichText;
  /**
   * This button and those for back and share are inactive in the prefab. unpack shows them after
   * the prize, so nobody can leave by them before it is handed out.
   */
  previewBtn!: UiButton;
  closePreviewBtn!: UiButton;
  backBtn!: UiButton;
  shareBtn!: UiButton;
  shareNode!: Node;

  protected override onLoad(): void {
    this.backBtn.onClick(() => {
      ZandorEventExit.emit();
      this.close();
    }, 2 * SECOND);
    this.previewBtn.onClick(() => this.preview(true));
    this.closePreviewBtn.onClick(() => this.preview(false));
    this.shareBtn.onClick(() => shareZandor(titles), 1.5 * SECOND);
  }

  override init({ clearanceTime = 0, reward = [] }: Dialogs['zandorWinPop']): void {
    this.timeNode.text = clearTimeText(clearanceTime);
    // The stored number of wins plus this one, or 1 without Planet. A win in 450 seconds lies
    // halfway between the marks 300 and 600, so it beats 96 percent; the default of 0 seconds
    // gives 99.
    this.winDescNode.text = winText((use(Planet)?.zandorWinNum ?? 0) + 1, clearanceTime);
    this.miboFlagSp.wear('own', 'Jump1');
    for (const [at, line] of [this.barefootNode, this.barefootTitle, this.barefootDesc].entries()) {
      // The lines start at 0, 0.3 and 0.6 seconds. Each takes 0.3 seconds to overshoot, shrink and
      // settle, so the next one begins just as the last one rests.
      const pop = tween(line).delay(0.3 * at);
      // Keeps the line invisible until its delay is over.
      line.scale = 0;
      pop.to(0.1, { scale: 1.1 }).to(0.1, { scale: 0.9 }).to(0.1, { scale: 1 }).start();
    }
    void this.unpack(reward);
  }

  /**
   * The two nodes must switch together: with both off, no tap could bring the panel back.
   */
  private preview(isOn: boolean): void {
    this.panel.active = !isOn;
    this.closePreviewBtn.node.active = isOn;
  }

  /**
   * Follows a fixed timeline: light, one second, the parcel's Gift1, then 1.8 seconds until the
   * prize. An empty reward goes through the same steps, only without an item at the end.
   */
  private async unpack(reward: readonly Reward[]): Promise<void> {
    this.light.shine();
    await this.wait(1);
    this.giftSp.node.active = true;
    await this.giftSp.play('Gift1');
    // Not awaited, so Gift3 starts during the wait of 1.8 seconds below and has 1.5 seconds before
    // the prize is handed out.
    this.scheduleOnce(() => this.giftSp.play('Gift3'), 0.3);
    await this.wait(1.8);
    Audio.playAudioMusic('audio/sound/Unlock_Tufflo.mp3');
    this.handOut(reward);
    fadeIn(this.winDescNode.node.parent!);
    bounceIn(this.previewBtn.node, { delay: 0.5 });
    bounceIn(this.backBtn.node, { delay: 0.8 });
    if (Share.canShare) {
      bounceIn(this.shareBtn.node, { delay: 0.8 });
      bounceIn(this.shareNode, { delay: 1 });
    }
    await this.wait(1.2);
    // Comes last, 1.2 seconds after the prize and the buttons begin to appear.
    use(RaceCar)?.reqClaimRaceCarMissionReward(ERaceCarMissionType.ERaceCarZandor);
  }

  private handOut(reward: readonly Reward[]): void {
    // Coins in the reward mean that the block was exchanged. The player is then told so, and no
    // block is shown or passed on.
    const isConverted = reward.some((item) => item.ItemId === ItemId.PlanetCoin);
    if (isConverted) tell('砖块已满，将自动兑换为星球币！');
    for (const item of reward) if (item.ItemType === ItemType.Card) reportTACommon('card_zandor', { num: item.ItemId });
    // promoteOnce goes along as the callback instead of being called here, so the invitation
    // doesn't open in the middle of handing out.
    void ItemDataManager.instance.showBooked(reward, { cb: promoteOnce });
    // Only the first block counts; a reward without one ends here too.
    const id = reward.find((item) => item.ItemType === ItemType.block)?.ItemId;
    if (!id || isConverted) return;
    use(Block)?.addRushAward(id);
    // After half a second the block takes the place of the figure. The parent is hidden, so the
    // flag goes as well.
    this.scheduleOnce(() => {
      this.miboFlagSp.node.parent!.active = false;
      this.item.init({ id, type: ItemType.block, details: true });
      popIn(this.item.node);
    }, 0.5);
  }
}

/** This game also exists on its own in WeChat. Players are invited there once, after a win. */
function promoteOnce(): void {
  const bit = UniversalMaskE.WxToZandorFromEnd;
  if (!isPlatform(Platform.wx) || !GameModelDataManager.instance.isOpen('wxToZandor') || isUniversalMaskTrue(bit))
    return;
  // Set before the dialog opens, so that the invitation counts as given even if the player ignores
  // it.
  void setUniversalMaskValue(bit, true);
  openDialog(ResConfig.zandorCpsPop, { type: EPlanetCpsType.zandor });
}

declare module '#core/res-config' {
  interface Dialogs {
    /** `clearanceTime` is how many seconds the last level took. */
    zandorWinPop: { clearanceTime?: number; reward?: readonly Reward[] };
  }
}
