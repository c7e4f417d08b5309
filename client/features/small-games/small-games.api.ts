import { tell } from '#core/events/tell';
import { Feature } from '#core/feature';
import type { Dialogs } from '#core/res-config';
import type { Node, NodeFields } from '#engine';

/** What the guild's small games have in common. */
export const SmallGames = new Feature<SmallGamesManager>();

export interface SmallGamesManager {
  /** For prefabs: a large button with a video's sign, and 142 below its middle the box to pay instead (560 × 70). */
  rewardedGrant(parent: Node, words: string, fields?: NodeFields): Grant;
  /** Tells players why a game doesn't start, by the name of the answer's code. Players who lack coins can get some. */
  refuseStart(codeName: string | undefined, offer?: Dialogs['getGameCoinPop']): void;
  /** Leaves a game that fills the screen. Members return to their guild, others to the hall, which offers guilds. */
  leave(game: 'fennix' | 'stackCard' | 'mahjong'): void;
}

/** The offer of a prop or a revive, for a video or for a payment. */
export interface Grant {
  readonly node: Node;
  /** Whether a video is loading or playing. */
  readonly isAdOut: boolean;
  init(offer: GrantOffer): void;
}

export interface GrantOffer {
  game: 'zandor' | 'stackCard';
  /** The offer's name in reports. */
  name: string;
  /** Called when the player has earned it, unless the dialog was closed meanwhile. */
  grant(): void;
}

export const PREPARING = '正在准备，请稍候';

/** For buttons that leave. Players who leave while a game is being paid for would lose it, so they are told to wait. */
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
