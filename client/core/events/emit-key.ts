import type { GAMETYPE, MODULETYPE } from '../game/game-type';

/** The events that everybody may send and hear on the engine's `events`. Their arguments are declared below. */
export enum EMITKEY {
  MAINUPDATEUI = 'MAINUPDATEUI',
  SHOWMASKLAYER = 'SHOWMASKLAYER',
  HIDEMASKLAYER = 'HIDEMASKLAYER',
  SHOWMAINTIPS = 'showMainTips',
  SHOWTRANSITLAYER = 'showTransitLayer',
  SHOWTRANSITLAYER_MIDDLE = 'showTransitLayer_middle',
  RESTARTNOWLEVEL = 'restartNowLevel',
  SHOWMAINLAYER = 'showMainLayer',
  SHOWMODULE = 'SHOWMODULE',
  BEGINGAME = 'BEGINGAME',
  GAMEOVERRESTART = 'GAMEOVERRESTART',
  GAMEOVERSUCCESS = 'GAMEOVERSUCCESS',
  GAMEPARTYSHOW = 'GAMEPARTYSHOW',
  GAMEOVEREMOVEALL = 'GAMEOVEREMOVEALL',
  GAMEOVERPARTYSKIP = 'GAMEOVERPARTYSKIP',
  TryUploadGamePassData = 'TryUploadGamePassData',
  RANKUSERINFOSUCCESS = 'RANKUSERINFOSUCCESS',
  LOCATIONSTATUSCHANGE = 'LOCATIONSTATUSCHANGE',
  CHANGEMIBOCLOTHES = 'CHANGEMIBOCLOTHES',
  TOPICACCOUNT = 'TOPICACCOUNT',
  TOPICRANKINFO = 'TOPICRANKINFO',
  HideGameLoading = 'HideGameLoading',
  TOKENINVALIDMSG = 'TOKENINVALIDMSG',
  AccountBaned = 'AccountBaned',
  VersionLowErr = 'VersionLowErr',
  TTSHARERECORD = 'TTSHARERECORD',
  TT_RECORD_CLIP_NEAR = 'TT_RECORD_CLIP_NEAR',
  TT_RECORD_CLIP_NEAR_SHARE = 'TT_RECORD_CLIP_NEAR_SHARE',
  TT_RECORD_CLIP_PATH = 'TT_RECORD_CLIP_PATH',
  /** A command of the `EventSystem`: the ad-free purchase changed. */
  AdBuyUpdate = 'AdBuyUpdate',
}

/** Events of the world map. */
export enum MiboMoveKey {
  backMain = 'MiboMoveKey.backMain',
  changeTitle = 'MiboMoveKey.changeTitle',
  closeDynamic = 'MiboMoveKey.closeDynamic',
}

declare module '#engine/events' {
  interface GlobalEvents {
    /** A short text for the player. */
    [EMITKEY.SHOWMAINTIPS]: [text: string, offset?: number];
    /** Nothing can be touched between these two. The number is only for debugging: it says who sent them. */
    [EMITKEY.SHOWMASKLAYER]: [tag?: number];
    [EMITKEY.HIDEMASKLAYER]: [tag?: number];
    /** Closes the dialog that makes the player wait. */
    [EMITKEY.HideGameLoading]: [];
    /** Covers the screen, calls `whenCovered`, and uncovers it. */
    [EMITKEY.SHOWTRANSITLAYER]: [whenCovered: () => void];
    /** The screen is covered while the hall shows another module. */
    [EMITKEY.SHOWTRANSITLAYER_MIDDLE]: [];

    [EMITKEY.SHOWMODULE]: [module?: MODULETYPE, parameters?: unknown];
    /** The game returns to the hall. */
    [EMITKEY.SHOWMAINLAYER]: [];
    [EMITKEY.MAINUPDATEUI]: [];

    /** Begins a board game; with an ad card when `useItem` is 1. */
    [EMITKEY.BEGINGAME]: [type: GAMETYPE, useItem?: number];
    [EMITKEY.RESTARTNOWLEVEL]: [state?: unknown];
    /** The player failed for good. */
    [EMITKEY.GAMEOVERRESTART]: [];
    /** The server took the result. */
    [EMITKEY.GAMEOVERSUCCESS]: [costume: number, more: unknown, isAdvance: boolean];
    /** The mascots of a won game come, gather, and are sent away by the player. */
    [EMITKEY.GAMEPARTYSHOW]: [];
    [EMITKEY.GAMEOVEREMOVEALL]: [];
    [EMITKEY.GAMEOVERPARTYSKIP]: [];
    /** A result was stored and must go to the server. */
    [EMITKEY.TryUploadGamePassData]: [];

    [EMITKEY.RANKUSERINFOSUCCESS]: [];
    /** The player allowed the game to know where they are, or took that back. */
    [EMITKEY.LOCATIONSTATUSCHANGE]: [];
    [EMITKEY.CHANGEMIBOCLOTHES]: [];
    /** The server has sent the player's place in the topic match, or its scores. */
    [EMITKEY.TOPICACCOUNT]: [];
    [EMITKEY.TOPICRANKINFO]: [];

    /** The server doesn't know the session any more. */
    [EMITKEY.TOKENINVALIDMSG]: [];
    [EMITKEY.AccountBaned]: [];
    /** The server wants a newer client. */
    [EMITKEY.VersionLowErr]: [];

    /** Shares the recording of the screen. */
    [EMITKEY.TTSHARERECORD]: [];
    /** Cuts out the last two minutes of the recording. */
    [EMITKEY.TT_RECORD_CLIP_NEAR]: [];
    /** Shares the latest piece that was cut out. */
    [EMITKEY.TT_RECORD_CLIP_NEAR_SHARE]: [];
    /** Asks for the file of the latest piece. */
    [EMITKEY.TT_RECORD_CLIP_PATH]: [{ cb: (path?: string) => void }];

    [MiboMoveKey.backMain]: [];
    [MiboMoveKey.changeTitle]: [title: number, flag?: boolean];
    [MiboMoveKey.closeDynamic]: [];
  }
}
