import { EMITKEY } from '#core/events/emit-key';
import { I18n } from '#core/text/i18n';
import { events, type Label, tween } from '#engine';
import { UiDialog } from '#ui/dialog';

/** Holds the player back while the game waits for the server. Who waits for less than half a second sees nothing. */
export class GameLoading extends UiDialog<{ desc?: string }> {
  label!: Label;

  protected override onLoad(): void {
    events.on(EMITKEY.HideGameLoading, () => this.close(), this);
    this.node.opacity = 0;
    tween(this.node).delay(0.5).to(0.5, { opacity: 255 }, { easing: 'cubicOut' }).start();
  }

  override init({ desc }: { desc?: string }): void {
    this.label.text = desc ?? I18n.instance.trans('game_loading');
  }
}

declare module '#core/res-config' {
  interface Dialogs {
    gameLoading: { desc?: string };
  }
}
