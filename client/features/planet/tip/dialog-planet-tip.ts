/*
 * Invites a player to find a guild, in words chosen by the kind of tip, while the saucer plays
 * above them. The options given to init are kept, because a tap on the button needs them later.
 * With isQuickJoin that tap sends the request itself and waits for the answer before the window
 * closes.
 */
import { tell } from '#core/events/tell';
import { setUserSetting } from '#core/player/user-setting';
import { GameModelDataManager } from '#core/switches/game-model-data-manager';
import type { Label } from '#engine';
import { JoinPlanetAck } from '#messages/planet-join';
import { SECOND } from '#schema/times';
import { type UiButton, UiDialogCloseable } from '#ui/dialog';
import type { Button } from '#ui/kit';
import { PlanetDataMgr } from '../manager/planet-data-mgr';
import { hasJoined } from '../manager/planet-joining';
import { EPlanetTipType, type PlanetJoinPopOptions } from '../planet.api';
import type { Beaming } from './beaming';

const guilds = PlanetDataMgr.instance;
const { normal, beKicked, activity } = EPlanetTipType;

const wordings: Partial<Record<EPlanetTipType, PlanetJoinPopOptions['diyParam']>> = {
  [normal]: { title: '俺的小星球', tip: '探寻你的小星球，与他人一同游戏', btn: '立即加入' },
  [beKicked]: { title: '被踢啦', tip: '小星球无情地抛弃了你，需选择新的星球以继续参与活动吗？', btn: '寻找新星球' },
  [activity]: { title: '加入星球', tip: '活动需要以星球为单位参加，寻找并加入心仪的星球吧~', btn: '立即加入' },
};

/** Tells a player without a guild what they miss. Its button leads on to the list of guilds, or joins one at once. */
export class DialogPlanetTip extends UiDialogCloseable<PlanetJoinPopOptions> {
  titleLabel!: Label;
  tipLabel!: Label;
  okBtn!: Button;
  closeBtn!: UiButton;
  beaming!: Beaming;

  private options: PlanetJoinPopOptions = {};

  protected override onLoad(): void {
    // Counts as seen once the window loads, whatever the player taps afterwards.
    void setUserSetting('planet_tip', 1);
    this.okBtn.button.onClick(() => this.confirm(), 2 * SECOND, { single: true });
  }

  override init(options: PlanetJoinPopOptions): void {
    const { tipType = normal, diyParam, isQuickJoin, closeCb } = options;
    // A kind's own wording wins over diyParam, which therefore shows just for kinds without an
    // entry, such as diy. A caller who passes diyParam but no tipType gets the normal words.
    const { title, tip, btn } = wordings[tipType] ?? diyParam ?? wordings[normal]!;
    this.options = options;
    this.closeCallBack = closeCb;
    // The cross disappears only when a quick join and the switch come together; otherwise the
    // player can decline.
    this.closeBtn.node.active = !(isQuickJoin && GameModelDataManager.instance.isOpen('hidePlanetJoinClose'));
    this.titleLabel.text = title;
    this.tipLabel.text = tip;
    this.okBtn.label.text = btn;
  }

  override animAfter({ tipType }: PlanetJoinPopOptions): void {
    // A removed member is set down by the saucer, anybody else is taken up. Nothing waits for the
    // flight, so the button works meanwhile.
    void (tipType === beKicked ? this.beaming.down() : this.beaming.up());
  }

  private async confirm(): Promise<void> {
    const { isQuickJoin, joinCb } = this.options;
    if (isQuickJoin) {
      const ack = await this.wait(guilds.quickJoinPlanet());
      // After a failed request joinCb stays uncalled, yet the window still closes below.
      if (guilds.enterOwn(hasJoined(ack), 'planet_join', { action: 2 })) joinCb?.();
      if (ack?.joinStatus === JoinPlanetAck.JoinStatus.Joining) tell('已提交星球申请');
    }
    this.close();
  }
}
