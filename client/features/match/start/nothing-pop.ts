/*
 * Runs the dialog from which a player starts the day's game. `init` sets up the title, the
 * activity's figure, the ad card's row and the banners at each opening. From then on the banners
 * follow the state of `adCard`, where 1 means that a card will be used: a tap on the card slides
 * them, and the start button sends that state with the game type as `BEGINGAME`, then closes the
 * dialog.
 */
import { reportTACommon } from '#core/analytics/analytics';
import { EMITKEY } from '#core/events/emit-key';
import { OnDayPassedEvent } from '#core/events/event-bus';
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
import { SECOND } from '#schema/times';
import { UiDialogCloseable } from '#ui/dialog';
import type { Button } from '#ui/kit';
import type { ScatteredSpineSetter } from '#ui/mascot/scattered-spine-setter';
import type { Spine } from '#ui/mascot/spine';
import { Hall } from '../../hall/hall.api';
import type { AdCardChoice } from '../ad-card-choice';
import type { NothingData } from '../match.api';

/** Invites the player to today's challenge, and to begin it with an ad card if they have one. */
export class NothingPop extends UiDialogCloseable<NothingData> {
  titleLabel!: Label;
  /** The player's mibo. It stands nearer when there is no ad card below. */
  mibo!: ScatteredSpineSetter;
  goBtn!: Button;
  /** Two banners in one window. The player's choice decides which of them is visible. */
  normal!: Node;
  strong!: Node;
  /** The row with the ad card. */
  center!: Node;
  adCard!: AdCardChoice;
  useTxt!: RichText;
  guide!: Node;
  /** The dragon boats' figure, above the dialog. */
  actNode!: Spine;

  private gameType = GAMETYPE.GAMEDAILY;

  protected override onLoad(): void {
    this.goBtn.button.onClick(() => this.goBtnFunc(), 2 * SECOND);
    this.adCard.onChoose = () => this.onItemTouched();
    // A dialog that is still open when the day changes gets the new date without another `init`.
    OnDayPassedEvent.on(this.nameDay, this);
    // The hall decides whether things may pop up again, because the player may be in their guild.
    this.closeCallBack = () => use(Hall)?.stay();
  }

  override init({ gameType }: NothingData): void {
    this.gameType = gameType || GAMETYPE.GAMEDAILY;
    this.nameDay();
    this.showActivity();
    const hasCard = this.adCard.show();
    this.center.active = hasCard;
    // These are `y` and scale: with a card the mibo moves up to -22 and shrinks, which leaves room
    // for the row.
    [this.mibo.node.y, this.mibo.node.scale] = hasCard ? [-22, 0.79] : [-110, 0.99];
    this.mibo.wear('own', 'Jump2');
    this.showChoice();
    // The hand points at a card that isn't chosen yet. It is noted as seen as soon as it shows, so
    // it doesn't come back at the next opening.
    this.guide.active = hasCard && this.adCard.state === 0 && getItem(STORAGEKEY.ItemUseGuide) !== 1;
    if (this.guide.active) setItem(STORAGEKEY.ItemUseGuide, 1);
  }

  private nameDay(): void {
    this.titleLabel.text = DateManager.instance.getDateString();
  }

  /**
   * During the activity the panel drops by 100, which gives the figure above it room.
   */
  private showActivity(): void {
    const isRacing = ActivityDataMgr.instance.checkActivityOpen(EActivityType.DragonBoatActivity);
    this.actNode.node.active = isRacing;
    this.popNode!.y = isRacing ? -100 : 0;
    if (!isRacing) return;
    void this.actNode.loadSpine('dragon-boat/spine/parade');
    this.actNode.play('run', 0);
  }

  /**
   * `showChoice` goes first, to stop running tweens and set the text. Then the banners return to
   * where the slide starts, and both rise by one height: with 58, the new one goes from -58 to 0
   * and the old one from 0 to 58.
   */
  private onItemTouched(): void {
    this.guide.active = false;
    this.showChoice();
    const [comes, goes] = this.adCard.state === 1 ? [this.strong, this.normal] : [this.normal, this.strong];
    comes.y = -comes.height;
    goes.y = 0;
    for (const banner of [comes, goes]) tween(banner).by(0.2, { y: banner.height }, { easing: 'cubicOut' }).start();
  }

  private showChoice(): void {
    const { normal, strong } = this;
    const { state } = this.adCard;
    // Otherwise a slide still under way would go on moving the banners after they are placed here.
    for (const banner of [normal, strong]) stopTweens(banner);
    normal.y = state === 1 ? -normal.height : 0;
    strong.y = state === 1 ? 0 : -strong.height;
    this.useTxt.text = I18n.instance.word(
      state === 1 ? '(使用<color=#ff0000> 1 </color>个道具卡开局)' : '(点击选择道具卡开局)',
    );
  }

  private goBtnFunc(): void {
    GameTypeChangeEvent.emit(GAMETYPE.GAMEDAILY);
    // 1 is a start with a card and 2 one without, reported only if there was a card to choose.
    if (this.center.active) reportTACommon('prop_click', { action: this.adCard.state === 1 ? 1 : 2 });
    events.emit(EMITKEY.BEGINGAME, this.gameType, this.adCard.state);
    reportTACommon('regular_level', { start: 1 });
    this.close();
  }
}
