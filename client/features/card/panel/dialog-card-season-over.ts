/*
 * Sums up the last season from the collection that the opener passes, and writes the number of
 * copies and of full bags into one line.
 */
import type { RichText } from '#engine';
import { UiDialogCloseable } from '#ui/dialog';
import { copiesIn, hasAll } from '../album/counts';
import { CardDataMgr } from '../manager/card-data-mgr';
import type { CardModuleInfo } from '../pop-config';
import { isUsable } from './card-panel';

const red = (count: number): string => `<color=#FF0000>${count}</color>`;

/** Tells what the player collected in the season that has ended. */
export class DialogCardSeasonOver extends UiDialogCloseable<{ info?: CardModuleInfo }> {
  seasonOver!: RichText;

  override init({ info }: { info?: CardModuleInfo }): void {
    // Without a usable collection there is nothing to tell, so the dialog closes itself.
    if (!isUsable(info)) {
      this.close();
      return;
    }
    const bags = info.lastCardBagIds.map((bagId) => CardDataMgr.instance.getBagCardCfg(bagId));
    // Duplicates count: ten different cards and a second copy of one make 11.
    const copies = bags.flat().reduce((sum, { cardId }) => sum + copiesIn(info, cardId), 0);
    const fullBags = bags.filter((cards) => hasAll(info, cards)).length;
    this.seasonOver.text = `您共收集 ${red(copies)} 张卡牌，${red(fullBags)} 套卡组`;
  }
}
