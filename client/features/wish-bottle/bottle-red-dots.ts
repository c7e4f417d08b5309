import { repeatEvery } from '#core/time/timer-utils';
import { timers } from '#engine';
import { ActivityDataMgr } from '#live/activity-data-mgr';
import { EActivityType } from '#messages/activity';
import { C2CS_WishBottleRedDot, CS2C_WishBottleRedDot_Ack, type WishBottleBaseInfo } from '#messages/wish-bottle';
import { ask } from '#net/ask';
import { mustKnow } from '#net/must-know';
import { UpToDate } from '#net/up-to-date';
import { MINUTE } from '#schema/times';
import { RedDotManager } from '#ui/red-dot/red-dot-manager';

const pathOf = (list: 'my' | 'get') => `game,wishBottle,list,${list}` as const;
const show = (list: 'my' | 'get', isOn: boolean): void =>
  RedDotManager.instance.setRedDotCount(pathOf(list), Number(isOn));

/** The red dots of the player's own bottles and of the fished ones. Without a connection it asks every few minutes. */
export class BottleRedDots {
  /** The ids of the player's own bottles with news, from the last list and from later messages. */
  private _myBottleRedCache = new Set<string>();
  private readonly newest = new UpToDate();

  set(list: 'my' | 'get', isOn: boolean): void {
    this.newest.changed();
    show(list, isOn);
  }

  followMyBottles(bottles: readonly WishBottleBaseInfo[]): void {
    const withNews = bottles.filter(({ likeRedDot, commentRedDot }) => likeRedDot || commentRedDot);
    this._myBottleRedCache = new Set(withNews.map(({ id }) => id));
    this.set('my', withNews.length > 0);
  }

  addBottleRedDot(bottleId: string): void {
    this._myBottleRedCache.add(bottleId);
    this.set('my', true);
  }

  removeBottleRedDot(bottleId: string): void {
    if (this._myBottleRedCache.delete(bottleId)) this.set('my', this._myBottleRedCache.size > 0);
    // Only the server knows which of the fished bottles have news.
    else if (RedDotManager.instance.getRedDotCount(pathOf('get'))) void this.reqWishingBottleRedDot();
  }

  readonly reqWishingBottleRedDot = mustKnow(() =>
    this.newest.ask(
      () => ask('chat', new C2CS_WishBottleRedDot(), CS2C_WishBottleRedDot_Ack),
      ({ ack }) => {
        show('my', ack.myRedDot);
        show('get', ack.getRedDot);
      },
    ),
  );

  /** Asks every three to five minutes. The pause is random, so that not all players ask at once after midnight. */
  startRefreshRedDot(): void {
    if (!ActivityDataMgr.instance.checkActivityOpen(EActivityType.WishBottleActivity)) return;
    repeatEvery(this, MINUTE * (3 + 2 * Math.random()), () => void this.reqWishingBottleRedDot());
  }

  stopRefreshRedDot(): void {
    timers.cancelAll(this);
  }
}
