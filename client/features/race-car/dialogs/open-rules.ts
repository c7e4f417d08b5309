/*
 * Reports the click on the rules, then opens the race's rule page.
 */
import { openRulePage } from '#live/panel/rule-pages';
import { EActivityType } from '#messages/activity';
import { Click, reportClick } from '../race-car-res';

export function openRules(): void {
  reportClick(Click.Rules);
  openRulePage(EActivityType.RaceCarActivity);
}
