import { PayState } from '#core/player/pay-state';
import { userSetting } from '#core/player/user-setting';
import { videoIcon } from '#ui/ad-marks';
import type { AdFreeCommonBox } from '../pay.api';
import { AdFreeBox, Choice } from './ad-free-box';

/** The box on the small games' offers of a prop or a relive. */
export class AdFreeCommon extends AdFreeBox<'pay/ad-free-common'> implements AdFreeCommonBox {
  /** The button's picture while the player hasn't chosen to pay. */
  private usualIcon = '';
  private successFunc = (): void => {};
  private report = {};

  protected override onStart(): void {
    this.host.seat(this);
  }

  async init(isShare: boolean, successFunc: () => void, propName: string, gameType: number): Promise<void> {
    this.usualIcon = isShare ? 'rewardIcon/reward_share_black' : videoIcon();
    this.report = { desc: propName, type: gameType };
    this.successFunc = successFunc;
    if (PayState.instance.adFree) this.hide();
    else await this.offer(isShare);
  }

  getPaySelected(): boolean {
    const { successFunc, report } = this;
    return this.charge(successFunc, () => report);
  }

  protected override follow(isShown: boolean, icon = this.usualIcon): void {
    super.follow(isShown, icon);
  }

  /** Players whose box is ticked only because advertising brought them to Douyin see the hint, too. */
  protected wantsHint(): boolean {
    return userSetting.tt_mini_pay_selected !== Choice.Ticked;
  }
}
