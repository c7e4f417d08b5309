import { GAMETYPE } from '#core/game/game-type';
import { setThemeLevelTip } from '#core/save/items';
import { Align, type Label, type Node, stage } from '#engine';
import { GoToGameTypeEvent } from '#live/game-type-base';
import { type UiButton, UiDialog } from '#ui/dialog';
import { RedDotManager } from '#ui/red-dot/red-dot-manager';
import type { BtnGuideData } from './guide.api';

/** The guide closes by itself after this many seconds. */
const STAY = 3.2;
/** The least space between the tip and the edge of the screen. */
const MARGIN = 16;

/** Darkens the hall, except for the entrance of an event, and points at that for a moment. */
export class BtnGuidePop extends UiDialog<BtnGuideData> {
  maskBtn!: UiButton;
  /** The button over the copy of the entrance. The copy lies in its `animationNode`. */
  btn!: UiButton;
  textNode!: Node;
  textLabel!: Label;
  fingerNode!: Node;

  readonly maskClick = (): void => this.close();

  protected override onLoad(): void {
    this.maskBtn.onClick(this.maskClick);
  }

  override init({ btnNode }: BtnGuideData): void {
    if (!btnNode) this.close();
  }

  override animAfter({ btnNode, clickEvent = goToTheme, tipText = '', tipPosition }: BtnGuideData): void {
    // The entrance may have gone while the guide was opening.
    if (!btnNode?.isValid) {
      this.close();
      return;
    }
    const { btn, textNode } = this;
    const { x, y } = this.popNode!.toLocal(btnNode.worldPosition);
    const copy = btnNode.clone().set({ x: 0, y: 0, scale: 1 });
    copy.get(Align)?.destroy();
    btn.animationNode!.destroyChildren();
    btn.animationNode!.addChild(copy);
    btn.animationNode!.setPosition(x, y);
    btn.node.set({ x, y, width: btnNode.width, height: btnNode.height, active: true });
    btn.onClick(() => {
      clickEvent();
      this.close();
    });

    this.textLabel.text = tipText;
    textNode.active = tipText !== '';
    const reach = stage.visible.width / 2 - MARGIN - textNode.width / 2;
    const middle = x + (tipPosition?.x ?? 0) + textNode.width / 2;
    textNode.setPosition(Math.max(0 - reach, Math.min(reach, middle)), y + (tipPosition?.y ?? 0));
    // The hand lies on the side towards the middle of the screen.
    this.fingerNode.set({ x, y, scaleX: x > 0 ? -1 : 1, active: true });
    this.scheduleOnce(this.maskClick, STAY);
  }
}

function goToTheme(): void {
  GoToGameTypeEvent.emit(GAMETYPE.GAME_Theme);
  RedDotManager.instance.setRedDotCount('game,themeCake,play', 0);
  setThemeLevelTip();
}
