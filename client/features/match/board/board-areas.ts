import { Component, Node, page, type Sprite, stage, stopTweens, tween } from '#engine';
import { picture } from '#ui/kit';
import { Chessboard } from './chessboard';
import { CrushArea } from './crush-area';
import { MoveOutArea } from './move-out-area';

/** How far the board lies below the screen's upper edge, and the middle of the crush area above the lower one. */
const TOP = 140;
const BOTTOM = 276;
/** How far above the crush area the blocks lie that were moved out. */
const MOVED_OUT = 131;
/** How far above the crush area the board ends. It makes room when blocks are moved out. */
const BOARD = { wide: 88, narrow: 196 };

/** The three areas in which blocks lie, and their places on the screen. Classic and confirmed games have the same. */
export abstract class BoardAreas extends Component {
  chessboard!: Chessboard;
  /** The picture beneath the crush area. */
  tray!: Sprite;
  crushArea!: CrushArea;
  moveOutArea!: MoveOutArea;

  /** Blocks were moved out in this level. */
  protected isNarrow = false;
  private readonly spring = { dip: 0 };

  /** Subclasses that override this call it, too. */
  protected override onLoad(): void {
    page.on('resize', () => this.adaptScreen(), this);
  }

  protected clearAreas(): void {
    for (const area of [this.chessboard, this.crushArea, this.moveOutArea]) area.clear();
  }

  protected fadeCrushArea(from: number, to: number, delay = 0): void {
    for (const node of [this.tray.node, this.crushArea.node]) {
      stopTweens(node);
      node.opacity = from;
      tween(node).delay(delay).to(0.4, { opacity: to }).start();
    }
  }

  /** The tray gives way under a triple, and springs back with all that lies in it. */
  protected bounceTray(): void {
    const { spring } = this;
    const onStep = () => this.placeTray();
    stopTweens(spring);
    tween(spring, this)
      .to(0.08, { dip: 13 }, { easing: 'quadOut', onStep })
      .to(0.1, { dip: -8 }, { easing: 'sineInOut', onStep })
      .to(0.14, { dip: 0 }, { easing: 'backOut', onStep })
      .start();
  }

  /** The board makes room for blocks that were moved out, for the rest of the level. */
  protected narrow(): void {
    if (this.isNarrow) return;
    this.isNarrow = true;
    this.adaptScreen(0.2);
  }

  /** Gives every area its place on a screen of this size. */
  protected adaptScreen(seconds = 0): void {
    const top = stage.visible.height / 2 - stage.covered.top - TOP;
    const y = trayPlace();
    this.placeTray();
    this.moveOutArea.node.y = y + MOVED_OUT;
    this.chessboard.fit(top, y + (this.isNarrow ? BOARD.narrow : BOARD.wide), seconds);
  }

  private placeTray(): void {
    this.tray.node.y = trayPlace() - this.spring.dip;
    this.crushArea.node.y = this.tray.node.y + 4;
  }
}

/** Builds the areas, in the order in which they are drawn. */
export function boardAreas(node: Node): Pick<BoardAreas, 'tray' | 'moveOutArea' | 'chessboard' | 'crushArea'> {
  const area = <Area extends Component>(name: string, type: new () => Area): Area =>
    node.addChild(new Node(name)).add(type);
  return {
    tray: picture(node, 'block/tray', { name: 'tray' }),
    moveOutArea: area('move-out-area', MoveOutArea),
    chessboard: area('chessboard', Chessboard),
    crushArea: area('crush-area', CrushArea),
  };
}

/** The tray's height, counted from the middle of the screen. */
const trayPlace = (): number => BOTTOM + stage.covered.bottom - stage.visible.height / 2;
