import { Component, type Node, type NodeFields, type Point, stopTweens, tween } from '#engine';
import { MahjongBlockE } from '#rules/mahjong/tiles';
import { UiButton } from '#ui/button/ui-button';
import { picture, tag } from '#ui/kit';
import { colours } from '#ui/theme';
import { type MahjongPlayingStageBlock, TILE, tileView } from '../tile/tile';

const UpOrBackBlockAniDuration = 0.06;
const RAISE = 20;
/** The tint of tiles that the player can't discard now. They stay bright enough to be recognised. */
const DARK = 0xd6d0e6;

/** A button that clacks like a tile. */
export class MahjongPlayingGrooveBtn extends UiButton {
  protected override get soundPath(): string {
    return 'mahjong/sound/click';
  }
}

/** A tile of the player's hand: it knows its place, and can be raised, lit and dimmed. */
export class HandTile extends Component {
  block!: MahjongPlayingStageBlock;
  button!: MahjongPlayingGrooveBtn;
  light!: Node;
  tip!: Node;
  /** Where the tile rests, or moves to. */
  place: Point = { x: 0, y: 0 };

  get kind(): MahjongBlockE {
    return this.block.blockId;
  }

  /** Turns this into a tile of another kind, at rest at its place. */
  reset(kind: MahjongBlockE, place: Point): void {
    const { node, block } = this;
    block.setColor(kind);
    node.name = MahjongBlockE[kind];
    stopTweens(block.container);
    block.container.set({ y: 0, opacity: 255, scale: 1 });
    this.hideDiscardTip();
    this.headFor(place);
    node.set({ ...place, opacity: 255 });
  }

  /** Stops the tile, and gives it a new place to move to. The lower row is drawn over the upper one. */
  headFor(place: Point): void {
    this.place = place;
    stopTweens(this.node);
    this.node.set({ scale: 1, zIndex: -place.y });
  }

  upBlockNode(): void {
    this.moveAbovePlace(RAISE);
    this.node.zIndex = 999;
  }

  backBlockNode(): void {
    this.moveAbovePlace(0);
  }

  showDiscardTip(): void {
    this.light.active = true;
    stopTweens(this.tip);
    this.tip.set({ active: true, scale: 0 });
    tween(this.tip).to(0.1, { scale: 1 }, { easing: 'sineOut' }).start();
  }

  hideDiscardTip(seconds = 0): void {
    this.light.active = false;
    stopTweens(this.tip);
    if (seconds) tween(this.tip).to(seconds, { scale: 0 }).set({ active: false }).start();
    else this.tip.active = false;
  }

  brightBlock(): void {
    this.block.setTint(colours.white);
  }

  darkBlock(): void {
    this.block.setTint(DARK);
  }

  private moveAbovePlace(height: number): void {
    const { node, place } = this;
    this.headFor(place);
    // A tile that was still moving or fading in is at its place at once.
    if (node.x !== place.x) node.set(place);
    node.opacity = 255;
    tween(node)
      .to(UpOrBackBlockAniDuration, { y: place.y + height })
      .start();
  }
}

export function handTile(parent: Node, fields?: NodeFields): HandTile {
  const block = tileView(parent, { size: TILE.inHand, ...fields });
  const { node } = block;
  const light = picture(node, 'mahjong/tile-light', { name: 'block-light', zIndex: -1, active: false }).node;
  const tip = tag(node, '出牌', 'coral', { name: 'discard-tip', y: 70, active: false }).node;
  const button = node.add(MahjongPlayingGrooveBtn, { animationNode: block.container });
  return node.add(HandTile, { block, button, light, tip });
}
