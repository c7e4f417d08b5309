import { tell } from '#core/events/tell';
import type { LaunchOptions } from '#host/launch-options';
import { setOnShow } from '#host/sdk';
import type { Item } from '#messages/common';
import { ask } from '#net/ask';
import { ItemType } from '#schema/items';
import { SECOND } from '#schema/times';
import { UiDialogCloseable } from '#ui/dialog';
import { ItemDataManager } from '#ui/item/item-data-manager';
import type { ItemIcon } from '#ui/item/item-icon';
import { type Button, paintButton } from '#ui/kit';
import type { ScatteredSpineSetter } from '#ui/mascot/scattered-spine-setter';
import { claim } from '#ui/reward/claim';
import { claimToasts, numbered } from '../failure-toasts';
import { sidebar } from './sidebars';

/** Seconds until the dialog gives up on an app that doesn't answer. Time spent outside the game doesn't count. */
const PATIENCE = 10;

/** Sends players to the app's sidebar, and has a gift for those who come back by it. */
export class SidebarPop extends UiDialogCloseable {
  go!: Button;
  item!: ItemIcon;
  mibo!: ScatteredSpineSetter;

  private readonly way = sidebar();
  /** Whether this dialog has sent the player to the sidebar. */
  private hasJumped = false;
  /** Whether the player has left the game since the last tap. */
  private wasAway = false;
  private isGot = false;

  protected override onLoad(): void {
    this.item.node.active = false;
    this.go.button.onClick(() => this.goToSidebar(), 2 * SECOND, { single: true });
    setOnShow(this.onShow, this);
    void this.reqAwardInfo();
  }

  private async reqAwardInfo(): Promise<void> {
    const { app, folder, Info, hasLaunched } = this.way;
    const toasts = numbered('请求奖励信息失败');
    const { ack } = await this.wait(ask(`GET /mibo/v1/game/${folder}/sidebar_award_info`, null, Info, { toasts }));
    if (!ack) return;
    if (ack.isReceived) this.markGot();
    if (ack.item[0]) this.showPrize(ack.item[0]);
    if (hasLaunched(app.tryCall('getLaunchOptionsSync') ?? {})) await this.claim();
  }

  private showPrize({ ItemId: id, ItemType: type, ItemCount: count }: Item): void {
    this.item.node.active = type !== ItemType.skin;
    if (type === ItemType.skin) this.mibo.wear(id, 'Jump3');
    else this.item.init({ id, type: ItemType.prop, count, details: true });
  }

  private markGot(): void {
    this.isGot = true;
    paintButton(this.go, 'ink', 'large');
    this.go.label.text = '已领取';
  }

  private async goToSidebar(): Promise<void> {
    if (this.isGot) return;
    // Set before the app answers: it may answer only when the player is back, or never.
    this.hasJumped = true;
    this.wasAway = false;
    const going = this.way.app.attempt('navigateToScene', { scene: 'sidebar' }).then((isOpen) => {
      this.hasJumped &&= isOpen;
      return isOpen;
    });
    const isOpen = await this.wait(going, PATIENCE);
    if (!isOpen && !this.wasAway) tell('侧边栏暂时无法打开，请稍后再试');
  }

  private onShow(options: LaunchOptions = {}): void {
    if (this.hasJumped && this.way.hasBroughtBack(options)) void this.claim();
    this.hasJumped = false;
    this.wasAway = true;
  }

  private async claim(): Promise<void> {
    if (this.isGot) return;
    const { folder, Claim } = this.way;
    const path = `GET /mibo/v1/game/${folder}/claim_sidebar_award` as const;
    const coming = ask(path, null, Claim, { toasts: claimToasts });
    const { ack } = await claim(coming, ({ item }) => item, [Claim.AckCode.AlreadyReceived]);
    if (!ack) return;
    void ItemDataManager.instance.showBooked(ack.item);
    if (this.isValid) this.markGot();
  }
}
