import { getTimeStringDHMS } from '#core/text/time-texts';
import type { Label, PrefabSource } from '#engine';
import { ActEntranceComp } from '#live/entrance/act-entrance-comp';
import { figureSticker } from '#live/entrance/figure-sticker';
import { type StickerLook, stickerPrefab } from '#live/entrance/sticker';
import { countdown } from '#ui/countdown';
import type { Spine } from '#ui/mascot/spine';
import { PaidGiftPackageDataManager } from '../paid-gift-package-data-manager';

const packages = PaidGiftPackageDataManager.instance;

/** The entrance of an offer. It counts down to the offer's end. */
abstract class OfferBtn extends ActEntranceComp {
  countdownLabel!: Label;
  spine!: Spine;
  protected abstract get animation(): string;
  /** When the offer ends, in the server's seconds. */
  protected abstract get offerEnd(): number;

  protected override onStart(): void {
    this.spine.play(this.animation, 0);
    countdown(this.countdownLabel, this.offerEnd, {
      format: (seconds) => `${getTimeStringDHMS(seconds * 1000, true)}后失效`,
      endText: '礼包已失效',
    });
  }
}

/** Leads to the package on offer, which is of one of two kinds. */
export class PassPackageBtn extends OfferBtn {
  protected get animation(): string {
    return packages.isLimitedTime ? '60Limited-time gift' : '61Clearancegift';
  }

  protected get offerEnd(): number {
    return packages.passPackageData?.expireTime ?? 0;
  }
}

/** Leads to the week card. */
export class WeeklyCardPackageBtn extends OfferBtn {
  protected get animation(): string {
    return '70LTM';
  }

  protected get offerEnd(): number {
    return packages.UaWeekCardInfo?.expireBuyTime ?? 0;
  }
}

export const offerBtnPrefab = (Kind: new () => OfferBtn, look: Omit<StickerLook, 'picture'>): PrefabSource =>
  stickerPrefab(() => {
    const { node, mainBtn, remainTimeLabel: countdownLabel, spine } = figureSticker(look, 'shop/signs');
    return node.add(Kind, { mainBtn, countdownLabel, spine }).node;
  });
