import { checkIsTest } from '#core/environment/data-env';
import { tell } from '#core/events/tell';
import { use } from '#core/feature';
import type { Dialogs } from '#core/res-config';
import { type UiButton, UiDialogCloseable } from '#ui/dialog';
import { AdActionType, AdSource, Ads } from '../../ads/ads.api';

declare module '#core/res-config' {
  interface Dialogs {
    /** The missed day, and what makes up for it after the video. */
    dialogSpringReSign: { days: number; resignFunc: (day: number) => void };
  }
}

/** Offers the bag of a missed day for a video. */
export class DialogSpringResign extends UiDialogCloseable<Dialogs['dialogSpringReSign']> {
  btn!: UiButton;

  override init({ days, resignFunc }: Dialogs['dialogSpringReSign']): void {
    const video = {
      source: AdSource.springSign,
      source_extra: { action: AdActionType.general },
      success: () => this.isValid && this.scheduleOnce(() => resignFunc(days), checkIsTest() ? 1 : 0),
      fail: () => tell('获取失败,请稍候重试'),
    };
    this.btn.onClick(() => use(Ads)?.watchAdV2(video), 2000);
  }
}
