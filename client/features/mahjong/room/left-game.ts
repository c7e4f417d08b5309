import { Latest } from '#core/calls';
import { timers } from '#engine';
import { MahjongRoomInfo, PlayerMahjongRoomInfo } from '#messages/mahjong';
import { ask } from '#net/ask';
import { catchUp } from '#ui/reward/catch-up';

/** Seconds from one look to the next. */
const PAUSE = 10;
const follower = {};
const looks = new Latest();

/** What the server says of the player's room; nothing when it doesn't tell. */
export const askRoomInfo = async (): Promise<PlayerMahjongRoomInfo | undefined> =>
  (await ask('GET /mibo/v1/game/mahjong/get_room_info', null, PlayerMahjongRoomInfo)).ack;

/** The player has left a game that goes on. Nobody tells them of its end, which changes what they own. */
export function followLeftGame(): void {
  timers.add(follower, look, { delay: PAUSE, repeat: 0 });
}

/** They are back at the table, where they hear of it. */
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
