import { MiboMoveKey } from '#core/events/emit-key';
import { tell } from '#core/events/tell';
import { events } from '#engine';
import { EquipTitleAckInfo, EquipTitleReqInfo } from '#messages/world';
import type { Net } from '#net/socket/net';
import { MiboWorldDataManager } from '../data/mibo-world-data-manager';
import { ask, NO_ANSWER } from './asking';

let isPending = false;

/**
 * Asks to wear a title, or with 0 none: one change at a time, whichever dialog wants it and whether that stays open.
 * Everybody else learns of it by the event, and only once the server has agreed.
 */
export async function changeTitle(net: Net | null | undefined, titleId: number): Promise<boolean> {
  if (!net || isPending) return false;
  isPending = true;
  const answer = await ask(net, new EquipTitleReqInfo({ tittleId: titleId }), EquipTitleAckInfo);
  isPending = false;
  if (!answer) tell(NO_ANSWER);
  if (answer?.code !== 0) return false;
  MiboWorldDataManager.instance.setCurrentTitleId(titleId);
  tell(titleId ? '装备成功' : '取消装备成功');
  events.emit(MiboMoveKey.changeTitle, titleId);
  return true;
}
