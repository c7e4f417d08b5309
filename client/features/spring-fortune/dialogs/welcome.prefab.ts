/*
 * Greets the player when the event has begun. The class adds the button that leads to the cards,
 * and the prefab builds the panel and hands its parts to the class; the rest comes from
 * `GreetingDialog`.
 */
import { use } from '#core/feature';
import type { NoData } from '#core/res-config';
import { prefab } from '#engine';
import { GreetingDialog } from '#live/panel/greeting-dialog';
import { SECOND } from '#schema/times';
import type { UiButton } from '#ui/dialog';
import { button, dialog, picture, text } from '#ui/kit';
import { texts } from '#ui/theme';
import { CardCollection } from '../../card/card.api';

/** Says that the collecting has begun, and leads to the cards. */
class DialogSpringFortuneWelcome extends GreetingDialog<NoData> {
  okBtn!: UiButton;

  protected override onLoad(): void {
    this.okBtn.onClick(() => {
      // Closes first, so that the greeting is on its way out when the cards open.
      this.close();
      use(CardCollection)?.openSeason();
    }, SECOND);
  }

  /**
   * A tap beside the panel does the same as the close button.
   */
  override onTouchVeil(): void {
    this.onTouchCloseBtn();
  }
}

export default prefab(() => {
  const { node, panel, close, veil } = dialog('dialog-spring-fortune-welcome', '咪波咪波过大年', 640, 790);
  picture(panel, 'spring-fortune/image/poster', { y: 98 });
  text(panel, '大家一起抽卡集福，五个宝箱人人有份', texts.line, { y: -168 });
  const okBtn = button(panel, '立即参与', { y: -280, size: 'large' }).button;
  return node.add(DialogSpringFortuneWelcome, { popNode: panel, veil, closeBtnArray: [close], okBtn }).node;
}, 'spring-fortune-poster');
