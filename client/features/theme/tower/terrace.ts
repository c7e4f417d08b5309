import { EMITKEY } from '#core/events/emit-key';
import { CollectLastCakeBlock } from '#core/events/event-bus';
import { Component, events, stopTweens, tween } from '#engine';
import { cubicOut } from '../swell';
import { ThemeDataMgr } from '../theme-data-mgr';

/** The terrace's upper edge, counted from the middle of the screen. */
const EDGE = { hidden: -1000, raised: -300 };

/** The cream at the cake's foot, which rises when guests come. */
export class Terrace extends Component {
  protected override onLoad(): void {
    ThemeDataMgr.instance.eventMgr.resetCake.on(this.lower, this);
    CollectLastCakeBlock.on(this.raise, this);
    events.on(EMITKEY.GAMEPARTYSHOW, this.raise, this);
    events.on(EMITKEY.GAMEOVEREMOVEALL, this.raise, this);
  }

  private raise(): void {
    if (!this.isRunning || this.node.y !== EDGE.hidden) return;
    tween(this.node).to(0.8, { y: EDGE.raised }, cubicOut).start();
  }

  private lower(): void {
    stopTweens(this.node);
    this.node.y = EDGE.hidden;
  }
}
