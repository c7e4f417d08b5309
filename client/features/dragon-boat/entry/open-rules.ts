import { ResConfig } from '#core/res-config';
import { EActivityType } from '#messages/activity';
import { PopManagerNew } from '#ui/dialog';

export function openRules(): void {
  const showPopData = { actType: EActivityType.DragonBoatActivity, only: true };
  PopManagerNew.instance.open(ResConfig.universalRulePop, { showPopData });
}
