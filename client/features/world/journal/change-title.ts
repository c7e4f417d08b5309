import { MiboMoveKey } from '#core/events/emit-key';
import { tell } from '#core/events/tell';
import { events } from '#engine';
import { EquipTitleAckInfo, EquipTitleReqInfo } from '#messages/world';
import type { Net } from '#net/socket/net';
import { askWorld } from '../data/asking';
import { MiboWorldDataManager } from '../data/mibo-world-data-manager';

/**
 * Asks the server for a title, or with 0 for none. The dialog that asks may close meanwhile. All views learn of the new
 * title by the event, once the server has agreed.
 */
export async function changeTitle(net: Net | null | undefined, titleId: number): Promise<void> {
  if (!net) return;
  const request = new EquipTitleReqInfo({ tittleId: titleId });
  const { failure } = await askWorld(net, request, EquipTitleAckInfo, { toasts: {} });
  if (failure) return;
  const data = MiboWorldDataManager.instance;
  data.setCurrentTitleId(titleId);
  const isWaiting = titleId && !data.isTitleShown(titleId, data.curState);
  tell(isWaiting ? '装备成功，今日通关后展示' : titleId ? '装备成功' : '取消装备成功');
  events.emit(MiboMoveKey.changeTitle, titleId);
}
