import { type Node, type Particles, type Point, page, stage, stopTweens, tween } from '#engine';
import { type UiButton, UiDialogCloseable } from '#ui/dialog';
import { bounce, fadeIn } from '#ui/motion';
import { GuideType, type WorldGuideData } from './guide.api';

/** The world flies in a curve, whose control points lie this far above its button. */
const ARC = 200;

/** A hint of one of six kinds: it points at a control, and offers to use it. */
export class WorldGuidePop extends UiDialogCloseable<WorldGuideData> {
  mask!: Node;
  /** The nodes for each kind of guide. */
  groups!: Record<GuideType, Node>;
  /** The buttons, in all groups, that do what the guide offers. */
  actionBtns!: UiButton[];

  /** The copy of the collection's button. The words above it are in `box`. */
  icon!: Node;
  box!: Node;
  menuBtn!: Node;
  menuTip!: Node;
  menuKnownBtn!: Node;
  worldNode!: Node;
  worldParTail!: Particles;

  private callBack: (() => void) | undefined;
  private target: Node | undefined;

  protected override onLoad(): void {
    for (const button of this.actionBtns) button.onClick(() => this.act());
    page.on('resize', this.point, this);
  }

  override init({ type, callBack }: WorldGuideData): void {
    this.callBack = callBack;
    this.mask.active = type !== GuideType.worldBtn;
    for (const group of Object.values(this.groups)) group.active = false;
  }

  override animAfter({ type, btnNode }: WorldGuideData): void {
    this.groups[type].active = true;
    if (type === GuideType.showCollection) this.mask.active = false;
    if (!btnNode) return;
    // The button's screen may have closed while the guide was opening.
    if (!btnNode.isValid) this.close();
    else if (type === GuideType.worldBtn) void this.flyTo(btnNode);
    else {
      this.target = btnNode;
      this.point();
      if (type === GuideType.menu) void this.showMenuTip();
    }
  }

  private act(): void {
    this.callBack?.();
    this.close();
  }

  private placeOf(target: Node): Point {
    return this.popNode!.toLocal(target.toWorld({ x: 0, y: 0 }));
  }

  /** Moves the hints for the collection and the menu to their button. Only one of them is visible. */
  private point(): void {
    if (!this.target?.isValid) return;
    const { menuBtn } = this;
    const { x, y } = this.placeOf(this.target);
    for (const copy of [this.icon, menuBtn]) copy.setPosition(x, y);
    this.box.y = y;
    this.menuTip.setPosition(x - menuBtn.width / 2, y - menuBtn.height / 2 - 30);
  }

  private async showMenuTip(): Promise<void> {
    const { menuBtn, menuKnownBtn } = this;
    stopTweens(menuBtn);
    const beat = tween(menuBtn)
      .to(0.5, { scale: 1.2 }, { easing: 'cubicIn' })
      .to(0.5, { scale: 1 }, { easing: 'cubicOut' });
    tween(menuBtn).forever(beat).start();
    menuKnownBtn.active = false;
    await this.wait(1);
    fadeIn(menuKnownBtn, { seconds: 0.5 });
  }

  private async flyTo(target: Node): Promise<void> {
    const { worldNode, worldParTail } = this;
    const end = this.placeOf(target);
    const start = this.popNode!.toLocal({ x: stage.visible.width / 2, y: stage.visible.height / 2 });
    const control = (part: number): Point => ({ x: start.x + (end.x - start.x) * part, y: end.y + ARC });
    worldNode.set({ ...start, scale: 0, active: true });
    worldParTail.node.active = false;
    await tween(worldNode)
      .delay(0.1)
      .to(0.1, { scale: 2 })
      .to(0.1, { scale: 1 })
      .delay(0.5)
      .call(() => {
        worldParTail.node.active = true;
        worldParTail.restart();
      })
      .bezierTo(0.5, [control(1 / 3), control(2 / 3), end], { easing: 'quadIn' })
      .start();
    worldNode.active = false;
    this.act();
    if (target.isValid) bounce(target, { by: 2 });
  }
}
