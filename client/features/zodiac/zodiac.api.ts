import { Feature } from '#core/feature';

/** The twelve camps of the zodiac. */
export const Zodiac = new Feature<ZodiacManager>();

export interface ZodiacManager {
  /** The player's camp, as in "子鼠". Undefined while it is unknown. */
  readonly campName: string | undefined;
  /** Adds the welcome to the dialogs that greet the player, if it is due. */
  checkShowWelcome(): Promise<void>;
}
