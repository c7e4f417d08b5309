/*
 * Builds the button with which a player earns a prop or a revive in a small game, and decides how
 * it is earned. A tap either grants at once, asks for a video, or does nothing because the player
 * has chosen to pay in the box below. The offer comes by `init` and the box by `seat`, and both
 * paths end in `grant`, which calls the offer. `isAdOut` locks the button while a video is
 * awaited.
 */
import { checkIsTest } from '#core/environment/data-env';
import { tell } from '#core/events/tell';
import { use } from '#core/feature';
import { Component, Node, type NodeFields } from '#engine';
import { SECOND } from '#schema/times';
import { videoIcon } from '#ui/ad-marks';
import type { UiButton } from '#ui/button/ui-button';
import { button } from '#ui/kit';
import { showPicture } from '#ui/loaded-picture';
import { Place } from '#ui/place';
import { AdActionType, AdSource, Ads } from '../ads/ads.api';
import type { AdFreeCommonBox, AdFreeHost } from '../pay/pay.api';
import type { Grant, GrantOffer } from './small-games.api';

/** The differences between the games. */
const habits = {
  zandor: { throttle: 2 * SECOND, failure: '获取失败,请稍候重试', isFreeInTests: false },
  stackCard: { throttle: SECOND, failure: '获取道具失败', isFreeInTests: true },
};

/** Seconds after which the player can go on without an answer: a silent app gives none, and neither does a busy one. */
const PATIENCE = 10;

/** The button of an offer. It shows a video, unless the player has chosen to pay. */
class RewardedGrant extends Component implements Grant, AdFreeHost<AdFreeCommonBox> {
  button!: UiButton;
  icon!: Node;
  /**
   * True from the request for a video until it succeeds, fails or `PATIENCE` runs out.
   */
  isAdOut = false;
  private offer: GrantOffer | undefined;
  private adFreeCommon: AdFreeCommonBox | undefined;

  init(offer: GrantOffer): void {
    this.offer = offer;
    this.button.onClick(() => this.earn(offer), habits[offer.game].throttle);
    this.follow();
    this.setUpBox();
  }

  seat(box: AdFreeCommonBox): void {
    this.adFreeCommon = box;
    this.setUpBox();
  }

  /**
   * Shows the given icon on the button, or the video sign when called without one, as `init` does.
   * The first argument has no effect here.
   */
  follow(_isShown?: boolean, icon = videoIcon()): void {
    void showPicture(this.icon, icon);
  }

  /** The box and the offer come in either order. */
  private setUpBox(): void {
    // Runs from both `init` and `seat`. The first of the two finds its counterpart missing and
    // does nothing; the second sets up the box.
    const { offer } = this;
    if (offer) void this.adFreeCommon?.init(false, () => this.grant(), offer.name, AdActionType[offer.game]);
  }

  private earn({ game }: GrantOffer): void {
    if (this.isAdOut || this.adFreeCommon?.getPaySelected()) return;
    const { failure, isFreeInTests } = habits[game];
    const ads = use(Ads);
    if (!ads || (isFreeInTests && checkIsTest())) {
      this.grant();
      return;
    }
    this.isAdOut = true;
    // The timer unlocks the button and does no more. It doesn't cancel the video, so a success
    // that comes later still grants.
    this.scheduleOnce(this.free, PATIENCE);
    ads.watchAdV2({
      source: AdSource[game],
      source_extra: { action: AdActionType[game] },
      success: () => this.grant(),
      fail: () => {
        this.free();
        tell(failure);
      },
    });
  }

  private free(): void {
    this.isAdOut = false;
    this.unschedule(this.free);
  }

  private grant(): void {
    this.free();
    // The video may end after the dialog is gone; the offer is then not called.
    if (this.isValid) this.offer?.grant();
  }
}

export function rewardedGrant(parent: Node, words: string, fields?: NodeFields): Grant {
  const node = parent.addChild(new Node({ name: 'grant', ...fields }));
  const claim = button(node, words, { name: 'claim', size: 'large' });
  claim.label.node.x = 40;
  // Puts the icon left of the words. With centred anchors and a label 160 wide, x is -94, so the
  // icon ends at -60 and the label, moved to 40, begins at -40.
  const x = -claim.label.node.width / 2 - 14;
  const icon = claim.node.addChild(new Node({ name: 'icon', width: 68, height: 68, x, y: 4 }));
  const host = node.add(RewardedGrant, { button: claim.button, icon });
  node
    .addChild(new Node({ name: 'pay', y: -142 }))
    .add(Place<'pay/ad-free-common'>, { at: 'pay/ad-free-common', host });
  return host;
}
