import { ResConfig } from '#core/res-config';
import { EActivityType } from '#messages/activity';
import { PopManagerNew } from '#ui/dialog';
import { Click, reportClick } from '../race-car-res';

export function openRules(): void {
  reportClick(Click.Rules);
  const showPopData = { actType: EActivityType.RaceCarActivity, only: true };
  PopManagerNew.instance.open(ResConfig.universalRulePop, { showPopData });
}
