import { Component, type Node, type Playing, tween } from '#engine';
import type { AreaLevel } from '#net/area-rankings';
import type { ScrollMsg } from '#ui/scroll-msg';
import { LOOK_SECONDS } from '../meadow';

/** `white` is noon, `black` is dusk. */
export type Look = 'white' | 'black';

/** What a banner tells about its area. Fields that are left out stay as they are. */
export interface TopInfo {
  areaName?: string;
  /** The area's place among its neighbours, from 1. */
  areaRank?: number;
  level?: AreaLevel;
}

/** The sky over a page, with a line of news that runs through it. */
export class AreaRankTopNode extends Component {
  /** The line of news. Its plank is shown only while there are any. */
  scrollMsg!: ScrollMsg;
  /** The nodes that are shown in only one of the looks. */
  looks!: Record<Look, Node[]>;
  /** The nodes that have to be as wide as the screen. */
  widthFitNodes!: Node[];

  private fades: Playing[] = [];

  init(_level: AreaLevel, _lastLevel: AreaLevel): void {}

  setInfo(_info: TopInfo): void {}

  clearInfo(): void {}

  showMsg(text: string, colour = '#FF0000'): void {
    this.scrollMsg.node.parent!.active = text !== '';
    this.scrollMsg.showMsg(text, colour);
  }

  playAni(look: Look, isInstant: boolean): void {
    for (const fade of this.fades) fade.stop();
    this.fades = Object.entries(this.looks).flatMap(([each, nodes]) =>
      nodes.map((node) =>
        tween(node)
          .to(LOOK_SECONDS, { opacity: each === look ? 255 : 0 })
          .start(),
      ),
    );
    if (isInstant) for (const fade of this.fades) fade.finish();
  }
}
