import { use } from '#core/feature';
import { getUserData } from '#core/save/save';
import { MahjongPlayingChatListConfig } from '#rules/mahjong/phrases';
import { playTableSound } from '../playing-data';
import { MahjongPlayingChatEvent, RoomOfTable } from '../table-room';

/**
 * The player says a phrase. The server doesn't send it back to them, so this emits the event itself. If `isSent` is
 * false, only the player hears the phrase.
 */
export function speak(chatId: number, isSent = true): void {
  if (isSent) use(RoomOfTable)?.sendChat(chatId);
  MahjongPlayingChatEvent.emit({ userId: getUserData().userID, chatId });
}

/** Plays the sound of a phrase, and gives its words. Undefined for an id that this game doesn't know. */
export function sayPhrase(chatId: number): string | undefined {
  const phrase = MahjongPlayingChatListConfig[chatId];
  if (phrase) playTableSound(`quick-chat/${phrase.key}`);
  return phrase?.str;
}
