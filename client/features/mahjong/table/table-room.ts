import { TEvent } from '#core/events/t-event';
import { Feature } from '#core/feature';
import type { MahjongEnterSceneAck, MahjongGameOver, MahjongRoom, MahjongTableSync } from '#messages/mahjong';

/** What the table needs of the room client. */
export interface TableRoom {
  readonly roomInfo: MahjongRoom;
  /** Whether the server plays for the player. */
  readonly trusteeship: boolean;
  /** What a game costs, in planet coins. */
  price: number;
  /** The newest record and the result of the present game, for a table that begins to listen after they came. */
  readonly lastRecord: MahjongTableSync | undefined;
  readonly lastResult: MahjongGameOver | undefined;
  discardBlock(block: number): void;
  /** @param operate One of `MahjongOperate.EOperate`. */
  playingOperate(operate: number): void;
  reqTrusteeship(): void;
  sendChat(chatId: number): void;
  getGuide(): void;
  uploadMahjongPlayingPengDiscardGuide(): void;
}

export const RoomOfTable = new Feature<TableRoom>();

export const MahjongEnterSceneEvent = new TEvent<[MahjongEnterSceneAck]>();
export const MahjongTableSyncEvent = new TEvent<[MahjongTableSync]>();
export const MahjongPlayingGameOverEvent = new TEvent<[MahjongGameOver]>();
/** Somebody said a phrase, maybe the player. */
export const MahjongPlayingChatEvent = new TEvent<[{ userId: string; chatId: number }]>();
/** Tells whether the player already knows from an earlier game that a discard follows a peng. */
export const MahjongPlayingPengDiscardGuideEvent = new TEvent<[wasShown: boolean]>();
/** The table writes the status line of the room. */
export const ChangeStatusTxt = new TEvent<[string]>();

declare module '#core/res-config' {
  interface Dialogs {
    /** Without `isNormalFinish` the game ended while the player was away. */
    mahjongResult: { data: MahjongGameOver; isNormalFinish?: boolean };
  }
}
