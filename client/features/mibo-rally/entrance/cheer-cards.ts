import { tell } from '#core/events/tell';
import { Log } from '#core/log';
import { ActivityDataMgr } from '#live/activity-data-mgr';
import { NavigateToGameTypeEvent } from '#live/game-type-base';
import { EActivityType } from '#messages/activity';
import { PopManagerNew } from '#ui/dialog';
import { InPlay } from '#ui/in-play';
import { CHEER_CARD, type CheerCard, CheerCardTakenEvent } from '../cheer-card';
import { getRallyCache, setRallyCache } from '../rally-cache';
import { rallyView } from '../rally-res';

const isOpen = (): boolean => ActivityDataMgr.instance.checkActivityOpen(EActivityType.RallyActivity);

function follow(card: CheerCard): void {
  // The rally may have closed while the player finished another game.
  if (!isOpen()) return;
  PopManagerNew.instance.closeAll();
  CheerCardTakenEvent.emit();
  NavigateToGameTypeEvent.emit(rallyView, card);
}

/** Follows the cards by which friends ask for a cheer. If a card starts the game, it waits for the hall's entrance. */
export class CheerCards {
  static readonly instance = new CheerCards();

  /** The latest card that wasn't followed yet. */
  pendingCheerQuery: CheerCard | undefined;

  get holdsCard(): boolean {
    const card = this.pendingCheerQuery;
    // When the game has just started, the server may not have told yet which events run.
    return card !== undefined && (!ActivityDataMgr.instance.initEnd || (isOpen() && this.isNew(card)));
  }

  keep(query: CheerCard): void {
    if (query.type === CHEER_CARD) this.pendingCheerQuery = query;
  }

  /** Opens the rally on the card's ground, even for a player without a guild. Each card works only once. */
  judgeCheer(card = this.pendingCheerQuery): void {
    if (card?.type !== CHEER_CARD) return;
    this.pendingCheerQuery = undefined;
    if (!isOpen()) return;
    if (!this.isNew(card)) {
      Log.Warn('相同时间戳卡片进入，不进行处理');
      return;
    }
    this.setLastQueryTs(card.ts ?? '');
    if (InPlay.isAny) tell('玩完这局就去助威～');
    InPlay.whenOver(() => follow(card));
  }

  getLastQueryTs(): string {
    return getRallyCache().shareCardTs;
  }

  setLastQueryTs(ts: string): void {
    setRallyCache('shareCardTs', ts);
  }

  private isNew({ ts = '' }: CheerCard): boolean {
    return ts !== this.getLastQueryTs();
  }
}
