import { use } from '#core/feature';
import type { Dialogs } from '#core/res-config';
import type { Node } from '#engine';
import { SECOND } from '#schema/times';
import { type UiButton, UiDialogCloseable } from '#ui/dialog';
import { EPlanetCpsType, PlanetWays } from '../../planet/planet.api';

/** Invites a player in WeChat to try another of the maker's games. */
export class ZandorCpsPop extends UiDialogCloseable<Dialogs['zandorCpsPop']> {
  btn!: UiButton;
  /** A picture for each game. */
  bgList!: Node[];

  override init({ type = EPlanetCpsType.zandor, closeCb }: Dialogs['zandorCpsPop']): void {
    this.closeCallBack = closeCb;
    for (const [index, picture] of this.bgList.entries()) picture.active = index === type;
    this.btn.onClick(() => use(PlanetWays)?.gotoCps(type), 2 * SECOND);
  }
}
