/*
 * Holds what the dialogs that offer something for a video share. `offerParts` builds the panel
 * with a claim and a decline button, and a subclass passes the resulting `parts` to its component
 * and calls `offer` from `init` to connect both outcomes.
 */
import { use } from '#core/feature';
import { UiDialogCloseable } from '#ui/dialog';
import { dialog, text, textButton } from '#ui/kit';
import { texts } from '#ui/theme';
import { type Grant, SmallGames } from '../../small-games/small-games.api';
import type { OfferData } from '../stack-card.api';

/** Offers something for a video. When the player declines, `closeFunc` is called. */
export abstract class OfferPop<Data extends OfferData> extends UiDialogCloseable<Data> {
  /**
   * Undefined when the `SmallGames` feature is absent. The dialog then opens without a claim
   * button and can only be declined.
   */
  grant: Grant | undefined;

  protected offer(name: string, { closeFunc }: Data, grant: () => void): void {
    this.closeCallBack = closeFunc;
    this.grant?.init({ game: 'stackCard', name, grant });
  }
}

/** Where the picture of the offered thing is. */
export const SHOWCASE = { y: 160 };

export function offerParts(name: string, title: string, desc: string, claim: string) {
  const { node, panel, close, title: titleLabel } = dialog(name, title, 605, 830);
  const descLabel = text(panel, desc, texts.line, { name: 'desc', y: -16 });
  const grant = use(SmallGames)?.rewardedGrant(panel, claim, { y: -128 });
  // It stands in `closeBtnArray` beside the corner's close button, so both count as declining.
  const decline = textButton(panel, '不，谢谢', { name: 'decline', y: -350 }).button;
  return { node, panel, titleLabel, descLabel, parts: { popNode: panel, closeBtnArray: [close, decline], grant } };
}
