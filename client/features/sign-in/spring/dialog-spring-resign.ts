import { tell } from '#core/events/tell';
import type { Dialogs } from '#core/res-config';
import { SECOND } from '#schema/times';
import { type UiButton, UiDialogCloseable } from '#ui/dialog';
import { AdActionType, AdSource, earnByVideo, pretendedVideo } from '../../ads/ads.api';

declare module '#core/res-config' {
  interface Dialogs {
    /** The missed day, and the call that signs it after the video. */
    dialogSpringReSign: { days: number; resignFunc: (day: number) => Promise<unknown> };
  }
}

/** Offers the bag of a missed day for a video. */
export class DialogSpringResign extends UiDialogCloseable<Dialogs['dialogSpringReSign']> {
  btn!: UiButton;

  override init({ days, resignFunc }: Dialogs['dialogSpringReSign']): void {
    const video = {
      source: AdSource.springSign,
      source_extra: { action: AdActionType.general },
      fail: () => tell('获取失败,请稍候重试'),
    };
    const claim = async (): Promise<unknown> => {
      await pretendedVideo();
      return this.isValid && resignFunc(days);
    };
    this.btn.onClick(() => void earnByVideo(`bag ${days}`, video, claim), 2 * SECOND);
  }
}
