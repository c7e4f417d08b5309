import { Log } from '#core/log';
import { type Node, Timeline, tween } from '#engine';
import type { UiButton } from '#ui/dialog';
import type { Spine } from '#ui/mascot/spine';
import { type Board, type Cell, ZandorMoveDirection } from '../rules/cells';
import type { AnyMove } from '../rules/zandor-game-mgr';
import { BoardView } from './board-view';
import { cellSize, homeOf, moved } from './geometry';
import type { TileCallbacks } from './tile-touch';
import { zandorItem } from './zandor-item';
import type { ZandorProp } from './zandor-prop';

const inTopRow = (x: number, blockId: number): Cell => ({ x, y: 5, id: 31 + x, blockId });

/** The tutorial, on the first level's board: tap a pair, then push three tiles into the gap. */
const guidCfg: readonly AnyMove[] = [
  { eliminate: true, click: { blockList: [inTopRow(0, 2), inTopRow(1, 2)] } },
  { eliminate: true, move: { originalTargetInfo: inTopRow(4, 4), moveIndex: 2, direction: ZandorMoveDirection.Left } },
];

/** The text about four equal tiles is shown in the first of these rows that has none of them. */
const WORDS_ROWS = [8, 9, 7, 10, 6];

/** A board with a hand that shows what to do: in the tutorial, for a hint, and once for players who hesitate. */
export class GuidedBoard extends BoardView {
  /** Darkens the board. The tiles that the guide is about are lifted above it. */
  guideContainer!: Node;
  guideItemContainer!: Node;
  guideBtn!: UiButton;
  guideHand!: Spine;
  clickGuidNode!: Node;
  cueProp!: ZandorProp;
  randomProp!: ZandorProp;

  protected currentLevel = 1;
  /** The step of the tutorial that is due. */
  private guideIndex = 0;
  /** What the hand is doing. */
  private show: Timeline | undefined;

  protected get props(): ZandorProp[] {
    return [this.cueProp, this.randomProp];
  }

  protected override onLoad(): void {
    super.onLoad();
    this.closeGuid();
  }

  /** A fixed guide stays until the player has removed a pair. Others play twice, or until the player taps. */
  triggerGuide({ eliminate, click, move }: AnyMove, fixed = false): void {
    if (!eliminate) return;
    if (click) void this.showTap(click.blockList, fixed);
    else if (move) void this.showSlide(move, fixed);
    else Log.Error(' 异常 引导 ');
  }

  async showClickGuide(ids: readonly number[]): Promise<void> {
    const tiles = this.viewsOf(ids.map((id) => ({ id }))).map(({ blockInfo }) => blockInfo);
    if (tiles.length === 0) return;
    const show = this.openGuide(tiles, true);
    this.guideHand.node.opacity = 0;
    const y = WORDS_ROWS.find((row) => tiles.every((tile) => tile.y !== row))!;
    this.clickGuidNode.set({ ...homeOf({ x: 4.5, y }), active: true });
    await show.wait(0.8);
    this.guideHand.node.opacity = 255;
    await show.play(this.guideHand.play('1Hand3'));
    this.showSameBlock(ids);
    this.closeGuid();
  }

  closeGuid(): void {
    this.show?.stop();
    this.lowerFrom(this.guideItemContainer);
    this.guideContainer.active = false;
    this.clickGuidNode.active = false;
    this.guideHand.node.destroyChildren();
  }

  override eliminate(pair: readonly Cell[]): void {
    super.eliminate(pair);
    this.closeFixedGuide();
  }

  /** A shuffle changes the tiles that a hint points at, so the hint is closed. */
  override resetFlower(map: Board): void {
    this.closeGuid();
    super.resetFlower(map);
  }

  protected override build(map: Board, callbacks: TileCallbacks, wallpaper: string): void {
    this.closeGuid();
    super.build(map, callbacks, wallpaper);
  }

  /** Shows the step of the tutorial that is due. Until the last step is done, the props are locked. */
  protected fixedGuidance(): void {
    const step = this.tutorialStep;
    if (step) this.triggerGuide(step, true);
    for (const prop of this.props) prop.setForbidden(Boolean(step));
  }

  private get tutorialStep(): AnyMove | undefined {
    return this.currentLevel < 2 ? guidCfg[this.guideIndex] : undefined;
  }

  private closeFixedGuide(): void {
    if (!this.tutorialStep) return;
    this.closeGuid();
    this.guideIndex++;
    this.fixedGuidance();
  }

  /** Opens a guide for these tiles, in place of the current one. The hand begins at the first tile. */
  private openGuide(cells: readonly Cell[], fixed: boolean): Timeline {
    this.closeGuid();
    this.guideContainer.active = true;
    this.guideBtn.onClick(() => fixed || this.closeGuid());
    for (const { node } of this.viewsOf(cells)) node.moveTo(this.guideItemContainer);
    this.guideHand.node.set({ ...homeOf(cells[0]!), opacity: 255 });
    this.guideHand.clearTracks();
    this.show = new Timeline(this);
    return this.show;
  }

  private async showTap(cells: readonly Cell[], fixed: boolean): Promise<void> {
    const show = this.openGuide(cells, fixed);
    await show.play(this.guideHand.play('1Hand3', fixed ? 0 : 2));
    if (!fixed) this.closeGuid();
  }

  private async showSlide(move: NonNullable<AnyMove['move']>, fixed: boolean): Promise<void> {
    const { originalTargetInfo: tile, direction, moveIndex } = move;
    const show = this.openGuide([tile], fixed);
    const hand = this.guideHand.node;
    const ghost = zandorItem(hand, 'ghost');
    ghost.ghost(tile.blockId, this.resLoadMgr);
    ghost.node.opacity = 100;
    const end = moved(homeOf(tile), direction, moveIndex * cellSize(direction));
    for (let pass = 0; fixed || pass < 2; pass++) {
      if (pass > 0 && !fixed) await show.wait(0.7);
      hand.set({ ...homeOf(tile), opacity: 255 });
      await show.play(this.guideHand.play('1Hand2'));
      await show.play(tween(hand).to(0.6, end).delay(0.3).set({ opacity: 0 }));
    }
    this.closeGuid();
  }
}
