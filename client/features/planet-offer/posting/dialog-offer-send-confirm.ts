import type { Dialogs } from '#core/res-config';
import type { RichText } from '#engine';
import type { OfferSendType } from '#schema/planet-offer';
import { SECOND } from '#schema/times';
import { type UiButton, UiDialogCloseable } from '#ui/dialog';
import { PlanetOfferDataMgr } from '../planet-offer-data-mgr';

declare module '#core/res-config' {
  interface Dialogs {
    /** `str` is what the post says, and `id` the wording that it is made of. */
    offerSendConfirm: { str: string; id: number; type: OfferSendType };
  }
}

/** Asks once more before the day's post is spent, and makes it. */
export class DialogOfferSendConfirm extends UiDialogCloseable<Dialogs['offerSendConfirm']> {
  words!: RichText;
  sendBtn!: UiButton;

  private post!: Dialogs['offerSendConfirm'];

  override init(post: Dialogs['offerSendConfirm']): void {
    this.post = post;
    this.words.text = post.str;
  }

  protected override onLoad(): void {
    this.sendBtn.onClick(() => void this.send(), 2 * SECOND);
  }

  private async send(): Promise<void> {
    if (await this.wait(PlanetOfferDataMgr.instance.sendRecruitment(this.post.type, this.post.id))) this.close();
  }
}
