/*
 * Builds the dialog shown before the race opens, with a poster, a date, a link to the rules and a
 * button that closes it. Its behaviour comes from DialogActivityPre, which gets the label and the
 * link as fields and the activity through the two overridden types.
 */
import { prefab } from '#engine';
import { DialogActivityPre } from '#live/panel/dialog-activity-pre';
import { EActivityType } from '#messages/activity';
import { button, dialog, link, text } from '#ui/kit';
import { texts } from '#ui/theme';
import { poster } from './poster';

/** Tells when the race opens. */
class DialogDragonBoatPreview extends DialogActivityPre {
  protected readonly activityType = EActivityType.DragonBoatActivity;
  protected readonly rulesOf = EActivityType.DragonBoatActivity;
}

export default prefab(
  () => {
    const { node, panel, close, veil } = dialog('dialog-dragon-boat-preview', '骏马飞驰', 620, 790);
    poster(panel, { y: 150 });
    const dateLabel = text(panel, '2月2日活动开启！', texts.heading, { y: -62 });
    text(panel, '敬请期待!', texts.line, { y: -120 });
    const ruleBtn = link(panel, '规则详情', { y: -188 });
    const ok = button(panel, '好的', { y: -290 }).button;
    return node.add(DialogDragonBoatPreview, { popNode: panel, closeBtnArray: [close, ok], veil, dateLabel, ruleBtn })
      .node;
  },
  'dragon-boat',
  'dragon-boat-boards',
);
