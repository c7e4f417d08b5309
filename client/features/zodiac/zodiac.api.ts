import { Feature } from '#core/feature';

/** The twelve camps of the zodiac. */
export const Zodiac = new Feature<ZodiacManager>();

export interface ZodiacManager {
  /** The player's camp, as "子鼠"; nothing while none is known. */
  readonly campName: string | undefined;
  /** The welcome joins the dialogs that may greet the player, if it is due. */
  checkShowWelcome(): Promise<void>;
}
