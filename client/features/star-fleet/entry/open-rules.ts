import { reportTACommon } from '#core/analytics/analytics';
import { ResConfig } from '#core/res-config';
import { EActivityType } from '#messages/activity';
import { PopManagerNew } from '#ui/dialog';

/** From the preview (1) or from the race (2). */
export function openRules(rule: 1 | 2): void {
  const showPopData = { actType: EActivityType.SpaceshipActivity, only: true };
  PopManagerNew.instance.open(ResConfig.universalRulePop, { showPopData });
  reportTACommon('airship', { rule });
}
