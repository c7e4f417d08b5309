import { DateManager } from '#core/time/date-manager';
import { Component, type Easing, Node, type NodeFields, stopTweens, type Tween, tween } from '#engine';
import { summaryYear } from '#schema/summary';
import { picture } from '#ui/kit';
import { BgAdapter } from '#ui/screen/bg-adapter';
import { type AnnualInfo, AnnualSummaryDataMgr, AnnualSummaryPageStateChangeEvent } from '../annual-summary-data-mgr';

/** The atlas of all pages. */
export const BOOK = 'summary';

/** The year that the book is about. */
export const bookYear = (): number => summaryYear(DateManager.instance.serverTime);

/** When the player won at dawn, or else late at night, in seconds. 0 if neither happened. */
export function nightPass({ earliestPassDate: early, latestPassDate: late }: AnnualInfo): number {
  const hour = (seconds: number): number => new Date(seconds * 1000).getHours();
  if (early && hour(early) <= 6) return early;
  return late && hour(late) >= 22 ? late : 0;
}

/** The words for a count. `from` is the lowest count of a range. */
export const commentOn = (count: number, ranges: readonly [from: number, words: string][]): string =>
  ranges.findLast(([from]) => count >= from)?.[1] ?? '';

/** Hides a node, and gives the tween that shows it again. The caller starts it. */
export function appear(
  node: Node,
  delay: number,
  seconds: number,
  easing: Easing = 'sineOut',
  more?: { scale?: number; angle?: number },
): Tween<Node> {
  node.opacity = 0;
  return tween(node)
    .delay(delay)
    .to(seconds, { opacity: 255, ...more }, { easing });
}

export const vanish = (
  node: Node,
  seconds: number,
  easing: Easing = 'linear',
  more?: { scale?: number; y?: number; angle?: number },
) =>
  tween(node)
    .to(seconds, { opacity: 0, ...more }, { easing })
    .start();

/** Moves a node up and down for ever. */
export const bobbing = (node: Node, y: number, seconds: number, easing: Easing = 'sineInOut'): Tween<Node> =>
  tween(node).forever(tween(node).by(seconds, { y }, { easing }).by(seconds, { y: -y }, { easing }));

export const group = (parent: Node, name: string, fields?: NodeFields): Node =>
  parent.addChild(new Node({ name, ...fields }));

/** A wash of colour that covers the screen. What is added to it is scaled with it. */
export function sky(parent: Node, name: string): Node {
  const node = group(parent, 'background');
  node.add(BgAdapter);
  picture(node, `summary/sky-${name}`, { width: 760, height: 1630 });
  return node;
}

/** A page of the book. The player can't turn it until it calls `setBusy(false)`. */
export abstract class AnnualSummaryPage extends Component {
  type = 0;
  /** False once the next page is there. From then on `setBusy` does nothing. */
  isCurrent = true;

  /** Runs when the page has come into view. */
  abstract play(): Promise<void>;

  end(): void {}

  /** Resolves when the page has left the screen. */
  async reset(): Promise<void> {
    await vanish(this.node, 0.5);
  }

  async restore(): Promise<void> {}

  /** Only the first page can show before the report is here. */
  protected get info(): AnnualInfo {
    return AnnualSummaryDataMgr.instance.getAnnualInfo()!;
  }

  protected setBusy(isBusy: boolean): void {
    if (this.isCurrent) AnnualSummaryPageStateChangeEvent.emit(isBusy);
  }
}

/** Fades its node in and out. */
export class AnnualSummaryLabelShow extends Component {
  protected override onLoad(): void {
    this.restore();
  }

  async showAnim(): Promise<void> {
    await tween(this.node).to(1, { opacity: 255 }, { easing: 'expoOut' }).start();
  }

  async hideAnim(): Promise<void> {
    await vanish(this.node, 1, 'expoOut');
  }

  restore(): void {
    stopTweens(this.node);
    this.node.opacity = 0;
  }
}
