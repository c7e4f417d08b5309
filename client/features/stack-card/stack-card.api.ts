import { type NoData, ResConfig, ResStruct } from '#core/res-config';
import type { Item } from '#messages/common';
import type { StackCardPropType } from '#rules/stack-card/ring';

/** Options that `GoToGameTypeEvent` may carry. */
export interface StackCardLaunch {
  /** A game begins at once, and after a win the player leaves the pool. */
  quickPlay?: boolean;
  isFromLimitFree?: boolean;
}

export interface OfferData {
  closeFunc(): void;
  /** Grants what was offered. */
  reviveFunc(): void;
}

export interface PropOfferData extends OfferData {
  propType: StackCardPropType;
}

export interface FailData {
  /** How many rings were scooped, and how many there were. */
  count: number;
  maxCount: number;
  backFunc(): void;
  restartFunc(): void;
  /** If true, the dialog calls `reviveFunc`, and waits for `StackCardReviveEvent`. */
  canRevive: boolean;
  reviveFunc?(): void;
}

export interface WinData {
  /** How long the game took, in seconds. */
  time: number;
  count: number;
  items: Item[];
  backFunc(): void;
}

const pop = <Data>(name: string) => new ResStruct<Data>(`stack-card/pop/prefab/stack-card-${name}-pop`);

/** The game in which animals are scooped out of a pool, and its dialogs. */
export const StackCardPopCfg = {
  stackCard: ResConfig.stackCard,
  stackCardWin: pop<WinData>('win'),
  stackCardFail: pop<FailData>('fail'),
  stackCardRevive: pop<OfferData>('revive'),
  stackCardOver: pop<{ txt?: string }>('over'),
  stackCardPropPop: pop<PropOfferData>('prop'),
  stackCardFreePop: pop<NoData>('free'),
};
