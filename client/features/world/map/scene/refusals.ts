/*
 * Gives the words for each refused step or teleport, looked up by the answer's code; other codes
 * find nothing.
 */
import { UserMoveAckInfo, UserTeleportAckInfo } from '#messages/world';

type Codes = Record<'ErrPos' | 'ErrState' | 'PosNotAdjoining', number>;

/**
 * Takes the enum as an argument, since each answer message brings its own code numbers.
 */
const common = ({ ErrPos, ErrState, PosNotAdjoining }: Codes): Record<number, string> => ({
  [ErrPos]: '非法坐标，无法移动到该位置',
  [ErrState]: '当前状态不能移动',
  [PosNotAdjoining]: '超过移动距离，无法移动到该位置',
});

/** What the player is told, by the answer's code. */
export const moveRefusals = common(UserMoveAckInfo.AckCode);

export const teleportRefusals: Record<number, string> = {
  ...common(UserTeleportAckInfo.AckCode),
  [UserTeleportAckInfo.AckCode.NotEnoughTickets]: '传送券数量不足',
  [UserTeleportAckInfo.AckCode.TooManyPlayers]: '该位置玩家过多，无法传送',
};
