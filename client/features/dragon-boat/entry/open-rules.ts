/*
 * Opens the shared rules dialog for this race, for use as a click handler.
 */
import { ResConfig } from '#core/res-config';
import { EActivityType } from '#messages/activity';
import { openDialog } from '#ui/dialog';

export function openRules(): void {
  openDialog(ResConfig.universalRulePop, { actType: EActivityType.DragonBoatActivity, only: true });
}
