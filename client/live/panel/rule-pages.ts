import { ResConfig } from '#core/res-config';
import type { EActivityType } from '#messages/activity';
import { openDialog } from '#ui/dialog';

/** The page on which a feature explains its activity in the book of rules. */
export interface RulePage {
  /** The lowest comes first. */
  order: number;
  /** On its bookmark. */
  title: string;
  actType: EActivityType;
  /** The path of a prefab that fits `RULE_PAGE`. */
  path: string;
  /** Whether the book has the page now. When left out, it does while the activity is open. */
  when?(): boolean;
}

export const RULE_PAGE = { width: 538, height: 680 };

/** The pages of all features. */
export const rulePages = new Set<RulePage>();

export interface RuleData {
  /** The page at which the book opens. */
  actType?: EActivityType;
  /** The book has no other page. */
  only?: boolean;
  /** Runs when the player closes it. */
  back?: () => void;
}

declare module '#core/res-config' {
  interface Dialogs {
    universalRulePop: RuleData;
  }
}

/** Shows the rules of one activity. */
export function openRulePage(actType: EActivityType): void {
  openDialog(ResConfig.universalRulePop, { actType, only: true });
}
