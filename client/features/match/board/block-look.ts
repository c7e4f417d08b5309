import { type Face, type Picture, stopTweens, tween, View } from '#engine';
import { type BlockNode, EBlockMetaType, EBlockMoldType, getGoldPiecesCount, holdsPieces } from '#rules/block';
import { GoldBlockMaxPiecesCount } from '#rules/board';
import { BlockLoadManager } from './block-load-manager';
import { DailyBlockDir, getBlockBackgroundImagePath, getBlockMaskImagePath, getBlockName } from './block-paths';

/** How far the face lies above the tile's middle, because the tile's edge is visible below. */
const RISE = 10;
/** The part of the tile in which rolling faces are visible: all but its edge. */
const WINDOW = { top: -61, bottom: 41 };
/** The distance from one rolling face to the next. */
const PITCH = 110;
/** The number of pictures of the light that runs over a tile, and how many are shown in a second. */
const FLASHES = 11;
const FLASH_RATE = 30;
/** Where a golden tile shows its charge. */
const CHARGE = { left: 33, top: -52 };

/** What a block looks like. All of it is drawn by one node, so that a full board costs little. */
export class BlockLook extends View {
  /** Shared with the rules: `refresh` shows what they changed. */
  block!: BlockNode;
  /** The type that players see. When tiles are shuffled, it is the old one at first. */
  type = 0;
  /** Types whose faces roll past, as in a slot machine. They stop at the last but one. */
  private run: readonly number[] | null = null;

  // Values that tweens change.
  private readonly lit = { shade: 0, face: 1 };
  private readonly charge = { left: 1, flash: 0 };
  private readonly pop = { size: 1 };
  private readonly roll = { y: 0, size: 1 };
  private readonly step = { onStep: () => this.redraw() };

  readonly refresh = (): void => {
    if (this.isValid) this.redraw();
  };

  get blockSFPath(): string {
    return getBlockName(this.type);
  }

  /** Null while the picture is loading, or while the server hides the type. */
  get facePicture(): Picture | null {
    return this.type < 0 ? null : this.find(this.blockSFPath);
  }

  /** For players' reports: it is hard to find out otherwise why a face isn't visible. */
  getBlockImgState(): { id: string; color: number; uv: number[]; s: number[] } {
    const face = this.facePicture;
    const { x0, y0, x2, y2 } = face?.texture.uvs ?? {};
    const uv = face ? [x0!, y0!, x2!, y2!].map((place) => Math.floor(place * 100) / 100) : [];
    const isShown = Number(!this.run);
    return {
      id: this.block.id,
      color: this.type,
      uv,
      s: [isShown, isShown, 255 * this.lit.face, Number(Boolean(face))],
    };
  }

  /** Keeps a hidden face invisible until the block is in its place. */
  conceal(): void {
    if (this.block.moldType === EBlockMoldType.randomTypeShow) this.lit.face = 0;
  }

  /** Shows or hides the face at once. */
  showFace(isShown: boolean): void {
    if (this.lit.face === Number(isShown)) return;
    this.lit.face = Number(isShown);
    this.redraw();
  }

  /** Puts the block into the light or the shade at once, without a fade. */
  skipFade(isFree: boolean): void {
    stopTweens(this.lit);
    this.lit.shade = Number(!isFree);
    this.redraw();
  }

  /** A free block lies in the light. A hidden face shows only there. */
  light(isFree: boolean): void {
    const { lit, step } = this;
    stopTweens(lit);
    if (isFree) tween(lit, this).set({ face: 1 }).to(0.2, { shade: 0 }, step).start();
    else {
      const face = this.block.moldType === EBlockMoldType.randomTypeShow ? 0 : 1;
      tween(lit, this).to(0.3, { shade: 1, face }, step).start();
    }
  }

  /** Called when the block has lost pieces. Once it has none, it looks like a plain block. */
  losePieces(): void {
    const pieces = getGoldPiecesCount(this.block);
    if (pieces > 0) {
      tween(this.charge, this)
        .to(0.2, { left: pieces / GoldBlockMaxPiecesCount }, this.step)
        .start();
      this.playEffect();
    } else tween(this.pop, this).to(0.1, { size: 2 }, this.step).to(0.1, { size: 1 }, this.step).start();
  }

  /** Lets a light run over the tile. */
  playEffect(): void {
    this.charge.flash = FLASHES;
    tween(this.charge, this)
      .to(FLASHES / FLASH_RATE, { flash: 0 }, this.step)
      .start();
  }

  /** Lets the faces `before` roll past, and stops at the block's own. */
  runFaces(before: readonly number[], after: number, pace: number, done: () => void): void {
    const { roll, step } = this;
    this.run = [...before, this.type, after];
    stopTweens(roll);
    Object.assign(roll, { y: (before.length * PITCH + 200) / 2, size: 0.5 });
    tween(roll, this)
      .to(pace, { y: 0 }, { easing: 'cubicOut', ...step })
      .to(pace * 0.4, { size: 1 }, step)
      .call(() => {
        this.run = null;
        if (this.lit.shade === 0) this.lit.face = 1;
        this.redraw();
        done();
      })
      .start();
  }

  draw(face: Face): void {
    const { block, lit, charge } = this;
    this.put(face, getBlockBackgroundImagePath(block));
    if (this.run) this.drawRun(face, this.run);
    else if (lit.face > 0 && this.type >= 0) this.put(face, this.blockSFPath, lit.face, RISE, this.pop.size);
    if (block.metaType === EBlockMetaType.Gold && holdsPieces(block)) this.drawCharge(face);
    if (block.metaType === EBlockMetaType.Cake && holdsPieces(block)) this.drawCake(face);
    if (block.metaType === EBlockMetaType.ColorChangedWhenCrush) this.put(face, `${DailyBlockDir}/block_bg_top`);
    if (charge.flash > 0) this.put(face, `${DailyBlockDir}/ref${Math.ceil(charge.flash)}`);
    if (lit.shade > 0) this.put(face, getBlockMaskImagePath(), lit.shade);
  }

  /** Draws a picture in the middle of the tile, or `rise` units above it. */
  private put(face: Face, path: string, opacity = 1, rise = 0, size = 1): void {
    const picture = this.find(path);
    if (!picture) return;
    const [width, height] = [picture.width * size, picture.height * size];
    face.add(picture.texture, -width / 2, -rise - height / 2, width, height).alpha = opacity;
  }

  private drawCharge(face: Face): void {
    const { left } = this.charge;
    const [power, frame] = [this.find(`${DailyBlockDir}/gold_pro`), this.find(`${DailyBlockDir}/gold_line`)];
    if (!power || !frame) return;
    const { width, height, texture } = power;
    const used = height * (1 - left);
    face.add(texture, CHARGE.left, CHARGE.top + used, width, height - used).crop(0, used, width, height - used);
    face.add(frame.texture, CHARGE.left, CHARGE.top, width, height);
  }

  private drawCake(face: Face): void {
    this.put(face, `${DailyBlockDir}/cake_frame`);
    this.put(face, `${DailyBlockDir}/cake${this.block.metaData - 1}`);
  }

  private drawRun(face: Face, types: readonly number[]): void {
    const { y, size } = this.roll;
    const last = types.length - 2;
    for (const [index, type] of types.entries()) {
      const picture = this.find(getBlockName(type));
      if (!picture) continue;
      const [width, height] = [picture.width * size, picture.height * size];
      const top = -RISE - y - (index - last) * PITCH * size - height / 2;
      const from = Math.max(WINDOW.top, top);
      const seen = Math.min(WINDOW.bottom, top + height) - from;
      if (seen <= 0) continue;
      face.add(picture.texture, -width / 2, from, width, seen).crop(0, (from - top) / size, picture.width, seen / size);
    }
  }

  private find(path: string): Picture | null {
    return BlockLoadManager.instance.find(path, this.refresh);
  }
}
