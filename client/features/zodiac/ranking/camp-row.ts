import { Component, type Label, type Node, type Picture, type Playing, type Sprite, tween } from '#engine';
import type { ZodiacData } from '#messages/seasonal-zodiac';
import { ZodiacCfg } from '../zodiac-cfg';

const OWN = 0xff0300;
const OTHER = 0xffb8b8;
/** The width of the shortest bar, and the icon's distance from the left where a camp has no bar. */
const LEAST = 100;
const ICON_AT_REST = 45;

/** One camp of the ranking. The prefab draws its bar at full length. Icon and number move with the bar's real end. */
export class CampRow extends Component {
  bar!: Node;
  icon!: Sprite;
  numTxt!: Label;
  nameTxt!: Label;
  private width = 0;
  private numberOffset = 0;
  private growth: Playing | undefined;

  /** @param most The best camp's `winCount`. */
  init({ zodiac, winCount }: ZodiacData, most: number, picture: Picture, isOwn: boolean): void {
    const { bar, numTxt } = this;
    this.numberOffset = bar.x + bar.width - numTxt.node.x;
    this.width = winCount && LEAST + (winCount / most) * (bar.width - LEAST);
    bar.tint = isOwn ? OWN : OTHER;
    bar.active = winCount > 0;
    numTxt.text = winCount ? `${winCount}咪波` : '';
    this.nameTxt.text = ZodiacCfg.names[zodiac - 1]!;
    this.icon.picture = picture;
    this.finish();
  }

  grow(): void {
    this.place(LEAST);
    const now = { width: LEAST };
    const onStep = () => this.place(now.width);
    this.growth = tween(now, this).delay(0.5).to(2, { width: this.width }, { easing: 'sineOut', onStep }).start();
  }

  finish(): void {
    this.growth?.stop();
    this.place(this.width);
  }

  private place(width: number): void {
    const { bar } = this;
    bar.width = width;
    this.icon.node.x = bar.x + Math.max(ICON_AT_REST, width);
    this.numTxt.node.x = bar.x + width - this.numberOffset;
  }
}
