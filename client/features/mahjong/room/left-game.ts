import { Latest } from '#core/calls';
import { timers } from '#engine';
import { MahjongRoomInfo, PlayerMahjongRoomInfo } from '#messages/mahjong';
import { ask } from '#net/ask';
import { catchUp } from '#ui/reward/catch-up';

/** Seconds between two questions to the server. */
const PAUSE = 10;
const follower = {};
const looks = new Latest();

/** Asks the server about the player's room. Undefined without an answer. */
export const askRoomInfo = async (): Promise<PlayerMahjongRoomInfo | undefined> =>
  (await ask('GET /mibo/v1/game/mahjong/get_room_info', null, PlayerMahjongRoomInfo)).ack;

/** Asks for the end of a game that the player has left. It changes what they own, and no message tells of it. */
export function followLeftGame(): void {
  timers.add(follower, look, { delay: PAUSE, repeat: 0 });
}

/** Stops asking, because the player is back and will hear of the end. */
export function forgetLeftGame(): void {
  looks.ask();
  timers.cancelAll(follower);
}

async function look(): Promise<void> {
  const isAway = looks.ask();
  const info = await askRoomInfo();
  if (!isAway()) return;
  if (info && info.roomInfo?.RoomState !== MahjongRoomInfo.EState.Playing) catchUp();
  else followLeftGame();
}
