import { MultiTabContent } from '#ui/tabs/multi-tab-base';

/** A page of the dialog in which players find a guild. */
export class JoinPage extends MultiTabContent {
  /** Hook: the player is in a guild. */
  sucCb: () => void = () => {};
}
