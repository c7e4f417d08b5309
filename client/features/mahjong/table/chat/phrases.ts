import { use } from '#core/feature';
import { getUserData } from '#core/save/save';
import { MahjongPlayingChatListConfig } from '#rules/mahjong/phrases';
import { playTableSound } from '../playing-data';
import { MahjongPlayingChatEvent, RoomOfTable } from '../table-room';

/** The player says a phrase. The server doesn't echo it, so it is told here; unsent, only the player hears it. */
export function speak(chatId: number, isSent = true): void {
  if (isSent) use(RoomOfTable)?.sendChat(chatId);
  MahjongPlayingChatEvent.emit({ userId: getUserData().userID, chatId });
}

/** Lets a phrase be heard, and gives its words; nothing for an id that this game doesn't know. */
export function sayPhrase(chatId: number): string | undefined {
  const phrase = MahjongPlayingChatListConfig[chatId];
  if (phrase) playTableSound(`quick-chat/${phrase.key}`);
  return phrase?.str;
}
