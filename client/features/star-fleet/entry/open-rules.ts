import { reportTACommon } from '#core/analytics/analytics';
import { openRulePage } from '#live/panel/rule-pages';
import { EActivityType } from '#messages/activity';

/** @param rule Where the player tapped, for the analytics: 1 in the preview, 2 in the race, 3 in the tasks. */
export function openRules(rule: 1 | 2 | 3): void {
  openRulePage(EActivityType.SpaceshipActivity);
  reportTACommon('airship', { rule });
}
