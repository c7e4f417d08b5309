import { TEvent } from '#core/events/t-event';
import type { GAMETYPE } from '#core/game/game-type';

/** The player gives the running game up. Who asked them for it also leads back to the hall. */
export const GiveUpMatchEvent = new TEvent();

/** What `ResConfig.failPop` is opened with. */
export interface FailData {
  gameType: GAMETYPE;
  /** 1: the crush area is full, and a relive may help. 2: the player went without it. */
  failType: 1 | 2;
  /** The player has a relive: the game goes on. */
  rebornGameCallBack?: () => void;
  /** The player wants none. This opens the dialog again, with `failType` 2. */
  giveUpReliveCb?: () => void;
}

/** What `ResConfig.winPop` is opened with. Of costumes 0 means none. */
export interface WinData {
  gameType: GAMETYPE;
  /** Seconds that the game took. */
  time: number;
  skinID: number;
  /** What Huawei gives for the first win. */
  hwSkinId: number;
  /** Planet coins. */
  coin: number;
  isAdvance: boolean;
  /** What the world map gives. */
  otherData: unknown;
}
