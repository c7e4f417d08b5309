/*
 * Rebuilds the posters from the current entries whenever the wall is opened, then stores the
 * highest new id and puts out the menu's dot.
 */
import { setUserSetting } from '#core/player/user-setting';
import type { Node } from '#engine';
import { UiDialogCloseable } from '#ui/dialog';
import { RedDotManager } from '#ui/red-dot/red-dot-manager';
import { currentEntries, isNew } from './board';
import type { BoardItem } from './board-item';

/** The wall with all current announcements. Once it was opened, none of them counts as new. */
export class BoardPop extends UiDialogCloseable {
  listCon!: Node;
  emptyTxt!: Node;
  itemPf!: (parent: Node) => BoardItem;

  override init(): void {
    const entries = currentEntries();
    this.emptyTxt.active = entries.length === 0;
    this.listCon.destroyChildren();
    // `isNew` compares with the stored `board_id`, so the tags must be set before the new id is
    // saved below.
    for (const entry of entries) this.itemPf(this.listCon).setData(entry, isNew(entry));
    const news = entries.filter(isNew).map(({ boardId }) => boardId);
    // Only new ids count, so the stored one never falls. `Math.max` without arguments would give
    // -Infinity, hence the check.
    if (news.length > 0) void setUserSetting('board_id', Math.max(...news));
    RedDotManager.instance.setRedDotCount('game,menu,notice', 0);
  }
}
