import { noReenter } from '#core/calls';
import { tell } from '#core/events/tell';
import { Component, type Node, type Picture } from '#engine';
import type { Log } from '#messages/rally';
import type { ScrollingRows } from '#ui/rows';
import { MiboRallyNewManager } from '../../manager/mibo-rally-new-manager';
import { isWorthTelling } from './log-row';

const rally = MiboRallyNewManager.instance;

const MOST_ROWS = 30;
const LAST_PAGE = 2;
const keyOf = ({ type, ts, award, enemies }: Log): string => `${type} ${ts} ${award} ${enemies[0]?.fid}`;

/** The player's log, which grows by a page whenever it is scrolled to its end. */
export class MiboRallyMsgLogPanel extends Component {
  list!: ScrollingRows<Log>;
  noInfoTip!: Node;
  smallAwardSfArray: readonly Picture[] = [];
  /** All entries that came, even those that aren't shown. */
  private logs: Log[] = [];
  private nextPage = 0;

  init(smallAwardSfArray: readonly Picture[]): void {
    this.smallAwardSfArray = smallAwardSfArray;
    this.list.scrollView.events.on('bottom', this.askForPage, this);
  }

  show(): void {
    if (this.nextPage === 0) void this.askForPage();
  }

  private readonly askForPage = noReenter(async () => {
    if (this.nextPage > LAST_PAGE) return;
    const { ack } = await this.wait(rally.reqLogList(this.nextPage));
    if (ack) this.add(ack.logs);
  });

  private add(page: readonly Log[]): void {
    if (page.length === 0) {
      this.nextPage = LAST_PAGE + 1;
      tell('没有更多消息了');
    }
    // New entries push the end of one page into the next, and a slow page may come twice.
    const known = new Set(this.logs.map(keyOf));
    const fresh = page.filter((log) => !known.has(keyOf(log)));
    if (fresh.length > 0) this.nextPage++;
    this.logs.push(...fresh);
    const shown = this.logs.filter(isWorthTelling).slice(0, MOST_ROWS);
    this.list.show(shown, { keepPlace: true });
    this.noInfoTip.active = shown.length === 0;
  }
}
