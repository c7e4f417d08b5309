import { reportTACommon } from '#core/analytics/analytics';
import { ResConfig } from '#core/res-config';
import { EActivityType } from '#messages/activity';
import { PopManagerNew } from '#ui/dialog';

/** @param rule From where: 1 the preview, 2 the race, 3 the tasks. */
export function openRules(rule: 1 | 2 | 3): void {
  const showPopData = { actType: EActivityType.SpaceshipActivity, only: true };
  PopManagerNew.instance.open(ResConfig.universalRulePop, { showPopData });
  reportTACommon('airship', { rule });
}
