/*
 * Builds the icon button that opens the ranking dialog and reports the tap.
 */
import { reportTACommon } from '#core/analytics/analytics';
import { ResConfig } from '#core/res-config';
import { earlyPrefab, Node } from '#engine';
import { openDialog } from '#ui/dialog';
import { iconButton } from '#ui/kit';

/** The hall's button for the ranking. */
export default earlyPrefab(() => {
  const { node, button } = iconButton(new Node(), 'rank', '排行', { name: 'rank' });
  button.onClick(() => {
    openDialog(ResConfig.miboRankPop);
    reportTACommon('icon_click', { icon_id: 7 });
  });
  // The `new Node()` above served only as a parent to build in, so the button is detached before
  // it is handed out.
  node.removeFromParent();
  return node;
});
