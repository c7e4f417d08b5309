// Nothing in the game uses this.

import { isPlatform, Platform } from '#core/environment/platform-utils';
import { SubContextShowType } from '#core/player/friend-ranking';
import { Component, SubContextView } from '#engine';

/** Keeps WeChat's picture of today's ranking as large as its node. */
export class TodaySubContextView extends Component {
  /** The view on this node when left out. */
  subContextView: SubContextView | null = null;

  showTodayView(): void {
    this.changeViewType(SubContextShowType.todayRank);
  }

  /** All rankings share one canvas. */
  changeViewType(_view: SubContextShowType): void {
    if (isPlatform(Platform.wx)) (this.subContextView ?? this.node.get(SubContextView))?.updateSubContextViewport();
  }
}
