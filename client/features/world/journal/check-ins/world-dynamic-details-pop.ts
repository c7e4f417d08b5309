/*
 * Fills the postcard from the configuration of the spot whose id the dialog was opened with.
 */
import type { Dialogs } from '#core/res-config';
import type { Label } from '#engine';
import { UiDialogCloseable } from '#ui/dialog';
import { MiboWorldDataManager } from '../../data/mibo-world-data-manager';
import type { RegionFoodItem } from './region-food';

/** A postcard from a spot, with its stamp and its story. */
export class WorldDynamicDetailsPop extends UiDialogCloseable<Dialogs['worldDynamicDetailsPop']> {
  item!: RegionFoodItem;
  description!: Label;

  override init({ id, default: isCheckingIn = false }: Dialogs['worldDynamicDetailsPop']): void {
    const data = MiboWorldDataManager.instance;
    const spot = data.getEventCfg(id);
    // An id without configuration closes the dialog at once, before the stamp or the text is
    // touched.
    if (!spot) {
      this.close();
      return;
    }
    // `isCheckingIn` wins over the stored state, so the stamp can look unlocked while the data
    // still says otherwise.
    this.item.init({ ...spot, unlock: isCheckingIn || data.getCheckState(id) });
    this.description.text = spot.desc3;
  }
}
