import { isPlatform, Platform } from '#core/environment/platform-utils';
import { EMITKEY } from '#core/events/emit-key';
import { use } from '#core/feature';
import { GAMETYPE } from '#core/game/game-type';
import { ResConfig } from '#core/res-config';
import { setItem } from '#core/save/items';
import { STORAGEKEY } from '#core/save/storage-key';
import { Audio } from '#core/sound/audio';
import { GameModelDataManager } from '#core/switches/game-model-data-manager';
import { I18n } from '#core/text/i18n';
import { clearTimeText } from '#core/text/time-texts';
import { DateManager } from '#core/time/date-manager';
import { events, type Label, type Node, type RichText, tween } from '#engine';
import { ItemId, ItemType } from '#schema/items';
import { SECOND } from '#schema/times';
import { openDialog, UiDialog } from '#ui/dialog';
import { ItemDataManager } from '#ui/item/item-data-manager';
import { type Button, paintButton } from '#ui/kit';
import type { ScatteredSpineSetter } from '#ui/mascot/scattered-spine-setter';
import { bounceIn } from '#ui/motion';
import type { Light } from '#ui/reward/light';
import { Costume } from '../../costume/costume.api';
import { Returning } from '../../returning/returning.api';
import { Theme } from '../../theme/theme.api';
import { World } from '../../world/world.api';
import { Zodiac } from '../../zodiac/zodiac.api';
import type { GameEnd } from '../game-end';
import { GameEndEvent, type WinData } from '../match.api';
import { mixedCostumes } from '../mixed-costumes';
import { sideName, sideWins } from '../topic-side';

/** Seconds until the player sees the prizes, and until the buttons come. */
const REWARDS = 2.4;
const BUTTONS = 2.9;

/** The game is won: the player's mibo is the hero of the day, and others cheer. */
export class WinPop extends UiDialog<WinData> {
  end!: GameEnd;
  light!: Light;
  dateLabel!: Label;
  sign!: Node;
  hero!: ScatteredSpineSetter;
  /** Others of the player's mibos. */
  fans!: ScatteredSpineSetter[];
  card!: Node;
  descLabel!: Label;
  timeLabel!: Label;
  /** The standing of the player's side. */
  resultLabel!: RichText;
  backBtn!: Button;
  /** For a returning player who may draw another level. */
  lotteryBtn!: Button;
  private isWaiting = false;

  protected override onLoad(): void {
    this.backBtn.button.onClick(() => void this.backBtnFunc(), 1.5 * SECOND);
    this.lotteryBtn.button.onClick(
      () => use(Returning)?.openReturnLevelSelect(true, () => void this.backBtnFunc()),
      1.5 * SECOND,
    );
  }

  override init(data: WinData): void {
    const { instance } = I18n;
    const isWorld = data.gameType === GAMETYPE.GAME_WORLD;
    this.dateLabel.text = DateManager.instance.getDateString();
    this.timeLabel.text = clearTimeText(data.time);
    this.descLabel.text = joined(data.gameType);
    this.resultLabel.text = data.gameType === GAMETYPE.GAMETOPIC ? standing() : '';
    this.backBtn.label.text = instance.trans(isWorld ? 'back_map' : 'return_flock');
    this.celebrate(isWorld);
    this.scheduleOnce(() => this.showRewardSkin(data), REWARDS);
    void this.showBottomBtns(data);
    if (data.gameType === GAMETYPE.GAMEDAILY) setItem(STORAGEKEY.ClearanceTime, data.time);
    if (data.gameType === GAMETYPE.GAME_ThemeLevel) use(Theme)?.setTodayWin(true);
  }

  /** While the race's bar runs, the player can't leave. */
  protected override onUpdate(): void {
    const isWaiting = this.end.isBarRunning();
    if (isWaiting !== this.isWaiting) this.backBtn.button.refuse(isWaiting ? '小咪波还在跑，马上就到～' : '');
    this.isWaiting = isWaiting;
  }

  private async backBtnFunc(): Promise<void> {
    if (this.end.isBarRunning()) return;
    await this.wait(tryShowWxShareStatus());
    events.emit(EMITKEY.SHOWMAINLAYER);
    GameEndEvent.emit(false, 0);
    this.close();
  }

  private celebrate(isWorld: boolean): void {
    Audio.playAudioMusic('audio/sound/win.mp3');
    this.light.shine();
    bounceIn(this.sign);
    const { hero, fans } = this;
    const worn = use(Costume)?.getCurrentSkinName() ?? '';
    hero.setSkin(worn);
    hero.playInto(isWorld ? 'Finish4' : 'Finish1', isWorld ? 'Finish5' : 'Finish2');
    const others = mixedCostumes().filter((costume) => costume !== worn);
    for (const [order, costume] of others.slice(0, fans.length).entries()) {
      const fan = fans[order]!;
      fan.setSkin(costume);
      fan.play('Jump1', 0);
      this.hopIn(fan.node, 0.9 + 0.15 * order);
    }
    bounceIn(this.card, { delay: 0.6 });
  }

  /** Lets a mibo hop up from behind the card. */
  private hopIn(node: Node, delay: number): void {
    const { y } = node;
    node.y = y - 260;
    node.opacity = 0;
    tween(node).delay(delay).to(0.3, { y, opacity: 255 }, { easing: 'backOut' }).start();
  }

  /** Shows the prizes one after another, above this dialog. The player owns them already. */
  private showRewardSkin({ skinID, hwSkinId, isAdvance, coin, isPending, gameType, otherData }: WinData): void {
    const costume = (ItemId: number) => (ItemId > 0 ? { ItemId, ItemType: ItemType.skin, ItemCount: 1 } : null);
    const rewards = [
      isAdvance ? { ItemId: ItemId.AdvanceSkin, ItemType: ItemType.advanceSkin, ItemCount: 1 } : costume(skinID),
      costume(hwSkinId),
      coin > 0 ? { ItemId: ItemId.PlanetCoin, ItemType: ItemType.prop, ItemCount: coin } : null,
    ];
    if (isAdvance || skinID > 0 || hwSkinId > 0) use(Costume)?.signNewSkinFlag();
    void ItemDataManager.instance.showBooked(rewards, { gameType });
    if (otherData) use(World)?.showAwards(otherData);
    this.end.count(!isPending);
  }

  private async showBottomBtns({ gameType, isPending }: WinData): Promise<void> {
    this.backBtn.node.active = false;
    await this.end.begin(gameType, BUTTONS);
    bounceIn(this.backBtn.node);
    // Until the server has the win, it would offer the same level again.
    const returns = gameType === GAMETYPE.GAME_ReturnLevel && !isPending ? use(Returning) : undefined;
    if (returns?.isGM || returns?.leftSelectTimes) this.offerLottery();
  }

  /** The two buttons share the row, and the way back is the quieter one. */
  private offerLottery(): void {
    const { backBtn, lotteryBtn } = this;
    paintButton(backBtn, 'white', 'large');
    backBtn.node.set({ x: 0 - lotteryBtn.node.x, width: lotteryBtn.node.width });
    lotteryBtn.node.y = backBtn.node.y;
    bounceIn(lotteryBtn.node);
  }
}

/** Offers to share the win in WeChat. Resolves when the player goes on, or at once if there is no such offer. */
async function tryShowWxShareStatus(): Promise<void> {
  if (!isPlatform(Platform.wx) || !GameModelDataManager.instance.getActivityServerInfo('wx_status_share')) return;
  await openDialog(ResConfig.challengeSuccShare, {}, { inTurn: true }).closed;
}

/** Says whom the player's mibo joins. */
function joined(gameType: GAMETYPE): string {
  const { instance } = I18n;
  if (gameType === GAMETYPE.GAMETOPIC) return instance.trans('win_text4', sideName());
  const camp = gameType === GAMETYPE.GAME_Zodiac && use(Zodiac)?.campName;
  if (camp) return `加入${camp}`;
  const { GAME_WORLD, REFLUX, GAME_Zodiac, GAME_ThemeLevel } = GAMETYPE;
  const joinsNobody = [GAME_WORLD, REFLUX, GAME_Zodiac, GAME_ThemeLevel].includes(gameType);
  return instance.trans(joinsNobody ? 'i_37' : 'join_herd2');
}

const standing = (): string => I18n.instance.trans('win_text5', sideName(), sideWins());
