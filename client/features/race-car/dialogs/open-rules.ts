import { ResConfig } from '#core/res-config';
import { EActivityType } from '#messages/activity';
import { openDialog } from '#ui/dialog';
import { Click, reportClick } from '../race-car-res';

export function openRules(): void {
  reportClick(Click.Rules);
  openDialog(ResConfig.universalRulePop, { actType: EActivityType.RaceCarActivity, only: true });
}
