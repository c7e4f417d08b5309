import { reportTACommon } from '#core/analytics/analytics';
import { HideMenuEvent } from '#core/events/event-bus';
import { removeUserDataOnce } from '#core/save/items';
import { STORAGEKEY } from '#core/save/storage-key';
import { type Node, tween } from '#engine';
import { UiDialogCloseable } from '#ui/dialog';
import { currentEntries } from '../board/board';
import { mayRedeem } from '../exchange/may-redeem';

/** How far the panel is to the left of its place while the menu is closed. */
const WAY = 532;
const SHADE = 100;

/** The hall's side menu. Most of its entries are guests of other features. */
export class DialogMainMenuPop extends UiDialogCloseable {
  override defaultAnim = false;
  mask!: Node;
  boardBtn!: Node;
  exchangeBtn!: Node;
  /** Lies over all while the panel slides, and takes every touch. */
  moving!: Node;

  private hasInit = false;

  protected override onLoad(): void {
    this.mask.opacity = 0;
    this.popNode!.x = -WAY;
    this.mask.on('touchend', this.hideMenu, this);
    HideMenuEvent.on(this.hideMenu, this);
    removeUserDataOnce(STORAGEKEY.MenuGuide);
  }

  override init(): void {
    this.exchangeBtn.active = mayRedeem();
    this.boardBtn.active = currentEntries().length > 0;
    if (this.hasInit) return;
    this.hasInit = true;
    reportTACommon('world_click', { action: 23 });
    void this.slideIn();
  }

  override onTouchCloseBtn(): void {
    void this.hideMenu();
  }

  private async slideIn(): Promise<void> {
    this.moving.active = true;
    tween(this.mask).to(0.15, { opacity: SHADE }).start();
    await tween(this.popNode!).to(0.15, { x: 0 }, { easing: 'cubicOut' }).start();
    this.moving.active = false;
  }

  private readonly hideMenu = async (): Promise<void> => {
    if (this.moving.active) return;
    this.moving.active = true;
    tween(this.mask).to(0.1, { opacity: 0 }).start();
    await tween(this.popNode!).to(0.15, { x: -WAY }, { easing: 'cubicIn' }).start();
    this.close();
  };
}
