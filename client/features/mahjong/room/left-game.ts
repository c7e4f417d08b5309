import { timers } from '#engine';
import { MahjongRoomInfo, PlayerMahjongRoomInfo } from '#messages/mahjong';
import { Latest } from '#net/asking';
import { getBytes } from '#net/server';
import { catchUp } from '#ui/reward/catch-up';

/** Seconds from one look to the next. */
const PAUSE = 10;
const follower = {};
const looks = new Latest();

/** What the server says of the player's room; nothing when it doesn't tell. */
export async function askRoomInfo(): Promise<PlayerMahjongRoomInfo | undefined> {
  const info = await getBytes({ url: '/mibo/v1/game/mahjong/get_room_info' })
    .then((bytes) => PlayerMahjongRoomInfo.decode(bytes))
    .catch(() => undefined);
  return info?.code === PlayerMahjongRoomInfo.AckCode.Success ? info : undefined;
}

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
