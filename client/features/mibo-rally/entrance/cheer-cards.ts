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
  // The game that came first may have taken its time.
  if (!isOpen()) return;
  PopManagerNew.instance.closeAll();
  CheerCardTakenEvent.emit();
  NavigateToGameTypeEvent.emit(rallyView, card);
}

/** Takes the cards by which friends ask for a cheer. At a cold start one comes before the hall has its entrance. */
export class CheerCards {
  static readonly instance = new CheerCards();

  /** The latest card that no entrance has seen. */
  pendingCheerQuery: CheerCard | undefined;

  get holdsCard(): boolean {
    const card = this.pendingCheerQuery;
    // At a cold start the server may not yet have told what runs.
    return card !== undefined && (!ActivityDataMgr.instance.initEnd || (isOpen() && this.isNew(card)));
  }

  keep(query: CheerCard): void {
    if (query.type === CHEER_CARD) this.pendingCheerQuery = query;
  }

  /** Opens the rally on the card's ground, also for a player without a guild. Each card has one chance. */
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
