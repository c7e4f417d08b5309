import { reportTACommon } from '#core/analytics/analytics';
import { EMITKEY } from '#core/events/emit-key';
import { use } from '#core/feature';
import { GAMETYPE } from '#core/game/game-type';
import { getItem, setItem } from '#core/save/items';
import { STORAGEKEY } from '#core/save/storage-key';
import { I18n } from '#core/text/i18n';
import { DateManager } from '#core/time/date-manager';
import { events, type Label, type Node, type RichText, stopTweens, tween } from '#engine';
import { ActivityDataMgr } from '#live/activity-data-mgr';
import { GameTypeChangeEvent } from '#live/game-type-base';
import { EActivityType } from '#messages/activity';
import { ItemId } from '#schema/items';
import { UiDialogCloseable } from '#ui/dialog';
import { ItemDataManager } from '#ui/item/item-data-manager';
import type { ItemIcon } from '#ui/item/item-icon';
import { type Button, paintButton } from '#ui/kit';
import type { ScatteredSpineSetter } from '#ui/mascot/scattered-spine-setter';
import type { Spine } from '#ui/mascot/spine';
import { Hall } from '../../hall/hall.api';
import type { NothingData } from '../match.api';

/** Invites the player to today's challenge, and to begin it with an ad card if they have one. */
export class NothingPop extends UiDialogCloseable<NothingData> {
  titleLabel!: Label;
  /** The player's, who stands nearer when there is no ad card beneath. */
  mibo!: ScatteredSpineSetter;
  goBtn!: Button;
  /** Two banners in one window: what is seen of them depends on the choice. */
  normal!: Node;
  strong!: Node;
  /** The row with the ad card. */
  center!: Node;
  selectBtn!: Button;
  item!: ItemIcon;
  itemNum!: Label;
  select!: Node;
  useTxt!: RichText;
  guide!: Node;
  /** The dragon boats' figure, above the dialog. */
  actNode!: Spine;

  /** 1: an ad card is spent on the start. */
  private state = 0;
  private gameType = GAMETYPE.GAMEDAILY;

  protected override onLoad(): void {
    super.onLoad();
    this.item.init({ id: ItemId.AdCard });
    this.goBtn.button.onClick(() => this.goBtnFunc(), 2000);
    this.selectBtn.button.onClick(() => this.onItemTouched(), 500);
    // The player may be in their guild, where the hall's pop-ups don't belong.
    this.closeCallBack = () => use(Hall)?.stay();
  }

  override init({ gameType }: NothingData): void {
    this.gameType = gameType || GAMETYPE.GAMEDAILY;
    this.titleLabel.text = DateManager.instance.getDateString();
    this.showActivity();
    const cards = ItemDataManager.instance.getItemCount(ItemId.AdCard);
    this.center.active = cards > 0;
    [this.mibo.node.y, this.mibo.node.scale] = cards > 0 ? [-22, 0.79] : [-110, 0.99];
    this.mibo.wear('own', 'Jump2');
    this.itemNum.text = `${cards}`;
    this.guide.active = false;
    const chosen = getItem(STORAGEKEY.UseAdItem);
    this.setState(cards > 0 ? chosen : 0);
    if (cards === 0 || chosen === 1 || getItem(STORAGEKEY.ItemUseGuide) === 1) return;
    setItem(STORAGEKEY.ItemUseGuide, 1);
    this.guide.active = true;
  }

  private showActivity(): void {
    const isRacing = ActivityDataMgr.instance.checkActivityOpen(EActivityType.DragonBoatActivity);
    this.actNode.node.active = isRacing;
    this.popNode!.y = isRacing ? -100 : 0;
    if (!isRacing) return;
    void this.actNode.loadSpine('dragon-boat/spine/parade');
    this.actNode.play('run', 0);
  }

  private onItemTouched(): void {
    this.guide.active = false;
    const state = 1 - this.state;
    setItem(STORAGEKEY.UseAdItem, state);
    this.setState(state);
    const [comes, goes] = state === 1 ? [this.strong, this.normal] : [this.normal, this.strong];
    comes.y = -comes.height;
    goes.y = 0;
    for (const banner of [comes, goes]) tween(banner).by(0.2, { y: banner.height }, { easing: 'cubicOut' }).start();
    tween(this.select).set({ scale: 0 }).to(0.1, { scale: 2 }).to(0.3, { scale: 1 }).start();
  }

  private setState(state: number): void {
    this.state = state;
    const { normal, strong } = this;
    for (const banner of [normal, strong]) stopTweens(banner);
    normal.y = state === 1 ? -normal.height : 0;
    strong.y = state === 1 ? 0 : -strong.height;
    paintButton(this.selectBtn, state === 1 ? 'lilac' : 'white', 'small');
    this.select.active = state === 1;
    this.itemNum.node.active = state === 0;
    this.useTxt.text = I18n.instance.word(
      state === 1 ? '(使用<color=#ff0000> 1 </color>个道具卡开局)' : '(点击选择道具卡开局)',
    );
  }

  private goBtnFunc(): void {
    GameTypeChangeEvent.emit(GAMETYPE.GAMEDAILY);
    if (this.center.active) reportTACommon('prop_click', { action: this.state === 1 ? 1 : 2 });
    events.emit(EMITKEY.BEGINGAME, this.gameType, this.state);
    reportTACommon('regular_level', { start: 1 });
    this.close();
  }
}
