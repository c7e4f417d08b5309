import { Component, escapeMarkup, Node, type NodeFields, type RichText, tween } from '#engine';
import { WorldDynamicRedType } from '#schema/world';
import { picture, richText } from '#ui/kit';
import { texts } from '#ui/theme';
import { EventReqRed } from '../data/events';
import { playWorldSound } from './sounds';

/** How far above its place the banner waits. */
const AWAY = 340;

/** A tag that comes down with the name of the region that the player has come to. */
export class MiboMoveBubble extends Component {
  box!: Node;
  richText!: RichText;
  private _isShow = false;
  private _currentRegion = '';
  private isFirst = true;

  /** A name that comes while another one is shown is dropped. */
  init(region: string): void {
    if (!region || this._isShow || region === this._currentRegion) return;
    this._isShow = true;
    this._currentRegion = region;
    const opening = this.isFirst ? '你目前处于 <color = #c000ff>' : '欢迎来到 <color = #c000ff>';
    if (!this.isFirst) EventReqRed.emit(WorldDynamicRedType.trend);
    this.isFirst = false;
    this.richText.text = `${opening}${escapeMarkup(region)}</c> !`;
    void this.show();
  }

  private async show(): Promise<void> {
    const { box } = this;
    box.set({ active: true, opacity: 255, y: AWAY });
    playWorldSound('bubble');
    await tween(box)
      .to(1, { y: 0 }, { easing: 'cubicOut' })
      .delay(2)
      .to(0.5, { y: AWAY }, { easing: 'cubicOut' })
      .start();
    box.active = false;
    this._isShow = false;
  }
}

/** The banner rests on the node's place, and is 96 high. Needs the atlas `world-map`. */
export function regionBubble(parent: Node, fields?: NodeFields): MiboMoveBubble {
  const node = parent.addChild(new Node({ name: 'region-bubble', ...fields }));
  const box = picture(node, 'mibo-move/region-tag', { name: 'box', y: AWAY, opacity: 0, active: false }).node;
  return node.add(MiboMoveBubble, { box, richText: richText(box, '', texts.heading, { x: 22 }) });
}
