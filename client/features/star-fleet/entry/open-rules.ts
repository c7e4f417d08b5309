import { reportTACommon } from '#core/analytics/analytics';
import { openRulePage } from '#live/panel/rule-pages';
import { EActivityType } from '#messages/activity';

/** @param rule From where: 1 the preview, 2 the race, 3 the tasks. */
export function openRules(rule: 1 | 2 | 3): void {
  openRulePage(EActivityType.SpaceshipActivity);
  reportTACommon('airship', { rule });
}
