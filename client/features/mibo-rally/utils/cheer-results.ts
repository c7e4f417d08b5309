import { tell } from '#core/events/tell';
import { RS2C_CheerACK } from '#messages/rally';

const Code = RS2C_CheerACK.AckCode;

/** Why a cheer was refused: in short, and for some codes once more in a whole sentence. */
const refusals: Partial<Record<number, [reason: string, sentence?: string]>> = {
  [Code.AlreadyCheered]: ['已经助威过了', '您已为该好友助威'],
  [Code.FinishCarry]: ['元宝已拉取完成', '该物品已被成功拉取'],
  [Code.CanNotCheerSelf]: ['不能助威自己', '不能给自己助威'],
  [Code.Full]: ['助威人数已满', '助威人数已满！'],
  [Code.NoCarry]: ['没有正在拉取的元宝', '好友当前没有拉取物品，无法助威'],
  [Code.NoCnt]: ['没有助威次数', '您的助威次数已达上限，无法为好友助威！'],
  [Code.ParamsErr]: ['参数错误'],
  [Code.Fail]: ['code:0'],
};

export const cheerRefusal = (code: number): string => refusals[code]?.[0] ?? '';

export function showCheerResult(code: number): void {
  const sentence = refusals[code]?.[1];
  if (sentence) tell(sentence);
}
