import { isPlatform, Platform } from '#core/environment/platform-utils';
import type { SubContextShowType } from '#core/player/friend-ranking';
import { getUserData } from '#core/save/save';
import { type Box, Component, machine, SubContextView, stage } from '#engine';
import { host } from '#host/hosts';

/** Shows the ranking of friends in its node's box. Only the app knows them, so a program inside the app draws it. */
export class FriendSubContextView extends Component {
  /** Shows what that program draws. When left out, it is on this node. */
  subContextView: SubContextView | null = null;

  /** `parseText` is how a score reads, with an x in its place. Does nothing in apps without such a program. */
  showFriendView(view: SubContextShowType, parseText: string, score: number, maxScore = 0, isJudgeOld = false): void {
    const context = host().getOpenDataContext?.();
    if (!context) return;
    this.subContextView ??= this.node.get(SubContextView) ?? this.node.add(SubContextView);
    this.subContextView.enabled = true;
    this.subContextView.canvas = context.canvas;
    context.postMessage({
      event: `show-${view}`,
      ...(isPlatform(Platform.tt) && { zoneId: 'default' }),
      parseText,
      scoreObjString: JSON.stringify({ score, maxScore, isJudgeOld }),
      openId: getUserData().openid,
      ...this.getSize(),
    });
  }

  /** Where the node is on the screen, in the app's pixels from the lower left corner. */
  getSize(): Box {
    const box = stage.toScreen(this.node.worldBox);
    return { ...box, y: machine().size.height - box.y - box.height };
  }
}
