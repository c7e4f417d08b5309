import { EMITKEY } from '#core/events/emit-key';
import { I18n } from '#core/text/i18n';
import { events, type Label, tween } from '#engine';
import { UiDialog } from '#ui/dialog';

/** Takes all touches while the game waits for the server. Players who wait for less than half a second see nothing. */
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
