import { GameTypeBase } from '#live/game-type-base';
import type { StackCardLaunch } from './stack-card.api';
import { StackCardStartGameEvent } from './stack-card-config';
import { LimitFreeCode, StackCardDataMgr } from './stack-card-data-mgr';

/** The root of the game in which animals are scooped out of a pool. It knows why it was opened. */
export class StackCard extends GameTypeBase {
  fromQuickPlay = false;

  init(launch?: StackCardLaunch): void {
    this.fromQuickPlay = launch?.quickPlay ?? false;
    if (this.fromQuickPlay) this.scheduleOnce(() => StackCardStartGameEvent.emit(), 0.1);
    if (launch?.isFromLimitFree) StackCardDataMgr.instance.trackLimitFreeActCode(LimitFreeCode.opened);
  }
}
