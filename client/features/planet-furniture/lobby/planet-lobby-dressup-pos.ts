import { Component, type Node, type Point, Sprite, SpriteWithMask, stopTweens, type Tween, tween } from '#engine';
import type { EPlanetFurnitureType } from '#messages/planet-furniture';
import type { UiButton } from '#ui/dialog';
import type { DialogNodeSfSetter } from '#ui/dialog/dialog-node-sf-setter';
import { showPicture } from '#ui/loaded-picture';
import { colours } from '#ui/theme';
import type { EditedPosition } from '../planet-furniture.api';

const FRAME_COLOUR = 0x00ff0c;
/** How white a sparkling piece gets. */
const SPARKLE = 0.3 * 255;

/** A position of the lobby. It draws the piece that stands there, and has a frame to tap in the editor. */
export class PlanetLobbyDressupPos extends Component implements EditedPosition {
  posId!: number;
  furnitureType!: EPlanetFurnitureType;
  /** What shows the piece: one node, or the tiles of the floor. */
  targetArray: Node[] = [];
  redDotPoint!: Node;
  /** Its children are the frame. */
  selectFrame!: UiButton;
  changeTag: Node | null = null;
  /** A white picture as large as the piece, which makes it sparkle. */
  sheen!: Node;

  /** Begins with a path that no piece has, so that the first update always draws. */
  protected currentPath = '?';
  private isEnabled = false;
  private restY = 0;

  get id(): number {
    return this.posId;
  }

  get type(): EPlanetFurnitureType {
    return this.furnitureType;
  }

  getRedDotWorldPos(): Point {
    return this.redDotPoint.worldPosition;
  }

  getButton(): UiButton {
    return this.selectFrame;
  }

  setEnable(isOn: boolean): void {
    this.isEnabled = isOn;
    this.selectFrame.node.active = isOn;
    this.stopSelectFrameAni();
    this.stopSparkling();
    this.refreshTag();
  }

  updateFurniture(setter: DialogNodeSfSetter, path: string, immediate = false): void {
    if (path === this.currentPath) return;
    this.currentPath = path;
    for (const target of this.targetArray) stopTweens(target);
    if (path) this.draw(setter, path, immediate);
    else this.clear();
    this.refreshTag();
  }

  /** Marks this position as the chosen one. */
  breath(): void {
    this.loopFrame((part) => tween(part).to(0.5, { opacity: 100 }).to(0.5, { opacity: 255 }));
  }

  /** Shows that the chosen piece would fit here. */
  shake(): void {
    this.loopFrame((part) => tween(part).to(0.5, { tint: colours.white }).to(0.5, { tint: FRAME_COLOUR }));
  }

  stopSelectFrameAni(): void {
    for (const part of this.selectFrame.node.children) {
      stopTweens(part);
      part.set({ opacity: 255, tint: FRAME_COLOUR });
    }
  }

  sparkling(): void {
    const { sheen } = this;
    this.stopSparkling();
    sheen.active = true;
    tween(sheen)
      .forever(tween(sheen).to(0.8, { opacity: SPARKLE }).to(0.8, { opacity: 0 }))
      .start();
  }

  stopSparkling(): void {
    stopTweens(this.sheen);
    this.sheen.set({ active: false, opacity: 0 });
  }

  protected override onLoad(): void {
    this.restY = this.targetArray[0]!.y;
  }

  /** Gives the sheen the shape of the piece that stands here now. */
  protected override onLateUpdate(): void {
    const copy = this.sheen.active ? this.sheen.get(SpriteWithMask) : null;
    if (!copy) return;
    const shown = this.targetArray[0]!.get(Sprite)?.picture ?? null;
    if (shown && copy.mask !== shown) copy.mask = shown;
    this.sheen.setSize(shown?.width ?? 0, shown?.height ?? 0);
  }

  protected draw(setter: DialogNodeSfSetter, path: string, immediate: boolean): void {
    const { restY: y } = this;
    for (const target of this.targetArray) {
      const show = (): void => void setter.setNodeSpriteFrame(target, path, false);
      const hop = tween(target)
        .to(0.05, { scale: 0.01 })
        .call(show)
        .delay(0.2)
        .to(0.075, { y: y + 30, scale: 1 })
        .to(0.1, { y }, { easing: 'sineIn' })
        .to(0.08, { y: y + 5 })
        .to(0.08, { y })
        .start();
      if (immediate) hop.finish();
    }
  }

  protected clear(): void {
    for (const target of this.targetArray) void showPicture(target, '');
  }

  private loopFrame(round: (part: Node) => Tween): void {
    this.stopSelectFrameAni();
    for (const part of this.selectFrame.node.children) tween(part).forever(round(part)).start();
  }

  private refreshTag(): void {
    if (this.changeTag) this.changeTag.active = this.isEnabled && this.currentPath !== '';
  }
}
