/*
 * Keeps the tiles of the player's hand on the screen and turns taps into requests to discard.
 * Callers set the rows at once with updateGrooveImmediately or playDealAni, or change them step by
 * step with showDraw, dropBlocks and layoutBlocks. Row tiles come from a pool and go back to it,
 * while the drawn tile is a single node that is shown and hidden. One tap raises a tile and a
 * second one emits it on eventMgr; the tile leaves only when a caller drops it.
 */
import { TEvent } from '#core/events/t-event';
import { Component, type Label, type Node, NodePool, type Point, stopTweens, tween } from '#engine';
import { countOf, type Hand, sorted } from '#rules/mahjong/hand';
import { DiscardCountTime, HandBlockAmount, type MahjongBlockE } from '#rules/mahjong/tiles';
import { SECOND } from '#schema/times';
import { playTableSound } from '../playing-data';
import { HandTile, handTile } from './hand-tile';
import { getPosOfIndex, slideTo } from './places';

export const DrawItemY = 190;
export const BAR_WIDTH = 655;
const FlyBlockAniDuration = 0.15;
const FINGER_HEIGHT = 109;

/** The player's hand: two sorted rows, and above them the tile just drawn. It decides nothing about the game. */
export class MahjongPlayingStageGroove extends Component {
  blockContainerNode!: Node;
  drawBlock!: HandTile;
  /** Glows around the hand while the player has to discard. */
  maskNode!: Node;
  /** The bar that shows the time left for it, inside its frame. */
  discardProgressNode!: Node;
  guideHandNode!: Node;
  waitMask!: Node;
  waitTip!: Label;
  /** The player wants to discard a tile: its kind, and its place in the world. */
  readonly eventMgr = new TEvent<[MahjongBlockE, Point]>();

  private readonly blockNodePool = new NodePool(() => this.wire(handTile(this.blockContainerNode)).node, this);
  /**
   * A tile that joins is appended, and layoutBlocks sorts it in.
   */
  private tiles: HandTile[] = [];
  private _canDiscard = false;
  /** The raised tile, which another tap discards. */
  private lastTouchNode: HandTile | undefined;
  private curMoveUpPengOrHuBlockNodeArr: HandTile[] = [];

  get canDiscard(): boolean {
    return this._canDiscard;
  }

  /**
   * The drawn tile isn't shaded here. It stays touchable, and onTouchBlock refuses its taps by
   * asking canDiscard itself.
   */
  set canDiscard(can: boolean) {
    this._canDiscard = can;
    for (const tile of this.tiles) this.shade(tile);
  }

  getCurBlockIdArr(): MahjongBlockE[] {
    return this.tiles.map(({ kind }) => kind);
  }

  getDrawNode(): HandTile {
    return this.drawBlock;
  }

  /**
   * Tiles appear 0.06 seconds apart, so the sixth starts 0.3 seconds after `delay`. Only the inner
   * container moves, which leaves the node itself at its place.
   */
  playDealAni(hand: Hand, delay: number): void {
    this.updateGrooveImmediately(hand);
    for (const [at, { block }] of this.tiles.entries()) {
      block.container.opacity = 0;
      tween(block.container)
        .delay(delay + 0.06 * at)
        .to(0.01, { opacity: 255, y: 50 })
        .to(0.3, { y: 0 }, { easing: 'sineOut' })
        .start();
    }
    this.scheduleOnce(() => playTableSound('deal'), delay);
  }

  updateGrooveImmediately(hand: Hand): void {
    // Cancels a deal sound that is still waiting, so playDealAni must schedule its own after this
    // call.
    this.unscheduleAll();
    this.dropBlocks(this.tiles);
    // The hand is cut before it is sorted, so a tile beyond HandBlockAmount has to be shown with
    // showDraw.
    for (const [at, kind] of sorted(hand.slice(0, HandBlockAmount)).entries()) {
      this.createNodeWithBlockId(kind, getPosOfIndex(at));
    }
  }

  showDraw(kind: MahjongBlockE, isInstant = false): void {
    const { node } = this.drawBlock;
    this.drawBlock.reset(kind, { x: node.x, y: DrawItemY });
    node.active = true;
    if (isInstant) return;
    node.set({ y: DrawItemY + 100, opacity: 0 });
    tween(node).to(0.3, { y: DrawItemY, opacity: 255 }, { easing: 'sineOut' }).start();
    playTableSound('draw');
  }

  /** Raises and lights two tiles of a kind, if the rows have them. */
  getCanPengBlock(kind: MahjongBlockE): HandTile[] {
    // Lowers an earlier pair first; otherwise its tiles would stay raised once the list is
    // replaced.
    this.backPengOrHuSameBlock();
    const pair = this.tiles.filter((tile) => tile.kind === kind).slice(0, 2);
    if (pair.length < 2) return [];
    for (const tile of pair) {
      tile.upBlockNode();
      tile.brightBlock();
    }
    this.curMoveUpPengOrHuBlockNodeArr = pair;
    return [...pair];
  }

  getPengBlockNode(): HandTile[] {
    return [...this.curMoveUpPengOrHuBlockNodeArr];
  }

  backPengOrHuSameBlock(): void {
    // The splice empties the list while it gives the tiles, so a second call does nothing.
    for (const tile of this.curMoveUpPengOrHuBlockNodeArr.splice(0)) {
      tile.backBlockNode();
      this.shade(tile);
    }
  }

  /** Finds the tile for a discard of this kind: the raised one, else the drawn one, else the first in the rows. */
  getDiscardNode(kind: MahjongBlockE): HandTile | undefined {
    return [this.lastTouchNode, ...this.drawn, ...this.tiles].find((tile) => tile?.kind === kind);
  }

  /** Lowers the raised tile. Gives true if it wasn't the one that was discarded. */
  backNoDiscardBlock(discarded?: HandTile): boolean {
    const raised = this.lastTouchNode;
    this.lastTouchNode = undefined;
    raised?.backBlockNode();
    raised?.hideDiscardTip(0.2);
    return !!raised && raised !== discarded;
  }

  /**
   * Forgets the tiles in all lists before the pool gets them back, because a reused tile must not
   * still count as raised or as part of the rows. The drawn tile is only hidden, as it isn't
   * pooled.
   */
  dropBlocks(leaving: readonly HandTile[]): void {
    const stays = (tile: HandTile) => !leaving.includes(tile);
    this.tiles = this.tiles.filter(stays);
    this.curMoveUpPengOrHuBlockNodeArr = this.curMoveUpPengOrHuBlockNodeArr.filter(stays);
    if (this.lastTouchNode && !stays(this.lastTouchNode)) this.lastTouchNode = undefined;
    for (const tile of leaving) {
      if (tile === this.drawBlock) this.hideDrawBlock();
      else this.blockNodePool.put(tile.node);
    }
  }

  /** Takes the drawn tile into the rows, and closes their gaps. */
  layoutBlocks(isInstant = false): void {
    // The new row tile starts where the drawn one lies on the screen, so one replaces the other
    // without a jump.
    const [joining] = this.drawn.map(({ kind, node }) =>
      this.createNodeWithBlockId(kind, this.blockContainerNode.toLocal(node.worldPosition)),
    );
    if (joining) this.hideDrawBlock();
    // With kinds 1, 1, 3, 5 and a 3 joining, the new tile gets index 3 and the 5 moves on to index
    // 4.
    this.tiles.sort((one, other) => one.kind - other.kind);
    for (const [at, tile] of this.tiles.entries()) {
      const place = getPosOfIndex(at);
      tile.headFor(place);
      if (isInstant) tile.node.set(place);
      else if (tile === joining) tween(tile.node).to(FlyBlockAniDuration, place).start();
      else slideTo(tile.node, place).start();
    }
  }

  /** The runs of three equal tiles in the rows. */
  getCovertPengArray(): { kind: MahjongBlockE; tiles: HandTile[] }[] {
    const runs = [];
    // Relies on the order by kind. After a run the index jumps past it, so four equal tiles give
    // one run, not two.
    for (let at = 0; at + 2 < this.tiles.length; at++) {
      const tiles = this.tiles.slice(at, at + 3);
      const { kind } = tiles[0]!;
      if (tiles.some((tile) => tile.kind !== kind)) continue;
      runs.push({ kind, tiles });
      at += 2;
    }
    return runs;
  }

  startDiscardCountDown(): void {
    const { discardProgressNode: bar, frame } = this;
    stopTweens(bar);
    // A fade left over from hideDiscardProgress would otherwise hide the new bar.
    stopTweens(frame);
    this.maskNode.active = true;
    frame.set({ active: true, opacity: 255 });
    bar.width = BAR_WIDTH;
    // When the time is up only the frame goes: the glow stays until hideDiscardProgress, and no
    // tile is discarded here.
    tween(bar)
      .to(DiscardCountTime, { width: 0 })
      .call(() => frame.set({ active: false }))
      .start();
  }

  hideDiscardProgress(): void {
    const { frame } = this;
    stopTweens(this.discardProgressNode);
    stopTweens(frame);
    this.maskNode.active = false;
    if (frame.active) tween(frame).to(0.5, { opacity: 0 }).set({ active: false }).start();
  }

  showWait(words = '等待其他人出牌...'): void {
    this.waitTip.text = words;
    this.waitMask.active = true;
  }

  hideWait(): void {
    this.waitMask.active = false;
  }

  /** Points at a tile that the player doesn't need. */
  showGuideHand(): void {
    const kinds = this.getCurBlockIdArr();
    // Kinds 1, 1, 3, 4, 4 give the 3. If no kind is single it is the last tile, and with empty
    // rows nothing changes.
    const target = this.tiles.find(({ kind }) => countOf(kinds, kind) === 1) ?? this.tiles[this.tiles.length - 1];
    if (!target) return;
    // Takes the tile's resting place, because the node itself may still be moving.
    const { x, y } = this.blockContainerNode.toSpaceOf(this.node, target.place);
    this.guideHandNode.set({ active: true, x, y: y + FINGER_HEIGHT });
  }

  hideGuideHand(): void {
    this.guideHandNode.active = false;
  }

  emputy(): void {
    this.updateGrooveImmediately([]);
    this.hideDrawBlock();
    this.hideDiscardProgress();
    this.hideGuideHand();
    this.hideWait();
    this.canDiscard = false;
  }

  protected override onLoad(): void {
    // Fills the pool before the first deal. All tiles are taken before the first goes back, or the
    // pool could give the same one again.
    this.dropBlocks(Array.from({ length: HandBlockAmount + 1 }, () => this.blockNodePool.get().get(HandTile)!));
    // This tile isn't from the pool, so it gets its tap handler here.
    this.wire(this.drawBlock).block.canTouch = true;
  }

  private get frame(): Node {
    return this.discardProgressNode.parent!;
  }

  /** The drawn tile, while it is shown. */
  private get drawn(): HandTile[] {
    return this.drawBlock.node.active ? [this.drawBlock] : [];
  }

  private wire(tile: HandTile): HandTile {
    tile.button.onClick(() => this.onTouchBlock(tile), 0.1 * SECOND);
    return tile;
  }

  /**
   * The first tap on a tile raises it and lowers the one raised before; the second emits it. The
   * tile stays in lastTouchNode after that, so getDiscardNode finds this very tile and not an
   * equal one.
   */
  private onTouchBlock(tile: HandTile): void {
    if (!this.canDiscard || !tile.block.canTouch) return;
    this.hideGuideHand();
    if (tile === this.lastTouchNode) {
      tile.hideDiscardTip();
      this.eventMgr.emit(tile.kind, tile.node.worldPosition);
      return;
    }
    this.backNoDiscardBlock();
    this.lastTouchNode = tile;
    tile.upBlockNode();
    tile.showDiscardTip();
  }

  private createNodeWithBlockId(kind: MahjongBlockE, place: Point): HandTile {
    const tile = this.blockNodePool.get().get(HandTile)!;
    tile.node.moveTo(this.blockContainerNode);
    tile.reset(kind, place);
    this.shade(tile);
    this.tiles.push(tile);
    return tile;
  }

  private shade(tile: HandTile): void {
    tile.block.canTouch = this.canDiscard;
    if (this.canDiscard) tile.brightBlock();
    else tile.darkBlock();
  }

  /**
   * Lowers whichever tile is raised, even one in the rows.
   */
  private hideDrawBlock(): void {
    this.backNoDiscardBlock();
    this.drawBlock.node.active = false;
  }
}
