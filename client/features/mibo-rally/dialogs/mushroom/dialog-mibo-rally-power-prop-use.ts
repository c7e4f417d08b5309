/*
 * Lets the player pick how many mushrooms to use and asks the manager to use them. `setPageInfo`
 * copies the manager's count into the limits of the base class, whose plus and minus then call the
 * overridden `updateUseAmountLabel`. The use button only sends the request; the dialog closes when
 * the manager fires `usePotionUpdate`.
 */
import { tell } from '#core/events/tell';
import { ResConfig } from '#core/res-config';
import type { Label, Node } from '#engine';
import type { TrackState } from '#messages/rally';
import { SECOND } from '#schema/times';
import { openDialog, type UiButton } from '#ui/dialog';
import { bounce } from '#ui/motion';
import { colours } from '#ui/theme';
import { MushroomInfoEvent, StorePage } from '../../../shop/shop.api';
import { MiboRallyNewManager } from '../../manager/mibo-rally-new-manager';
import { reportRally } from '../../rally-res';
import { MiboRallyNewUtils } from '../../utils/mibo-rally-new-utils';
import { DialogMiboRallySubAdd } from './dialog-mibo-rally-sub-add';

const rally = MiboRallyNewManager.instance;
const utils = MiboRallyNewUtils.instance;

const NONE_LEFT = 0xf5505f;

const getCurrentCampWorkingWokerAmount = (track: TrackState, isDefend: boolean): number =>
  utils.calcCampWorkerCnt(isDefend ? track.defendCamps : track.attackCamps);

/** Feeds mushrooms to the player's side on the ground that is shown. */
export class DialogMiboRallyPowerPropUse extends DialogMiboRallySubAdd {
  upPercentageLabelArray: Label[] = [];
  possessAmountLabel!: Label;
  useBtn!: UiButton;
  buyBtn!: UiButton;
  scaleNodeArray: Node[] = [];
  private currentPowerPropAmount = 0;

  override init(): void {
    this.setPageInfo();
  }

  /**
   * Runs again on each `MushroomInfoEvent`, so a change of stock also puts the chosen number back
   * to 1.
   */
  setPageInfo(): void {
    const count = rally.powerPropAmount;
    this.currentPowerPropAmount = count;
    // With a count of 0 the range is 1 to 0: the number stays at 1, neither button can move it,
    // and both are dimmed.
    this.minNum = 1;
    this.maxNum = count;
    this.currentNum = 1;
    this.possessAmountLabel.text = `x${count}`;
    this.possessAmountLabel.node.tint = count ? colours.white : NONE_LEFT;
    this.updateUseAmountLabel();
  }

  override updateUseAmountLabel(): void {
    // Rounding drops the tail of the floating-point product: a share of 0.07 and 3 mushrooms give
    // 21%, not 21.000000000000004%.
    const percent = Math.round(100 * utils.getPowerPropPercentage() * this.currentNum);
    for (const label of this.upPercentageLabelArray) label.text = `${percent}%`;
    super.updateUseAmountLabel();
    for (const node of this.scaleNodeArray) bounce(node, { by: 1.8 });
  }

  async onTouchUseBtn(): Promise<void> {
    const ground = rally.currentDomains;
    // An empty stock is checked first, so the button then leads to the shop whatever the state of
    // the ground.
    if (this.currentPowerPropAmount === 0) this.onTouchBuyBtn();
    else if (!ground || !rally.selfRallyPlayInfo?.groundState) tell('数据错误use-btn');
    else if (!rally.ownerInfo) {
      this.close();
      tell('赛道数据出错');
    } else {
      const isDefend = utils.judgeIsSelfInCampDomains(ground);
      // One track with a worker on the player's side is enough; workers of the other side don't
      // count.
      const isAnybodyThere = ground.tracks.some((track) => getCurrentCampWorkingWokerAmount(track, isDefend) > 0);
      if (isAnybodyThere) await this.wait(rally.reqUsePowerProp(this.currentNum));
      else tell('这里无上阵小咪波，无法使用！');
    }
  }

  onTouchBuyBtn(): void {
    openDialog(ResConfig.dialogPlanetCoinShop, { index: StorePage.Mushrooms });
    reportRally({ gift: 1 });
  }

  protected override onLoad(): void {
    super.onLoad();
    this.useBtn.onClick(() => this.onTouchUseBtn(), SECOND, { single: true });
    this.buyBtn.onClick(() => this.onTouchBuyBtn(), SECOND);
    // The screen beneath hears this event first, and updates the manager's count.
    MushroomInfoEvent.on(this.setPageInfo, this);
    rally.event.usePotionUpdate.on(this.mgr2ui_onItemUpdate, this);
  }

  private mgr2ui_onItemUpdate(): void {
    tell('使用成功！');
    this.close();
  }
}
