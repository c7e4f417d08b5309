/*
 * Shows another player's hand as a row of places, each with a back and a face. `updateHandBlock`
 * is the resting state: it ends what is under way and shows the backs. Dealing, drawing and
 * revealing each call it first and then animate from there, so a new record can break in on an
 * animation. One big shadow lies under the row and is sized by the number of tiles.
 */
import { type Node, stopTweens, tween } from '#engine';
import { type Hand, sorted } from '#rules/mahjong/hand';
import { HandBlockAmount } from '#rules/mahjong/tiles';
import { dealDelayOf, EachBlockShowDelayTime, playTableSound, TableRelativeSeatPosE } from '../playing-data';
import type { MahjongPlayingStageBlock } from '../tile/tile';
import { MahjongPlayingStagePlayer, type Side } from './player';

/** The distance from one hidden tile to the next: at the sides, and across the table. */
export const BlockDis = 32;
export const ROW_STEP = 45;
const eachBlockShowTime = 0.25;

/** A tile of another player's hand. */
export interface HiddenTile {
  /**
   * Active while the hand holds a tile at this place; `playDrawAni` counts these to learn the size
   * of the hand.
   */
  node: Node;
  back: Node;
  /** Lies beneath the tile during the deal. Only the player across the table has it. */
  shadow?: Node;
  block: MahjongPlayingStageBlock;
}

/** Another player's seat, with the hand that lies face down until the game is over. */
export class MahjongPlayingStageCompetitor extends MahjongPlayingStagePlayer {
  /**
   * Needs at least `HandBlockAmount` places, since drawing and revealing index that far without a
   * check.
   */
  sortBlockArray!: HiddenTile[];
  bigShadowNode!: Node;
  /** The tile that comes from the wall when the seat draws. */
  drawAni!: Node;

  override emputyTable(): void {
    super.emputyTable();
    this.updateHandBlock(0);
    this.drawAni.active = false;
  }

  /** Shows `count` tiles face down, all at rest. */
  override updateHandBlock(count: number): void {
    // Drops a deal sound or tile turns still to come, which would otherwise reach into the new
    // state.
    this.unscheduleAll();
    for (const [at, { node, back, shadow, block }] of this.sortBlockArray.entries()) {
      // A deal that went on would keep moving the backs and resizing the big shadow.
      node.walk((part) => stopTweens(part));
      node.active = at < count;
      back.set({ active: true, y: 0, opacity: 255 });
      block.node.active = false;
      if (shadow) shadow.active = false;
    }
    this.updateBigShadowSize(count);
  }

  override playDrawAni(): void {
    const { drawAni, sortBlockArray } = this;
    const held = sortBlockArray.filter(({ node }) => node.active).length;
    this.updateHandBlock(held + 1);
    // With 4 tiles held, 5 are shown and the flight ends at index 4. A full hand uses the last
    // place.
    const { node } = sortBlockArray[Math.min(held, HandBlockAmount - 1)]!;
    stopTweens(drawAni);
    drawAni.set({ active: true, x: 0, y: 0, opacity: 0 });
    tween(drawAni)
      .to(
        0.35,
        { ...this.node.toLocal(node.worldPosition), opacity: { value: 255, easing: 'expoOut' } },
        { easing: 'sineInOut' },
      )
      .set({ active: false })
      .start();
  }

  override playDealAni({ handBlocksAmount }: Side): void {
    // Position 2 waits 2 × 0.03 × `HandBlockAmount` seconds, the time that two full hands take.
    const start = dealDelayOf(this.pos);
    this.updateHandBlock(handBlocksAmount);
    // `updateHandBlock` has just sized the shadow for the whole hand. It starts again from nothing
    // and grows as each tile lands.
    this.updateBigShadowSize(0);
    this.scheduleOnce(() => playTableSound('deal'), start);
    for (const [at, { back, shadow }] of this.sortBlockArray.slice(0, handBlocksAmount).entries()) {
      const delay = start + at * EachBlockShowDelayTime;
      back.set({ y: 30, opacity: 0 });
      tween(back)
        .delay(delay)
        .to(eachBlockShowTime, { y: 0, opacity: 255 })
        .call(() => this.updateBigShadowSize(at + 1))
        .start();
      if (!shadow) continue;
      shadow.set({ active: true, scale: 0.5, opacity: 0 });
      tween(shadow)
        .delay(delay)
        .set({ opacity: 50 })
        .to(eachBlockShowTime, { scale: 1, opacity: 255 })
        .set({ active: false })
        .start();
    }
  }

  override showAll(kinds: Hand): void {
    this.updateHandBlock(kinds.length);
    this.updateBigShadowSize(0);
    for (const [at, kind] of sorted(kinds).slice(0, HandBlockAmount).entries()) {
      const { back, block } = this.sortBlockArray[at]!;
      const turn = () => {
        back.active = false;
        block.setColor(kind);
        block.node.set({ active: true, scale: 0.8 });
        tween(block.node).to(0.3, { scale: 1 }, { easing: 'elasticOut' }).start();
      };
      // Seats turn one after another: left at 0 s, across at 0.5 s, right at 1 s. The right seat's
      // third tile turns at 1 + 0.04 = 1.04 s.
      this.scheduleOnce(turn, 0.5 * this.seatType + 0.02 * at);
    }
  }

  private updateBigShadowSize(count: number): void {
    const shadow = this.bigShadowNode;
    // A tile beyond `HandBlockAmount` doesn't lengthen the shadow. Four tiles give 45 × 4 = 180
    // across the table, and 32 × 3 + 55 = 151 at the sides.
    const covered = Math.min(count, HandBlockAmount);
    shadow.active = covered > 0;
    if (this.seatType === TableRelativeSeatPosE.oppsite) shadow.width = ROW_STEP * covered;
    else shadow.height = BlockDis * (covered - 1) + 55;
  }
}
