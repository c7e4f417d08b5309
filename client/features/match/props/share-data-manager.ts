import { sleep } from '#core/calls';
import { isPlatform, Platform } from '#core/environment/platform-utils';
import { today } from '#core/time/date-manager';
import { getShareCount, setShareCount } from '#net/game-calls';
import { mustKnow } from '#net/must-know';
import { PropType } from '#rules/operation';
import { SECOND } from '#schema/times';

/** How often a day each prop may be earned by sharing the game. */
const MOST = 2;
/** The props, in the order in which their chances are used up. */
const props = [PropType.remove, PropType.random, PropType.cancel];

/** Counts how often today the player got each prop by sharing the game in WeChat. */
export class ShareDataManager {
  static readonly instance = new ShareDataManager();

  /** By prop. Until the server has told the counts, no prop can be earned by sharing. */
  private counts: Record<number, { count: number }> | undefined;
  /** The day for which `counts` hold. */
  private countedOn = '';
  /** The chances are to be used up as soon as they are known. */
  private expendFlag = false;

  /** Asks the server, once a day. */
  readonly getServerShareCount = mustKnow(async () => {
    const day = today();
    if (this.countedOn !== day) this.counts = undefined;
    this.countedOn = day;
    if (!this.counts) {
      const told = await getShareCount();
      // Another answer may have been quicker, and its counts may have changed since. An answer that was asked for
      // before midnight is about yesterday.
      if (this.countedOn === day) this.counts ??= told;
    }
    if (this.expendFlag) void this.setExpendFlag();
    return this.counts;
  });

  isCanShareGetProp(): boolean {
    return isPlatform(Platform.wx);
  }

  getItemIsShare(prop: PropType): number {
    const count = this.counts?.[prop]?.count ?? MOST;
    // The app on iPhones has one chance.
    return count > 0 && isPlatform(Platform.ios) ? MOST : count;
  }

  /** How often the player may still share for a prop. */
  chances(prop: PropType): number {
    return Math.max(0, MOST - this.getItemIsShare(prop));
  }

  /** Called when the player has shared for a prop. */
  setShareCount(prop: PropType): void {
    const shared = this.counts?.[prop];
    if (!shared || shared.count >= MOST) return;
    shared.count++;
    void setShareCount(prop);
  }

  /** Called when the player came by an advertisement. Uses up today's chances, here and on the server. */
  async setExpendFlag(): Promise<void> {
    this.expendFlag = !this.counts;
    if (this.expendFlag) return;
    const left = props.flatMap((prop) => Array<PropType>(this.chances(prop)).fill(prop));
    this.counts = Object.fromEntries(props.map((prop) => [prop, { count: MOST }]));
    for (const prop of left) while (!(await setShareCount(prop))) await sleep(2 * SECOND);
  }
}
