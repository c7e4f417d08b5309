import { throttlingRun } from '#core/calls';
import { isPlatform, Platform } from '#core/environment/platform-utils';
import { tell } from '#core/events/tell';
import { use } from '#core/feature';
import { GameManager } from '#core/game/game-manager';
import { PayState } from '#core/player/pay-state';
import { isNoneShareVideoMapOption } from '#core/switches/base-config';
import { I18n } from '#core/text/i18n';
import type { Label, Node } from '#engine';
import { PropType } from '#rules/operation';
import { SECOND } from '#schema/times';
import { videoIcon } from '#ui/ad-marks';
import { UiDialogCloseable } from '#ui/dialog';
import type { Button } from '#ui/kit';
import { showPicture } from '#ui/loaded-picture';
import type { Spine } from '#ui/mascot/spine';
import { Ads, WXPolicyState } from '../../ads/ads.api';
import type { AdFreeHost, AdFreeModuleBox } from '../../pay/pay.api';
import type { GetPropData } from '../match.api';
import { hasShareChance, isSharedByAll } from './earn-prop';

interface Offer {
  title: string;
  desc: string;
  claim: string;
  /** The animation of `match/prop-show` for this offer. */
  play: 'yichu' | 'chehui' | 'daluan';
  used: keyof GameManager['miboMark'];
}

/** Players can take each offer once in a game. */
const offers: Record<GetPropData['popType'], Offer> = {
  [PropType.remove]: {
    title: 'prop_move',
    desc: 'draw_back',
    claim: 'get',
    play: 'yichu',
    used: 'propRemoveCount',
  },
  [PropType.cancel]: {
    title: 'prop_revoke',
    desc: 'put_recent',
    claim: 'get',
    play: 'chehui',
    used: 'propCancelCount',
  },
  [PropType.random]: {
    title: 'prop_ruffle',
    desc: 'shuffle_unused',
    claim: 'get',
    play: 'daluan',
    used: 'propRandomCount',
  },
  [PropType.relive]: {
    title: 'prop_resurrection',
    desc: 'resurrection',
    claim: 'resurrection_2',
    play: 'yichu',
    used: 'resurgenceCount',
  },
};

/** Where the refuse button is, and how far it moves down when players can pay instead. */
const REFUSE_Y = -405;
const BOX_ROOM = 42;

/** Offers a prop, or to go on after a failure, for a video, for sharing the game, or for a small price. */
export class GetPropPop extends UiDialogCloseable<GetPropData> implements AdFreeHost<AdFreeModuleBox> {
  titleLabel!: Label;
  descLabel!: Label;
  leftLabel!: Label;
  /** Shows what a prop does. */
  demo!: Spine;
  claimBtn!: Button;
  /** Shows what the prop costs. */
  claimIcon!: Node;
  hint!: Label;
  refuseBtn!: Omit<Button, 'face'>;

  private data!: GetPropData;
  private isShared = false;
  /** Lets players pay in place of the video, as soon as it has loaded. */
  private adFreeModule?: AdFreeModuleBox;

  protected override onLoad(): void {
    this.claimBtn.button.onClick(() => this.freePropBtnFunc());
    this.refuseBtn.button.onClick(() => this.refuse(), SECOND);
    void this.demo.loadSpine('match/prop-show');
  }

  override init(data: GetPropData): void {
    this.data = data;
    const { instance } = I18n;
    const { title, desc, claim, play, used } = offers[data.popType];
    this.titleLabel.text = instance.trans(title);
    this.descLabel.text = instance.trans(desc);
    this.claimBtn.label.text = instance.trans(claim);
    this.leftLabel.text = `(${Math.max(0, 1 - GameManager.instance.miboMark[used])}/1)`;
    const isRelive = data.popType === PropType.relive;
    this.demo.play(play, 0);
    this.closeCallBack = data.exitCallBack;
    for (const close of this.closeBtnArray) close.node.active = !isRelive;
    // Behind a relive the fail dialog has darkened the screen already. A higher panel keeps the full slots visible.
    this.popNode!.y = isRelive ? 136 : 0;
    this.veil!.opacity = isRelive ? 0 : 158;
    if (isPlatform(Platform.xhs)) this.hint.text = '(看攻略获得道具)';
    this.updateWxUI();
  }

  seat(box: AdFreeModuleBox): void {
    this.adFreeModule = box;
    if (!PayState.instance.adFree) void box.init(this.isShared);
  }

  follow(isShown: boolean, paidIcon?: string): void {
    this.refuseBtn.node.y = isShown ? REFUSE_Y - BOX_ROOM : REFUSE_Y;
    // The hint speaks of a video.
    this.hint.node.opacity = paidIcon ? 0 : 255;
    void showPicture(this.claimIcon, paidIcon ?? (this.isShared ? 'rewardIcon/reward_share_black' : videoIcon()));
  }

  /** Shows whether the offer costs a video or a share. */
  private updateWxUI(): void {
    const { adFree } = PayState.instance;
    const hasChance = !adFree && hasShareChance(this.data.popType);
    const isShared = hasChance || (!adFree && isSharedByAll());
    this.hint.node.active = !isShared;
    this.claimIcon.active = adFree || hasChance || !isNoneShareVideoMapOption();
    this.isShared = isShared;
    if (this.adFreeModule && !adFree) void this.adFreeModule.init(isShared);
    else this.follow(false);
    if (isShared) use(Ads)?.reportShareActionBehavior(WXPolicyState.Show);
  }

  private freePropBtnFunc(): void {
    if (this.data.popType === PropType.relive && GameManager.instance.miboMark.resurgenceCount > 0) {
      tell(I18n.instance.trans('toast_no_chance_resurrection'));
      return;
    }
    if (this.data.checkCanRelive?.() === false) return;
    this.claim();
  }

  /** Further taps do nothing for a while, because the app may take long to show a video. */
  private readonly claim = throttlingRun((): void => {
    if (!this.adFreeModule?.getPaySelected(this.data, () => this.updateWxUI())) this.data.freeCallBack();
    if (this.isValid) this.updateWxUI();
  }, 5 * SECOND);

  override onTouchVeil(): void {
    if (this.data.popType !== PropType.relive) this.close();
  }

  private refuse(): void {
    this.close();
    if (this.data.popType === PropType.relive) this.data.exitCallBack?.();
  }
}
