import { isPlatform, Platform } from '#core/environment/platform-utils';
import { EMITKEY } from '#core/events/emit-key';
import { use } from '#core/feature';
import { GAMETYPE } from '#core/game/game-type';
import { ResConfig } from '#core/res-config';
import { Audio } from '#core/sound/audio';
import { GameModelDataManager } from '#core/switches/game-model-data-manager';
import { I18n } from '#core/text/i18n';
import { checkTime, countdownTime } from '#core/text/time-texts';
import { DateManager } from '#core/time/date-manager';
import { events, type Label, type Node, type RichText, tween } from '#engine';
import { ItemId, ItemType } from '#schema/items';
import { UiDialog } from '#ui/dialog';
import { ItemDataManager } from '#ui/item/item-data-manager';
import type { Button } from '#ui/kit';
import type { ScatteredSpineSetter } from '#ui/mascot/scattered-spine-setter';
import { bounceIn } from '#ui/motion';
import type { Light } from '#ui/reward/light';
import { queueDialog } from '#ui/reward/queue-dialog';
import { Costume } from '../../costume/costume.api';
import type { WinData } from '../match.api';
import { mixedCostumes } from '../mixed-costumes';
import { sideName, sideWins } from '../topic-side';

/** Seconds until the player sees what was won. Only then there is a way out. */
const REWARDS = 1.5;

/** The game is won: the player's mibo is the hero of the day, and others cheer. */
export class WinPop extends UiDialog<WinData> {
  light!: Light;
  dateLabel!: Label;
  sign!: Node;
  hero!: ScatteredSpineSetter;
  /** Others of the player's mibos. */
  fans!: ScatteredSpineSetter[];
  card!: Node;
  descLabel!: Label;
  timeLabel!: Label;
  /** How the player's side does. */
  resultLabel!: RichText;
  backBtn!: Button;

  protected override onLoad(): void {
    this.backBtn.button.onClick(() => {
      const wantsStatus = GameModelDataManager.instance.getActivityServerInfo('wx_status_share');
      if (!wantsStatus || !isPlatform(Platform.wx)) this.leave();
      else queueDialog(ResConfig.challengeSuccShare, { closeCb: () => this.leave() });
    }, 1500);
  }

  override init(data: WinData): void {
    const { instance } = I18n;
    const isWorld = data.gameType === GAMETYPE.GAME_WORLD;
    const [, minutes, seconds] = countdownTime(data.time);
    this.dateLabel.text = DateManager.instance.getDateString();
    this.timeLabel.text = instance.trans('win_text1', checkTime(minutes), checkTime(seconds));
    this.descLabel.text = joined(data.gameType);
    this.resultLabel.text = data.gameType === GAMETYPE.GAMETOPIC ? standing() : '';
    this.backBtn.label.text = instance.trans(isWorld ? 'back_map' : 'return_flock');
    this.celebrate(isWorld);
    this.showRewards(data);
  }

  private leave(): void {
    events.emit(EMITKEY.SHOWMAINLAYER);
    this.close();
  }

  private celebrate(isWorld: boolean): void {
    Audio.playAudioMusic('audio/sound/win.mp3');
    this.light.shine();
    bounceIn(this.sign);
    const { hero, fans } = this;
    const worn = use(Costume)?.getCurrentSkinName() ?? '';
    hero.setSkin(worn);
    hero.play(isWorld ? 'Finish4' : 'Finish1', 1, () => hero.play(isWorld ? 'Finish5' : 'Finish2', 0));
    const others = mixedCostumes().filter((costume) => costume !== worn);
    for (const [order, costume] of others.slice(0, fans.length).entries()) {
      const fan = fans[order]!;
      fan.setSkin(costume);
      fan.play('Jump1', 0);
      this.hopIn(fan.node, 0.9 + 0.15 * order);
    }
    bounceIn(this.card, { delay: 0.6 });
    bounceIn(this.backBtn.node, { delay: REWARDS + 0.1 });
  }

  /** Comes up from behind the card. */
  private hopIn(node: Node, delay: number): void {
    const { y } = node;
    node.y = y - 260;
    node.opacity = 0;
    tween(node).delay(delay).to(0.3, { y, opacity: 255 }, { easing: 'backOut' }).start();
  }

  /** What was won comes one after another, above this. It is the player's already. */
  private showRewards({ skinID, hwSkinId, isAdvance, coin }: WinData): void {
    const costumes = [skinID, hwSkinId].map((ItemId) => ({ ItemId, ItemType: ItemType.skin, ItemCount: 1 }));
    const rewards = [
      ...costumes.filter(({ ItemId }) => ItemId > 0),
      isAdvance ? { ItemId: ItemId.AdvanceSkin, ItemType: ItemType.advanceSkin, ItemCount: 1 } : null,
      coin > 0 ? { ItemId: ItemId.PlanetCoin, ItemType: ItemType.prop, ItemCount: coin } : null,
    ];
    this.scheduleOnce(() => ItemDataManager.instance.receiveReward(rewards, { add: false }), REWARDS);
  }
}

/** Whom the player's mibo joins. */
function joined(gameType: GAMETYPE): string {
  const { instance } = I18n;
  if (gameType === GAMETYPE.GAMEDAILY) return instance.trans('join_herd2');
  if (gameType !== GAMETYPE.GAMETOPIC) return instance.trans('i_37');
  return instance.trans('win_text4', sideName());
}

const standing = (): string => I18n.instance.trans('win_text5', sideName(), sideWins());
