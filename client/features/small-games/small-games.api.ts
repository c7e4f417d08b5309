import { tell } from '#core/events/tell';
import { Feature } from '#core/feature';
import type { Dialogs } from '#core/res-config';
import type { Node, NodeFields } from '#engine';

/** What the guild's small games do alike. */
export const SmallGames = new Feature<SmallGamesManager>();

export interface SmallGamesManager {
  /** For a prefab: a large button with the video's sign, and 142 below its middle the box (560 × 70) for who would pay. */
  rewardedGrant(parent: Node, words: string, fields?: NodeFields): Grant;
  /** Tells why a game doesn't start, by the name of the answer's code. Who lacks coins is offered some. */
  refuseStart(codeName: string | undefined, offer?: Dialogs['getGameCoinPop']): void;
  /** Leaves a game that fills the screen: to the player's guild, or to the hall, which offers one. */
  leave(game: 'fennix' | 'stackCard' | 'mahjong'): void;
}

/** A prop or a revive, for a video or for pay. */
export interface Grant {
  readonly node: Node;
  /** A video is on its way or on the screen. */
  readonly isAdOut: boolean;
  init(offer: GrantOffer): void;
}

export interface GrantOffer {
  game: 'zandor' | 'stackCard';
  /** What reports call it. */
  name: string;
  /** The player has earned it. It isn't called once the dialog is gone. */
  grant(): void;
}

export const PREPARING = '正在准备，请稍候';

/** For a way out: who left while a game is being paid for would lose it. The player hears that it takes a moment. */
export function waitsForStart(isPaying: boolean): boolean {
  if (isPaying) tell(PREPARING);
  return isPaying;
}

/** The toasts for the codes with which the server refuses a start. */
export const startRefusals: Record<string, string> = {
  Fail: '服务器异常,请稍后重试',
  GameTypeNotOpen: '活动暂未开启',
  LessCoin: '星球币不足',
  LessEnergy: '星球币不足',
  TodayCompleted: '今日已过关,明天再来吧!',
  Updating: '服务器升级中',
  WaitSettle: '赛况结算中',
  NeedSettle: '需要先结算上一场赛事',
};
