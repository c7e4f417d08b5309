import { type UiButton, UiDialog } from '#ui/dialog';
import type { Grant } from '../../small-games/small-games.api';
import { ZandorEventRevive } from '../zandor-events';

/** Offers a shuffle to a player who is stuck. The player can refuse it even while a video is loading. */
export class DialogZandorRevive extends UiDialog {
  closeBtn!: UiButton;
  thanksBtn!: UiButton;
  grant!: Grant;

  override init(): void {
    for (const button of [this.closeBtn, this.thanksBtn]) button.onClick(() => this.answer(false));
    this.grant.init({ game: 'zandor', name: 'Zandor复活', grant: () => this.answer(true) });
  }

  private answer(ok: boolean): void {
    this.close();
    ZandorEventRevive.emit(ok);
  }
}
