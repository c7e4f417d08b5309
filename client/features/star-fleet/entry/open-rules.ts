import { reportTACommon } from '#core/analytics/analytics';
import { ResConfig } from '#core/res-config';
import { EActivityType } from '#messages/activity';
import { openDialog } from '#ui/dialog';

/** @param rule From where: 1 the preview, 2 the race, 3 the tasks. */
export function openRules(rule: 1 | 2 | 3): void {
  openDialog(ResConfig.universalRulePop, { actType: EActivityType.SpaceshipActivity, only: true });
  reportTACommon('airship', { rule });
}
