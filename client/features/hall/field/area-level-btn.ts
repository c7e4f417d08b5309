import { EMITKEY } from '#core/events/emit-key';
import { Log } from '#core/log';
import { AddressDataManager } from '#core/player/address-data-manager';
import { isFirstGameDue } from '#core/player/first-game';
import { settings, setUserSetting, userSetting } from '#core/player/user-setting';
import { assets, Component, events, type Node } from '#engine';
import { AreaLevel } from '#net/area-rankings';
import type { iconButton } from '#ui/kit';
import type { Way, Whereabouts } from './whereabouts';

const btnScaleDuration = 0.1;
/** The longest name that fits on the button, in characters. */
const LONGEST = 5;
/** The button's picture, by the page to which it leads. */
const ICONS = ['field/nation', 'field/province', 'field/city'];

/** Leads to the player's own province and city, and back. After the first game a hand points to it, once per page. */
export class AreaLevelBtn extends Component {
  view!: ReturnType<typeof iconButton>;
  hand!: Node;
  /** Where a tap leads. Undefined while the button is hidden. */
  way: Way | undefined;

  /** The page on which the hand may be seen. */
  private guidingFlag: AreaLevel | undefined;

  updateAreaLevelBtnState(where: Whereabouts): void {
    this.way = where.way;
    this.forgetGuide();
    if (!this.way) return;
    const { state, level } = this.way;
    const name = { back: '', home: '全国', next: ownName(where) }[state];
    if (name === undefined) {
      Log.Error('竟然找不到自己的地域信息,肯定是个bug');
      this.way = undefined;
      return;
    }
    const { icon, label } = this.view;
    icon.picture = assets.picture(state === 'back' ? 'ui/icon-back' : ICONS[level]!);
    label.size = name.length > LONGEST ? 20 : name.length === LONGEST ? 22 : 26;
    label.text = name && `${name.slice(0, LONGEST)}${name.length > LONGEST ? '...' : ''}榜`;
    if (state === 'back') return;
    this.guidingFlag = where.level;
    this.showHand();
  }

  /** Called when the player leaves the page. A hand that was shown there doesn't come again. */
  hide(): void {
    if (this.hand.active) void setUserSetting('area_rank_new_guide', userSetting.area_rank_new_guide + 1);
    this.way = undefined;
    this.forgetGuide();
  }

  forgetGuide(): void {
    this.guidingFlag = undefined;
    this.hand.active = false;
  }

  protected override onLoad(): void {
    settings.UpdateEvent.on(this.showHand, this);
    events.on(EMITKEY.MAINUPDATEUI, this.showHand, this);
  }

  private showHand(): void {
    this.hand.active = this.guidingFlag === userSetting.area_rank_new_guide && !isFirstGameDue();
  }

  protected override onLateUpdate(seconds: number): void {
    const { node } = this;
    node.scale = Math.min(1, Math.max(0, node.scale + (this.way ? seconds : -seconds) / btnScaleDuration));
    this.view.node.active = node.scale > 0;
  }
}

function ownName(where: Whereabouts): string | undefined {
  const home = AddressDataManager.instance.getAreaDataOfAdCode(where.getSelfAreaIdOf(AreaLevel.districtsRank));
  return where.level === AreaLevel.provincesRank ? home?.province : home?.city;
}
