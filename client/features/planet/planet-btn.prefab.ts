/*
 * Builds the hall's button for the guild, with a red dot that follows `game,planet`. A tap goes to
 * analytics and raises MainPlanetClickEvent, whose listeners decide what opens.
 */
import { reportTACommon } from '#core/analytics/analytics';
import { earlyPrefab, Node } from '#engine';
import { SECOND } from '#schema/times';
import { iconButton, redDot } from '#ui/kit';
import { RedDotUi } from '#ui/red-dot/red-dot-ui';
import { MainPlanetClickEvent } from './planet.api';

/** The guild's button in the hall. */
export default earlyPrefab(() => {
  const { node, button } = iconButton(new Node(), 'planet', '星球', { name: 'guild' });
  redDot(node, '', { x: 42, y: 44, scale: 0.7 }).node.add(RedDotUi, { path: 'game,planet' });
  button.onClick(() => {
    reportTACommon('planet', { click: 2 });
    reportTACommon('icon_click', { icon_id: 3 });
    MainPlanetClickEvent.emit();
  }, 2 * SECOND);
  // The new Node above served only as a parent while building.
  node.removeFromParent();
  return node;
});
